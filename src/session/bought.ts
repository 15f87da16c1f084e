import type { BoughtMap } from '@/core/recharges';
import { gameData } from './gameData';

/** A text that is no record must not bar the way to paying. */
export function boughtMap(): BoughtMap {
  try {
    return { ...JSON.parse(gameData.game.payinfo.get()) };
  } catch {
    return {};
  }
}
