import { feedback } from '@/core/feedback';
import { isSessionLoaded } from '../gameData';
import { TIME_OUT_MS } from './askers';
import { askBy, type OutgoingRequest, sendAgain } from './dispatch';

/** Nobody who waits for taps would notice that an answer has been lost, so it is asked for once more. */
const PATIENCE_MS = 4000;

/**
 * Asks in the background for what an order has left out of date, so that nobody waits for a second answer. Tells a tap whether
 * one is still due: until then, what goes by the old one must not be ordered, and the player sees that he has to wait.
 */
export function renew(question: () => void) {
  const sent: OutgoingRequest[] = [];
  const askedAt = performance.now();
  const awaited = () => sent.filter(({ asker }) => asker?.handlers !== undefined && !asker.isAnswered);
  askBy({ spinner: false, byItself: true, sent }, question);
  setTimeout(() => isSessionLoaded.get() && awaited().forEach(sendAgain), PATIENCE_MS);
  return () => {
    const isDue = performance.now() - askedAt < TIME_OUT_MS && awaited().length > 0;
    if (isDue) {
      feedback.showWaitingLayer(false, false);
      // He need not stay for an answer that may be lost.
      feedback.closeWaitingLayerIn(PATIENCE_MS);
    }
    return isDue;
  };
}
