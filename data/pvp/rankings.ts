/*
 * Builds the reward tables for rankings and wins, and the stakes for betting on two tournaments.
 * The lists hold bare amounts or goods, and the writers in `tables` give them their meaning by the
 * order of the reward makers they pass on. Rows are numbered from 101 by position, so an entry put
 * in the middle shifts the ids after it.
 */
import { ANY_BOOK, affixChest, GOD_EQUIP_CHEST, GOD_HERO_CHEST } from '../goods/items';
import {
  type Band,
  diamonds,
  divineMight,
  fieldsNamed,
  type Goods,
  honor,
  item,
  jade,
  rankBands,
  rewards,
  silver,
  valour,
} from '../rewards';
import { at, numbered, type TableWriters } from '../writer';

/**
 * A band is its first rank, its last rank, then silver, diamonds and honor in the order that
 * `arenareward` names them. The bands join without a gap up to 9999. `CLIMBING` is matched by
 * position, so a new band needs an entry there too.
 */
const ARENA: Band[] = [
  [1, 1, 2000000, 120, 3000],
  [2, 2, 1800000, 110, 2700],
  [3, 3, 1600000, 100, 2400],
  [4, 10, 1400000, 95, 2000],
  [11, 50, 1200000, 90, 1600],
  [51, 100, 1000000, 85, 1300],
  [101, 200, 900000, 80, 1050],
  [201, 500, 800000, 75, 1000],
  [501, 1000, 700000, 70, 800],
  [1001, 2000, 600000, 65, 400],
  [2001, 5000, 500000, 60, 300],
  [5001, 9999, 400000, 55, 200],
];
/** Diamonds for each place climbed within a band. */
const CLIMBING = [1000, 500, 300, 100, 30, 10, 5, 2, 1, 1, 1, 1];
const climbingReward = fieldsNamed('uptype', 'upid', 'upnum');

const VALOUR_WINS: [wins: number, valour: number][] = [
  [2, 30],
  [4, 50],
  [6, 70],
  [9, 90],
  [11, 110],
  [14, 130],
  [17, 170],
  [20, 210],
  [24, 230],
  [28, 250],
];
/**
 * Here valour comes first and silver last, unlike in `ARENA`, so rows cannot be copied from one to
 * the other.
 */
const VALOUR_RANKS: Band[] = [
  [1, 1, 4000, 200, 10000000],
  [2, 2, 3800, 190, 9000000],
  [3, 3, 3600, 180, 8000000],
  [4, 4, 3400, 170, 7000000],
  [5, 5, 3200, 160, 6500000],
  [6, 6, 3000, 150, 6000000],
  [7, 7, 2800, 140, 5500000],
  [8, 8, 2600, 130, 5000000],
  [9, 9, 2300, 120, 4500000],
  [10, 10, 2000, 120, 4000000],
  [11, 50, 1600, 100, 3000000],
  [51, 100, 1200, 80, 2000000],
];
/**
 * Two amounts per band, divine might and then diamonds.
 */
const DIVINE_MIGHT_RANKS: Band[] = [
  [1, 1, 6000, 400],
  [2, 2, 5600, 400],
  [3, 3, 5200, 400],
  [4, 4, 4800, 350],
  [5, 5, 4400, 350],
  [6, 6, 4000, 350],
  [7, 7, 3800, 300],
  [8, 8, 3600, 300],
  [9, 9, 3300, 300],
  [10, 10, 3000, 250],
  [11, 20, 2700, 200],
  [21, 50, 2400, 200],
  [51, 100, 2000, 200],
];

/** From the champion down. */
const CHAMPIONSHIP_PRIZES: Goods[][] = [
  [diamonds(5000), jade(5309), jade(5409), jade(5109)],
  [diamonds(2000), jade(5309), jade(5409)],
  [diamonds(1000), jade(5309)],
  [diamonds(500), jade(5308)],
];
const ALL_SERVER_PRIZES: Goods[][] = [
  [diamonds(5000), item(affixChest(ANY_BOOK, 4), 7), item(GOD_HERO_CHEST, 5), item(GOD_EQUIP_CHEST, 5)],
  [diamonds(2000), item(affixChest(ANY_BOOK, 4), 6), item(GOD_HERO_CHEST, 4), item(GOD_EQUIP_CHEST, 4)],
  [diamonds(1000), item(affixChest(ANY_BOOK, 4), 5), item(GOD_HERO_CHEST, 3), item(GOD_EQUIP_CHEST, 3)],
  [diamonds(500), item(affixChest(ANY_BOOK, 4), 4), item(GOD_EQUIP_CHEST, 3)],
  [diamonds(500), item(affixChest(ANY_BOOK, 3), 3), item(GOD_EQUIP_CHEST, 2)],
  [diamonds(500), item(affixChest(ANY_BOOK, 3), 2), item(GOD_EQUIP_CHEST)],
  [diamonds(500), item(affixChest(ANY_BOOK, 3))],
];

/**
 * `ranktype` is the place in the list, counted from 1, so the order of the prizes decides who gets
 * them. Four is the most goods that a prize here has, and a fifth would need a larger number in
 * `rewards`.
 */
const prizeRows = (prizes: Goods[][]) =>
  numbered(
    101,
    prizes.map((goods, index) => ({ ranktype: index + 1, ...rewards(4, goods) })),
  );

/**
 * Listed from the earliest stage to the last, because `stakeRows` takes its stages from the end.
 */
const STAKES: [stage: string, stake: number, winnings: number][] = [
  ['final64', 50000, 100000],
  ['final32', 100000, 200000],
  ['final16', 250000, 500000],
  ['quarter', 500000, 1000000],
  ['semi', 1000000, 2000000],
  ['finals', 2000000, 5000000],
];

/** `type` counts the stages down to the final. */
const stakeRows = (stages: number) =>
  numbered(
    101,
    STAKES.slice(-stages).map(([stage, costnum, winnings], index) => ({
      type: stages - index,
      stage,
      costnum,
      ...rewards(2, [silver(winnings)]),
    })),
  );

export const tables: TableWriters = {
  arenareward: () =>
    numbered(
      101,
      rankBands(3, [silver, diamonds, honor], ARENA).map((band, index) => ({
        ...band,
        ...climbingReward(diamonds(at(CLIMBING, index))),
      })),
    ),
  tournamentsignreward: () =>
    numbered(
      101,
      VALOUR_WINS.map(([condition, amount]) => ({ group: 1, condition, ...rewards(3, [valour(amount)]) })),
    ),
  tournamentrankreward: () => numbered(101, rankBands(3, [valour, diamonds, silver], VALOUR_RANKS)),
  tournamentshenweireward: () => numbered(101, rankBands(2, [divineMight, diamonds], DIVINE_MIGHT_RANKS)),
  txdyrankreward: () => prizeRows(CHAMPIONSHIP_PRIZES),
  qfzbrankreward: () => prizeRows(ALL_SERVER_PRIZES),
  // Takes the last three stages: quarter as type 3, semi as 2 and finals as 1.
  txdyjingcai: () => stakeRows(3),
  // Takes the whole list, with final64 as type 6 and finals again as 1.
  qfzbjingcai: () => stakeRows(6),
};
