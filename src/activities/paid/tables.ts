import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    actgradefund: InstalmentRow;
    actsinglecharge: SingleRechargeRow;
    acttotalcharge: ThresholdRow;
    actjinrirecharge: ThresholdRow;
    actprivilege: CardRow;
    actfinancia: PlanDayRow;
    actgradepack: TierRow;
    acttimelimit: SpecialsRow;
    acttreasury: SubscriptionRow;
    actsupreme: SupremeRow;
  }
}

/** The `receive` of the cards' and the supreme pack's rows. */
export const PAID = { atOnce: 0, daily: 1 } as const;

export interface InstalmentRow extends RewardSlots {
  id: number;
  /** The player level that releases it. */
  donum: number;
}

export interface ThresholdRow extends RewardSlots {
  id: number;
  /** The set of rows; the server names the one in force. */
  group: number;
  /** Yuan. */
  donum: number;
}

export interface SingleRechargeRow extends ThresholdRow {
  /** How often it can be claimed. */
  num: number;
}

export interface CardRow {
  id: number;
  /** 1 month card, 3 week card. */
  group: number;
  receive: number;
  /** Diamonds. */
  rewardnum: number;
}

export interface PlanDayRow extends RewardSlots {
  id: number;
  /** The plan, 1 or 2. */
  type: number;
  daynum: number;
  /** The player level that the plan takes. */
  donum: number;
}

/** The packs that go on sale at one player level. */
export interface TierRow {
  id: number;
  grade: number;
  name: string;
  des: string;
  icon: string;
  /** The screen where its goods are of use. */
  linkref: string;
  /** Both padded with -1. */
  paypackage: number[];
  commodityid: number[];
}

/** A day's specials, slot by slot; a charge of -1 is an empty slot. */
export interface SpecialsRow {
  id: number;
  chargeid: number[];
  packageid: number[];
}

export interface SubscriptionRow extends RewardSlots {
  id: number;
  name: string;
  /** The player level that it takes. */
  condition: number;
  chargeid: number;
}

export interface SupremeRow extends RewardSlots {
  id: number;
  receive: number;
}
