/*
 * Builds four tables of rewards for paying and spending: single payments, running totals, daily
 * totals and a ranking of spenders. The two kinds of totals share `thresholdRows`, which pairs a
 * list of thresholds with several alternative sets of goods. Those lists are joined by position
 * alone, so thresholds, common goods and each set must keep the same length and order. The ranking
 * is computed from the place and two lists of card counts.
 */
import { range } from '@/core/numbers';
import {
  ANY_BOOK,
  affixChest,
  equipCard,
  GOD_EQUIP_CHEST,
  GOD_HERO_CHEST,
  heroCard,
  jadeCard,
  runeCard,
} from '../goods/items';
import { diamonds, equip, type Goods, hero, item, rewards, silver } from '../rewards';
import { at, numbered, stepAt, type TableWriters } from '../writer';

/**
 * The first number becomes `donum` and the second `num` in the table. Both rise down the list,
 * from 6 yuan with one claim to 10000 yuan with five.
 */
const SINGLE: [yuan: number, claims: number, Goods[]][] = [
  [6, 1, [diamonds(60), item('武将经验丹', 100), item(affixChest(ANY_BOOK, 0), 3), silver(1000000)]],
  [18, 1, [diamonds(300), item('武将经验丹', 300), item(affixChest(ANY_BOOK, 0), 6), silver(2000000)]],
  [50, 2, [diamonds(500), item('武将经验丹', 900), item(affixChest(ANY_BOOK, 1), 6), silver(5000000)]],
  [98, 2, [diamonds(1000), item('点将令', 2), item(affixChest(ANY_BOOK, 1), 9), item(heroCard(6), 3)]],
  [198, 3, [diamonds(2000), item('点将令', 4), item(affixChest(ANY_BOOK, 2), 9), item(heroCard(6), 6)]],
  [500, 3, [diamonds(5000), item('点将令', 6), item(affixChest(ANY_BOOK, 2), 12), item(heroCard(6), 9)]],
  [1000, 4, [diamonds(10000), item('点将令', 12), item(affixChest(ANY_BOOK, 3), 12), item(GOD_HERO_CHEST)]],
  [5000, 4, [diamonds(20000), item('点将令', 16), item(affixChest(ANY_BOOK, 3), 15), item(GOD_HERO_CHEST, 2)]],
  [10000, 5, [diamonds(30000), item('点将令', 20), item(affixChest(ANY_BOOK, 4), 15), hero(1623911)]],
];

/**
 * Eight steps. `IN_EVERY_SET` and each of `TOTAL_SETS` have eight entries to match, so a new
 * threshold needs a new entry in all of them.
 */
const TOTAL_YUAN = [50, 100, 500, 1000, 3000, 5000, 10000, 15000];
/** What every set has at these steps. */
const IN_EVERY_SET: Goods[][] = [
  [item(jadeCard(7)), item(affixChest(ANY_BOOK, 1), 2)],
  [item(jadeCard(7), 2), item(affixChest(ANY_BOOK, 1), 6)],
  [item(jadeCard(8), 2), item(affixChest(ANY_BOOK, 2), 6)],
  [item(jadeCard(8), 3), item(affixChest(ANY_BOOK, 2), 12)],
  [item(jadeCard(8), 5), item(affixChest(ANY_BOOK, 3), 12)],
  [item(jadeCard(9), 3), item(affixChest(ANY_BOOK, 3), 18)],
  [item(jadeCard(9), 3), item(affixChest(ANY_BOOK, 4), 18)],
  [item(jadeCard(10)), item(affixChest(ANY_BOOK, 4), 24)],
];
/**
 * The first five steps, 50 to 3000 yuan, of both the second and the third set. A change here
 * changes both; the sets differ only in their last three steps.
 */
const FOR_VETERANS = [3, 3, 20, 25, 50].map((num) => [item('觉醒丹', num), item('装备突破卡', num)]);
/** The server names which of the three sets is in force. */
const TOTAL_SETS: Goods[][][] = [
  [
    ...[2, 3, 8, 10, 20].map((num) => [item(heroCard(6), num), item(equipCard(6), num)]),
    [item(GOD_EQUIP_CHEST, 2), item(GOD_HERO_CHEST, 2)],
    [item(GOD_EQUIP_CHEST, 2), item(GOD_HERO_CHEST, 2)],
    [hero(1623711, 2), equip(172532, 2)],
  ],
  [
    ...FOR_VETERANS,
    [hero(1623711, 2), item(GOD_EQUIP_CHEST, 2)],
    [hero(1634011, 2), item(GOD_EQUIP_CHEST, 2)],
    [hero(1623911), equip(174534)],
  ],
  [
    ...FOR_VETERANS,
    [hero(1623711, 2), item(GOD_EQUIP_CHEST, 2)],
    [hero(1613611, 2), item(GOD_EQUIP_CHEST, 2)],
    [hero(1623811), equip(173533)],
  ],
];

/**
 * Eight steps again, matched by position with `DAILY_SILVER` and with each of the three daily
 * sets.
 */
const DAILY_YUAN = [6, 30, 98, 198, 588, 1288, 3000, 5000];
/**
 * Silver is the same in all three sets, so it is kept once and put before the goods when the table
 * is built.
 */
const DAILY_SILVER = [600000, 2400000, 6800000, 10000000, 19000000, 20000000, 30000000, 40000000];
/**
 * Each step lists three goods; with the silver that makes the four that `thresholdRows` passes on
 * to `rewards`.
 */
