/** The growth fund: bought once for diamonds, paid back level by level. */

import { CMD_ACT_GROW_FUND_BUY, CMD_ACT_GROW_FUND_GET, FUND_INFO } from '@/activities/paid/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { chengzhangjijinhuafei, chengzhangjijinvip } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { CLAIM_STATES, diamonds, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { claimLadder, type Player, playerSlice, profile, redPoint, serve, spend } from '../../../core';
import { isActivityOpen } from '../calendar';

const rows = () => tableRows(res.Json.JSON_ActGradefund);
const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_成长);

/**
 * Holds the ids of the rows already paid; they count only together with the purchase.
 */
const fund = playerSlice('growthFund', () => ({ isBought: false, claimed: [] as number[] }));

const ladder = claimLadder({
  rows,
  claimed: (player) => fund(player).claimed,
  // Until the fund is bought no level counts, so a claim is answered 'notYet' however high the
  // player is.
  isReached: (player, { donum }) => fund(player).isBought && profile(player).level >= donum,
  rewards: rewardsOf,
});

/**
 * One flat object: the purchase flag beside one key for each row id, whose value is the position
 * of the row's state in CLAIM_STATES. Reordering that list would change what is sent.
 */
const standing = (player: Player) => ({
  isbuy: fund(player).isBought,
  ...Object.fromEntries(rows().map((row) => [row.id, CLAIM_STATES.indexOf(ladder.stateOf(player, row))])),
});

serve(FUND_INFO, (player) => ({ fund: standing(player) }));

serve(CMD_ACT_GROW_FUND_BUY, (player) => {
  if (!isOpen(player)) return 'closed';
  if (fund(player).isBought) return 'bought';
  if (profile(player).vipLevel < chengzhangjijinvip()) return 'vipTooLow';
  // Spending comes last, after all the refusals, so that no refused purchase costs anything.
  if (!spend(player, [diamonds(chengzhangjijinhuafei())])) return 'noDiamonds';
  fund(player).isBought = true;
  return { fund: standing(player) };
});

serve(CMD_ACT_GROW_FUND_GET, (player, { id }) => {
  if (!isOpen(player)) return 'closed';
  // The ladder settles the refusals: 'failed' for an id of no row, 'notYet' and 'claimed' for the
  // others.
  return ladder.claim(player, id, () => ({ unused: id, fund: standing(player) }));
});

// The ladder knows levels and claims but not the calendar, hence the extra check.
redPoint(TIP_TYPE.TYPE_ACT_成长基金, (player) => isOpen(player) && ladder.hasClaimable(player));
