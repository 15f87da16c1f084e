/** A run is the time from an activity's start to its end; then it begins anew, or comes round again. */
import type { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { mailNextDay, ownSlice, type Player, schedule, type Turn } from '../../core';
import { activityDates, isActivityOpen } from './calendar';

/** A player's slice that is fresh in each run of an activity. */
export const runSlice = <T extends object>(type: ACTIONLIST_TYPE, name: string, defaults: () => T) =>
  ownSlice(name, { stamp: 'start', contents: 'run' }, (player) => activityDates(player, type).start, defaults);

const endOfRun = (player: Player, type: ACTIONLIST_TYPE) => activityDates(player, type).end;

/** Once a run is over nobody can claim its rewards any more. */
export function mailAfterRun(
  type: ACTIONLIST_TYPE,
  unclaimed: (player: Player) => readonly Reward[],
  endOf = endOfRun,
) {
  const name = () => getJsonDataById(res.Json.JSON_ActControl, 'type', type)?.name ?? '';
  mailNextDay(name, unclaimed, (then) => (isActivityOpen(then, type) ? endOf(then, type) : Infinity));
}

export const entrants = (turn: Turn, type: ACTIONLIST_TYPE) =>
  turn.everyRole().filter((role) => isActivityOpen(role, type));

// Not the seasons' own phases: `demo` and the console have runs between them.
const days = schedule('activityDay', { everyDays: 1, phases: { open: '0 00:00' } });

/** In the last moment of each day of an activity that is open for anybody. */
export function onDayEnd(type: ACTIONLIST_TYPE, hook: (turn: Turn, run: ReturnType<typeof activityDates>) => void) {
  days.onEnd((turn) => {
    const [anybody] = entrants(turn, type);
    if (anybody) hook(turn, activityDates(anybody, type));
  });
}
