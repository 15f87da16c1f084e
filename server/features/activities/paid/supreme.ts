/** The supreme pack: on sale in a role's first three days, and open after that for as long as it pays. */

import { CMD_ACT_SUPER_GET, SUPREME_DAY, SUPREME_INFO, type Supreme } from '@/activities/paid/messages';
import { daysSince, supremeRewards, supremeState } from '@/activities/paid/rules';
import { PAID } from '@/activities/paid/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { NONE, range } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { CHARGE_TYPE } from '@/shop/tables';
import { endOfDay, grant, type Player, playerSlice, redPoint, serve } from '../../../core';
import { sell } from '../../purchases';
import { activityDates, isActivityOpen, keepOpen } from '../calendar';
import { mailAfterRun } from '../runs';

/**
 * Sells one pack that pays at once and then day by day, and keeps its activity open while it is in
 * use. The slice holds only the purchase time and the numbers of the claimed days. From these
 * standing builds what the client sees, and stateOf derives the one state that the sale, claim,
 * mail and red point go by.
 */
const PACK = ACTIONLIST_TYPE.TYPE_至尊礼包;
const DAYS = 30;

const pack = playerSlice('supremePack', () => ({ buytime: NONE, claimedDays: [] as number[] }));

function standing(player: Player): Supreme {
  const { buytime, claimedDays } = pack(player);
  const isbuy = buytime !== NONE;
  // Any day not claimed is marked claimable, past and future ones too, so the marks alone do not
  // tell what is due; supremeState also gets the time.
  const mark = (day: number) => (claimedDays.includes(day) ? SUPREME_DAY.claimed : SUPREME_DAY.claimable);
  const days = isbuy ? range(0, DAYS - 1).map((day) => [day, mark(day)] as const) : [];
  return { isbuy, buytime, end: activityDates(player, PACK).end, ...Object.fromEntries(days) };
}

const stateOf = (player: Player) => supremeState(standing(player), player.now);

keepOpen(PACK, (player) => ['claimable', 'claimed'].includes(stateOf(player)));

serve(SUPREME_INFO, (player) => ({ supreme: standing(player) }));

sell(CHARGE_TYPE.supremePack, (player) => {
  if (stateOf(player) !== 'forSale') return 'bought';
  if (!isActivityOpen(player, PACK)) return 'closed';
  // Set before standing is called, since the marks for days 0 to 29 appear only once there is a
  // purchase time.
  pack(player).buytime = player.now;
  return { rewards: supremeRewards(PAID.atOnce), state: standing(player) };
});

serve(CMD_ACT_SUPER_GET, (player) => {
  if (!isActivityOpen(player, PACK)) return 'closed';
  const state = stateOf(player);
  if (state !== 'claimable') return state === 'claimed' ? 'claimed' : 'noPack';
  // The day is counted from the purchase, as in the keys of standing. Pushed first, it is already
  // marked claimed in the reply.
  pack(player).claimedDays.push(daysSince(pack(player).buytime, player.now));
  return { unused: 0, supreme: standing(player), ...grant(player, supremeRewards(PAID.daily)) };
});

mailAfterRun(PACK, (player) => (stateOf(player) === 'claimable' ? supremeRewards(PAID.daily) : []), endOfDay);

redPoint(TIP_TYPE.TYPE_ZZLB, (player) => isActivityOpen(player, PACK) && stateOf(player) === 'claimable');
