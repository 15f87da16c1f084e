/** The rounds and phases of events. Where an event stands follows from the clock alone; only what it has settled is saved. */
import { DAY, SECOND, SERVER_ZONE_OFFSET, startOfServerDay } from '@/core/clock';
import { offsetOf } from '@/core/moments';
import { complete, type InTurn, opening, type Player, passingSlice, type Turn, worldSlice } from './player';

/** None for a time that has passed. */
export function secondsUntil({ turn }: InTurn, time: number) {
  const round = turn.floorsSeconds ? Math.floor : Math.ceil;
  return Math.max(0, round((time - turn.now) / SECOND));
}

const A_MONDAY = Date.UTC(2024, 0, 1) - SERVER_ZONE_OFFSET;

export interface Timetable<Phase extends string> {
  /** The days from one round to the next. Day 0 of a 'week' is Monday. */
  everyDays: number | 'week';
  /** A day of the world that is day 0 of a round. Rounds come before it as after it, so nobody waits for the first. */
  fromDay?: number;
  /**
   * Day 0 of the first round is the day on which the world opened. After it the usual rounds go on: with the one then
   * under way if so many days of it are left, else with the next.
   */
  opensWithWorld?: { joinsWithDays: number };
  /** When each begins, as 'DAY HH:MM', in order. The last one lasts until the next round's first. */
  phases: Record<Phase, string>;
}

type Hook = (turn: Turn, round: number) => void;

export class Schedule<Phase extends string = string> {
  readonly phases: Phase[];
  private readonly length: number;
  /** From the midnight of day 0 to the first phase. */
  private readonly lead: number;
  /** From the beginning of a round to that of each phase. */
  private readonly offsets: number[];
  /** By the time from the beginning of a round. */
  private readonly hooks = new Map<number, Hook[]>();

  constructor(
    readonly name: string,
    private readonly timetable: Timetable<Phase>,
  ) {
    const times = Object.values<string>(timetable.phases).map(offsetOf);
    this.phases = Object.keys(timetable.phases) as Phase[];
    this.length = (timetable.everyDays === 'week' ? 7 : timetable.everyDays) * DAY;
    this.lead = times[0] ?? Number.NaN;
    this.offsets = times.map((time) => time - this.lead);
    const isInOrder = this.offsets.every((offset, index) => offset < (this.offsets[index + 1] ?? this.length));
    if (times.length === 0 || !isInOrder) throw new Error(`The phases of ${name} are not 'DAY HH:MM' within one round`);
  }

  /** Round 1 is the one that was under way when the world opened. `start` and `end` are those of the phase. */
  at({ turn }: InTurn, time = turn.now) {
    const round = this.roundAt(turn, time);
    const origin = this.originOf(turn, round);
    const index = this.offsets.findLastIndex((offset) => offset === 0 || origin + offset <= time);
    const start = this.timeOf(turn, round, this.offsets[index] ?? 0);
    return { round, phase: this.phases[index] as Phase, start, end: origin + (this.offsets[index + 1] ?? this.length) };
  }

  /** When a phase begins or began in a round: the current one, unless another is named. */
  startOf({ turn }: InTurn, phase: Phase, round = this.roundAt(turn, turn.now)) {
    return this.timeOf(turn, round, this.offsetOf(phase));
  }

  /** The next time that a phase begins. */
  next({ turn }: InTurn, phase: Phase) {
    return this.firstAfter(turn, turn.now, this.offsetOf(phase));
  }

  /** Once in every round, also when nobody is online or the clock jumps; `turn.now` is the phase's beginning. */
  onPhase(phase: Phase, hook: Hook) {
    this.addHook(this.offsetOf(phase), hook);
  }

  /** In the last millisecond of every round, while its slices still stand. */
  onEnd(hook: Hook) {
    this.addHook(this.length - 1, hook);
  }

  /** A world slice that is made anew when a round first opens it. A second one, for a log, needs a name. */
  slice<T extends object>(defaults: (turn: Turn) => T, name = 'round') {
    const kept = worldSlice(`${this.name}-${name}`, (): Stamped<T> => ({ round: null, given: [] }));
    return ({ turn }: InTurn): T => this.ofThisRound(turn, kept(turn), () => defaults(turn));
  }

  /** A player's slice that is fresh in each round, for whoever opens it first. What he leaves in it is mailed by `onEnd`. */
  playerSlice<T extends object>(defaults: (player: Player) => T, name = 'round') {
    const kept = passingSlice(`${this.name}-${name}`, (): Stamped<T> => ({ round: null, given: [] }));
    return (player: Player): T => {
      if (player.isRecalled) {
        throw new Error(`Others may have begun his "${this.name}-${name}" anew: mail what is left of a round in onEnd`);
      }
      return this.ofThisRound(player.turn, kept(player), () => defaults(player));
    };
  }

  /** The times in a round at which it has hooks. */
  get moments() {
    return [...this.hooks.keys()];
  }

