/** The investment plans: bought once for diamonds, with a return for each of fourteen days on which the player comes. */

import { CMD_ACT_FINANCIAL_BUY, CMD_ACT_FINANCIAL_GET, PLANS_INFO, type Plan } from '@/activities/paid/messages';
import { daysSince, isPlanDue, PLANS, planDayState, planDays, planLevel } from '@/activities/paid/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { diamonds, rewardsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { endOfDay, grant, type Player, playerSlice, profile, redPoint, serve, spend } from '../../../core';
import { isActivityOpen } from '../calendar';
import { mailAfterRun } from '../runs';

const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_资助商贾);

/**
 * The current row is not stored, since it follows from the purchase time and the clock.
 */
const bought = playerSlice('plans', () => ({}) as Record<number, Omit<Plan, 'curid'> | undefined>);

function planOf(player: Player, plan: number): Plan {
  const mine = bought(player)[plan];
  if (!mine) return { buytime: NONE, curid: NONE, array: [] };
  // The day of purchase is day 1. From day 15 on no row matches and the current id is NONE.
  const day = daysSince(mine.buytime, player.now) + 1;
  return { ...mine, curid: planDays(plan).find(({ daynum }) => daynum === day)?.id ?? NONE };
}

/**
 * Plans that were not bought are listed too, with NONE for their times.
 */
const standing = (player: Player) => Object.fromEntries(PLANS.map(({ plan }) => [plan, planOf(player, plan)]));

serve(PLANS_INFO, (player) => ({ plans: standing(player) }));

serve(CMD_ACT_FINANCIAL_BUY, (player, { plan }) => {
  const terms = PLANS.find((candidate) => candidate.plan === plan);
  if (!terms) return 'failed';
  if (!isOpen(player)) return 'closed';
  // An entry is never removed, so each plan can be bought only once, even after it has paid out.
  if (bought(player)[plan]) return 'bought';
  if (profile(player).level < planLevel(plan)) return 'levelTooLow';
  if (profile(player).vipLevel < terms.vip) return 'vipTooLow';
  // The last of the checks, because it takes the diamonds.
  if (!spend(player, [diamonds(terms.price)])) return 'noDiamonds';
  bought(player)[plan] = { buytime: player.now, array: [] };
  return { plans: standing(player) };
});

serve(CMD_ACT_FINANCIAL_GET, (player, { id }) => {
  const row = getJsonDataById(res.Json.JSON_ActFinancia, 'id', id);
  if (!row) return 'failed';
  if (!isOpen(player)) return 'closed';
  // The id alone is sent; its row tells which plan it belongs to. On the first day a claim for the
  // second day's row is 'unavailable', as is one for a plan not bought.
  const state = planDayState(planOf(player, row.type), id);
  if (state !== 'claimable') return state === 'claimed' ? 'claimed' : 'unavailable';
  // Entered before the reply is built, so that the plans sent back include this claim.
  bought(player)[row.type]?.array.push(id);
  return { unused: id, plans: standing(player), ...grant(player, rewardsOf(row)) };
});

/**
 * Plans with a return waiting today; both the mail and the red dot go by this.
 */
const duePlans = (player: Player) => PLANS.map(({ plan }) => planOf(player, plan)).filter(isPlanDue);

// The mail is due at the end of each day instead of the end of the run, because the next day has a
// row of its own.
mailAfterRun(
  ACTIONLIST_TYPE.TYPE_资助商贾,
  (player) =>
    duePlans(player).flatMap(({ curid }) => rewardsOf(getJsonDataById(res.Json.JSON_ActFinancia, 'id', curid))),
  endOfDay,
);

redPoint(TIP_TYPE.TYPE_TZLC, (player) => isOpen(player) && duePlans(player).length > 0);
