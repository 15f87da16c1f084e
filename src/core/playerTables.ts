/** The tables that describe the player and what he can own. */
import type { PRIVILEGE } from './privileges';
import type { RewardSlots } from './tables';

declare module '@/core/tables' {
  interface Tables {
    playerlvcost: PlayerLevelRow;
    vipdata: VipRow;
    position: RankRow;
    function: FunctionRow;
    item: ItemRow;
    packagedata: PackageRow;
  }
}

export interface PlayerLevelRow {
  lv: number;
  /** Experience to the next level; -1 at the top. */
  cost: number;
}

export interface VipRow extends Record<PRIVILEGE, number> {
  viplv: number;
  /** The goal of this level's progress bar. */
  needexp: number;
  /** Price, crossed-out price and contents of the level's gift pack. */
  spend: number;
  originalprice: number;
  commoditytype: number[];
  commodityid: number[];
  commoditynum: number[];
}

/** An official rank; its rewards are the daily salary. */
export interface RankRow extends RewardSlots {
  id: number;
  /** rank x 100 + level. */
  sortid: number;
  rank: number;
  level: number;
  /** The title, and its word image. */
  position: string;
  material: string;
  nextid: number;
  /** Attack bonus and HP bonus. */
  property: number[];
  /** The tasks that earn the promotion. */
  task: number[];
  /** Up to here fame points come back. */
  limit: number;
}

export interface FunctionRow extends RewardSlots {
  id: number;
  /** A `FUNCTION_OPEN`. */
  modular: number;
  name: string;
  des: string;
  condition: number;
  /** The player level that opens it. */
  conditionnum: number;
  /** 0: it opens without an announcement. */
  open: number;
  icon: string;
  word: string;
  /** Where the announced icon flies to. */
  coordinatex: number;
  coordinatey: number;
}

export interface ItemRow {
  id: number;
  name: string;
  describe: string;
  icon: string;
  quality: number;
  /** 0 not usable, 1 levy token, 2 opens the pool `randomid`, 3 opens the pack `packageid`, 5 rebellion order. */
  open: number;
  num: number;
  packageid: number;
  randomid: number;
  priority: number;
}

export interface PackageRow extends RewardSlots {
  id: number;
  name: string;
}
