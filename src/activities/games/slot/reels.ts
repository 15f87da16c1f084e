/** The slot's machinery, in design pixels and ticks. */

export const REELS = 5;
export const TICK_MS = 10;
/** Between two digits of a reel. */
export const PITCH = 60;
/** A reel stops this far above its rest, and snaps in from there. */
export const SNAP = 10;

const WRAP_AT = 80;
const SPEED = { full: 20, step: 5, creeping: 10 };
const TICKS_PER_STEP = 10;

export class Reel {
  /** The digit in the middle; below it stands the next higher, above it the next lower. */
  digit = 0;
  /** Of that digit from the window's centre, downwards. */
  offset = 0;
  isStopped = false;
  private speed = SPEED.full;
  private ticks = 0;

  constructor(private readonly target: number) {}

  move() {
    this.offset += this.speed;
    if (this.offset >= -SNAP && this.speed <= SPEED.creeping && this.digit === this.target) {
      this.offset = -SNAP;
      this.isStopped = true;
    } else if (this.offset + PITCH >= WRAP_AT) {
      this.offset -= PITCH;
      this.digit = (this.digit + 9) % 10;
    }
  }

  brake() {
    if (this.speed <= SPEED.creeping || ++this.ticks < TICKS_PER_STEP) return;
    this.ticks = 0;
    this.speed -= SPEED.step;
  }
}

/** From left to right, set to stop on the last five digits of the sum. */
export const reelsFor = (sum: number) =>
  Array.from({ length: REELS }, (_, index) => new Reel(Math.floor(sum / 10 ** (REELS - 1 - index)) % 10));

/** Only the rightmost of those that still turn is braked. */
export function tick(reels: readonly Reel[]) {
  for (const reel of reels) if (!reel.isStopped) reel.move();
  reels.findLast((reel) => !reel.isStopped)?.brake();
}
