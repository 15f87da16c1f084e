import type { LineUpRows } from '@/battle/unitRows';

/** A city of a war's map. Its line-up defends it while no alliance does. */
export interface WarCityRow extends LineUpRows {
  id: number;
  /** With the level in front: "一级北海". */
  name: string;
  level: number;
  cityskin: string;
  /** The step from one bid to the next. */
  markupcost: number;
  announcecost: number;
  supplementcost: number;
  /** Ids of packages: for the first capture ever, for any capture, for each day held, and for a defeat. */
  firstreward: number;
  occupyreward: number;
  everydayreward: number;
  comfortreward: number;
  /** The alliance funds that go with them. */
  occupyrewardcapital: number;
  everydayrewardcapital: number;
  comfortrewardcapital: number;
  /** The levels of the line-up's heroes. */
  grade: number[];
  /** Of the line-up; only across servers. */
  power?: number;
}

declare module '@/core/tables' {
  interface Tables {
    unionbattle: WarCityRow;
    unionbattlewhole: WarCityRow;
  }
}
