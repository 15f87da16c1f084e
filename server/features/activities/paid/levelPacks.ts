/** Reaching a tier's level puts its goods on sale, each once. */

import { CMD_ACT_GRADE_PACK_BUY, LEVEL_PACKS_INFO, type Tiers } from '@/activities/paid/messages';
import { levelPack, tierGoods, tierRows } from '@/activities/paid/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY } from '@/core/clock';
import { NONE } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { CHARGE_TYPE } from '@/shop/tables';
import {
  consoleCommand,
  grant,
  onTick,
  type Player,
  playerSlice,
  profile,
  redPoint,
  serve,
  spend,
} from '../../../core';
import { sell } from '../../purchases';
import { isActivityOpen } from '../calendar';

/**
 * Counted from the moment a tier is opened, not from midnight.
 */
const ON_SALE_FOR = 2 * DAY;

const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_等级礼包);

/** `newUntil`: the end of the latest sale, until the player has looked at it. */
const sales = playerSlice('levelPacks', () => ({ tiers: {} as Tiers, newUntil: NONE }));

/**
 * Opens each tier whose level is reached and that has no entry yet. Entries stay after their sale
 * has expired, and that is what keeps a tier from going on sale a second time.
 */
function openReachedTiers(player: Player) {
  if (!isOpen(player)) return;
  const mine = sales(player);
  for (const { id, grade } of tierRows()) {
    if (mine.tiers[id] || profile(player).level < grade) continue;
    // One time serves all tiers: a tier opened later moves it on.
    mine.newUntil = player.now + ON_SALE_FOR;
    mine.tiers[id] = { time: mine.newUntil, items: [] };
  }
}

onTick(openReachedTiers);

/** Every tier is named, since a client takes a missing one to be on sale. */
const standing = (player: Player) =>
  Object.fromEntries(tierRows().map(({ id }) => [id, sales(player).tiers[id] ?? { time: NONE, items: [] }]));

/** The list that a purchase is to be entered in, or why there can be none. */
function saleOf(player: Player, tier: number, goods: number) {
  // A level may have been gained since the last tick, so the tiers are brought up to date before
  // one is looked up.
  openReachedTiers(player);
  const sale = sales(player).tiers[tier];
  // The end itself is already too late: a sale opened at noon is closed at noon two days on.
  if (!isOpen(player) || !sale || player.now >= sale.time) return 'closed';
  // This is the stored list, not a copy; callers push the goods they sell onto it.
  return sale.items.includes(goods) ? 'bought' : sale.items;
}

serve(LEVEL_PACKS_INFO, (player) => {
  // Opening comes before the mark is cleared, so that a tier opened by this very request counts as
  // seen too.
  openReachedTiers(player);
  sales(player).newUntil = NONE;
  return { tiers: standing(player) };
});

serve(CMD_ACT_GRADE_PACK_BUY, (player, { tier, goods }) => {
  // Goods must belong to the tier named, or a pack could be had through another tier's sale.
  if (!tierRows().some((row) => row.id === tier && tierGoods(row).includes(goods))) return 'failed';
  const sold = saleOf(player, tier, goods);
  if (typeof sold === 'string') return sold;
  const { rewards, cost } = levelPack(goods);
  // Packs with a cost are sold here for diamonds. For the others this only confirms that they may
  // be bought: nothing is granted or entered until the payment arrives.
  if (cost) {
    if (!spend(player, cost)) return 'noDiamonds';
    sold.push(goods);
  }
  return { unused: tier, goods, tiers: standing(player), ...grant(player, cost ? rewards : []) };
});

sell(CHARGE_TYPE.levelPack, (player, { id }) => {
  // A payment names only the product, so the tier is found by searching the goods of all tiers.
  const offers = tierRows().flatMap((row) => tierGoods(row).map((goods) => ({ tier: row.id, goods })));
  const offer = offers.find(({ goods }) => levelPack(goods).product?.id === id);
  if (!offer) return 'closed';
  // Asked again on payment, since the sale may have ended after the client's request.
  const sold = saleOf(player, offer.tier, offer.goods);
  if (typeof sold === 'string') return sold;
  sold.push(offer.goods);
  return { rewards: levelPack(offer.goods).rewards, state: standing(player) };
});

redPoint(TIP_TYPE.TYPE_DJLB, (player) => isOpen(player) && player.now < sales(player).newUntil);

consoleCommand('levelpacks: puts the packs of all levels reached on sale anew', (player) => {
  // Dropping the entries also forgets what was bought, so those packs can be bought again.
  sales(player).tiers = {};
  openReachedTiers(player);
});
