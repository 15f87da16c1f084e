import type { RewardSlots } from '@/core/tables';

export interface RebelRow {
  id: number;
  /** His place in the chain, from 1. */
  level: number;
  name: string;
  herolv: number;
  animation: string;
  icon: string;
  life: number[];
  front: number;
}

export interface KillChestRow extends RewardSlots {
  id: number;
  killnum: number;
}

export interface RebellionGoalRow extends RewardSlots {
  id: number;
  /** Only the feats have one. */
  description?: string;
  finish: number;
  /** The target comes first. */
  fref: number[];
}

declare module '@/core/tables' {
  interface Tables {
    insurgency: RebelRow;
    insurgencykillreward: KillChestRow;
    insurgencyreward: RewardSlots & { id: number; rank: number };
    insurgencydpsreward: RebellionGoalRow;
    insurgencyachievement: RebellionGoalRow;
  }
}
