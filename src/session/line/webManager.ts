import { getTimeNow, setServerTime } from '@/core/clock';
import { feedback } from '@/core/feedback';
import { gameLog } from '@/core/log';
import * as Command from '@/core/net/commandIds';
import { decodeServerMessage, encodeRequestFrame, type Received } from '@/core/net/frames';
import { isOrderUnderWay } from '../doubt';
import { Askers } from './askers';
import { countsTwice, type OutgoingRequest, parseMsg, type Receiver } from './dispatch';

export interface Socket {
  send(frame: Uint8Array<ArrayBuffer>): void;
  close(): void;
}

export interface SocketEvents {
  onOpen(): void;
  onMessage(message: Uint8Array): void;
  /** Also when the socket never opened. */
  onClose(detail: string): void;
}

export interface LineOptions {
  openSocket(address: string, events: SocketEvents): Socket;
  /** Milliseconds between two frames. */
  sendInterval: number;
  /** The pause before each try to open a lost line again; after the last, the line is given up. */
  reopenDelays: readonly number[];
  /** A game server that has not sent the login record by then never will, and anything else would be refused. */
  loginPatience: number;
  onGiveUp(): void;
}

export interface Destination {
  kind: 'login' | 'game';
  address: string;
  /**
   * Says who we are on every new socket: what it asks for leaves before all that was waiting. At a login server
   * nothing else leaves, so it also says again what the player still wants there.
   */
  greet(): void;
}

interface Request {
  id: number;
  count: number;
  askedAt: number;
  frame: Uint8Array<ArrayBuffer>;
  asker: Receiver | undefined;
  /** Until then, taps wait for its answer and no other. */
  blocksUntil: number;
}

const FIRST_ID_WITH_TIME_OUT = 2100;
/** A line that has stood this long was more than accepted and dropped. */
const STEADY_MS = 5000;
const PAYMENTS: readonly number[] = [Command.CMD_SHOP_PAY, Command.CMD_PAY_INFO];
const timesOut = (id: number) => id >= FIRST_ID_WITH_TIME_OUT && !PAYMENTS.includes(id);
/** A question that is still unanswered by then, where others are answered, may have been lost. */
const QUESTION_PATIENCE_MS = 2000;
const IN_THE_BACKGROUND: readonly number[] = [Command.CMD_PUSH_MSG, Command.CMD_FIGHT_AUTOBATTLE];

/** The one line to the login server or the game server: its queue, its key, and opening it again when it breaks. */
export class WebManager {
  private destination: Destination | undefined;
  private socket: Socket | undefined;
  private openedAt: number | undefined;
  private sendList: Request[] = [];
  private askers = new Askers();
  private cmdCount = 1;
  /** The key byte. It outlives every socket. */
  private cmdType = 0;
  private reconnectTimes = 0;
  /** On the way into a game server, only the answer to the game login ends the wait. */
  private IsLogin = false;
  /** The login record has come on this socket. */
  private hasEntered = false;
  private reopenTimer: ReturnType<typeof setTimeout> | undefined;
  private sendTimer: ReturnType<typeof setTimeout> | undefined;
  private loginTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(private readonly options: LineOptions) {}

  /** Which server the line leads to; nothing once it is closed for good. */
  get kind() {
    return this.destination?.kind;
  }

  get isOpen() {
    return this.openedAt !== undefined;
  }

  /** Whether an answer is due, with or without a spinner. The idle battle's do not count: it always asks. */
  isAsking(since = 0) {
    return [...this.sendList, ...this.askers.due].some(
      ({ id, asker, askedAt }) => asker && askedAt >= since && !IN_THE_BACKGROUND.includes(id),
    );
  }

  /** The answer to another request must not let the player ask for the same thing twice. */
  private endWait() {
    const ends = [...this.sendList, ...this.askers.due].map(({ blocksUntil }) => blocksUntil);
    const left = Math.max(0, ...ends) - performance.now();
    if (left > 0) feedback.closeWaitingLayerIn(left);
    else feedback.closeWaitingLayer();
  }

  /** The player waits no longer, whatever may still come. */
  stopBlocking() {
    for (const request of [...this.sendList, ...this.askers.due]) request.blocksUntil = 0;
  }

  /** Moves the line. What is still queued was meant for the old server, and stays only for one of the same kind. */
  changeConnect(destination: Destination) {
    if (destination.kind !== this.kind) this.sendList = [];
    this.dropSocket();
    this.destination = destination;
    this.reconnectTimes = 0;
    this.IsLogin = destination.kind === 'game';
    this.buildConnect(destination);
  }

  /** The player has been told that no answer comes to what he waits for. */
  giveUpWaiting() {
    this.stopBlocking();
    for (const asker of [...this.askers.waiting, ...this.sendList.map(({ asker }) => asker)]) {
      if (asker?.isHisWish && timesOut(asker.definition.id)) asker.isGivenUp = true;
    }
  }

  closeConnect() {
    this.dropSocket();
    this.destination = undefined;
    this.sendList = [];
    this.IsLogin = false;
  }

