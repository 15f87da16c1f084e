// npm start plays the built game, npm run dev reloads it on every change, npm run server serves no page.
import { spawn } from 'node:child_process';
import type { Server } from 'node:http';
import { join, resolve } from 'node:path';
import { createInterface } from 'node:readline';
import { SECOND } from '@/core/clock';
import { LOGIN_SOCKET_PATH } from '@/core/settings';
import { makeArt } from '../art';
import { loadingScreenArt } from '../art/downloads';
import { FolderInUse } from '../server/core/store';
import { giveUp, otherPort, port } from './advice.mjs';
import { type Site, type SiteOptions, startSite } from './site';
import { GAME_PAGE } from './site/buildPage';
import { builtPages } from './site/builtPages';
import { requestedPath } from './site/send';

async function hotPage(http: Server) {
  const { createServer } = await import('vite');
  // Vite opens no port of its own: its pages pass through the site's server, and its reload
  // messages use a socket on that same server.
  const vite = await createServer({ server: { middlewareMode: true, ws: { server: http, path: '/vite-hmr' } } });
  return vite.middlewares;
}

const PAGES: Record<string, SiteOptions['page']> = {
  play: builtPages,
  dev: hotPage,
  server: () => (request, response) => {
    if (requestedPath(request.url) !== GAME_PAGE) return response.writeHead(404).end();
    response.end(`The game server takes logins at ws://${request.headers.host}${LOGIN_SOCKET_PATH}`);
  },
};

function openInBrowser(url: string) {
  const { BROWSER, DISPLAY, WAYLAND_DISPLAY } = process.env;
  const desktops: Partial<Record<string, string>> = { darwin: 'open', win32: 'explorer' };
  // BROWSER goes before the platform's own opener, and "none" turns opening off. Elsewhere than on
  // macOS and Windows a display is needed, so a Linux machine reached by a plain terminal opens
  // nothing.
  const opener = BROWSER || desktops[process.platform] || ((DISPLAY || WAYLAND_DISPLAY) && 'xdg-open');
  if (!opener || opener === 'none') return;
  // Detached, without shared streams and unreferenced, the opener neither ends with this process
  // nor keeps it alive. A missing program is reported as an "error" event, which would end the
  // game if nobody listened.
  spawn(opener, [url], { stdio: 'ignore', detached: true })
    .on('error', () => console.log('No browser could be opened; please open the address yourself.'))
    .unref();
}

async function prepareArt() {
  let seconds = 0;
  // Counted: a world that catches up first holds up the pictures too, however soon they are there.
  const notice = setInterval(() => {
    if (++seconds === 4) console.log('Painting the pictures. Only the first start takes this long ...');
  }, SECOND);
  await makeArt(loadingScreenArt());
  clearInterval(notice);
}

async function readConsole(site: Site) {
  for await (const line of createInterface({ input: process.stdin })) {
    // A command that fails is printed as text, so the loop goes on to the next line.
    if (line.trim()) console.log(await site.command(line).catch(String));
  }
}

const mode = process.argv[2] ?? 'play';
const page = PAGES[mode];
if (!page) throw new Error(`Unknown mode ${mode}; there are ${Object.keys(PAGES).join(', ')}`);
const dataDir = process.env.DATA_DIR || 'saves';

/** Another folder is an empty world, so only a second server is led to one. */
function adviceForSaves(error: NodeJS.ErrnoException) {
  if (error instanceof FolderInUse) {
    const example = `${otherPort} DATA_DIR=${join(dataDir, 'second')}`;
    return `${error.message}. A second server needs a port and a folder of its own, for example ${example}`;
  }
  // A full disk is left out, as are errors without a path or with one outside the saves. They give
  // undefined, and `giveUp` gets the error without advice.
  if (error.code !== 'ENOSPC' && error.path && resolve(error.path).startsWith(resolve(dataDir))) {
    return `The saves in ${dataDir} cannot be read and written: ${error.message}`;
  }
}

// The pictures are painted while the page is built.
const art = mode === 'server' ? undefined : prepareArt();
// Attached at once, because `art` is awaited only after the site has started. A failure before
// that would otherwise be an unhandled rejection.
art?.catch(giveUp);
const site = await startSite({ port, dataDir, consoleKey: process.env.CONSOLE_KEY, page }).catch((error) =>
  giveUp(error, adviceForSaves(error)),
);
// The process exits even when closing fails. As each handler serves once, a repeated signal of the
// same kind ends it without waiting.
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => site.close().finally(() => process.exit()));

// The address is shown and opened only when the loading screen's pictures are ready.
await art;
console.log(site.url);
if (mode !== 'server') openInBrowser(site.url);
await readConsole(site);
