import { getTimeNow } from '@/core/clock';
import { time2Str2 } from '@/core/timeFormat';
import { clock, Label, type TextOptions } from '@/engine';
import { Deadline } from './deadline';

/** Often enough that no second is seen to be skipped; the text is only drawn when it changes. */
const TICK_MS = 200;

/** Counts down to an instant on the server's clock, and stays at zero. */
export class Countdown extends Label {
  /** Called once when the instant has come. */
  onEnd?: () => void;
  /** For asking the server what comes next: at the end, then after 1, 2, 4 ... 30 s until a later instant is set. */
  askAgain?: () => void;
  private readonly deadline = new Deadline();
  private readonly words: (seconds: number) => string;

  constructor({ words = time2Str2, ...options }: TextOptions & { words?: (seconds: number) => string }) {
    super('', options);
    this.words = words;
  }

  /** Milliseconds on the server's clock. Nothing stops the count and empties the label. */
  set until(instant: number | undefined) {
    this.deadline.set(instant, getTimeNow());
    if (instant === undefined) {
      clock.clear(this, this.tick);
      this.text = '';
    } else {
      clock.loop(this, TICK_MS, this.tick);
      this.text = this.words(this.secondsLeft);
    }
  }

  get secondsLeft() {
    return this.deadline.secondsLeft(getTimeNow());
  }

  private tick() {
    this.text = this.words(this.secondsLeft);
    const news = this.deadline.check(getTimeNow());
    if (news === 'ended') this.onEnd?.();
    if (news && !this.destroyed) this.askAgain?.();
  }
}
