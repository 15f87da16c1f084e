import { serverDay } from '@/core/clock';
import { installTables } from '../../data';
import { joinCalendar, nextDue, settledUpTo } from '../core/calendar';
import { Draft } from '../core/draft';
import { hooks } from '../core/hooks';
import { identity, type Letter, opening, type Player, Turn, worldSlice } from '../core/player';
import { gatheringStore, type Store } from '../core/store';
import { type Line, Mishaps } from './line';
import { logError } from './log';
import { upgradeSaves } from './oldSaves';
import { encoded, nextPushes, type OnBrokenRule, type Told } from './pushes';

import.meta.glob(['../features/**/*.ts', '!../features/**/*.test.ts'], { eager: true });

const clockSlice = worldSlice('clock', () => ({ ahead: 0 }));

/** A role that is in the game. */
export interface Visit {
  line: Line;
  told: Told;
}

export interface GameOptions {
  store: Store;
  seed: number;
  /** The real time. */
  clock(): number;
  /** Logs, unless given. */
  onBrokenRule?: OnBrokenRule;
}

/** The server without its sockets: documents, clock, and who is online. */
export class Game {
  readonly mishaps = new Mishaps();
  readonly lines = new Set<Line>();
  /** By role id, in the order of entry. */
  readonly visits = new Map<number, Visit>();
  /** By role id: what its last line was told, and the token with which that had been opened. */
  readonly lastTold = new Map<number, { token: string; told: Told }>();
  /** The role that console commands mean when they name none. */
  lastEntered: number | undefined;
  private clockAhead: number;
  /** The calendar has nothing due before this time. */
  private calmUntil = 0;

  private store: Store;

  constructor(private readonly options: GameOptions) {
    this.store = options.store;
    installTables();
    upgradeSaves(options.store);
    this.clockAhead = clockSlice(this.turnAt(0)).ahead;
    const turn = this.turnAt(this.now());
    opening(turn);
    joinCalendar(turn);
    this.endTurn(turn);
  }

  readonly onBrokenRule: OnBrokenRule = (error) => (this.options.onBrokenRule ?? logError)(error);

  now() {
    return this.options.clock() + this.clockAhead;
  }

  moveClock(milliseconds: number) {
    const turn = this.beginTurn();
    clockSlice(turn).ahead = this.clockAhead + milliseconds;
    this.endTurn(turn);
    this.clockAhead += milliseconds;
    this.settleUntil(this.now());
    this.tick();
  }

  tick() {
    for (const work of this.ticks()) work();
  }

  /** The calendar's tick and then that of each line. There may be time in between. */
  ticks() {
    const ofLines = [...this.lines].map((line) => () => line.isOpen && line.tick());
    return [() => this.settleUntil(), ...ofLines].map((work) => () => this.guarded(work));
  }

  private guarded(work: () => void) {
    try {
      work();
    } catch (error) {
      this.onBrokenRule(error as Error);
    }
  }

  beginTurn() {
    const now = this.now();
    this.settleUntil(now);
    return this.turnAt(now);
  }

  private turnAt(time: number) {
    const online = [...this.visits.keys()];
    return new Turn(new Draft(this.store), time, this.options.seed, online, this.mishaps.has('floors'));
  }

  /** How long the calendar has stood still. */
  get behind() {
    const now = this.now();
    return now - settledUpTo(this.turnAt(now));
  }

  /** Runs what the calendar has had due. */
  settleUntil(now = this.now()) {
    if (this.calmUntil > now) return;
    if (this.visits.size > 0) return this.settleEach(now);
    // Half a year brings thousands of turns. Nobody is told of any, so they are saved together: after a crash they run again.
    const { store } = this;
    const gathering = gatheringStore(store);
    this.store = gathering;
    try {
      this.settleEach(now);
      gathering.save();
    } catch (error) {
      this.calmUntil = 0;
      throw error;
    } finally {
      this.store = store;
    }
  }

  /** In order, each as a turn of its own at the time when it was due. */
  private settleEach(now: number) {
    while (this.calmUntil <= now) {
      const due = nextDue(this.turnAt(now));
      this.calmUntil = due?.time ?? Infinity;
      if (!due || due.time > now) return;
      let turn = this.turnAt(due.time);
      try {
        due.run(turn);
      } catch (error) {
        // Trying again would fail again, and hold up every other event and every request.
        this.onBrokenRule(new Error(`A phase of ${due.name} failed`, { cause: error }));
        turn = this.turnAt(due.time);
      }
      due.tickOff(turn);
      this.endTurn(turn);
    }
  }

  /** Begins a turn of one role. */
  beginTurnOf(id: number): Player {
    const player = this.beginTurn().player(id);
    this.greetNewDay(player);
    return player;
  }

  private greetNewDay(player: Player) {
    const today = serverDay(player.now);
    if (identity(player).lastDay === today) return;
    identity(player).lastDay = today;
    for (const hook of hooks.newDay) {
      try {
        hook(player);
      } catch (cause) {
        // At midnight it would hold up the event that has touched him, and with it every request.
        this.onBrokenRule(new Error('A rule for new days failed', { cause }));
      }
    }
  }

  /**
   * Who is to hear what has come of a turn: whoever began it, and all others whom it has touched. If it has changed nothing they
   * were merely looked at, and what only time has brought them their own next tick tells.
   */
  private listenersOf({ players, draft }: Turn) {
    const [first, ...others] = [...players.values()].filter(({ id }) => this.visits.has(id));
    if (!first || others.length === 0 || draft.hasChanged) return first ? [first, ...others] : [];
    return [first, ...others.filter(({ beforeReply, afterReply }) => beforeReply.length + afterReply.length > 0)];
  }

  /** Saves the turn, and only then tells those whom it concerns. */
  endTurn(turn: Turn, reply?: Letter & { playerId: number; count: number }) {
    // An event at midnight may be the first to touch him, and what he then hears is to be of the new day.
    for (const player of turn.players.values()) if (this.visits.has(player.id)) this.greetNewDay(player);
    turn.isSettled = true;
    const deliveries = this.listenersOf(turn).flatMap((player) => {
      const visit = this.visits.get(player.id);
      if (!visit) return [];
      const { line } = visit;
      if (player.hearsUntold) line.changeKey();
      const told = new Map(visit.told);
      const own = reply?.playerId === player.id ? reply : undefined;
      const encode = (letters: Letter[]) => encoded(letters, line, told, this.onBrokenRule);
      const changes = encode([...nextPushes(player, told, this.onBrokenRule, own), ...player.beforeReply]);
      const answer = own ? [line.encode(own.message, own.body, own.count)] : [];
      const messages = [
        ...(this.mishaps.has('late') ? [...answer, ...changes] : [...changes, ...answer]),
        ...encode(player.afterReply),
      ];
      return { visit, told, messages };
    });
    turn.draft.save();
    for (const { visit, told, messages } of deliveries) {
      visit.told = told;
      for (const message of messages) visit.line.send(message);
    }
  }

  /** A whole turn of one role, outside any request. */
  act<T>(id: number, work: (player: Player) => T): T {
    const player = this.beginTurnOf(id);
    const result = work(player);
    this.endTurn(player.turn);
    return result;
  }
}
