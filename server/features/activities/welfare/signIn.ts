/** Rewards for days in a row. From the eighth day on the seventh's comes again; a missed day starts them over. */

import { CMD_ACT_LOGIN_REWARD, SIGN_IN_INFO } from '@/activities/welfare/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { serverDay } from '@/core/clock';
import { res } from '@/core/res';
import { CLAIM_STATES, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  claimLadder,
  consoleCommand,
  onEnter,
  onTick,
  type Player,
  playerSlice,
  redPoint,
  serve,
  wholeNumber,
} from '../../../core';
import { isActivityOpen } from '../calendar';

const rows = () => tableRows(res.Json.JSON_ActSign);
const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_签到);

/**
 * The demo's two days end yesterday, so that today's visit is the third in a row. Her first reward
 * is claimed, her second still waits.
 */
const streak = playerSlice('signIn', ({ isDemo, now }) =>
  isDemo ? { days: 2, lastDay: serverDay(now) - 1, claimed: [101] } : { days: 0, lastDay: 0, claimed: [] as number[] },
);

const ladder = claimLadder({
  rows,
  claimed: (player) => streak(player).claimed,
  isReached: (player, { daynum }) => daynum <= streak(player).days,
  rewards: rewardsOf,
});

function noteVisit(player: Player) {
  const mine = streak(player);
  const today = serverDay(player.now);
  // A day counts once, however often he enters or a tick comes.
  if (today <= mine.lastDay) return;
  // With a last visit on day 10, day 11 goes on and day 12 starts over: the days fall to 0 and are
  // raised to 1 just below.
  if (today > mine.lastDay + 1) Object.assign(mine, { days: 0, claimed: [] });
  mine.days++;
  mine.lastDay = today;
  // Once the streak is longer than the table, each new day strikes the last row from the claimed
  // ones. On day 8 of a table of 7 the seventh can be claimed again, and the first six stay
  // claimed.
  if (mine.days > rows().length) mine.claimed = mine.claimed.filter((id) => id !== rows().at(-1)?.id);
}

onEnter(noteVisit);
onTick(noteVisit);

const standing = (player: Player) => ({
  reward: Object.fromEntries(rows().map((row) => [row.daynum, CLAIM_STATES.indexOf(ladder.stateOf(player, row))])),
});

serve(SIGN_IN_INFO, (player) => ({ days: standing(player) }));

serve(CMD_ACT_LOGIN_REWARD, (player, { id }) => {
  if (!isOpen(player)) return 'closed';
  return ladder.claim(player, id, () => ({ days: standing(player) }));
});

redPoint(TIP_TYPE.TYPE_ACT_每日签到, (player) => isOpen(player) && ladder.hasClaimable(player));

consoleCommand('streak DAYS: so many days signed in, and nothing claimed', (player, days) => {
  // The last day of visit stays as it is, so tomorrow's visit adds one to the days given here.
  Object.assign(streak(player), { days: wholeNumber(days), claimed: [] });
});
