import { isSessionLoaded } from '../gameData';
import { TIME_OUT_MS } from './askers';
import { askBy, type Receiver } from './dispatch';

/** Nobody who waits for taps would notice that the answer has been lost, so it is asked for once more. */
const PATIENCE_MS = 4000;

/**
 * Asks in the background for what an order has left out of date, so that nobody waits for a second answer. Tells whether one
 * is still due: until then, what goes by the old one must not be ordered.
 */
export function renew(question: () => void) {
  let askers: Receiver[] = [];
  const askedAt = performance.now();
  const isAwaited = () => askers.some(({ isAnswered, handlers }) => !isAnswered && handlers !== undefined);
  const ask = () => {
    askers = [];
    askBy({ spinner: false, byItself: true, askers }, question);
  };
  ask();
  setTimeout(() => isSessionLoaded.get() && isAwaited() && ask(), PATIENCE_MS);
  return () => performance.now() - askedAt < TIME_OUT_MS && isAwaited();
}
