import { clock } from '@/engine';

/** Nobody reads faster, and every text that is shown has to be drawn. */
const PAUSE_MS = 500;

/** Draws at once; what is asked for during the pause after that is drawn together at its end. */
export function paced(owner: object, draw: () => void) {
  let state: 'idle' | 'pausing' | 'owed' = 'idle';

  function drawNow() {
    state = 'pausing';
    clock.once(owner, PAUSE_MS, endPause);
    draw();
  }

  function endPause() {
    if (state === 'owed') drawNow();
    else state = 'idle';
  }

  return () => {
    if (state === 'idle') drawNow();
    else state = 'owed';
  };
}
