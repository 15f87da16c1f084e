export const POWER_TICK_MS = 20;
const STEPS = 30;
const HOLD_TICKS = 400 / POWER_TICK_MS;
const GAP_TICKS = 400 / POWER_TICK_MS;

/** What the power strip shows at one tick. */
export interface PowerFrame {
  value: number;
  change: number;
  isFirst: boolean;
}

/** Counts the combat power from its old to its new value. Changes that come in meanwhile follow as one. */
export class PowerCount {
  private waiting: { from: number; to: number } | undefined;
  private running: Iterator<PowerFrame | undefined> | undefined;

  get isIdle() {
    return !this.waiting && !this.running;
  }

  add(before: number, change: number) {
    this.waiting = { from: this.waiting?.from ?? before, to: before + change };
  }

  /** The next picture; nothing while the strip is hidden. */
  tick(): PowerFrame | undefined {
    if (!this.running && this.waiting) {
      const { from, to } = this.waiting;
      this.waiting = undefined;
      if (from !== to) this.running = frames(from, to);
    }
    const next = this.running?.next();
    if (next?.done) this.running = undefined;
    return next?.value;
  }
}

function* frames(from: number, to: number) {
  const change = to - from;
  const step = Math.floor(change / STEPS) || 1;
  for (let value = from; change > 0 ? value < to : value > to; value += step) {
    yield { value, change, isFirst: value === from };
  }
  for (let tick = 0; tick < HOLD_TICKS; tick++) yield { value: to, change, isFirst: false };
  for (let tick = 1; tick < GAP_TICKS; tick++) yield undefined;
}
