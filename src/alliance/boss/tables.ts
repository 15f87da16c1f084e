import { res } from '@/core/res';
import { getJsonDataById, type RewardSlots } from '@/core/tables';

/** Its rewards are for the kill. */
export interface GangBossRow extends RewardSlots {
  id: number;
  level: number;
  name: string;
  animation: string;
  icon: string;
  /** His hero id. */
  front: number;
  herolv: number;
  life: number[];
  /** What the alliance gains when he falls. */
  capitalreward: number;
  expreward: number;
  /** What each challenge pays. */
  ghosttype: number;
  ghostid: number;
  ghostnum: number;
}

declare module '@/core/tables' {
  interface Tables {
    unionboss: GangBossRow;
  }
}

export const gangBossRow = (level: number) => getJsonDataById(res.Json.JSON_unionboss, 'level', level);
