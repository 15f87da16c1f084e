import type { LaunchData } from '@/core/channels';
import type { RedPointTable } from '@/core/records';
import type { gameFirstRed } from '@/session';

export type FirstVisits = ReturnType<typeof gameFirstRed.get>;

/** Everything that decides which buttons the main screen shows and which of them are lit. */
export interface Situation {
  channel: string;
  launch: LaunchData;
  /** What the page and its host allow. */
  switches: Record<'showJiaQun' | 'showHaoPing' | 'isCanShare' | 'canAddShortcut' | 'qq51', boolean>;
  level: number;
  /** By activity type; one that the server has not announced is neither open nor marked closed. */
  activities: Readonly<Record<number, boolean | undefined>>;
  redPoints: RedPointTable;
  /** By `SDK_GIFT_TYPE`. */
  gifts: Readonly<Partial<Record<number, number>>>;
  firstVisits: FirstVisits;
  hasRecharged: boolean;
  canLevy: boolean;
  hasBestAllianceReward: boolean;
  rankingsWorshipped: number;
  onlineGift: 'none' | 'waiting' | 'ready';
  levelRushRuns: boolean;
  hasStageRushGoal: boolean;
}
