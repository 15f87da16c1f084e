import { DAY, SECOND, serverDay, startOfServerDay } from '@/core/clock';
import type { AnswerOf, CommandDefinition, Message, PushDefinition, PushOf } from '@/core/net';
import type { Values } from '@/core/net/fields';
import { replyFrom } from '@/core/net/messages';
import { range } from '@/core/numbers';
import type { Update } from '@/core/records';
import { Dice } from './dice';
import type { Draft } from './draft';

/** Something on its way to a client. */
export interface Letter {
  message: Message;
  body: object;
}

/** A player or the turn itself: whatever concerns the whole world takes either. */
export interface InTurn {
  readonly turn: Turn;
}

/** One request, tick, phase of an event or console command: everything in it is saved together, or not at all. */
export class Turn {
  readonly players = new Map<number, Player>();
  /** All is done, and it only tells what has come of it. */
  isSettled = false;

  constructor(
    readonly draft: Draft,
    readonly now: number,
    readonly seed: number,
    readonly onlineIds: readonly number[],
    /** As some servers do, instead of rounding countdowns up. */
    readonly floorsSeconds = false,
  ) {}

  get turn() {
    return this;
  }

  /** For what is nobody's own luck, such as the draw of a tournament. */
  get dice() {
    return new Dice(worldDicePosition(this));
  }

  /** A real role, online or not; nothing for a rival, or an id that nobody has. */
  role(id: number): Other | undefined {
    const isRole = Number.isInteger(id) && id >= FIRST_ROLE_ID && id < roleIds(this).next;
    return isRole ? (this.player(id) as Other) : undefined;
  }

  everyRole() {
    return range(FIRST_ROLE_ID, roleIds(this).next - 1).map((id) => this.player(id));
  }

  everyoneOnline() {
    return this.onlineIds.map((id) => this.player(id));
  }

  player(id: number): Player {
    const player = this.players.get(id) ?? new Player(this, id);
    this.players.set(id, player);
    return player;
  }
}

/** A role during one turn. Do not keep it, nor any of its slices, beyond the turn. */
export class Player {
  /** Put this list into a reply's update field: it is filled with the changed totals when the turn ends. */
  readonly updates: Update[] = [];
  readonly beforeReply: Letter[] = [];
  readonly afterReply: Letter[] = [];
  /** This turn tells him something untold, which he must not miss. */
  hearsUntold = false;
  /** He is looked at as he was on his last day. */
  isRecalled = false;

  constructor(
    readonly turn: Turn,
    readonly id: number,
  ) {}

  /** The server's clock, which the console can move. Never use `Date.now`. */
  get now() {
    return this.turn.now;
  }

  get isDemo() {
    return identity(this).isDemo;
  }

  get dice() {
    return new Dice(dicePosition(this));
  }

  /** Reaches the client ahead of the reply, once the turn is saved; nothing happens when it is offline. */
  push<P extends PushDefinition>(message: P, body: PushOf<P>) {
    this.beforeReply.push({ message, body });
  }

  pushAfter<P extends PushDefinition>(message: P, body: PushOf<P>) {
    this.afterReply.push({ message, body });
  }

  /** A command's reply that no request has asked for. It follows the turn's own reply. */
  replyUnasked<C extends CommandDefinition>(message: C, answer: AnswerOf<C>) {
    this.afterReply.push({ message, body: replyFrom(answer as Values | string) });
  }

  /** Another role, online or not, in the same turn; nothing for an id that nobody has. */
  other(id: number): Other | undefined {
    return this.turn.role(id);
  }

  /** Tries something out on this role as it was saved; nothing of it is kept or sent. */
  rehearse<T>(work: (player: Player) => T): T {
    const trial = this.asSaved(this.now);
    // He may be away, and have paid elsewhere.
    identity(trial).lastDay = serverDay(this.now);
    return work(trial);
  }

  /** At the dawn of a new day: looks at this role as it stood when the last day on which it was seen ended. */
  recall<T>(look: (player: Player) => T): T {
    const daysAgo = serverDay(this.now) - identity(this.asSaved(this.now)).lastDay;
    const then = this.asSaved(startOfServerDay(this.now) - (daysAgo - 1) * DAY - SECOND);
    then.isRecalled = true;
    return look(then);
  }

  /** This one included. */
  everyoneOnline() {
    return this.turn.everyoneOnline();
  }

  private asSaved(now: number) {
    const { draft, seed, onlineIds } = this.turn;
    return new Turn(draft.blank(), now, seed, onlineIds).player(this.id);
  }
}

declare const isOther: unique symbol;

/**
 * A role that may be away: his day and his runs are only to be read, since he might come too late for what others put
 * there. That goes into a `playerSlice`, a `worldSlice` or a schedule's slice, or to him by mail.
 */
export type Other = Player & { readonly [isOther]: true };

type Unchanged<T> = { readonly [Key in keyof T]: Unchanged<T[Key]> };

/** For what costs much and what several rules look at: while a turn is told, it is worked out only once. */
export function onceSettled<T>(look: (player: Player) => T) {
  const seen = new WeakMap<Player, { value: T }>();
  return (player: Player): T => {
    if (!player.turn.isSettled) return look(player);
    const known = seen.get(player) ?? { value: look(player) };
    seen.set(player, known);
    return known.value;
  };
}

const sliceNames = new Set<string>();

function claim(name: string) {
  if (sliceNames.has(name)) throw new Error(`Two features keep a slice named ${name}`);
  sliceNames.add(name);
}

