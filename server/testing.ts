import { ITEM_TYPE } from '@/core/enums';
import { PUSH_TIP, WHOLE_RED_POINT_TABLE } from '@/core/messages';
import type { CommandDefinition, PushDefinition, PushOf, ReplyOf, ReplyWith, RequestOf } from '@/core/net';
import type { Values } from '@/core/net/fields';
import { decodeServerMessage, encodeRequestFrame, type Received, type WriteBody } from '@/core/net/frames';
import { readServerBody, writeRequest } from '@/core/net/messages';
import type { LoginRecord, RedPoint, RedPointTable } from '@/core/records';
import { getJsonDataById, type Row, type TablePath } from '@/core/tables';
import { CMD_LOGIN_GAME, CMD_LOGIN_NEW } from '@/login/messages';
import { mailbox, owned, type Player } from './core';
import { hooks } from './core/hooks';
import { memoryStore, type Store } from './core/store';
import { expectRowsPay } from './payments.fixture';
import { accountNamed, grantEntry, openAccount } from './runtime/accounts';
import { runCommand } from './runtime/console';
import { Game } from './runtime/game';
import { GameLine } from './runtime/gameLine';
import { answerAsPartner } from './runtime/partners';
import { RECOMMENDED_SERVER } from './runtime/serverList';
import { serverSettings } from './settings';

/** A Monday, at noon on the server's clock. */
export const TEST_TIME = Date.UTC(2026, 0, 5, 4);

/** For a server on real sockets: it starts at the same time of the same day in every run, and goes on from there. */
export function runningTestClock() {
  const ahead = TEST_TIME - Date.now();
  return () => Date.now() + ahead;
}

/** A table's row that must be there: tests take prices, rewards and limits from it. */
export function rowOf<Path extends TablePath>(path: Path, id: number): Row<Path> {
  const row = getJsonDataById(path, 'id' as keyof Row<Path>, id);
  if (!row) throw new Error(`${path} has no row ${id}`);
  return row;
}

type Done<C extends CommandDefinition> = ReplyWith<C, 'done' | 'won'>;

/** A client without a socket: every call is over when it returns, yet goes through the real bytes. */
export class TestClient {
  readonly record: LoginRecord;
  readonly isNew: boolean;
  /** Everything that has arrived, in order. */
  readonly received: Received[] = [];
  private readonly line: GameLine;
  private readonly taken = new Map<PushDefinition, number>();
  private count = 0;
  /** That of the last message. A request that was made earlier bears an earlier one. */
  key = 0;

  constructor(
    private readonly game: Game,
    readonly account: string,
    /** By role id, the turns that only look. They last until anything is saved. */
    private readonly looks?: Map<number, Player>,
    private readonly store = memoryStore(),
    sid = RECOMMENDED_SERVER,
  ) {
    const turn = game.beginTurn();
    const known = accountNamed(turn, account) ?? openAccount(turn, account);
    const entry = grantEntry(turn, known, sid);
    game.endTurn(turn);
    this.line = new GameLine(game, {
      clientAddress: '127.0.0.1',
      gameAddress: '',
      send: (message) => {
        const received = decodeServerMessage(message);
        this.key = received.header.key;
        this.received.push(received);
      },
      close() {},
      cut() {},
    });
    this.isNew = this.succeed(CMD_LOGIN_GAME, { userId: known.id, ...entry }).isNew === 1;
    this.record = JSON.parse(this.succeed(CMD_LOGIN_NEW, {}).record);
  }

  /** For a command that has no reply. */
  send<C extends CommandDefinition>(command: C, request: RequestOf<C>) {
    this.sendWritten(command.id, (to) => writeRequest(to, command, request as Values));
  }

  /** For a request that the game's own client has made. Returns the count that its reply will carry. */
  sendWritten(id: number, writeBody: WriteBody) {
    this.line.receive(encodeRequestFrame({ id, count: ++this.count, time: 0, key: this.key }, writeBody));
    return this.count;
  }

  ask<C extends CommandDefinition>(command: C, request: RequestOf<C>): ReplyOf<C> {
    const before = this.saved;
    this.send(command, request);
    const reply = this.received.findLast(({ header }) => header.count === this.count);
    if (!reply) throw new Error(`No reply to ${command.id}`);
    const body = readServerBody(reply.body, command, true) as ReplyOf<C>;
    expectRowsPay(command, request, body, before, this.saved);
    return body;
  }

