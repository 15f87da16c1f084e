import { serverDay } from '@/core/clock';
import { installTables } from '../../data';
import { Draft } from '../core/draft';
import { hooks } from '../core/hooks';
import { identity, type Letter, type Player, Turn } from '../core/player';
import type { Store } from '../core/store';
import { type Line, Mishaps } from './line';
import { news, type OnBrokenRule, type Told } from './news';

import.meta.glob(['../features/**/*.ts', '!**/*.test.ts'], { eager: true });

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
  /** The role that console commands mean when they name none. */
  lastEntered: number | undefined;
  private clockAhead: number;

  constructor(private readonly options: GameOptions) {
    installTables();
    this.clockAhead = clockSlice(new Draft(options.store)).ahead;
  }

  readonly onBrokenRule: OnBrokenRule = (error) => (this.options.onBrokenRule ?? console.error)(error);

  now() {
    return this.options.clock() + this.clockAhead;
  }

  moveClock(milliseconds: number) {
    this.clockAhead += milliseconds;
    const turn = this.beginTurn();
    clockSlice(turn.draft).ahead = this.clockAhead;
    this.endTurn(turn);
    this.tick();
  }

  tick() {
    for (const line of this.lines) {
      try {
        line.tick();
      } catch (error) {
        console.error(error);
      }
    }
  }

  beginTurn() {
    return new Turn(new Draft(this.options.store), this.now(), this.options.seed, [...this.visits.keys()]);
  }

  /** Begins a turn of one role, with the dawn of a new day if there has been one. */
  beginTurnOf(id: number): Player {
    const player = this.beginTurn().player(id);
    const today = serverDay(player.now);
    if (identity(player).lastDay !== today) {
      identity(player).lastDay = today;
      for (const hook of hooks.newDay) hook(player);
    }
    return player;
  }

  /** Saves the turn, and only then tells the clients that it touched. */
  endTurn(turn: Turn, reply?: Letter & { playerId: number; count: number }) {
    const deliveries = [...turn.players.values()].flatMap((player) => {
      const visit = this.visits.get(player.id);
      if (!visit) return [];
      const { line } = visit;
      const told = new Map(visit.told);
      const own = reply?.playerId === player.id ? reply : undefined;
      const encode = ({ message, body }: Letter) => line.encode(message, body);
      const messages = [
        ...[...news(player, told, this.onBrokenRule, own), ...player.beforeReply].map(encode),
        ...(own ? [line.encode(own.message, own.body, own.count)] : []),
        ...player.afterReply.map(encode),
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

function clockSlice(draft: Draft) {
  return draft.slice('world', 'clock', () => ({ ahead: 0 }));
}
