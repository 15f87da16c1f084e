/*
 * Sells one gift for each VIP level the player has reached, as long as the activity is open.
 * Purchases are kept by level in a slice, which the request, the information reply and the red
 * point share. The red point lights only when some gift is both due and affordable.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import type { VipRow } from '@/core/playerTables';
import { res } from '@/core/res';
import { diamonds } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { vipGiftOf, vipRow } from '@/shop/vip/levels';
import { CMD_ACT_VIP_SHOP_BUY, VIP_GIFT_INFO, type VipGifts } from '@/shop/vip/messages';
import { canAfford, grant, type Player, playerSlice, profile, redPoint, serve, spend } from '../../core';
import { isActivityOpen } from '../activities/calendar';

const boughtVipGifts = playerSlice('vipGifts', (): VipGifts => ({}));

const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_特权);
const priceOf = (row: VipRow) => [diamonds(row.spend)];
/**
 * A level never bought has no entry, which counts as not bought. Lower levels stay on sale after
 * the player has risen past them.
 */
const isDue = (player: Player, { viplv }: VipRow) =>
  viplv <= profile(player).vipLevel && !boughtVipGifts(player)[viplv];

serve(VIP_GIFT_INFO, (player) => ({ bought: boughtVipGifts(player) }));

serve(CMD_ACT_VIP_SHOP_BUY, (player, { level }) => {
  const row = vipRow(level);
  const bought = boughtVipGifts(player);
  if (!row) return 'failed';
  if (!isOpen(player)) return 'closed';
  if (!isDue(player, row)) return 'unavailable';
  if (!spend(player, priceOf(row))) return 'noDiamonds';
  // `bought` is the player's own record, so this mark closes the gift for later requests and also
  // shows in the reply.
  bought[level] = true;
  return { bought, ...grant(player, vipGiftOf(row)) };
});

redPoint(
  TIP_TYPE.TYPE_TQLB,
  (player) =>
    isOpen(player) &&
    tableRows(res.Json.JSON_VipData).some((row) => isDue(player, row) && canAfford(player, priceOf(row))),
);