  /** Asks, and throws unless it is done or the fight won. */
  succeed<C extends CommandDefinition>(command: C, request: RequestOf<C>): Done<C> {
    const reply = this.ask(command, request) as Values;
    const outcome = String(reply.outcome);
    if (!['done', 'won'].includes(outcome)) throw new Error(`Command ${command.id} was answered with ${outcome}`);
    return reply as Done<C>;
  }

  /** The pushes of one kind that have come since the last call for it. */
  pushes<P extends PushDefinition>(push: P): PushOf<P>[] {
    const from = this.taken.get(push) ?? 0;
    this.taken.set(push, this.received.length);
    return this.pushesFrom(from, push);
  }

  /** As the client knows it by now. */
  redPoint(id: number): RedPoint | undefined {
    const last = this.pushesFrom(0, PUSH_TIP).findLast((tip) => tip.id === id || tip.id === WHOLE_RED_POINT_TABLE);
    return last?.id === id ? (last.record as RedPoint) : (last?.record as RedPointTable | undefined)?.[id];
  }

  isRed(id: number) {
    return Boolean(this.redPoint(id)?.display);
  }

  /** How much he has of a currency, an item or a box. */
  owns(type: number, id?: number) {
    return this.act((player) => owned(player, type, id));
  }

  get diamonds() {
    return this.owns(ITEM_TYPE.TYPE_DIAMOND);
  }

  get silver() {
    return this.owns(ITEM_TYPE.TYPE_SILVER);
  }

  get mails() {
    return this.act(mailbox);
  }

  /** Looks into the player's slices or changes them, as a turn of its own. */
  act<T>(work: (player: Player) => T): T {
    return this.game.act(this.record.pid, work);
  }

  /** Reads his slices. Nothing is saved and nobody is told, which makes it far cheaper than `act`. */
  peek<T>(read: (player: Player) => T): T {
    const { pid } = this.record;
    const player = this.looks?.get(pid) ?? this.game.beginTurnOf(pid);
    this.looks?.set(pid, player);
    return read(player);
  }

  /** Tries what would change him: not even the next look at him sees anything of it. */
  imagine<T>(work: (player: Player) => T): T {
    return work(this.game.beginTurnOf(this.record.pid));
  }

  /** A console command that means this player. */
  command(line: string) {
    return runCommand(this.game, `@${this.account} ${line}`);
  }

  leave() {
    this.line.cut();
  }

  /** Lets go of all that has arrived, which would fill the memory in a long run. */
  forget() {
    this.received.length = 0;
    this.taken.clear();
  }

  private get saved() {
    return this.store.read(`player-${this.record?.pid}`);
  }

  private pushesFrom<P extends PushDefinition>(from: number, push: P) {
    const candidates = this.received.slice(from).filter(({ header }) => header.id === push.id);
    return candidates.flatMap(({ body }) => readServerBody(body, push) ?? []) as PushOf<P>[];
  }
}

/** In tests only accounts named "beginner…" meet the guide. Any other new one is past it, with a full line-up. */
export function guideOnlyBeginners() {
  serverSettings.guidedAccounts = /^beginner/;
}

/**
 * For thousands of requests in a row: the red points and the kept pushes are most of a turn's work. Only `wanted` is
 * pushed meanwhile; the first turn afterwards tells all else.
 */
export function withoutPushes<T>(wanted: PushDefinition, work: () => T): T {
  const { redPoints, keptPushed } = hooks;
  hooks.redPoints = new Map();
  hooks.keptPushed = keptPushed.map((kept) => (kept.message === wanted ? kept : { ...kept, bodyFor: () => undefined }));
  try {
    return work();
  } finally {
    Object.assign(hooks, { redPoints, keptPushed });
  }
}

function rethrow(error: Error) {
  throw error;
}

/** The whole server in memory, with a clock that moves only by the console command `clock`. */
export function testServer({ seed = 1, store = memoryStore() }: { seed?: number; store?: Store } = {}) {
  guideOnlyBeginners();
  const looks = new Map<number, Player>();
  const watched: Store = {
    read: store.read,
    write(documents) {
      looks.clear();
      store.write(documents);
    },
  };
  const game = new Game({ store: watched, seed, clock: () => TEST_TIME, onBrokenRule: rethrow });
  return {
    /** Enters the game: 'demo' has reached everything, 'beginner' stands before the guide, any other name begins past it. */
    enter: (account = 'newcomer', sid = RECOMMENDED_SERVER) => new TestClient(game, account, looks, store, sid),
    command: (line: string) => runCommand(game, line),
    /** Asks one of the channels' web services, with form-encoded fields. */
    partner: (path: string, form: string) => answerAsPartner(game, path, form),
  };
}
