import { rewardsFrom } from '@/core/rewards';

/** What a floor or a stage pays only once. */
export interface FirstClearSlots {
  firsttype: number[];
  firstid: number[];
  firstnum: number[];
}

export const firstClearOf = (row: FirstClearSlots) => rewardsFrom(row.firsttype, row.firstid, row.firstnum);
