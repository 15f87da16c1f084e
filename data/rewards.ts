/** Rewards and prices as the sources write them, and their way into the parallel lists of a table. */
import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import type { RewardSlots } from '@/core/tables';
import { itemNamed } from './goods/items';
import { at, padded } from './writer';

export type Goods = readonly [type: number, id: number, num: number];

export const asReward = ([type, id, num]: Goods): Reward => ({ type, id, num });

const currency =
  (type: ITEM_TYPE) =>
  (num: number): Goods => [type, -1, num];
const tableGoods =
  (type: ITEM_TYPE) =>
  (id: number, num = 1): Goods => [type, id, num];

export const diamonds = currency(ITEM_TYPE.TYPE_DIAMOND);
export const silver = currency(ITEM_TYPE.TYPE_SILVER);
export const heroExp = currency(ITEM_TYPE.TYPE_HERO_EXP);
export const playerExp = currency(ITEM_TYPE.TYPE_PLAYER_EXP);
export const honor = currency(ITEM_TYPE.TYPE_HONOR);
export const exploit = currency(ITEM_TYPE.TYPE_EXPLOIT);
export const tianyun = currency(ITEM_TYPE.TYPE_天运);
export const wushuang = currency(ITEM_TYPE.TYPE_无双币);
export const contribution = currency(ITEM_TYPE.TYPE_贡献);
export const ingots = currency(ITEM_TYPE.TYPE_金锭);
export const soldierExp = currency(ITEM_TYPE.TYPE_士兵经验);
export const overlordTokens = currency(ITEM_TYPE.TYPE_霸主令);
export const valour = currency(ITEM_TYPE.TYPE_勇武);
export const divineMight = currency(ITEM_TYPE.TYPE_神威);
export const jiangyuan = currency(ITEM_TYPE.TYPE_将缘);

/** By its id or its name: `item(jadeCard(7), 2)`, `item('觉醒丹')`. */
export const item = (which: number | string, num = 1): Goods => [
  ITEM_TYPE.TYPE_ITEM,
  typeof which === 'number' ? which : itemNamed(which),
  num,
];
export const hero = tableGoods(ITEM_TYPE.TYPE_HERO);
export const equip = tableGoods(ITEM_TYPE.TYPE_EQUIP);
export const rune = tableGoods(ITEM_TYPE.TYPE_符石);
export const jade = tableGoods(ITEM_TYPE.TYPE_宝石);
export const affix = tableGoods(ITEM_TYPE.TYPE_词缀);

type Fields<Type extends string, Id extends string, Num extends string, Value> = Record<Type | Id | Num, Value>;

/** Makes the writer of three parallel lists of these names, padded with 0. */
export function listsNamed<Type extends string, Id extends string, Num extends string>(type: Type, id: Id, num: Num) {
  return (size: number, goods: readonly Goods[]) => {
    const column = (index: 0 | 1 | 2) =>
      padded(
        goods.map((entry) => entry[index]),
        size,
        0,
      );
    return { [type]: column(0), [id]: column(1), [num]: column(2) } as Fields<Type, Id, Num, number[]>;
  };
}

/** Makes the writer of one triple in three fields of these names. */
export function fieldsNamed<Type extends string, Id extends string, Num extends string>(type: Type, id: Id, num: Num) {
  return (goods: Goods) => ({ [type]: goods[0], [id]: goods[1], [num]: goods[2] }) as Fields<Type, Id, Num, number>;
}

export const rewards: (size: number, goods: readonly Goods[]) => RewardSlots = listsNamed(
  'rewardtype',
  'rewardid',
  'rewardnum',
);
export const oneReward = fieldsNamed('rewardtype', 'rewardid', 'rewardnum');
export const forSale = fieldsNamed('shoptype', 'shopid', 'shopnum');
export const price = fieldsNamed('costtype', 'costid', 'costnum');
export const evolutionCost = listsNamed('evolutioncost', 'evolutioncostid', 'evolutioncostnum');
export const retreatReturn = listsNamed('retreatreturn', 'retreatreturnid', 'retreatreturnnum');
export const stepBackReturn = fieldsNamed('degenerationcost', 'degenerationid', 'degenerationnum');

/** Undoing a step gives back half of the items that it took, and none of the silver. */
export const halfOfItems = (cost: readonly Goods[]) =>
  cost.filter(([type]) => type === ITEM_TYPE.TYPE_ITEM).map(([, id, num]) => item(id, Math.floor(num / 2)));

/** The places from `first` to `last` of a ranking, and the amounts that they are paid. */
export type Band = readonly [first: number, last: number, ...amounts: number[]];

/** Pays a row's amounts, in order, in the given currencies. */
export const paidIn = (currencies: ((num: number) => Goods)[], amounts: readonly number[]) =>
  currencies.map((currency, index) => currency(at(amounts, index)));

/** The rows of a ranking's rewards. */
export function rankBands(size: number, currencies: ((num: number) => Goods)[], bands: readonly Band[]) {
  return bands.map(([rankingmin, rankingmax, ...amounts]) => ({
    rankingmin,
    rankingmax,
    ...rewards(size, paidIn(currencies, amounts)),
  }));
}
