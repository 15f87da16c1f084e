/*
 * Decides what a paid recharge brings. Diamond packs give their diamonds plus a bonus that depends
 * on whether the purchase counts as a first one, and during the tripling activity a separate list
 * answers that question. First-recharge packs add gifts and close once any recharge has been
 * bought.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { boughtRecharges } from '@/core/recharges';
import { res } from '@/core/res';
import { diamonds, rewardsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TRIPLE_RECHARGE_INFO } from '@/shop/recharge/messages';
import { bonusOf, diamondPacks } from '@/shop/recharge/packs';
import { CHARGE_TYPE } from '@/shop/tables';
import { type Player, playerSlice, serve, summed } from '../../core';
import { isActivityOpen } from '../activities/calendar';
import { bought, sell } from '../purchases';

const triple = playerSlice('tripleRecharge', () => ({ buyarray: [] as number[] }));

/** Whether this is the pack's first purchase of the activity. Who has bought every pack begins anew. */
function takeTripleBonus(player: Player, id: number) {
  const had = triple(player);
  if (had.buyarray.includes(id)) return false;
  had.buyarray.push(id);
  // Comparing lengths is enough, because an id that is already listed never gets this far.
  if (had.buyarray.length === diamondPacks().length) had.buyarray = [];
  return true;
}

serve(TRIPLE_RECHARGE_INFO, (player) => ({ triple: triple(player) }));

sell(CHARGE_TYPE.diamonds, (player, pack, isFirstEver) => {
  const isTripled = isActivityOpen(player, ACTIONLIST_TYPE.TYPE_充值三倍);
  // The call also records the purchase, so it must run only while the activity is open.
  const isFirst = isTripled ? takeTripleBonus(player, pack.id) : isFirstEver;
  return { rewards: [diamonds(pack.diamond + bonusOf(pack, isFirst, isTripled))], state: bought(player) };
});

sell(CHARGE_TYPE.firstRecharge, (player, { id, diamond, frgive }, isFirst) => {
  // The offer is a single choice: another recharge in the player's record closes it, even if this
  // pack was never bought.
  if (!isFirst || boughtRecharges(bought(player)).some((other) => other !== id)) return 'bought';
  const gifts = rewardsOf(getJsonDataById(res.Json.JSON_ActFirstCharge, 'chargeid', id));
  return { rewards: summed([...gifts, diamonds(diamond + frgive)]), state: bought(player) };
});