  /** The hooks that are due next. */
  nextDue(turn: Turn, settled: Settled = {}) {
    const dues = [...this.hooks].map(([moment, hooks]) => {
      return { time: this.firstAfter(turn, settled[moment] ?? turn.now, moment), moment, hooks };
    });
    return earliest(dues);
  }

  private ofThisRound<T extends object>(turn: Turn, kept: Stamped<T>, defaults: () => T) {
    const round = this.roundAt(turn, turn.now);
    if (kept.round === null || kept.round < round) Object.assign(kept, { round, value: defaults(), given: [] });
    return complete(kept.value as T, kept.given, defaults);
  }

  private addHook(offset: number, hook: Hook) {
    this.hooks.set(offset, [...(this.hooks.get(offset) ?? []), hook]);
  }

  private offsetOf(phase: Phase) {
    return this.offsets[this.phases.indexOf(phase)] ?? 0;
  }

  /** From where a round's offsets are counted. */
  private originOf(turn: Turn, round: number) {
    const { everyDays, fromDay = 0, opensWithWorld } = this.timetable;
    const opened = opening(turn).at;
    const firstDay = startOfServerDay(opened);
    const ofSomeRound = (everyDays === 'week' ? A_MONDAY : firstDay + fromDay * DAY) + this.lead;
    const usualAt = (time: number) => ofSomeRound + Math.floor((time - ofSomeRound) / this.length) * this.length;
    if (!opensWithWorld) return usualAt(opened) + (round - 1) * this.length;

    const first = firstDay + this.lead;
    if (round <= 1) return first + (round - 1) * this.length;
    return usualAt(first + this.length + opensWithWorld.joinsWithDays * DAY - 1) + (round - 2) * this.length;
  }

  /** A round's first phase begins when the round before it ends, be that sooner or later than usual. */
  private timeOf(turn: Turn, round: number, offset: number) {
    return offset === 0 ? this.originOf(turn, round - 1) + this.length : this.originOf(turn, round) + offset;
  }

  private roundAt(turn: Turn, time: number) {
    const roundsSince = (round: number) => Math.floor((time - this.originOf(turn, round)) / this.length);
    return roundsSince(1) < 1 ? 1 + roundsSince(1) : 2 + Math.max(0, roundsSince(2));
  }

  private firstAfter(turn: Turn, time: number, offset: number) {
    const round = this.roundAt(turn, time);
    const inThisRound = this.timeOf(turn, round, offset);
    return inThisRound > time ? inThisRound : this.timeOf(turn, round + 1, offset);
  }
}

interface Stamped<T> {
  round: number | null;
  value?: T;
  given: string[];
}

const earliest = <T extends { time: number }>(list: T[]) => list.sort((a, b) => a.time - b.time)[0];

export const schedules = new Map<string, Schedule>();

/** Puts an event on the calendar. The console's `phase` knows it by this name. */
export function schedule<Phase extends string>(name: string, timetable: Timetable<Phase>): Schedule<Phase> {
  if (schedules.has(name)) throw new Error(`Two features have an event named ${name}`);
  const event = new Schedule(name, timetable);
  schedules.set(name, event as Schedule<string>);
  return event;
}

/** By moment of a round: the time up to which its hooks have run. */
type Settled = Record<number, number>;

/** By event. The first saves had one time for all its moments. */
const settled = worldSlice('calendar', (): Record<string, Settled | number> => ({}));

const settledOf = (turn: Turn, { name }: Schedule) => {
  const known = settled(turn)[name];
  return typeof known === 'object' ? known : undefined;
};

/** All is settled in the order of time, so whatever was known is done up to here. */
export const settledUpTo = (turn: Turn) =>
  Math.max(
    ...Object.values(settled(turn)).flatMap((known) => (typeof known === 'object' ? Object.values(known) : known)),
  );

/**
 * An event that is new to this world catches up on the round under way, so that no phase lacks those before it. A moment
 * that is new in a known event must not: what it would settle has long made room for later rounds.
 */
export function joinCalendar(turn: Turn) {
  const events = settled(turn);
  const latest = settledUpTo(turn);
  for (const event of schedules.values()) {
    if (event.moments.length === 0) continue;
    const from = event.name in events ? latest : event.startOf(turn, event.phases[0] ?? '') - 1;
    const fresh = Object.fromEntries(event.moments.map((moment) => [moment, from]));
    events[event.name] = { ...fresh, ...settledOf(turn, event) };
  }
}

/** What is to be settled next, of all events; its time may lie ahead. */
export function nextDue(turn: Turn) {
  const dues = [...schedules.values()].flatMap((event) => {
    const due = event.nextDue(turn, settledOf(turn, event));
    return due ? { ...due, event } : [];
  });
  const due = earliest(dues);
  if (!due) return undefined;
  const { time, moment, hooks, event } = due;
  return {
    name: event.name,
    time,
    run(then: Turn) {
      for (const hook of hooks) hook(then, event.at(then).round);
    },
    tickOff(then: Turn) {
      settled(then)[event.name] = { ...settledOf(then, event), [moment]: time };
    },
  };
}
