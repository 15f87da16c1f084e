import { TIME_OUT_MS } from './askers';
import { askBy, type Receiver } from './dispatch';

/**
 * Asks in the background for what an order has left out of date, so that nobody waits for a second answer. Tells whether one
 * is still due: until then, what goes by the old one must not be ordered.
 */
export function renew(question: () => void) {
  const askers: Receiver[] = [];
  const askedAt = performance.now();
  askBy({ spinner: false, byItself: true, askers }, question);
  return () =>
    performance.now() - askedAt < TIME_OUT_MS &&
    askers.some(({ isAnswered, handlers }) => !isAnswered && handlers !== undefined);
}
