/** A hero's track: ten advances in each of his three forms, and a rebirth between them. */
import { jinjiehuafeijinbi } from '@/core/formulas/growth';
import type { Statistics } from '@/core/heroes/records';
import { computeHero } from '@/core/heroes/statistics';
import { heroRow } from '@/core/heroes/tables';
import { type Reward, rewardsFrom } from '@/core/rewards';
import { advanceCostRow, advanceRow } from './tables';

export const ROLELV_MAX = 10;
export const REBIRTH_MAX = 2;

/** How full the bar of advances or refinings is at 0 to 10. */
export const prgValueList = [0, 0.06, 0.16, 0.27, 0.37, 0.47, 0.58, 0.68, 0.79, 0.89, 1];

export interface Stage {
  heroid: number;
  adv: number;
}

export const rebirthLevel = (heroid: number) => advanceRow(heroid)?.rebirthlv ?? 0;

/** Such a material is too rare to be used up unless the player himself has chosen him. */
export const isReborn = ({ heroid }: { heroid: number }) => rebirthLevel(heroid) > 0;

/** Nothing at the top. */
export function nextStage({ heroid, adv }: Stage): Stage | undefined {
  if (adv < ROLELV_MAX) return { heroid, adv: adv + 1 };
  const row = advanceRow(heroid);
  return row && row.rebirthlv < REBIRTH_MAX ? { heroid: row.evolutionid, adv: 0 } : undefined;
}

/** Nothing at the bottom, which is the form in which a hero was given. */
export function previousStage({ heroid, adv }: Stage): Stage | undefined {
  if (adv > 0) return { heroid, adv: adv - 1 };
  const row = advanceRow(heroid);
  return row && row.degenerationid > 0 ? { heroid: row.degenerationid, adv: ROLELV_MAX } : undefined;
}

export function advanceSilver({ heroid, adv }: Stage) {
  const row = advanceCostRow(heroid);
  return row ? jinjiehuafeijinbi(adv, row.basecost, row.growthcost, rebirthLevel(heroid)) : 0;
}

export function rebirthCosts(heroid: number): Reward[] {
  const row = advanceCostRow(heroid);
  if (!row) return [];
  return rebirthLevel(heroid) === 0
    ? rewardsFrom(row.evolutioncost, row.evolutioncostid, row.evolutioncostnum)
    : rewardsFrom(row.evolutioncost2, row.evolutioncostid2, row.evolutioncostnum2);
}

/** What the step from this stage to the one before returns. */
export function stepBackRefund({ heroid, adv }: Stage): Reward[] {
  if (adv > 0) {
    const row = advanceCostRow(heroid);
    return row ? [{ type: row.degenerationcost, id: row.degenerationid, num: row.degenerationnum }] : [];
  }
  const row = advanceRow(heroid);
  return row ? rewardsFrom(row.retreatreturn, row.retreatreturnid, row.retreatreturnnum) : [];
}

/** "赵云", "魂·赵云+3". */
export const stageName = ({ heroid, adv }: Stage) => (heroRow(heroid)?.name ?? '') + (adv > 0 ? `+${adv}` : '');

/** What a hero of this level has more at one stage than at the other, by the tables alone. */
export function gainBetween(lower: Stage, higher: Stage, lv: number): Statistics {
  const totals = ({ heroid, adv }: Stage) => computeHero({ heroid, adv, lv }, false);
  const [from, to] = [totals(lower), totals(higher)];
  return { atk: to.atk - from.atk, def: to.def - from.def, res: to.res - from.res, hp: to.hp - from.hp };
}
