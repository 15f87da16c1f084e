/** Calls that wait on a fight's own clock, so that they pause, hurry and stop with it. */
export class Timers {
  private waiting: { due: number; call: () => void }[] = [];

  constructor(private readonly clock: { readonly now: number }) {}

  after(ms: number, call: () => void) {
    const due = this.clock.now + ms;
    const later = this.waiting.findIndex((timer) => timer.due > due);
    this.waiting.splice(later < 0 ? this.waiting.length : later, 0, { due, call });
  }

  runDue() {
    while (this.waiting[0] && this.waiting[0].due <= this.clock.now) this.waiting.shift()?.call();
  }

  clear() {
    this.waiting = [];
  }
}
