/*
 * Runs the client's own login, entry and session code in Node against a game server started in the
 * same process. The feedback hooks and entry callbacks write the client's state into plain fields,
 * and callers poll these instead of looking at screens. A login goes from the login scene to the
 * server list and on to the game, and each arrival there raises the count of entries. The server
 * keeps its data in a temporary directory, which outlives a restart and goes when all is closed.
 */
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { giveFeedbackThrough } from '@/core/feedback';
import { beginEntry, enterServer, logInAccount } from '@/login/entry';
import { ACCOUNT_TYPE } from '@/login/messages';
import { askChatHistory, initGameData } from '@/session';
import { IN_BACKGROUND } from '@/session/line';
import { createWebManager, webManager } from '@/session/line/connection';
import type { Socket, SocketEvents } from '@/session/line/webManager';
import { startGameServer } from '../../server';
import { RECOMMENDED_SERVER } from '../../server/runtime/serverList';
import { runningTestClock } from '../../server/testing';

const PATIENCE_MS = 20_000;

/**
 * Looks about every millisecond and throws after 20 seconds, naming what it waited for.
 */
export async function until(what: string, isTrue: () => unknown) {
  const started = Date.now();
  while (!isTrue()) {
    if (Date.now() - started > PATIENCE_MS) throw new Error(`Waited in vain for ${what}`);
    await pause(1);
  }
}

function accountLogin(userName: string, passWord: string) {
  // An empty name logs in as a guest.
  const accountType = userName ? ACCOUNT_TYPE.ACCOUNT : ACCOUNT_TYPE.GUEST;
  const channel = { channel: 'VZ', channel2: 'VZ', sdkVersion: 'VZ', channelData: {}, inviteId: '0' };
  return { language: 'cn', accountType, userName, passWord, ...channel };
}

/** The real client without its screens, at a real socket. Its state is global: one at a time. */
export class HeadlessClient {
  scene: 'login' | 'servers' | 'game' | undefined;
  entries = 0;
  spinner = false;
  buySpinner = false;
  prompt: string | undefined;
  readonly toasts: string[] = [];
  /** What a proxy adds to each new line. */
  headers: Record<string, string> = {};
  /** Of the newest line. */
  address = '';

  constructor(private readonly port: number) {
    giveFeedbackThrough({
      showTipLayer: (text) => this.toasts.push(text),
      showWaitingLayer: () => this.see({ spinner: true }),
      closeWaitingLayer: () => this.see(IN_BACKGROUND),
      showBuyWaitingLayer: () => this.see({ buySpinner: true }),
      closeBuyWaitingLayer: () => this.see({ buySpinner: false }),
      // The first prompt stays until the client goes back to the login; later ones do not replace
      // it.
      showRestartPrompt: (text) => this.see({ prompt: this.prompt ?? text }),
    });
    const pace = { sendInterval: 1, reopenDelays: [5, 10, 20], loginPatience: 4000 };
    // Waits of a few milliseconds let a test go through many reconnections in a short time.
    createWebManager({ openSocket: (...args) => this.openSocket(...args), ...pace });
    this.switchToLogin();
  }

  get isWaiting() {
    return this.spinner || this.buySpinner;
  }

  /** Also what the restart prompt's button does. */
  switchToLogin() {
    // The count of entries is kept, so it runs on across logins.
    this.see({ scene: 'login', prompt: undefined });
    initGameData();
    beginEntry({
      isPlaying: () => this.scene === 'game',
      onEntryGranted() {},
      closeScenes: () => this.see({ scene: undefined }),
      enterGame: () => {
        this.see({ scene: 'game', entries: this.entries + 1 });
        askChatHistory();
      },
    });
  }

  submit(userName = 'demo', passWord = userName) {
    // Settles only when an account is given. A login that is never answered leaves the promise
    // pending, and nothing here rejects it.
    return new Promise<{ userName: string; passWord: string }>((resolve) =>
      logInAccount(accountLogin(userName, passWord), (account) => {
        this.scene = 'servers';
        resolve(account);
      }),
    );
  }

  async enter(userName = 'demo', passWord = userName) {
    await this.submit(userName, passWord);
    enterServer(RECOMMENDED_SERVER);
    await this.inPlay();
  }

  /**
   * The count covers the client's whole life. After one entry, inPlay() is content with the old
   * one, while inPlay(2) waits for the next.
   */
  inPlay(entries = 1) {
    return until('the main scene', () => this.scene === 'game' && this.entries >= entries && !this.isWaiting);
  }

  private see(change: Partial<HeadlessClient>) {
    Object.assign(this, change);
  }

  private openSocket(address: string, events: SocketEvents): Socket {
    const { headers } = this;
    // Only the path of the address is used; the socket itself goes to the local port.
    const socket = new WebSocket(`ws://127.0.0.1:${this.port}${new URL(address).pathname}`, { headers });
    this.address = address;
    socket.on('open', () => events.onOpen());
    socket.on('message', (message: Buffer) => events.onMessage(message));
    // An error event without a listener would throw and end the process. The close event that
    // follows tells the client.
    socket.on('error', () => {});
    socket.on('close', (code) => events.onClose(`code = ${code}`));
    return socket;
  }
}

export const CONSOLE_KEY = 'sesame';

/** A server of its own, and a client at its login. */
export async function connectHeadless() {
  const dataDir = mkdtempSync(join(tmpdir(), 'fenghuo-'));
  const http = createServer();
  // Port 0 lets the system choose a free one, which is known only once the server listens.
  await once(http.listen(0, '127.0.0.1'), 'listening');
  const { port } = http.address() as AddressInfo;
  const clock = runningTestClock();
  const options = { http, dataDir, clock, consoleKey: CONSOLE_KEY };
  // Commands read this variable at each call, so after a restart they reach the new server, which
  // has the same port, data directory and clock.
  let server = startGameServer(options);
  return {
    client: new HeadlessClient(port),
    command: (line: string) => server.command(line),
    restartServer() {
      server.close();
      server = startGameServer(options);
    },
    dataDir,
    port,
    // The directory goes last, when the server that uses it has been closed.
    close() {
      webManager?.closeConnect();
      server.close();
      http.close();
      rmSync(dataDir, { recursive: true });
    },
  };
}
