/** After a stall the game catches up this much real time and lets the rest go. */
const CATCH_UP_MS = 100;

type Callback<Owner> = (this: Owner, elapsed: number) => void;

interface Timer {
  owner: object;
  callback: Callback<never>;
  /** 0 for every frame. */
  interval: number;
  repeats: boolean;
  due: number;
  live: boolean;
}

const byOwner = new Map<object, Map<Callback<never>, Timer>>();
const timers = new Set<Timer>();
let time = 0;

function set(owner: object, callback: Callback<never>, interval: number, repeats: boolean) {
  clear(owner, callback);
  const timer = { owner, callback, interval, repeats, due: time + interval, live: true };
  const owned = byOwner.get(owner) ?? new Map();
  byOwner.set(owner, owned.set(callback, timer));
  timers.add(timer);
}

function clear(owner: object, callback: Callback<never>) {
  const owned = byOwner.get(owner);
  const timer = owned?.get(callback);
  if (!owned || !timer) return;
  timer.live = false;
  timers.delete(timer);
  owned.delete(callback);
  if (owned.size === 0) byOwner.delete(owner);
}

function call(timer: Timer, elapsed: number) {
  // One screen's mistake must not stop the frame for all others.
  try {
    timer.callback.call(timer.owner as never, elapsed);
  } catch (error) {
    console.error(error);
  }
}

function run(timer: Timer, elapsed: number) {
  if (!timer.repeats) {
    clear(timer.owner, timer.callback);
    call(timer, timer.interval);
  } else if (timer.interval === 0) {
    call(timer, Math.min(elapsed, CATCH_UP_MS));
  } else {
    const missed = Math.floor((time - timer.due) / timer.interval) + 1;
    const calls = Math.min(missed, Math.max(1, Math.floor(CATCH_UP_MS / timer.interval)));
    timer.due += missed * timer.interval;
    for (let i = 0; i < calls && timer.live; i++) call(timer, timer.interval);
  }
}

/**
 * The one clock of all timers, tweens and animations. A timer is known by its owner and its callback: setting the
 * same pair again replaces the pending one. Callbacks run with the owner as `this`, so methods can be passed as they
 * are. A `Box` that is destroyed takes its timers with it.
 */
export const clock = {
  /** Milliseconds since the start, as of the current frame. */
  get now() {
    return time;
  },

  once<Owner extends object>(owner: Owner, ms: number, callback: Callback<Owner>) {
    set(owner, callback, ms, false);
  },

  /** Intervals shorter than a frame make up for the missed calls, so the pace is the same on every display. */
  loop<Owner extends object>(owner: Owner, ms: number, callback: Callback<Owner>) {
    set(owner, callback, ms, true);
  },

  /** The callback gets the milliseconds since the last frame. */
  everyFrame<Owner extends object>(owner: Owner, callback: Callback<Owner>) {
    set(owner, callback, 0, true);
  },

  clear: clear as <Owner extends object>(owner: Owner, callback: Callback<Owner>) => void,

  clearAll(owner: object) {
    for (const callback of byOwner.get(owner)?.keys() ?? []) clear(owner, callback);
  },

  /** One frame. Timers that are set during it wait for the next. */
  advance(elapsed: number) {
    time += elapsed;
    const due: Timer[] = [];
    for (const timer of timers) if (timer.due <= time) due.push(timer);
    due.sort((a, b) => a.due - b.due);
    for (const timer of due) if (timer.live) run(timer, elapsed);
  },
};
