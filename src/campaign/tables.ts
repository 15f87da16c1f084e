import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    map: StageRow;
    world: CityRow;
    mappoint: RouteRow;
    sprintpackage: StageRushRow;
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
  /** Idle waves to win before the stage fight is due. */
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

/** Its rewards are the tribute paid on capture. */
export interface CityRow extends RewardSlots {
  id: number;
  /** The province: its number on the world map, its name, and its place in the order of conquest. */
  state: number;
  statename: string;
  shunxu: number;
  name: string;
  explain: string;
  /** Income per minute of idle battle. */
  coin: number;
  playerexp: number;
  heroexp: number;
  probability: number;
  random: number[];
  rarerandom: number;
  mininterval: number;
  upperlimit: number;
}

/** The march from province `id` to province `desid`, as dots on the world map; 9999 is an empty slot. */
export interface RouteRow {
  id: number;
  desid: number;
  /** Milliseconds per step. */
  protime: number;
  x: number[];
  y: number[];
}

export interface StageRushRow extends RewardSlots {
  id: number;
  /** The stage that must be cleared. */
  condition: number;
}
