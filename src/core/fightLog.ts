/*
 * Data only: four outcomes, by attack or defence and won or lost, and an arena log entry.
 */
import type { Avatar } from './records';

export const LOG_KIND = { attackWon: 1, attackLost: 2, defenceWon: 3, defenceLost: 4 } as const;

export interface ArenaLogEntry {
  type: number;
  name: string;
  lv: number;
  power: number;
  head?: Avatar;
  /** Places risen; negative when fallen. */
  change: number;
}
