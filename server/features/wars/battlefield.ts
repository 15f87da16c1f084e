/** The daily battlefield. */
import { CMD_LSZC_SIGN_INFO, NOT_SIGNED_UP } from '@/hud/messages';
import { schedule, serve } from '../../core';

/** The sign-up for a day's battle begins when that of the day before is over. */
export const battlefield = schedule('battlefield', { everyDays: 1, phases: { signUp: '0 21:00', battle: '1 20:00' } });

serve(CMD_LSZC_SIGN_INFO, (player) => ({
  code: 1,
  entry: { sign: NOT_SIGNED_UP },
  startTime: battlefield.startOf(player, 'battle'),
  endTime: battlefield.next(player, 'signUp'),
}));
