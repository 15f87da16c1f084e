const LAST_LEVEL_COST = -1;

/** The fill and the words of the experience bar. */
export function experienceShown(exp: number, cost: number) {
  if (cost === LAST_LEVEL_COST) return { share: 0, text: '0%' };
  return { share: exp / cost, text: `${(Math.round((exp * 1000) / cost) / 10).toFixed(1)}%` };
}
