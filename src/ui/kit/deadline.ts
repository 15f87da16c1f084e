const FIRST_RETRY = 1000;
const LONGEST_RETRY = 30_000;

/**
 * An instant on the server's clock, and what is owed when it passes. The time left is worked out anew at every
 * look, so neither a slow frame nor a hidden tab makes it drift.
 */
export class Deadline {
  private instant: number | undefined;
  private ended = false;
  private retryAt = 0;
  private retryDelay = FIRST_RETRY;

  /** Moves the deadline. Being given a past instant again is no news: it neither ends twice nor hurries the retries. */
  set(instant: number | undefined, now: number) {
    this.instant = instant;
    if (instant !== undefined && instant <= now) return;
    this.ended = false;
    this.retryDelay = FIRST_RETRY;
  }

  /** Rounded up, so that zero shows only when the time has really come. */
  secondsLeft(now: number) {
    return this.instant === undefined ? 0 : Math.max(0, Math.ceil((this.instant - now) / 1000));
  }

  /** 'ended' once; then 'overdue' after 1, 2, 4 ... 30 s for as long as no later instant is set. */
  check(now: number): 'ended' | 'overdue' | undefined {
    if (this.instant === undefined || now < this.instant) return undefined;
    if (this.ended && now < this.retryAt) return undefined;
    const news = this.ended ? 'overdue' : 'ended';
    this.ended = true;
    this.retryAt = now + this.retryDelay;
    this.retryDelay = Math.min(this.retryDelay * 2, LONGEST_RETRY);
    return news;
  }
}
