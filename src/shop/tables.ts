import { res } from '@/core/res';
import { getJsonDataById, type RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    charge: ChargeRow;
    paypackage: PaidPackageRow;
    actfirstcharge: FirstChargeRow;
    shop: GoodsRow;
    summonpool: PoolRow;
    solicitationhero: OfferRow;
  }
}

/** What a charge buys. */
export const CHARGE_TYPE = {
  diamonds: 0,
  monthCard: 1,
  lifetimeCard: 2,
  firstRecharge: 3,
  supremePack: 4,
  dailyPack: 5,
  subscription: 6,
  weekCard: 7,
  levelPack: 8,
  defeatPack: 9,
} as const;
export type CHARGE_TYPE = (typeof CHARGE_TYPE)[keyof typeof CHARGE_TYPE];

/** Something that is bought with real money. */
export interface ChargeRow {
  id: number;
  /** A `CHARGE_TYPE`. */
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

export const chargeRow = (id: number) => getJsonDataById(res.Json.JSON_Charge, 'id', id);

export interface PaidPackageRow extends RewardSlots {
  id: number;
  chargeid: number;
}

/** What a first-recharge pack brings beyond its charge row's diamonds. */
export interface FirstChargeRow extends RewardSlots {
  id: number;
  chargeid: number;
}

/** One good of the currency shop. `name` to `conditionnum` tell of its tab, and are the same for all its goods. */
export interface GoodsRow {
  id: number;
  name: string;
  /** The tab's `SHOPLAYER_TYPE` + 1, and its place in the strip from 1. */
  page: number;
  sort: number;
  /** The level that opens the tab. */
  conditionnum?: number;
  shoptype: number;
  shopid: number;
  shopnum: number;
  costtype: number;
  costid: number;
  costnum: number;
}

/** The heroes (ids below 200) or the equipment of one quality that summoning yields. */
export interface PoolRow {
  id: number;
  pool: string;
  quality: number;
  /** Padded with 0, each with its weight within the pool. */
  rewardid: number[];
  percent: number[];
  /** Among the pools of a draw. */
  weight: number;
  /** The chance in percent that a prize comes doubled. */
  probability: number;
}

/** A hero who can be recruited with fame. */
export interface OfferRow {
  id: number;
  heroid: number;
  /** The id of the office that it takes. */
  condition: number;
  cost: number;
  /** In hundredths of a percent. */
  probability: number;
  /** 1 where the tenfold attempt is offered, else -1. */
  tenfold: number;
  /** Seconds that he stays. */
  duration: number;
  /** How often one player can win him before it is the others' turn; -1 for no limit. */
  limit: number;
}
