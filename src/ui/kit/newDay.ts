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
