import { res } from '@/core/res';
import { rewardsFrom } from '@/core/rewards';
import { getJsonDataById, type RewardSlots } from '@/core/tables';
import type { FirstClearSlots } from '../firstClear';

declare module '@/core/tables' {
  interface Tables {
    pagoda: TowerFloorRow;
    passreward: MilestoneRow;
  }
}

/** One floor of the tower. Its rewards are the drops of a won fight, each with its `probability` in percent. */
export interface TowerFloorRow extends RewardSlots, FirstClearSlots {
  id: number;
  /** The floor's number, from 1. */
  level: number;
  /** The guard. */
  name: string;
  icon: string;
  animation: string;
  power: number;
  herolv: number;
  /** His line-up, and its combat power. */
  main: number;
  front: number[];
  after: number[];
  dps: number;
  probability: number[];
}

/** What every fifth floor pays on top of its drops. */
export interface MilestoneRow {
  id: number;
  /** The floor. */
  layer: number;
  type: number[];
  rewardid: number[];
  number: number[];
}

export const floorAt = (level: number) => getJsonDataById(res.Json.JSON_ggzj, 'level', level);

export function milestoneRewardsAt(level: number) {
  const row = getJsonDataById(res.Json.JSON_passreward, 'layer', level);
  return row ? rewardsFrom(row.type, row.rewardid, row.number) : [];
}
