/** What it takes to train and advance a soldier line, and what undoing it returns. */
import { ITEM_TYPE } from '@/core/enums';
import { shibingjiexiaohao1, shibingjiexiaohao2, shibingshengjixuyaojingyan } from '@/core/formulas/growth';
import type { SoldierLine, SoldierRecord } from '@/core/heroes/records';
import { range, sumOf } from '@/core/numbers';
import { amountOf, itemsOf, type Reward, rewardsFrom, silver } from '@/core/rewards';
import { jobRow, stepCostRow, trainingRow } from './tables';

/**
 * The steps of a job run from 0 to 10. At 10 the next move is a change of job, which starts again
 * at 0.
 */
export const CAMP_MAX = 10;
export const RESET_PERCENT = 90;
export const TALLY = 51022;

export const soldierExp = (num: number) => amountOf(ITEM_TYPE.TYPE_士兵经验, num);

/**
 * An unknown line gets a cap of 0, so it counts as full from the start.
 */
export const levelCap = ({ type }: SoldierLine) => trainingRow(type)?.limit ?? 0;

/** What the whole of a level takes. */
export function levelExperience(type: number, lv: number) {
  // An unknown line needs 0, which callers must treat as having no scale and not as a level that
  // is free.
  const row = trainingRow(type);
  return row ? shibingshengjixuyaojingyan(lv, row.basecost, row.growthcost) : 0;
}

/**
 * The last level is the final one to be paid for: five levels from level 3 ask for 3 to 7.
 */
const experienceOf = (type: number, first: number, last: number) =>
  sumOf(range(first, last), (lv) => levelExperience(type, lv));

/** It counts on past every cap. */
export const trainingCost = ({ type, lv, exp }: SoldierLine, levels: number) =>
  experienceOf(type, lv, lv + levels - 1) - exp;

/**
 * If levels 1 and 2 took 100 and 120 and a line at level 3 holds 55, the sum is 275 and 90 percent
 * of it is 247.5, rounded down to 247.
 */
export const resetRefund = ({ type, lv, exp }: SoldierLine) =>
  soldierExp(Math.floor(((experienceOf(type, 1, lv - 1) + exp) * RESET_PERCENT) / 100));

/** A step further, or the next job; nothing at the top. */
export function nextStep({ id, lv, adv }: SoldierRecord): SoldierRecord | undefined {
  if (adv < CAMP_MAX) return { id, lv, adv: adv + 1 };
  // A missing job or link falls back to the id -1. The level is carried over into the new job.
  const next = jobRow(jobRow(id)?.evolutionid ?? -1);
  return next ? { id: next.id, lv, adv: 0 } : undefined;
}

/**
 * The mirror of nextStep: from step 0 it leads to step 10 of the job before, so a change of job
 * can be taken back.
 */
export function previousStep({ id, lv, adv }: SoldierRecord): SoldierRecord | undefined {
  if (adv > 0) return { id, lv, adv: adv - 1 };
  const previous = jobRow(jobRow(id)?.degenerationid ?? -1);
  return previous ? { id: previous.id, lv, adv: CAMP_MAX } : undefined;
}

/**
 * Costs go by the step the line stands on, so the move from +0 to +1 is reckoned with 0. At step
 * 10 they come from the job itself.
 */
export function stepCosts({ id, adv }: SoldierRecord): Reward[] {
  const job = jobRow(id);
  const row = stepCostRow(id);
  if (adv >= CAMP_MAX) return job ? rewardsFrom(job.evolutioncost, job.evolutioncostid, job.evolutioncostnum) : [];
  if (!row) return [];
  return [
    silver(shibingjiexiaohao1(adv, row.basecost, row.growthcost)),
    itemsOf(TALLY, shibingjiexiaohao2(adv, row.symbasecost, row.symgrowthcost)),
  ];
}

/**
 * Within a job the return is the same for every step of the tier, whether from +7 or from +1; only
 * leaving the job at step 0 has a return of its own.
 */
export function retreatRefund({ id, adv }: SoldierRecord): Reward[] {
  const job = jobRow(id);
  const row = stepCostRow(id);
  if (adv === 0) return job ? rewardsFrom(job.retreatreturn, job.retreatreturnid, job.retreatreturnnum) : [];
  return row ? [{ type: row.degenerationcost, id: row.degenerationid, num: row.degenerationnum }] : [];
}

/** "重骑兵+3" */
export const soldierName = ({ id, adv }: SoldierRecord) => (jobRow(id)?.name ?? '') + (adv > 0 ? `+${adv}` : '');
