import type { LineUpRows } from '@/battle/unitRows';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { itemsOf, type Reward, rewardsOf } from '@/core/rewards';
import { getJsonDataById, type RewardSlots, tableRows } from '@/core/tables';

/** Times are in seconds, and -1 where they are only for the other kind of boss. */
export interface BattlefieldBossRow extends LineUpRows {
  id: number;
  name: string;
  bosstype: number;
  /** The hero who stands for him. */
  main: number;
  level: number;
  multiplehp: number;
  grade: readonly number[];
  /** Between two attacks of one player. */
  jiangetime: number;
  refreshtime: number;
  /** How long the rare boss stays, and how long he is announced before. */
  cunzaitime: number;
  yugaotime: number;
  /** That a kill calls him up, in basis points. */
  probability: number;
}

declare module '@/core/tables' {
  interface Tables {
    battlefieldboss: BattlefieldBossRow;
    battlefieldbossreward: RewardSlots & { id: number; week: number; bossid: number; rankmin: number; rankmax: number };
    battlefieldenergy: { id: number; week: number; rewardtype: number; rewardid: number; rewardnum: number };
  }
}

export const RARE_BOSS = 105;
export const REMEDY: Reward = itemsOf(51044, 1);

export const bossRows = () => tableRows(res.Json.JSON_LSZC_BOSS);
export const bossRow = (id: number) => getJsonDataById(res.Json.JSON_LSZC_BOSS, 'id', id);

export const bandsOf = (boss: number, week: number) =>
  tableRows(res.Json.JSON_LSZC_BOSSREWARD)
    .filter((row) => row.bossid === boss && row.week === week)
    .map((row) => ({ first: row.rankmin, last: row.rankmax, rewards: rewardsOf(row) }));

/** So many of the pages that are fought over on this day of the week. */
export const pagesOf = (week: number, num: number): Reward => ({
  type: ITEM_TYPE.TYPE_ITEM,
  id: getJsonDataById(res.Json.JSON_LSZC_ENERGY, 'week', week)?.rewardid ?? 0,
  num,
});
