import { getTimeNow, SECOND, serverDay } from '@/core/clock';
import { clock } from '@/engine';
import type { View } from '../screens';

/** Calls back at each of the server's midnights, for as long as the view is open. */
export function onNewDay(view: View, notice: () => void) {
  let day = serverDay(getTimeNow());
  clock.loop(view, SECOND, () => {
    const today = serverDay(getTimeNow());
    // A slow message sets the clock back a little, perhaps to before midnight.
    if (today <= day) return;
    day = today;
    notice();
  });
}

/** For what begins anew each day: asks now, and at midnight, or the player would be sold what is free again. */
export function askDaily(view: View, ask: () => void) {
  ask();
  onNewDay(view, ask);
}