const DAILY_SETS: Goods[][][] = [
  [
    [item('武将经验丹', 30), item(runeCard(5)), item('一转材料袋')],
    [item('武将经验丹', 120), item(runeCard(5), 2), item('一转材料袋', 2)],
    [item('武将经验丹', 360), item(runeCard(5), 3), item('一转礼包卡')],
    [item('武将经验丹', 720), item(runeCard(5), 5), item('一转礼包卡', 2)],
    [item('武将经验丹', 1200), item(runeCard(6), 2), item('一转礼包卡', 4)],
    [item('武将经验丹', 2000), item(runeCard(6), 2), item('二转礼包卡')],
    [item('武将经验丹', 2400), item(runeCard(6), 3), item('二转礼包卡', 2)],
    [item('武将经验丹', 3200), item(runeCard(6), 5), item('二转礼包卡', 3)],
  ],
  [
    [item('武将经验丹', 30), item('极品符纸', 2), item('一转材料袋')],
    [item('武将经验丹', 120), item('极品符纸', 2), item('一转材料袋', 2)],
    [item('武将经验丹', 360), item('极品符纸', 6), item(heroCard(6), 3)],
    [item('点将令', 2), item('极品符纸', 10), item(heroCard(6), 5)],
    [item('点将令', 4), item('极品符纸', 20), item(heroCard(6), 10)],
    [item('点将令', 6), item('极品符纸', 24), item(heroCard(6), 12)],
    [item('点将令', 12), item('极品符纸', 30), item(heroCard(6), 20)],
    [item('点将令', 16), item('极品符纸', 40), item(heroCard(6), 25)],
  ],
  [
    [item('武将经验丹', 20), item('兵符', 10), item('一转材料袋')],
    [item('武将经验丹', 120), item('兵符', 40), item('一转材料袋', 2)],
    [item('武将经验丹', 360), item('兵符', 120), item('虎符', 15)],
    [item('武将经验丹', 720), item('兵符', 200), item('虎符', 25)],
    [item('武将经验丹', 1200), item('转职令卡', 20), item('虎符', 45)],
    [item('武将经验丹', 2000), item('转职令卡', 25), item('虎符', 50)],
    [item('武将经验丹', 2400), item('转职令卡', 35), item('虎符', 75)],
    [item('武将经验丹', 3200), item('转职令卡', 50), item('虎符', 100)],
  ],
];

/**
 * Lays the sets end to end, one row for each step. `group` is the set's position from 0, and
 * `donum` the threshold at the same step. The numbering runs on through all sets: with three sets
 * of eight steps, the second set begins at 109. Reordering the sets therefore changes both their
 * group and their row numbers.
 */
function thresholdRows(yuan: number[], sets: Goods[][][]) {
  return numbered(
    101,
    sets.flatMap((set, group) => set.map((goods, step) => ({ group, donum: at(yuan, step), ...rewards(4, goods) }))),
  );
}

/** From first place down: how many jade cards and rune cards. */
const SPENDING_JADE = [3, 2, 1, 3, 3, 2, 2, 1, 1, 1, 3, 3, 3, 2, 2, 2, 1, 1, 1, 1];
/**
 * Both lists need an entry for each of the twenty places that `actcostrank` asks for.
 */
const SPENDING_RUNES = [3, 2, 1, 3, 3, 3, 3, 3, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1, 1];

/**
 * The card counts do not fall steadily, because they start again when the grade of the card drops.
 * Third place has one jade card of grade 9, fourth place three of grade 8, and eleventh place
 * three of grade 7. Rune cards drop from grade 6 to 5 after the podium.
 */
function spendingRank(rank: number) {
  const onPodium = rank <= 3;
  const jadeCards = item(jadeCard(stepAt({ 1: 9, 4: 8, 11: 7 }, rank)), at(SPENDING_JADE, rank - 1));
  const runeCards = item(runeCard(onPodium ? 6 : 5), at(SPENDING_RUNES, rank - 1));
  // Silver falls by 100 million a place on the podium, from 300 to 100 million, then by 5 million
  // from 90 million at fourth place to 10 million at twentieth. The second formula reaches zero at
  // place 22, so a longer ranking needs another one.
  return {
    group: 1,
    rank,
    ...rewards(4, [jadeCards, runeCards, silver(onPodium ? 100000000 * (4 - rank) : 5000000 * (22 - rank))]),
  };
}

export const tables: TableWriters = {
  actsinglecharge: () =>
    numbered(
      101,
      SINGLE.map(([donum, num, goods]) => ({ group: 1, donum, num, ...rewards(4, goods) })),
    ),
  // The two common goods come first and the set's two follow. At 50 yuan the first set thus gives
  // a jade card, two chests, two hero cards and two equipment cards.
  acttotalcharge: () =>
    thresholdRows(
      TOTAL_YUAN,
      TOTAL_SETS.map((set) => set.map((goods, step) => [...at(IN_EVERY_SET, step), ...goods])),
    ),
  // The silver is looked up by step, not by set: whoever reaches 6 yuan has 600000 of it in each
  // group.
  actjinrirecharge: () =>
    thresholdRows(
      DAILY_YUAN,
      DAILY_SETS.map((set) => set.map((goods, step) => [silver(at(DAILY_SILVER, step)), ...goods])),
    ),
  actcostrank: () => numbered(101, range(1, 20).map(spendingRank)),
};
