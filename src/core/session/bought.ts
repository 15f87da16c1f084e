import { gameData } from './gameData';

/** The diamond packs and the first-recharge packs; cards and other packs do not count as a recharge. */
const RECHARGES = { first: 90003, last: 90015 };

/** A text that is no record must not bar the way to paying. */
export function boughtMap(): BoughtMap {
  try {
    return { ...JSON.parse(gameData.game.payinfo.get()) };
  } catch {
    return {};
  }
}

export const boughtRecharges = (bought: BoughtMap) =>
  Object.keys(bought)
    .map(Number)
    .filter((id) => bought[id] && id >= RECHARGES.first && id <= RECHARGES.last);

/** By charge id: it has been bought at least once. */
export type BoughtMap = Record<number, boolean | undefined>;
