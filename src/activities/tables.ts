import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    actcontrol: ActivityRow;
    actonline: OnlineGiftRow;
    actsevendayfeas: FeastRow;
  }
}

export interface ActivityRow {
  id: number;
  /** An `ACTIONLIST_TYPE`. */
  type: number;
  name: string;
  group: number;
  /** 0 a screen of its own, 1 a tab of the activity frame, 2 of the welfare frame. */
  isIn: number;
  /** 0: never listed as a tab. */
  isopen: number;
  /** The order of the frame's tabs and of the main screen's grid, highest first; `externalrank` 0 keeps it off the grid. */
  rank: number;
  externalrank: number;
  /** The tab's pictures; empty where there is no tab. */
  icon: string;
  word: string;
  /** Such as "2019-4-12#00:00:00". */
  begintime: string;
  endtime: string;
}

export interface OnlineGiftRow extends RewardSlots {
  id: number;
  /** Minutes until it can be claimed. */
  donum: number;
}

/** A day of the seven-day feast. */
export interface FeastRow {
  id: number;
  day: number;
  /** 1 chests for summoning, which is cheaper that day; 2 a shop; 3 experience for diamonds. */
  type: number;
  /** Summons for each chest, and what is in it. All lists end in -1s, and those of other types hold nothing else. */
  condition: number[];
  packagedataid: number[];
  /** The goods, and how often each is sold. */
  commodityid: number[];
  frequency: number[];
  /** Of the first exchange, the second ... */
  cost: number[];
  playerexperience: number[];
}
