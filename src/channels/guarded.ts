import { feedback } from '@/core/feedback';

/** A platform that fails is worth a toast, and never stops the game. Tells whether the call went through. */
export function guarded(failure: string, call: () => unknown): boolean {
  try {
    call();
    return true;
  } catch (error) {
    feedback.showTipLayer(failure + (error instanceof Error ? error.message : error));
    return false;
  }
}
