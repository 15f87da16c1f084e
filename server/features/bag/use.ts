/*
 * Takes a number of one item from the bag and grants what using them yields. Each kind of use
 * registers an effect under the item row's `open`; the request looks it up, lets it work out
 * rewards and perhaps a levy, then grants the rewards itself. Cards and packs get their effects
 * here, and they are also what lights the red point.
 */
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { ITEM_TYPE } from '@/core/enums';
import type { ItemRow } from '@/core/playerTables';
import type { Levy } from '@/core/records';
import { itemsOf, packageRewards, type Reward } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { RANDOM_POOLS } from '../../../data/goods/randomPools';
import { asReward } from '../../../data/rewards';
import { grant, owned, type Player, redPoint, serve, spend, summed } from '../../core';
import { announceFinds } from '../social/finds';
import { heldItems, itemRow } from './entries';

/** The item table's `open`. */
export const ITEM_USE = { levyToken: 1, card: 2, pack: 3, rebellionToken: 5 } as const;

type Effect = (player: Player, num: number, row: ItemRow) => { rewards?: Reward[]; levy?: Levy } | undefined;
/**
 * Keyed by `open`: a second effect for the same value replaces the first.
 */
const effects = new Map<number, Effect>();

/** What using so many of an item does, once they have been taken. Its rewards are granted for it; nothing refuses. */
export const itemEffect = (open: number, effect: Effect) => void effects.set(open, effect);

itemEffect(ITEM_USE.card, (player, num, row) => {
  const pool = RANDOM_POOLS.get(row.randomid);
  // The draws are separate, so one entry can come up repeatedly: 2 cards whose row says 3 make 6
  // draws.
  const drawn = pool && Array.from({ length: num * row.num }, () => player.dice.pick(pool));
  return drawn && { rewards: drawn.map(asReward) };
});

// Nothing is rolled here: 3 packs with a reward of 5 give 15 of it.
itemEffect(ITEM_USE.pack, (_, num, { packageid }) => ({
  rewards: packageRewards(packageid).map((reward) => ({ ...reward, num: reward.num * num })),
}));

serve(CMD_BAG_ITEM_USE, (player, { id, num }) => {
  const row = itemRow(id);
  if (!row || num < 1) return 'failed';
  if (!spend(player, [itemsOf(id, num)])) return 'noItems';
  const outcome = effects.get(row.open)?.(player, num, row);
  if (!outcome) return 'unusable';
  const granted = grant(player, summed(outcome.rewards ?? []));
  announceFinds(player, `开启${row.name}`, granted.rewards);
  const left = owned(player, ITEM_TYPE.TYPE_ITEM, id);
  return { id, left: left > 0 ? { dataid: id, num: left } : {}, ...granted, levy: outcome.levy };
});

// Tokens are kept until their attempts are wanted; only what can be opened calls for the player.
redPoint(TIP_TYPE.TYPE_ITEM_USE, (player) => {
  const opens: number[] = [ITEM_USE.card, ITEM_USE.pack];
  // An item without a row counts as 0, which is not in the list, so it is passed over.
  const array = heldItems(player).flatMap(({ dataid }) => (opens.includes(itemRow(dataid)?.open ?? 0) ? dataid : []));
  return { display: array.length > 0, array };
});
