import { clock } from '@/engine';

/** Every text that is shown has to be drawn, and nobody reads along with a flood. */
const PAUSE_MS = { first: 400, inFlood: 800 };

/** Draws at once; what is asked for during the pause after that is drawn together at its end. */
export function paced(owner: object, draw: () => void) {
  let state: 'idle' | 'pausing' | 'owed' = 'idle';

  function drawNow() {
    clock.once(owner, state === 'idle' ? PAUSE_MS.first : PAUSE_MS.inFlood, endPause);
    state = 'pausing';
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
