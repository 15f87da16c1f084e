import type { RankRewardRow } from '@/arena/tables';
import { res } from '@/core/res';
import { rewardsFrom } from '@/core/rewards';
import { type RewardSlots, tableRows } from '@/core/tables';

/** Its rewards are the kill chest; each attack earns the `complete` fields. */
export interface BrideRow extends RewardSlots {
  id: number;
  name: string;
  front: number;
  /** The general whose presence adds `inspire` basis points of damage. */
  Womengeneral: number;
  Womengeneraldes: string;
  inspire: number;
  /** Seconds between two attacks. */
  again: number;
  /** Seconds for which the chest waits. */
  awardtime: number;
  life: number[];
  completetype: number;
  completeid: number;
  completenum: number;
}

/** Ids repeat from one bride to the next. */
export interface BrideBandRow extends RankRewardRow {
  bossid: number;
  killrewardtype: number[];
  killrewardid: number[];
  killrewardnum: number[];
}

export interface BrideOfferRow {
  id: number;
  shoptype: number;
  shopid: number;
  shopnum: number;
  costtype: number;
  costid: number;
  costnum: number;
  des: string;
}

declare module '@/core/tables' {
  interface Tables {
    worldbossreward: RankRewardRow;
    guardreward: RankRewardRow;
    rescueboss: BrideRow;
    rescuebossreward: BrideBandRow;
    rescuebossshop: BrideOfferRow;
  }
}

export const BRIDE_COUPON = 51037;

export const brideAt = (index: number) => tableRows(res.Json.JSON_rescueboss)[index];

export const bandsOfBride = (id: number | undefined) =>
  tableRows(res.Json.JSON_rescuebossreward)
    .filter(({ bossid }) => bossid === id)
    .sort((a, b) => a.id - b.id);

export const killRewardsOf = (band: BrideBandRow) =>
  rewardsFrom(band.killrewardtype, band.killrewardid, band.killrewardnum);
