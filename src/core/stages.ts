import { res } from './res';
import { getJsonDataById, type RewardSlots } from './tables';

declare module '@/core/tables' {
  interface Tables {
    map: StageRow;
  }
}

export interface StageRow extends RewardSlots {
  /** city x 10 + 1..5. */
  id: number;
  name: string;
  city: number;
  nextid: number;
  /** 1 before a city wall, 2 a boss stage. */
  type: number;
  /** So many idle waves lead to the stage fight. */
  condition: number;
  /** The enemy general, and the two rows that he stands in; -1 is an empty place. */
  main: number;
  front: number[];
  after: number[];
  /** The enemy's combat power. */
  dps: number;
  /** The general's attack, defences and HP, as bars out of 10000. */
  value: number[];
  plotid: number;
  failpackageid: number;
  /** The set of backdrop pictures. */
  map: string;
  grade: number;
  wealth: number;
}

export const cityOfStage = (stageId: number) => Math.floor(stageId / 10);

export const stageRow = (stageId: number) => getJsonDataById(res.Json.JSON_Map, 'id', stageId) ?? undefined;
