/** The holiday sign-in: one reward a day, in order; a missed day costs only the last one. */

import { CMD_ACT_SEVENDAY_REWARD, HOLIDAY_INFO } from '@/activities/seasonal/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { serverDay } from '@/core/clock';
import { clamp } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { consoleCommand, grant, type Player, redPoint, serve, wholeNumber } from '../../../core';
import { activityDates, isActivityOpen } from '../calendar';
import { runSlice } from '../runs';

/**
 * Gives the sign-in rewards in table order, at most one per server day. The slice holds how many
 * days are signed and when the last was; todaysRow derives the next row from both, and the claim
 * and the red point rely on it. A new run starts the count again.
 */
const HOLIDAY = ACTIONLIST_TYPE.TYPE_七日签到;

const rows = () => tableRows(res.Json.JSON_ActSevenSignReward);
const mine = runSlice(HOLIDAY, 'holiday', () => ({ signed: 0, time: 0 }));

function todaysRow(player: Player) {
  const { signed, time } = mine(player);
  // signed is a count and so also the index of the next row: after two days, rows()[2] is the
  // third. Past the last row it yields undefined, as it does when he has already signed today.
  return serverDay(time) < serverDay(player.now) ? rows()[signed] : undefined;
}

function standing(player: Player) {
  const { start, lastSecond } = activityDates(player, HOLIDAY);
  const { signed, time } = mine(player);
  const ids = rows().map(({ id }) => id);
  return { start, end: lastSecond, time, index: signed + 1, reward: ids.slice(0, signed).join() };
}

serve(HOLIDAY_INFO, (player) => ({ holiday: standing(player) }));

serve(CMD_ACT_SEVENDAY_REWARD, (player, { daynum }) => {
  if (!rows().some((row) => row.daynum === daynum)) return 'failed';
  if (!isActivityOpen(player, HOLIDAY)) return 'over';
  if (daynum <= mine(player).signed) return 'claimed';
  const row = todaysRow(player);
  // Catches a day further ahead as well as the next one when today is already signed.
  if (row?.daynum !== daynum) return 'notYet';
  Object.assign(mine(player), { signed: daynum, time: player.now });
  return { holiday: standing(player), ...grant(player, rewardsOf(row)) };
});

redPoint(TIP_TYPE.TYPE_QRQD, (player) => isActivityOpen(player, HOLIDAY) && todaysRow(player) !== undefined);

consoleCommand('holiday DAYS: so many days of the holiday signed, none of them today', (player, days) => {
  // Time 0 lies on an earlier server day, so the next day can be signed at once.
  Object.assign(mine(player), { signed: clamp(wholeNumber(days), 0, rows().length), time: 0 });
});
