import type { RewardSlots } from '@/core/tables';

export interface PrizeRow extends RewardSlots {
  id: number;
  /** 1 is the champion, 2 the runner-up, 3 the last four, and so on. */
  ranktype: number;
}

/** What a cheer costs, and what it pays if its side wins. */
export interface StakeRow extends RewardSlots {
  id: number;
  /** 1 is the final, 2 the stage before it, and so on. */
  type: number;
  costnum: number;
}

declare module '@/core/tables' {
  interface Tables {
    txdyrankreward: PrizeRow;
    qfzbrankreward: PrizeRow;
    txdyjingcai: StakeRow;
    qfzbjingcai: StakeRow;
  }
}
