import { clock } from '@/engine';
import type { Dialog } from './screens';

/** Its growing included. */
export const SEEN_MS = 1300;

/**
 * Calls back once the player has seen the popup: after a moment in sight, or as it closes before that. What it tells is then
 * told, even if line or page should go while it is still open. Not when the session takes it away earlier.
 */
export function whenSeen(popup: Dialog | null | undefined, told: () => void) {
  if (!popup || popup.destroyed) return;
  let isSeen = false;
  const end = popup.own(() => (isSeen || popup.closing) && told());
  clock.once(popup, SEEN_MS, () => {
    isSeen = true;
    end();
  });
}
