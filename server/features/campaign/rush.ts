/*
 * Pays a ladder of reward packages that open as the campaign goes past the stage in each row's
 * condition. The claimed list is the only state kept here: the info reply, the claim and the red
 * dot all read it, and a successful claim answers with it.
 */
import { rushStanding } from '@/campaign/rush/ladder';
import { CMD_ACT_CGLB, STAGE_RUSH_INFO } from '@/campaign/rush/messages';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { claimLadder, type Player, playerSlice, redPoint, serve } from '../../core';
import { campaign } from './progress';

const rush = playerSlice('stageRush', () => ({ claimed: [] as number[] }));

const standing = (player: Player) => rushStanding(rush(player).claimed, campaign(player).stageId);

const packages = claimLadder({
  rows: () => tableRows(res.Json.JSON_sprintpackage),
  claimed: (player) => rush(player).claimed,
  // The condition itself is not enough: at 10, stageId 10 is refused and 11 passes.
  isReached: (player, { condition }) => campaign(player).stageId > condition,
  rewards: rewardsOf,
  inOrder: true,
});

serve(STAGE_RUSH_INFO, (player) => ({ info: { array: rush(player).claimed } }));

serve(CMD_ACT_CGLB, (player, { id }) =>
  packages.claim(player, id, () => ({ unused: 0, info: { array: rush(player).claimed } })),
);

// By the settled stage, so that the dot does not give away a fight that is still being shown.
redPoint(TIP_TYPE.TYPE_CGJL, (player) => campaign(player).cleared >= (standing(player)?.row.condition ?? Infinity));
