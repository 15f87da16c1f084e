import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    actsilver: YieldRow & { money: number };
    actexperience: YieldRow & { experience: number };
    actsignreward: SignInRow;
    actfeast: MealRow;
    actmysterious: MysteryRow;
    actpreemptive: FlashPackRow;
  }
}

interface YieldRow {
  id: number;
  /** From this player level on. */
  grade: number;
  /** The chances in ten thousand that a yield is at least doubled, at least trebled, and so on. */
  doubling: number[];
}

export interface SignInRow extends RewardSlots {
  id: number;
  daynum: number;
}

export interface MealRow extends RewardSlots {
  id: number;
  /** Such as "11/00/00". */
  opentime: string;
  closetime: string;
}

export const MYSTERY_TYPE = { TYPE_BUY: 1, TYPE_FIGHT: 2 } as const;

export interface MysteryRow {
  id: number;
  commodityid: number;
  /** Its weight when an encounter is drawn. */
  percent: number;
  /** A `MYSTERY_TYPE`. */
  type: number;
}

export interface FlashPackRow {
  id: number;
  commodityid: number;
  /** The VIP level that it takes. */
  condition: number;
}
