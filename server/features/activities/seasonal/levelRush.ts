/*
 * Rewards levels reached while the activity runs, each row once. The claim ladder compares the
 * player's level with the table and keeps the claimed ids in a slice that is fresh in each run;
 * what is left unclaimed is mailed after the run.
 */
import { CMD_ACT_XSCJ_GET } from '@/activities/seasonal/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { res } from '@/core/res';
import { tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { LEVEL_RUSH_INFO } from '@/hud/messages';
import { claimLadder, type Player, profile, redPoint, serve } from '../../../core';
import { activityDates, isActivityOpen } from '../calendar';
import { mailAfterRun, runSlice } from '../runs';

const RUSH = ACTIONLIST_TYPE.TYPE_限时冲级;

const mine = runSlice(RUSH, 'levelRush', () => ({ claimed: [] as number[] }));

const heroes = claimLadder({
  rows: () => tableRows(res.Json.JSON_toattack),
  claimed: (player) => mine(player).claimed,
  isReached: (player, { fref }) => profile(player).level >= fref,
  rewards: (row) => [tripleOf(row, 'reward')],
});

const standing = (player: Player) => ({ end: activityDates(player, RUSH).end, array: mine(player).claimed });

serve(LEVEL_RUSH_INFO, (player) => ({ rush: standing(player) }));

serve(CMD_ACT_XSCJ_GET, (player, { id }) => {
  // The rows do not depend on the calendar, so the ladder alone would still pay after the end. The
  // red point needs the same check.
  if (!isActivityOpen(player, RUSH)) return 'closed';
  return heroes.claim(player, id, () => ({ unused: 0, rush: standing(player) }));
});

mailAfterRun(RUSH, heroes.takeAll);

redPoint(TIP_TYPE.TYPE_XSCJ, (player) => isActivityOpen(player, RUSH) && heroes.hasClaimable(player));
