import { res } from '@/core/res';
import { type RewardSlots, tableRows } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    legend: DungeonStageRow;
    legendshop: StarShopRow;
  }
}

export const FULL_STARS = 3;
export const STAGES_PER_DIFFICULTY = 20;

/** A battle of history. Its rewards are paid for the first victory. */
export interface DungeonStageRow extends RewardSlots {
  /** Difficulty x 100 + level. */
  id: number;
  /** The difficulty, and the stage's number within it. */
  lvtype: number;
  level: number;
  /** The commander; `bullet` is his head on the stage's tile, `wordbullet` the battle's name. */
  name: string;
  icon: string;
  bullet: string;
  wordbullet: string;
  front: number[];
  after: number[];
  dps: number;
}

export interface StarShopRow {
  id: number;
  commodityid: number;
  /** The stars that it needs. */
  condition: number;
}

export const stagesOf = (difficulty: number) =>
  tableRows(res.Json.JSON_zsfb).filter(({ lvtype }) => lvtype === difficulty);

/** Every star of the difficulties below. */
export const starsNeededFor = (difficulty: number) => FULL_STARS * STAGES_PER_DIFFICULTY * (difficulty - 1);
