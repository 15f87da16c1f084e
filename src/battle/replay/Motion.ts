import { Easing } from '@tweenjs/tween.js';

export type Ease = (part: number) => number;

/** A place as a function of time: the rules read it at ticks, the picture at whatever moment a frame falls on. */
export class Motion {
  private fromX = 0;
  private fromY = 0;
  private toX = 0;
  private toY = 0;
  private start = 0;
  private end = Number.NEGATIVE_INFINITY;
  private ease: Ease = Easing.Linear.None;

  x(now: number) {
    if (now >= this.end) return this.toX;
    return this.toX + (this.fromX - this.toX) * (1 - this.progress(now));
  }

  y(now: number) {
    if (now >= this.end) return this.toY;
    return this.toY + (this.fromY - this.toY) * (1 - this.progress(now));
  }

  put(x: number, y: number) {
    this.fromX = this.toX = x;
    this.fromY = this.toY = y;
    this.end = Number.NEGATIVE_INFINITY;
    return this;
  }

  /** Sets out at `start` from wherever it is then. */
  glide(start: number, x: number, y: number, ms: number, ease: Ease = Easing.Linear.None) {
    this.put(this.x(start), this.y(start));
    this.toX = x;
    this.toY = y;
    this.start = start;
    if (ms > 0) this.end = start + ms;
    this.ease = ease;
  }

  stop(now: number) {
    this.put(this.x(now), this.y(now));
  }

  private progress(now: number) {
    return now <= this.start ? 0 : this.ease((now - this.start) / (this.end - this.start));
  }
}
