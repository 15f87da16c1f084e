import { schedule, type Turn } from '../../core';
import { activityDates, isActivityOpen } from '../activities/calendar';

export const entrants = (turn: Turn, type: number) => turn.everyRole().filter((role) => isActivityOpen(role, type));

// Not the seasons' own phases: `demo` and the console have runs between them.
const days = schedule('activityDay', { everyDays: 1, phases: { open: '0 00:00' } });

/** In the last moment of each day of a seasonal activity that is open for anybody. */
export function onDayEnd(type: number, hook: (turn: Turn, run: ReturnType<typeof activityDates>) => void) {
  days.onEnd((turn) => {
    const [anybody] = entrants(turn, type);
    if (anybody) hook(turn, activityDates(anybody, type));
  });
}
