import type { RewardSlots } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    levy: LevyRow;
    imperiallist: BountyQualityRow;
  }
}

/** What a levy brings from this player level on. */
export interface LevyRow extends RewardSlots {
  id: number;
  level: number;
  /** Up to here levies come back. */
  maximum: number;
  /** The pool of what a levy turns up now and then. */
  randomid: number;
}

export interface BountyQualityRow {
  id: number;
  quality: number;
  /** The combat power that a start takes. */
  dps: number;
  /** The time limit in seconds. */
  time: number;
  /** Filled up with 0. */
  taskid: number[];
  weight: number;
  pool: string;
  /** How many each posting holds; -1 for no end. */
  nummax: number;
}
