import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    collectionhavereward: BookGroupRow;
    collectionreward: BookMilestoneRow;
    welllineup: RecommendationRow;
  }
}

/** The book's heroes of one quality, and what collecting one of them pays. */
export interface BookGroupRow extends RewardSlots {
  id: number;
  type: number;
  /** -1 is an empty place. */
  heroid: number[];
}

export interface BookMilestoneRow extends RewardSlots {
  id: number;
  /** The number of families to collect. */
  condition: number;
  frontid: number;
}

export interface RecommendationRow {
  id: number;
  label: string;
  introduce: string;
  /** The heroes of both rows. */
  front: number[];
}
