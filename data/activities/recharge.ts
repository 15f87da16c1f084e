import { range } from '@/core/numbers';
import { diamonds, equip, type Goods, hero, item, rewards, silver } from '../rewards';
import { at, numbered, stepAt, type TableWriters } from '../writer';

const SINGLE: [yuan: number, claims: number, Goods[]][] = [
  [6, 1, [diamonds(60), item(51045, 100), item(23701, 3), silver(1000000)]],
  [18, 1, [diamonds(300), item(51045, 300), item(23701, 6), silver(2000000)]],
  [50, 2, [diamonds(500), item(51045, 900), item(23702, 6), silver(5000000)]],
  [98, 2, [diamonds(1000), item(51046, 2), item(23702, 9), item(66001, 3)]],
  [198, 3, [diamonds(2000), item(51046, 4), item(23703, 9), item(66001, 6)]],
  [500, 3, [diamonds(5000), item(51046, 6), item(23703, 12), item(66001, 9)]],
  [1000, 4, [diamonds(10000), item(51046, 12), item(23704, 12), item(67001)]],
  [5000, 4, [diamonds(20000), item(51046, 16), item(23704, 15), item(67001, 2)]],
  [10000, 5, [diamonds(30000), item(51046, 20), item(23705, 15), hero(1623911)]],
];

const TOTAL_YUAN = [50, 100, 500, 1000, 3000, 5000, 10000, 15000];
/** The server names which of the three sets is in force. */
const TOTAL_SETS: Goods[][][] = [
  [
    [item(87001), item(23702, 2), item(66001, 2), item(76001, 2)],
    [item(87001, 2), item(23702, 6), item(66001, 3), item(76001, 3)],
    [item(88001, 2), item(23703, 6), item(66001, 8), item(76001, 8)],
    [item(88001, 3), item(23703, 12), item(66001, 10), item(76001, 10)],
    [item(88001, 5), item(23704, 12), item(66001, 20), item(76001, 20)],
    [item(89001, 3), item(23704, 18), item(76002, 2), item(67001, 2)],
    [item(89001, 3), item(23705, 18), item(76002, 2), item(67001, 2)],
    [item(90001), item(23705, 24), hero(1623711, 2), equip(172532, 2)],
  ],
  [
    [item(87001), item(23702, 2), item(51029, 3), item(51030, 3)],
    [item(87001, 2), item(23702, 6), item(51029, 3), item(51030, 3)],
    [item(88001, 2), item(23703, 6), item(51029, 20), item(51030, 20)],
    [item(88001, 3), item(23703, 12), item(51029, 25), item(51030, 25)],
    [item(88001, 5), item(23704, 12), item(51029, 50), item(51030, 50)],
    [item(89001, 3), item(23704, 18), hero(1623711, 2), item(76002, 2)],
    [item(89001, 3), item(23705, 18), hero(1634011, 2), item(76002, 2)],
    [item(90001), item(23705, 24), hero(1623911), equip(174534)],
  ],
  [
    [item(87001), item(23702, 2), item(51029, 3), item(51030, 3)],
    [item(87001, 2), item(23702, 6), item(51029, 3), item(51030, 3)],
    [item(88001, 2), item(23703, 6), item(51029, 20), item(51030, 20)],
    [item(88001, 3), item(23703, 12), item(51029, 25), item(51030, 25)],
    [item(88001, 5), item(23704, 12), item(51029, 50), item(51030, 50)],
    [item(89001, 3), item(23704, 18), hero(1623711, 2), item(76002, 2)],
    [item(89001, 3), item(23705, 18), hero(1613611, 2), item(76002, 2)],
    [item(90001), item(23705, 24), hero(1623811), equip(173533)],
  ],
];

const DAILY_YUAN = [6, 30, 98, 198, 588, 1288, 3000, 5000];
const DAILY_SILVER = [600000, 2400000, 6800000, 10000000, 19000000, 20000000, 30000000, 40000000];
const DAILY_SETS: Goods[][][] = [
  [
    [item(51045, 30), item(92001), item(52018)],
    [item(51045, 120), item(92001, 2), item(52018, 2)],
    [item(51045, 360), item(92001, 3), item(52014)],
    [item(51045, 720), item(92001, 5), item(52014, 2)],
    [item(51045, 1200), item(93001, 2), item(52014, 4)],
    [item(51045, 2000), item(93001, 2), item(52015)],
    [item(51045, 2400), item(93001, 3), item(52015, 2)],
    [item(51045, 3200), item(93001, 5), item(52015, 3)],
  ],
  [
    [item(51045, 30), item(51019, 2), item(52018)],
    [item(51045, 120), item(51019, 2), item(52018, 2)],
    [item(51045, 360), item(51019, 6), item(66001, 3)],
    [item(51046, 2), item(51019, 10), item(66001, 5)],
    [item(51046, 4), item(51019, 20), item(66001, 10)],
    [item(51046, 6), item(51019, 24), item(66001, 12)],
    [item(51046, 12), item(51019, 30), item(66001, 20)],
    [item(51046, 16), item(51019, 40), item(66001, 25)],
  ],
  [
    [item(51045, 20), item(51022, 10), item(52018)],
    [item(51045, 120), item(51022, 40), item(52018, 2)],
    [item(51045, 360), item(51022, 120), item(51021, 15)],
    [item(51045, 720), item(51022, 200), item(51021, 25)],
    [item(51045, 1200), item(52016, 20), item(51021, 45)],
    [item(51045, 2000), item(52016, 25), item(51021, 50)],
    [item(51045, 2400), item(52016, 35), item(51021, 75)],
    [item(51045, 3200), item(52016, 50), item(51021, 100)],
  ],
];

function thresholdRows(yuan: number[], sets: Goods[][][]) {
  return numbered(
    101,
    sets.flatMap((set, group) => set.map((goods, step) => ({ group, donum: at(yuan, step), ...rewards(4, goods) }))),
  );
}

/** From first place down: how many jade cards and rune cards. */
const SPENDING_JADE = [3, 2, 1, 3, 3, 2, 2, 1, 1, 1, 3, 3, 3, 2, 2, 2, 1, 1, 1, 1];
const SPENDING_RUNES = [3, 2, 1, 3, 3, 3, 3, 3, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1, 1, 1];

function spendingRank(rank: number) {
  const onPodium = rank <= 3;
  const jadeCards = item(stepAt({ 1: 89001, 4: 88001, 11: 87001 }, rank), at(SPENDING_JADE, rank - 1));
  const runeCards = item(onPodium ? 93001 : 92001, at(SPENDING_RUNES, rank - 1));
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
  acttotalcharge: () => thresholdRows(TOTAL_YUAN, TOTAL_SETS),
  actjinrirecharge: () =>
    thresholdRows(
      DAILY_YUAN,
      DAILY_SETS.map((set) => set.map((goods, step) => [silver(at(DAILY_SILVER, step)), ...goods])),
    ),
  actcostrank: () => numbered(101, range(1, 20).map(spendingRank)),
};
