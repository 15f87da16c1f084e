/** Packs by VIP level, each once in a run of the sale. */

import { CMD_ACT_PREEMPTIVE_BUY, FLASH_SALE_INFO, NOT_BOUGHT } from '@/activities/welfare/messages';
import { flashPacks } from '@/activities/welfare/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { costOf, goodsOf } from '@/shop/commodities';
import { grant, type Player, playerSlice, profile, serve, spend } from '../../../core';
import { activityDates, isActivityOpen } from '../calendar';

const SALE = ACTIONLIST_TYPE.TYPE_限时抢购;

/**
 * The last purchase of each pack is kept by its id and is not cleared between runs; buyTime
 * decides whether it still counts.
 */
const purchases = playerSlice('flashSale', () => ({ lastBought: {} as Record<number, number | undefined> }));

function buyTime(player: Player, id: number) {
  const time = purchases(player).lastBought[id] ?? NOT_BOUGHT;
  // A purchase from before the start of this run reads as none, so a new run frees the packs
  // without touching the slice.
  return time >= activityDates(player, SALE).start ? time : NOT_BOUGHT;
}

function standing(player: Player) {
  const { start, lastSecond } = activityDates(player, SALE);
  return { start, end: lastSecond, array: flashPacks().map(({ id }) => ({ id, buytime: buyTime(player, id) })) };
}

serve(FLASH_SALE_INFO, (player) => ({ sale: standing(player) }));

serve(CMD_ACT_PREEMPTIVE_BUY, (player, { id }) => {
  const pack = flashPacks().find((candidate) => candidate.id === id);
  if (!isActivityOpen(player, SALE)) return 'closed';
  // An unknown id and too low a VIP level get the same answer.
  if (!pack || profile(player).vipLevel < pack.condition) return 'unavailable';
  if (buyTime(player, id) !== NOT_BOUGHT) return 'bought';
  // Paying is the last check, so none of the refusals above it takes diamonds.
  if (!spend(player, costOf(pack.bundle))) return 'noDiamonds';
  purchases(player).lastBought[id] = player.now;
  // The standing is built after the purchase is noted, so the reply already shows the pack as
  // bought.
  return { sale: standing(player), ...grant(player, goodsOf(pack.bundle)) };
});
