import type { RewardSlots } from '@/core/tables';

/** What a band of places is paid. Some bounds are written as text. */
export interface RankRewardRow extends RewardSlots {
  id: number;
  rankingmin: number | string;
  rankingmax: number | string;
}

export interface DailyWinRow extends RewardSlots {
  id: number;
  group: number;
  /** The wins that it takes. */
  condition: number;
}

declare module '@/core/tables' {
  interface Tables {
    /** `upnum` diamonds for each place of the band that is reached for the first time. */
    arenareward: RankRewardRow & { uptype: number; upid: number; upnum: number };
    tournamentsignreward: DailyWinRow;
    tournamentrankreward: RankRewardRow;
    tournamentshenweireward: RankRewardRow;
  }
}
