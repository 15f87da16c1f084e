import { type Player, playerSlice } from '../../core';
import { activityDates } from './calendar';

/** A player's slice that is fresh in each run of an activity. */
export function runSlice<T extends object>(type: number, name: string, defaults: () => T) {
  const stamped = playerSlice(name, () => ({ start: 0, run: defaults() }));
  return (player: Player): T => {
    const slice = stamped(player);
    const { start } = activityDates(player, type);
    if (slice.start !== start) Object.assign(slice, { start, run: defaults() });
    return slice.run;
  };
}
