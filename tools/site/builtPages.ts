/*
 * Answers page requests from built folders. The game is built before the handler exists; a
 * developers' page goes through buildPage at each request, and its folder then joins those that
 * serveFolder searches.
 */
import { readFile } from 'node:fs/promises';
import type { RequestListener } from 'node:http';
import { join } from 'node:path';
import { logError } from '../../server/runtime/log';
import { serveFolder } from '.';
import { buildPage, GAME_PAGE } from './buildPage';
import { requestedPath, send } from './send';

const DEVELOPERS_PAGES = ['fight.html', 'gallery.html'];

/** Serves the built game. A developers' page is built only when somebody asks for it. */
export async function builtPages(): Promise<RequestListener> {
  const folders = new Set([await buildPage()]);
  return async (request, response) => {
    const page = requestedPath(request.url) ?? '';
    if (!DEVELOPERS_PAGES.includes(page)) return serveFolder(...folders)(request, response);
    try {
      const folder = await buildPage(page);
      // Later requests for the page's scripts find them here, after the game's folder, for a set
      // keeps its order.
      folders.add(folder);
      await send(request, response, page, await readFile(join(folder, GAME_PAGE)));
    } catch (error) {
      logError(error, page);
      response.writeHead(500).end(`${page} could not be built`);
    }
  };
}
