/*
 * Reads the milestone table and sets the warlords' goals, where chests 1, 2 and 3 ask for 2, 4 and
 * 6 wins.
 */
import { res } from '@/core/res';
import { type RewardSlots, tableRows } from '@/core/tables';

export interface MilestoneRow extends RewardSlots {
  id: number;
  name: string;
  description: string;
  /** The number of plunder fights comes first. */
  fref: number[];
}

declare module '@/core/tables' {
  interface Tables {
    seizeachievement: MilestoneRow;
  }
}

export const milestoneRows = () => tableRows(res.Json.JSON_lfqdReward);
/**
 * An fref of [300, 5] gives 300, and an empty one gives 0.
 */
export const targetOf = ({ fref: [target = 0] }: MilestoneRow) => target;

/** The warlords' chests. */
export const WIN_CHESTS = [1, 2, 3].map((id) => ({ id, wins: 2 * id }));
export const WARLORDS = 6;
