/*
 * Builds two tables: what a levy pays by level, and the bounty pools, one for each quality.
 */
import { QUALITY_WORDS } from '../goods/items';
import { bountyTaskIds } from '../player/tasks';
import { playerExp, rewards, silver } from '../rewards';
import { numbered, padded, type TableWriters } from '../writer';

/**
 * The worth of a row must not fall as the level rises: economy.test.ts checks this table as a
 * ladder.
 */
const LEVIES: [level: number, maximum: number, randomid: number, exp: number, silver: number][] = [
  [1, 20, 1661001, 2000, 5500],
  [20, 20, 1661001, 3000, 8000],
  [25, 20, 1661001, 6000, 10000],
  [30, 25, 1661002, 8000, 12000],
  [40, 25, 1661002, 9000, 12500],
  [50, 30, 1661003, 10000, 13000],
  [60, 30, 1661003, 11000, 13500],
  [70, 35, 1661004, 12000, 14000],
  [80, 35, 1661004, 13000, 15000],
  [90, 40, 1661005, 14000, 16000],
  [100, 40, 1661005, 16000, 18000],
  [120, 45, 1661005, 18000, 20000],
  [150, 45, 1661005, 20000, 22000],
];

export const tables: TableWriters = {
  levy: () =>
    numbered(
      101,
      LEVIES.map(([level, maximum, randomid, exp, coins]) => ({
        level,
        maximum,
        randomid,
        ...rewards(2, [playerExp(exp), silver(coins)]),
      })),
    ),
  // Each better quality weighs 70 less, from 500 for the first to 150 for the sixth; a ninth would
  // go below zero. The sixth alone has a nummax of 10, the others have -1.
  imperiallist: () =>
    numbered(
      101,
      QUALITY_WORDS.map((colour, index) => ({
        quality: index + 1,
        dps: 10000 * (index + 1),
        time: 500,
        taskid: padded(bountyTaskIds(index + 1), 17, 0),
        weight: 500 - 70 * index,
        pool: `${colour}色任务池`,
        nummax: index === 5 ? 10 : -1,
      })),
    ),
};
