import { rewardsFrom, type Triple } from '@/core/rewards';
import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    actturntable: WheelCellRow;
    actturntablereward: MilestoneRow;
    actturntableshop: WheelGoodsRow;
    actlucky: SlotRow;
    actcallingrare: RarePoolRow;
    actcallingrarereward: RareBoxRow;
    actcallingrareshop: RareGoodsRow;
    actmillionaire: BoardCellRow;
    actmillionaireobtain: MilestoneRow;
    actmillionairereward: MilestoneRow;
    actburrow: WhackPrizeRow;
    actburrowobtain: MilestoneRow;
    actburrowreward: MilestoneRow;
    actgenerall: RosterRow;
  }
}

type Prize = Triple<'reward'> & { id: number };

export interface WheelCellRow extends Prize {
  /** The prize set, from 1; the id is a hundred times this plus the cell's number. */
  type: number;
  name: string;
  weight: number;
}

export interface WheelGoodsRow extends Prize, Triple<'cost'> {
  /** Exchanges a day. */
  condition: number;
}

export interface MilestoneRow extends Triple<'reward', number | number[]> {
  id: number;
  group?: number;
  /** Spins, steps, points or yuan. */
  condition: number;
}

export interface SlotRow {
  id: number;
  group: number;
  spend: number;
  max: number;
  randomdropid: number;
}

export interface RarePoolRow extends RewardSlots {
  id: number;
  group: number;
  spend: number;
  tenspend: number;
  percent: number[];
}

export interface RareBoxRow extends RewardSlots {
  id: number;
  group: number;
  condition: number;
}

export interface RareGoodsRow extends Triple<'cost'>, Triple<'shop'> {
  id: number;
  group: number;
  /** Exchanges in one run of the activity. */
  frequency: number;
}

export interface BoardCellRow extends Prize {
  group: number;
  /** Anything but 1 pays nothing, and multiplies the next landing. */
  multiple: number;
  /** The picture of such a cell. */
  ride: string | number;
}

export interface WhackPrizeRow extends Prize {
  group: number;
  /** The chance to win it. */
  percent: number;
}

export interface RosterRow extends Triple<'cost'>, Triple<'shop'> {
  id: number;
  group: number;
  costtype1: number;
  costid1: number;
  costnum1: number;
  /** Exchanges a day. */
  limit: number;
}

/** A milestone names one reward, or several in parallel lists. */
export const milestoneRewards = ({ rewardtype, rewardid, rewardnum }: MilestoneRow) =>
  rewardsFrom([rewardtype].flat(), [rewardid].flat(), [rewardnum].flat());

export const rosterCosts = (row: RosterRow) =>
  rewardsFrom([row.costtype, row.costtype1], [row.costid, row.costid1], [row.costnum, row.costnum1]);
