import { isLoading, stage } from '@/engine';
import { isWaiting } from '@/ui/feedback';
import { openingListeners } from '@/ui/screens/factory';

/** A resource or an answer of the server is awaited. */
export const isBusy = () => isLoading() || isWaiting();

/**
 * Times every screen that opens from now on, to the end of the first frame that has all its pictures and answers:
 * from the tap that led to it, or from its construction when the game opens it by itself.
 * @returns the milliseconds of each screen's first opening, filled in as they happen
 */
export function timeOpenings(): Record<string, number> {
  const times: Record<string, number> = {};
  const begun = new Map<string, number>();
  let tappedAt: number | undefined;

  addEventListener('pointerup', ({ timeStamp }) => (tappedAt = timeStamp), { capture: true });
  openingListeners.add((name) => begun.set(name, tappedAt ?? performance.now()));
  stage.onFrame(() => {
    // A tap may ask the server first, and open its screen with the answer.
    if (!isWaiting()) tappedAt = undefined;
    if (isBusy()) return;
    for (const [name, begin] of begun) times[name] ??= performance.now() - begin;
    begun.clear();
  });
  return times;
}