/**
 * A feature's share of the player's document: `tasks(player).claimed.push(id)`. Change it in place; it must survive
 * JSON. `defaults` runs at every opening, so it must change nothing: gifts for a new role belong in `onCreate`.
 */
export function playerSlice<T extends object>(name: string, defaults: (player: Player) => T) {
  claim(`player ${name}`);
  return (player: Player): T => player.turn.draft.slice(`player-${player.id}`, name, () => defaults(player));
}

const completed = new WeakSet<object>();

/**
 * What a slice holds for a day, a round or a run is a record within it. Members that an old save of it lacks take their
 * defaults, too; `given` names those that have had theirs, so one of them that is missing was deleted.
 */
export function complete<T extends object>(record: T, given: string[], defaults: () => T): T {
  if (Array.isArray(record) || completed.has(record)) return record;
  completed.add(record);
  const fresh = Object.entries(defaults()).filter(([key]) => !given.includes(key));
  given.push(...fresh.map(([key]) => key));
  return Object.assign(record, Object.fromEntries(fresh.filter(([key]) => !(key in record))));
}

/** The slices that keep nothing for good. Only the tests ask, which watch over the ids that others keep. */
export const passingSlices = new Set<string>();

/** A `playerSlice` whose contents begin anew with each day, run or round. */
export function passingSlice<T extends object>(name: string, defaults: (player: Player) => T) {
  passingSlices.add(name);
  return playerSlice(name, defaults);
}

function readOnly<T extends object>(record: T, refuse: () => never): T {
  return new Proxy(record, {
    get(target, key) {
      const member = Reflect.get(target, key);
      return typeof member === 'object' && member ? readOnly(member, refuse) : member;
    },
    set: refuse,
    defineProperty: refuse,
    deleteProperty: refuse,
  });
}

/**
 * For a day or a run of the player's own: it begins with his first turn in it, which mails him what he has left in the one
 * before (`mailNextDay`). Whoever looks at him sooner sees what he will find, and can leave nothing there, since he might
 * come too late for it.
 * @param saved the names under which a save has the stamp and the contents
 */
export function ownSlice<T extends object>(
  name: string,
  saved: { stamp: string; contents: string },
  stampOf: (player: Player) => number,
  defaults: (player: Player) => T,
  isOver = (held: number, now: number) => held !== now,
): { (other: Other): Unchanged<T>; (player: Player): T } {
  const begun = (stamp: number, contents: T) => ({ [saved.stamp]: stamp, [saved.contents]: contents, given: [] });
  const kept = passingSlice(name, (player): Record<string, unknown> => begun(0, defaults(player)));
  return (player: Player): T => {
    const held = kept(player);
    const stamp = stampOf(player);
    if (isOver(held[saved.stamp] as number, stamp)) {
      if (isAway(player)) return readOnly(defaults(player), () => refuseToTouch(name));
      Object.assign(held, begun(stamp, defaults(player)));
    }
    return complete(held[saved.contents] as T, held.given as string[], () => defaults(player));
  };
}

function refuseToTouch(name: string): never {
  throw new Error(
    `"${name}" belongs to the day or run of a player who is away: he would lose what others put there. Keep it in a ` +
      `playerSlice, a worldSlice or a schedule's slice, or send it by mail.`,
  );
}

/** A slice that is back at its defaults on each new day of the server's clock. */
export function dailySlice<T extends object>(name: string, defaults: (player: Player) => T) {
  const today = ({ now }: Player) => serverDay(now);
  // The machine's clock may have been put back.
  return ownSlice(name, { stamp: 'day', contents: 'today' }, today, defaults, (day, now) => day < now);
}

export const worldDocument = (sliceName: string) => `world-${sliceName}`;

/** What all players have in common. Each is a document of its own, so a long log costs only those who open it. */
export function worldSlice<T extends object>(name: string, defaults: (turn: Turn) => T) {
  claim(`world ${name}`);
  return ({ turn }: InTurn): T => turn.draft.slice(worldDocument(name), name, () => defaults(turn));
}

export const FIRST_ROLE_ID = 100001;
export const roleIds = worldSlice('roleIds', () => ({ next: FIRST_ROLE_ID }));

export const identity = playerSlice('identity', (player) => ({
  account: '',
  sid: 0,
  isDemo: false,
  /** It began with one general, and with what the beginner's guide needs. */
  isGuided: false,
  createdAt: player.now,
  /** Until the first request from the main scene: a line cut in the prologue leads back into it. */
  isNew: true,
  lastDay: serverDay(player.now),
}));

/** He has not been here today, nor does his day begin with this turn, as it does for whoever is online. */
const isAway = (player: Player) => {
  const { isSettled, onlineIds } = player.turn;
  return identity(player).lastDay < serverDay(player.now) && (isSettled || !onlineIds.includes(player.id));
};

const dicePosition = playerSlice('dice', ({ id, turn }) => ({ state: Math.imul(id, 0x85ebca6b) ^ turn.seed }));
const worldDicePosition = worldSlice('dice', ({ seed }) => ({ state: seed }));

/** A world that was saved before it knew its age is as old as its first role, who has no part in the turn for all that. */
export const opening = worldSlice('opening', (turn) => {
  const hasRoles = roleIds(turn).next > FIRST_ROLE_ID;
  return { at: hasRoles ? identity(new Player(turn, FIRST_ROLE_ID)).createdAt : turn.now };
});

/** How many midnights the world has seen: 0 on the day on which it opened. */
export const worldDay = ({ turn }: InTurn) => Math.max(0, serverDay(turn.now) - serverDay(opening(turn).at));
