import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { text } from 'node:stream/consumers';
import { type WebSocket, WebSocketServer } from 'ws';
import { DAY } from '@/core/clock';
import { isLocalHostname } from '@/core/pageFlags';
import { LOGIN_SOCKET_PATH } from '@/core/settings';
import { diskStore, lockFolder } from './core/store';
import { runCommand } from './runtime/console';
import { Game } from './runtime/game';
import { GameLine } from './runtime/gameLine';
import type { Wire } from './runtime/line';
import { logOften } from './runtime/log';
import { LoginLine } from './runtime/loginLine';
import { answerAsPartner, isPartnerPath } from './runtime/partners';
import { startTicking } from './runtime/ticker';

const GAME_SOCKET_PATH = '/game';
const CONSOLE_SOCKET_PATH = '/console';
const LARGEST_REQUEST = 256 * 1024;
/** So many days take the world a few seconds. */
const LONG_ABSENCE = 10;
/** A WebSocket frame header that promises 65535 bytes of binary data. */
const LONG_FRAME_BEGINS = Uint8Array.of(0x82, 126, 0xff, 0xff);

export interface GameServerOptions {
  http: Pick<Server, 'on' | 'off'>;
  /** Where accounts and players are kept. */
  dataDir: string;
  seed?: number;
  /** In place of the real time. */
  clock?(): number;
  /**
   * Opens the console to other programs, at `/console/KEY`. Without it nobody reaches it by a socket: through a proxy
   * every stranger seems to come from this machine.
   */
  consoleKey?: string;
}

export interface GameServer {
  /** Runs one line of the console; rejects when it makes no sense. */
  command(line: string): Promise<string>;
  /** Answers for the channels' web services, and leaves all other requests to `next`. */
  servePartners(request: IncomingMessage, response: ServerResponse, next: () => void): Promise<void>;
  close(): void;
}

/** Any web page may open a socket to the local machine, so the page has to be local too. */
function isLocal({ socket, headers }: IncomingMessage) {
  const isLoopback = /^(::1$|(::ffff:)?127\.)/.test(socket.remoteAddress ?? '');
  const { origin } = headers;
  return isLoopback && (origin === undefined || (URL.canParse(origin) && isLocalHostname(new URL(origin).hostname)));
}

/** A page that came by https may open no plain socket. Only the proxy before us knows how it came. */
function isSecure({ headers }: IncomingMessage) {
  return [headers['x-forwarded-proto'], headers.origin].some((word) => /^(https|wss)\b/.test(String(word)));
}

function wireOf(socket: WebSocket, request: IncomingMessage): Wire {
  return {
    clientAddress: request.socket.remoteAddress ?? '',
    gameAddress: `${isSecure(request) ? 'wss' : 'ws'}://${request.headers.host}${GAME_SOCKET_PATH}`,
    send: (message) => socket.send(message),
    close: () => socket.close(),
    cut(unfinished) {
      if (!unfinished) return socket.terminate();
      const half = unfinished.subarray(0, Math.min(unfinished.length >> 1, 1024));
      request.socket.write(Buffer.concat([LONG_FRAME_BEGINS, half]), () => socket.terminate());
    },
  };
}

/** Attaches the login socket, the game socket and the console to an HTTP server. */
export function startGameServer({
  http,
  dataDir,
  seed = 1,
  clock = Date.now,
  consoleKey,
}: GameServerOptions): GameServer {
  const unlockFolder = lockFolder(dataDir);
  const game = new Game({ store: diskStore(dataDir), seed, clock });
  const daysBehind = Math.floor(game.behind / DAY);
  if (daysBehind >= LONG_ABSENCE) console.log(`The world catches up on ${daysBehind} days ...`);
  game.settleUntil();
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_REQUEST });
  const consolePath = consoleKey && `${CONSOLE_SOCKET_PATH}/${consoleKey}`;
  const command = async (line: string) => runCommand(game, line);

  function attach(socket: WebSocket, request: IncomingMessage) {
    socket.on('error', () => socket.terminate());
    if (request.url === consolePath) {
      socket.on('message', async (line) => socket.send(await command(String(line)).catch(String)));
      return;
    }
    const wire = wireOf(socket, request);
    const line = request.url === LOGIN_SOCKET_PATH ? new LoginLine(game, wire) : new GameLine(game, wire);
    socket.on('message', (frame: Buffer) => line.receive(frame));
    socket.on('close', () => line.onClosed());
  }

  function onUpgrade(request: IncomingMessage, stream: Duplex, head: Buffer) {
    const { url = '', headers } = request;
    const isForConsole = url.startsWith(CONSOLE_SOCKET_PATH);
    if (!isForConsole && url !== LOGIN_SOCKET_PATH && url !== GAME_SOCKET_PATH) return;
    if (!isLocal(request) || (isForConsole && url !== consolePath)) {
      const caller = headers.origin ?? request.socket.remoteAddress ?? 'somebody';
      logOften(caller, `Refused ${isForConsole ? 'the console' : 'a line'} to ${caller}`);
      stream.destroy();
    } else if (game.mishaps.refusesLines && !isForConsole) {
      stream.destroy();
    } else {
      sockets.handleUpgrade(request, stream, head, attach);
    }
  }

  async function servePartners(request: IncomingMessage, response: ServerResponse, next: () => void) {
    const [path = '', query = ''] = (request.url ?? '').split('?');
    if (!isPartnerPath(path)) return next();
    if (!isLocal(request) || Number(request.headers['content-length'] ?? 0) > LARGEST_REQUEST) {
      return void response.writeHead(403).end();
    }
    const answer = answerAsPartner(game, path, request.method === 'POST' ? await text(request).catch(() => '') : query);
    if (answer) response.writeHead(answer.status, { 'Content-Type': 'text/plain; charset=utf-8' }).end(answer.text);
  }

  http.on('upgrade', onUpgrade);
  const stopTicking = startTicking(game);

  return {
    command,
    servePartners,
    close() {
      stopTicking();
      http.off('upgrade', onUpgrade);
      for (const line of game.lines) line.cut();
      for (const socket of sockets.clients) socket.terminate();
      sockets.close();
      unlockFolder();
    },
  };
}
