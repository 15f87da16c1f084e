import { BASIS } from '@/core/numbers';
import { type BossLife, fullLifeOf } from '../unitRows';

/** What share of a boss's full life some damage is, as the result popup writes it: two decimals, or a plain 0. */
export function damagePercent(damage: number, boss: BossLife) {
  // Rounded in whole hundredths: `toFixed` alone would turn 1.005 into 1.00.
  const hundredths = Math.round((BASIS * damage) / fullLifeOf(boss));
  return hundredths > 0 ? (hundredths / 100).toFixed(2) : 0;
}
