import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    actsevenday: CarnivalRow;
    actcompetition: CompetitionRow;
    toattack: LevelRushRow;
    actsevensignreward: HolidayRow;
    actcostrank: SpendingRankRow;
  }
}

export interface CarnivalRow extends RewardSlots {
  id: number;
  daynum: number;
  /** The title of its tab, which holds the day's tasks of one `finish`. */
  name: string;
  description: string;
  /** An `ACHIEVEMENT_KIND`. */
  finish: number;
  /** The target, and what qualifies it. */
  finishref: number[];
}

export interface CompetitionRow extends RewardSlots {
  id: number;
  daynum: number;
  name: string;
  /** An `ACHIEVEMENT_KIND`. */
  finish: number;
  /** What the place requires. */
  fref: number;
  rank: number;
}

export interface LevelRushRow {
  id: number;
  /** The player level. */
  fref: number;
  /** Both are rich text. */
  description1: string;
  herodes: string;
  rewardtype: number;
  rewardid: number;
  rewardnum: number;
}

export interface HolidayRow extends RewardSlots {
  id: number;
  daynum: number;
}

export interface SpendingRankRow extends RewardSlots {
  id: number;
  rank: number;
}
