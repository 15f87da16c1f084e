/*
 * Sells rows of the shop table: the order must name a known row and at least one piece, its tab
 * must be open at the player's level, and payment precedes the goods.
 */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { CMD_SHOP_BUY } from '@/shop/goods/messages';
import { goodsOf, isTabOpen, priceOf } from '@/shop/goods/tabs';
import { grant, profile, serve, spend } from '../../core';

serve(CMD_SHOP_BUY, (player, { id, num }) => {
  const row = getJsonDataById(res.Json.JSON_Shop, 'id', id);
  if (!row || num < 1) return 'failed';
  if (!isTabOpen(row, profile(player).level)) return 'levelTooLow';
  if (!spend(player, [priceOf(row, num)])) return 'cannotPay';
  return grant(player, [goodsOf(row, num)]);
});
