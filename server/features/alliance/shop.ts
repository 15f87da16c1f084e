/*
 * Sells the goods of the alliance shop: a request is checked against the table row and the levels,
 * then paid for, and the goods are granted only after the payment has gone through.
 */
import { CMD_GANG_SHOP_BUY } from '@/alliance/messages';
import { DISCOUNT, priceOfGoods } from '@/alliance/rules';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { grant, isCount, profile, serve, spend } from '../../core';
import { ownAlliance, todayOf } from './alliances';

serve(CMD_GANG_SHOP_BUY, (player, { id, num, discounted }) => {
  const alliance = ownAlliance(player);
  const row = getJsonDataById(res.Json.JSON_UnionShop, 'id', id);
  if (!alliance || !row || num < 1) return 'failed';
  // Both the alliance and the player must be high enough; a row without conditionnum asks nothing
  // of the player.
  if (alliance.level < row.condition || profile(player).level < (row.conditionnum ?? 0)) return 'locked';
  if (!isCount(num)) return 'limit';
  if (discounted) {
    if (alliance.leader !== player.id) return 'noRight';
    if (todayOf(player, alliance).hasDiscounted) return 'discountUsed';
    if (num > DISCOUNT.most) return 'limit';
    todayOf(player, alliance).hasDiscounted = true;
  }
  if (!spend(player, [{ type: row.costtype, id: row.costid, num: priceOfGoods(row, num, discounted) }])) {
    return 'cannotPay';
  }
  // A row with a shopnum of 5, bought 3 times, gives 15 pieces.
  return { discounted, ...grant(player, [{ type: row.shoptype, id: row.shopid, num: row.shopnum * num }]) };
});
