import { range } from '@/core/numbers';
import { affixChest, bookPage } from '../goods/items';
import { item, oneReward, rewards, silver } from '../rewards';
import { at, numbered, repeated, type TableWriters } from '../writer';

const REGULAR = { bosstype: 0, jiangetime: 30, cunzaitime: -1, yugaotime: -1, probability: -1 };
const RARE = { bosstype: 1, jiangetime: 30, cunzaitime: 1800, yugaotime: 1800, probability: 1900 };

const BOSSES = [
  {
    name: '周瑜',
    main: 1634091,
    level: 100,
    multiplehp: 200000,
    grade: repeated(800, 6),
    front: [1613291, 1633391, 1613291],
    after: [1613191, 1634091, 1632891],
    refreshtime: 3600,
    ...REGULAR,
  },
  {
    name: '董卓',
    main: 1643491,
    level: 200,
    multiplehp: 400000,
    grade: repeated(1200, 6),
    front: [1633391, 1643491, 1633391],
    after: [1643591, 1613191, 1632991],
    refreshtime: 5400,
    ...REGULAR,
  },
  {
    name: '貂蝉',
    main: 1643591,
    level: 300,
    multiplehp: 800000,
    grade: repeated(1600, 6),
    front: [1643491, 1633391, 1643491],
    after: [1613691, 1643591, 1613191],
    refreshtime: 7200,
    ...REGULAR,
  },
  {
    name: '张角',
    main: 1644291,
    level: 400,
    multiplehp: 1600000,
    grade: repeated(2000, 6),
    front: [1623791, 1633391, 1623791],
    after: [1623891, 1644291, 1643591],
    refreshtime: 10800,
    ...REGULAR,
  },
  {
    name: '稀有BOSS',
    main: 1644191,
    level: 800,
    multiplehp: 1600000,
    grade: repeated(2500, 6),
    front: [1633391, 1644191, 1623991],
    after: [1634091, 1613191, 1613691],
    refreshtime: -1,
    ...RARE,
  },
];

const BANDS: [first: number, last: number, chests: number][] = [
  [1, 1, 15],
  [2, 2, 12],
  [3, 3, 8],
  [4, 10, 5],
  [11, 20, 4],
  [21, 100, 3],
  [101, 9999, 1],
];
/** In ten thousands, by boss and band. */
const SILVER = [
  [100, 84, 67, 50, 34, 17, 9],
  [130, 109, 87, 65, 44, 22, 11],
  [169, 141, 113, 85, 57, 28, 14],
  [220, 183, 147, 110, 73, 37, 19],
  [286, 238, 191, 143, 95, 48, 24],
];

function bossRewards(week: number) {
  const rows = SILVER.flatMap((amounts, boss) =>
    BANDS.map(([rankmin, rankmax, chests], band) => ({
      week,
      bossid: 101 + boss,
      rankmin,
      rankmax,
      ...rewards(3, [silver(10000 * at(amounts, band)), item(affixChest(week - 1, boss), chests)]),
    })),
  );
  return numbered(100 * week + 1, rows);
}

export const tables: TableWriters = {
  battlefieldboss: () => numbered(101, BOSSES),
  battlefieldbossreward: () => range(1, 7).flatMap(bossRewards),
  battlefieldenergy: () =>
    numbered(
      1001,
      range(1, 7).map((week) => ({ week, ...oneReward(item(bookPage(Math.min(week, 6) - 1))) })),
    ),
};
