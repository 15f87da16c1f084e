/** The defence of the capital. */
import { CMD_BWLY_GETOPEN } from '@/events/capital/messages';
import { schedule, serve } from '../../core';

export const capital = schedule('capital', {
  everyDays: 3,
  fromDay: -1,
  phases: { guardsChosen: '0 20:30', battle: '1 20:30', rest: '1 21:00' },
});

serve(CMD_BWLY_GETOPEN, (player) => ({ code: 1, event: { isopen: Number(capital.at(player).phase === 'battle') } }));
