import { isDeriving, loginState, type State } from './state';

let holders = 0;
const waiting = new Set<() => void>();
const catchUps = new Set<() => void>();

export const areTotalsHeld = () => holders > 0;

/**
 * Keeps counters, celebrations and popups from giving a result away while a screen plays it out. Call it before
 * asking: new totals come ahead of the reply. Returns the way to let go, which works once.
 */
export function hold(): () => void {
  let isHeld = true;
  holders++;
  return () => {
    if (!isHeld) return;
    isHeld = false;
    holders--;
    for (const show of waiting) {
      if (holders > 0) return;
      waiting.delete(show);
      // One popup's mistake must not keep the others back.
      try {
        show();
      } catch (error) {
        console.error(error);
      }
    }
  };
}

/** Runs now, or when the last holder lets go. */
export function whenNotHeld(show: () => void) {
  if (holders > 0) waiting.add(show);
  else show();
}

/** A state that is true at once, but whose watchers wait for the holders and then hear the whole change in one. */
export function total<T>(): State<T | undefined>;
export function total<T>(initial: () => T): State<T>;
export function total(initial: () => unknown = () => undefined): State<unknown> {
  const actual = loginState(initial);
  const shown = loginState(actual.get);
  const catchUp = () => shown.set(actual.get());
  catchUps.add(catchUp);
  actual.watch(() => whenNotHeld(catchUp));
  return { ...actual, get: () => (isDeriving() ? shown : actual).get(), watch: shown.watch };
}

/** For a new session: its totals are no result that a screen of the last one still plays out. */
export function showAllTotals() {
  for (const catchUp of catchUps) {
    waiting.delete(catchUp);
    catchUp();
  }
}