  sendMessage({ id, writeBody, spinner, asker }: OutgoingRequest) {
    if (!this.destination) return this.options.onGiveUp();
    // Ahead of the login record, an idle wave would be paid all that was earned while away, and nobody would be told.
    if (!this.hasEntered && IN_THE_BACKGROUND.includes(id)) return;
    const count = this.cmdCount++;
    gameLog(`create cmd = ${id}   cmdCount = ${count}`);
    const frame = encodeRequestFrame({ id, count, time: getTimeNow(), key: this.cmdType }, writeBody);
    const askedAt = performance.now();
    const patience = asker && countsTwice(asker) ? Number.POSITIVE_INFINITY : QUESTION_PATIENCE_MS;
    this.sendList.push({ id, count, askedAt, frame, asker, blocksUntil: spinner ? askedAt + patience : 0 });
    if (spinner) feedback.showWaitingLayer(false, timesOut(id));
    this.sendRun();
  }

  /** One request for each tick, of which a late one does not put off the next. */
  private sendRun(late = 0) {
    if (!this.isOpen || this.sendTimer !== undefined) return;
    const request = this.sendList.shift();
    if (!request) return;
    const { sendInterval } = this.options;
    const due = performance.now() + sendInterval - late;
    this.sendTimer = setTimeout(() => {
      this.sendTimer = undefined;
      this.sendRun((performance.now() - due) % sendInterval);
    }, sendInterval - late);
    const { id, count, asker } = request;
    if (asker) this.askers.add({ ...request, asker });
    this.noteDeeds();
    this.socket?.send(request.frame);
    gameLog(`send suc CMD = ${id}  cmdCount = ${count}  sendList length = ${this.sendList.length}`);
  }

  private noteDeeds() {
    if (this.hasEntered) isOrderUnderWay.set(this.askers.leavesDoubt);
  }

  private buildConnect(destination: Destination) {
    // A replaced socket may go on reporting for a while.
    const isCurrent = () => this.socket === socket;
    const socket: Socket = this.options.openSocket(destination.address, {
      onOpen: () => isCurrent() && this.onOpen(destination),
      onMessage: (message) => isCurrent() && this.onMessage(message),
      onClose: (detail) => isCurrent() && this.onClose(destination, detail),
    });
    this.socket = socket;
  }

  private dropSocket() {
    const { socket } = this;
    this.socket = undefined;
    this.openedAt = undefined;
    this.hasEntered = false;
    this.askers = new Askers();
    this.cmdCount = 1;
    clearTimeout(this.reopenTimer);
    clearTimeout(this.loginTimer);
    socket?.close();
  }

  private onOpen(destination: Destination) {
    console.log('web Socket is onopen');
    const waiting = this.sendList.splice(0);
    destination.greet();
    const greeted = new Set(this.sendList.map(({ id }) => id));
    if (destination.kind === 'game') this.sendList.push(...waiting.filter(({ id }) => !greeted.has(id)));
    this.openedAt = performance.now();
    if (destination.kind === 'game') this.limitLogin(destination);
    this.sendRun();
  }

  private limitLogin(destination: Destination) {
    const { loginPatience, onGiveUp } = this.options;
    const begun = Date.now();
    this.loginTimer = setTimeout(() => {
      // A page that has slept meanwhile could hear nothing.
      if (Date.now() - begun > 2 * loginPatience) this.onClose(destination, 'asleep');
      else onGiveUp();
    }, loginPatience);
  }

  private onMessage(message: Uint8Array) {
    let received: Received;
    try {
      received = decodeServerMessage(message);
    } catch (error) {
      return console.error(error);
    }
    const { header, body } = received;
    this.reconnectTimes = 0;
    setServerTime(header.time);
    if (header.key !== 0) this.cmdType = header.key;
    const asker = this.askers.take(received);
    this.noteDeeds();
    if (header.id === Command.CMD_LOGIN_GAME) this.IsLogin = false;
    if (header.id === Command.CMD_LOGIN_NEW) {
      this.hasEntered = true;
      clearTimeout(this.loginTimer);
    }
    if (header.id === Command.CMD_LOGIN_GAME) feedback.closeWaitingLayer();
    else if (!this.IsLogin && !IN_THE_BACKGROUND.includes(header.id)) this.endWait();
    gameLog(`parseMsg  cmd = ${header.id}`);
    parseMsg(header.id, body, asker);
  }

  private onClose(destination: Destination, detail: string) {
    const inGame = destination.kind === 'game';
    const where = inGame ? 'inGame' : 'not inGame';
    if (this.openedAt !== undefined && performance.now() - this.openedAt >= STEADY_MS) this.reconnectTimes = 0;
    console.log(`web Socket is onclose.   disconnect ${where}  reconnectTime = ${this.reconnectTimes}   ${detail}`);
    this.dropSocket();
    const delay = this.options.reopenDelays[this.reconnectTimes++];
    if (delay === undefined) return this.options.onGiveUp();
    this.IsLogin = inGame;
    if (inGame) feedback.showWaitingLayer(false, false);
    this.reopenTimer = setTimeout(() => this.buildConnect(destination), delay);
  }
}
