import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    charge: ChargeRow;
    paypackage: PaidPackageRow;
  }
}

/** Something that is bought with real money. */
export interface ChargeRow {
  id: number;
  /**
   * 0 diamonds, 1 month card, 2 lifetime card, 3 first recharge, 4 supreme pack, 5 daily pack, 6 subscription,
   * 7 week card, 8 level pack, 9 defeat pack.
   */
  type: number;
  name: string;
  /** Price and reference price in yuan. */
  money: number;
  original: number;
  /** Diamonds at once; extra on the first purchase, on later ones, and during the triple event; per day of a card. */
  diamond: number;
  frgive: number;
  give: number;
  actgive: number;
  daily: number;
  icon: string | 0;
  /** The product's numbers in the channels' stores. */
  iosid: string;
  cpid: number;
  adcpid: number[];
  adyyid: number;
}

export interface PaidPackageRow extends RewardSlots {
  id: number;
  chargeid: number;
}
