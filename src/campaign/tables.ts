import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    world: CityRow;
    mappoint: RouteRow;
    sprintpackage: StageRushRow;
  }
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
