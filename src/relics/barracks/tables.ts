/*
 * Finds the rows behind the soldier rules: jobs by id, training by line, and step costs by tier.
 */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    soldierlvcost: TrainingRow;
    soldieradvancedcost: StepCostRow;
  }
}

export interface TrainingRow {
  id: number;
  /** The line. */
  type: number;
  basecost: number;
  growthcost: number;
  /**
   * The highest level of the line; training is no longer offered once it is reached.
   */
  limit: number;
}

export interface StepCostRow {
  id: number;
  /** The tier, from 0. */
  quality: number;
  /** Silver. */
  basecost: number;
  growthcost: number;
  /** Tallies. */
  symbasecost: number;
  symgrowthcost: number;
  /** The reward triple returned by one step back. */
  degenerationcost: number;
  degenerationid: number;
  degenerationnum: number;
}

export const jobRow = (id: number) => getJsonDataById(res.Json.JSON_SoldierAdvanced, 'id', id);
export const trainingRow = (line: number) => getJsonDataById(res.Json.JSON_SoldierLvCost, 'type', line);
/**
 * Step costs belong to a tier, so the id is first turned into its job's rebirthlv; jobs of one
 * tier share a row.
 */
export const stepCostRow = (id: number) =>
  getJsonDataById(res.Json.JSON_SoldierAdvancedcost, 'quality', jobRow(id)?.rebirthlv ?? -1);
