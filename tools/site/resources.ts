import { readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { QQ_ACTIVITY_FLAG_PATH, VERSION_PATH } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { artFile } from '../../art';
import { tableFiles } from '../../data';
import { logError } from '../../server/runtime/log';
import { GAME_PAGE } from './buildPage';
import { flagText } from './release';
import { requestedPath, send } from './send';

let texts: Map<string, string> | undefined;

const newestVersion = () =>
  flagText('gameVersion').exec(readFileSync(GAME_PAGE, 'utf8'))?.[0] ?? GameConfig.gameVersion;

/** Every resource that is not art. The local server's browser asks each time, so the version map is empty. */
export function textFiles(): Map<string, string> {
  texts ??= new Map([
    ...tableFiles(),
    ['manifest.json', '{}'],
    [VERSION_PATH.slice(1), newestVersion()],
    [QQ_ACTIVITY_FLAG_PATH.slice(1), '1'],
  ]);
  return texts;
}

async function resource(path: string): Promise<Buffer | string | undefined> {
  const file = textFiles().has(path) ? undefined : await artFile(path);
  return file ? readFile(file) : textFiles().get(path);
}

/** Answers requests for resources and leaves all others to `next`. */
export async function serveResources(request: IncomingMessage, response: ServerResponse, next: () => void) {
  const path = requestedPath(request.url);
  if (!path || !(/^res1?\//.test(path) || textFiles().has(path))) return next();
  // They hold nothing private, and the page may come from elsewhere.
  response.setHeader('Access-Control-Allow-Origin', '*');
  try {
    const body = await resource(path);
    if (body === undefined) response.writeHead(404).end();
    else await send(request, response, path, body);
  } catch (error) {
    logError(error, path);
    response.writeHead(500).end();
  }
}
