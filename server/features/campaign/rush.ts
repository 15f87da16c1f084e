import { rushRow, rushStanding } from '@/campaign/rush/ladder';
import { CMD_ACT_CGLB, STAGE_RUSH_INFO } from '@/campaign/rush/messages';
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/session';
import { grant, type Player, playerSlice, redPoint, serve } from '../../core';
import { campaign } from './progress';

const rush = playerSlice('stageRush', () => ({ claimed: [] as number[] }));

const standing = (player: Player) => rushStanding(rush(player).claimed, campaign(player).stageId);

serve(STAGE_RUSH_INFO, (player) => ({ code: 1, info: { array: rush(player).claimed } }));

serve(CMD_ACT_CGLB, (player, { id }) => {
  const { claimed } = rush(player);
  if (!rushRow(id)) return { code: 2 };
  if (claimed.includes(id)) return { code: 3 };
  const next = standing(player);
  if (next?.row.id !== id || next.left > 0) return { code: 5 };
  claimed.push(id);
  return { code: 1, unused: 0, info: { array: claimed }, ...grant(player, rewardsOf(next.row)) };
});

// By the settled stage, so that the dot does not give away a fight that is still being shown.
redPoint(TIP_TYPE.TYPE_CGJL, (player) => campaign(player).cleared >= (standing(player)?.row.condition ?? Infinity));
