/** By charge id: it has been bought at least once. */
export type BoughtMap = Record<number, boolean | undefined>;

/** The diamond packs and the first-recharge packs; cards and other packs do not count as a recharge. */
const RECHARGES = { first: 90003, last: 90015 };

export const boughtRecharges = (bought: BoughtMap) =>
  Object.keys(bought)
    .map(Number)
    .filter((id) => bought[id] && id >= RECHARGES.first && id <= RECHARGES.last);
