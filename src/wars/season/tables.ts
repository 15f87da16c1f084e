/*
 * Describes the rows of the three season reward tables and adds them to Tables, so that a table's
 * name yields its row type.
 */
import type { RewardSlots } from '@/core/tables';

export interface SeasonMilestoneRow extends RewardSlots {
  id: number;
  /** Season points. */
  condition: number;
}

export interface SeasonPlaceRow extends RewardSlots {
  id: number;
  ranking: number;
}

declare module '@/core/tables' {
  interface Tables {
    newunionastridereward: SeasonMilestoneRow;
    newunionastriderankreward: SeasonPlaceRow;
    newunionastrideepersonalreward: SeasonPlaceRow;
  }
}
