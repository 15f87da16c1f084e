import { once } from 'node:events';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { isLocalHostname } from '@/core/pageFlags';
import { type GameServerOptions, startGameServer } from '../../server';
import { serveResources } from './resources';
import { requestedPath, send } from './send';
import { serveStandIns } from './standIns';

export interface SiteOptions extends Omit<GameServerOptions, 'http'> {
  /** 0 takes a free one. */
  port: number;
  /** Makes the handler of all requests that are not for resources. */
  page(http: Server): RequestListener | Promise<RequestListener>;
}

export interface Site {
  url: string;
  /** Runs a line of the game server's console. */
  command(line: string): Promise<string>;
  /** Returns the way back to the saves as they are now. Going back starts the game server anew, which cuts all lines. */
  checkpoint(): () => void;
  close(): Promise<void>;
}

/** Serves the files of a folder; of several, the first that has the file. */
export const serveFolder =
  (...folders: string[]): RequestListener =>
  async (request, response) => {
    const path = requestedPath(request.url);
    for (const folder of folders) {
      const body = path && (await readFile(join(folder, path)).catch(() => undefined));
      if (body) return send(request, response, path, body);
    }
    response.writeHead(404).end();
  };

/** A foreign site can point its own name at this machine; its requests then carry that name. */
const isForThisMachine = ({ headers }: IncomingMessage) => isLocalHostname((headers.host ?? '').replace(/:\d+$/, ''));

/** Page, resources and game sockets on one port, for the local machine only. */
export async function startSite({ port, page, ...options }: SiteOptions): Promise<Site> {
  const http = createServer();
  const servePage = await page(http);
  http.on('request', (request, response) => {
    if (!isForThisMachine(request)) return void response.writeHead(403).end();
    const serveRest = () => serveStandIns(request, response, () => servePage(request, response));
    serveResources(request, response, () => game.servePartners(request, response, serveRest));
  });
  const startGame = () => startGameServer({ http, ...options });
  // Before the port: of a second server with the same saves both are taken, and another port alone would not help it.
  let game = startGame();
  try {
    await once(http.listen(port, '127.0.0.1'), 'listening');
  } catch (error) {
    game.close();
    throw error;
  }
  return {
    url: `http://localhost:${(http.address() as AddressInfo).port}`,
    command: (line) => game.command(line),
    checkpoint() {
      const files = () => readdirSync(options.dataDir).map((name) => join(options.dataDir, name));
      const saves = files().map((file) => [file, readFileSync(file)] as const);
      return () => {
        game.close();
        for (const file of files()) rmSync(file);
        for (const [file, content] of saves) writeFileSync(file, content);
        game = startGame();
      };
    },
    async close() {
      game.close();
      http.close();
      http.closeAllConnections();
    },
  };
}
