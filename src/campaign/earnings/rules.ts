/*
 * Merges two offline records that have not been shown yet into one.
 */
import type { OfflineReward } from '@/core/records';
import { summedBy } from '@/core/rewards';

/** What was earned in two absences, told as one. */
export function together(earlier: OfflineReward, later: OfflineReward): OfflineReward {
  // Rewards that share type and id become one entry: 500 and 300 of the same kind make 800. A
  // missing `add` counts as 0, and a bonus held in either absence counts for both.
  return {
    reward: summedBy([...earlier.reward, ...later.reward], ({ type, id }) => `${type} ${id}`),
    time: earlier.time + later.time,
    add: (earlier.add ?? 0) + (later.add ?? 0),
    month: earlier.month || later.month,
    ever: earlier.ever || later.ever,
    newbattlewin: earlier.newbattlewin || later.newbattlewin,
  };
}
