import { shengjixuyaojingyan } from '@/core/formulas/growth';
import { range, sumOf } from '@/core/numbers';
import { levelCostRow } from './tables';

/** A reset to level 1 returns this share of what was spent. */
export const REBORN_PERCENT = 90;

export const levelLimit = (heroid: number) => levelCostRow(heroid)?.limit ?? 0;

/** The experience that leads from a level through so many more. */
export function levelExperience(heroid: number, from: number, levels = 1) {
  const row = levelCostRow(heroid);
  return row ? sumOf(range(from, from + levels - 1), (lv) => shengjixuyaojingyan(lv, row.basecost, row.growthcost)) : 0;
}

/** What the player's pool must add to the hero's own experience. */
export const levelCost = ({ heroid, lv, exp }: { heroid: number; lv: number; exp: number }, levels = 1) =>
  Math.max(0, levelExperience(heroid, lv, levels) - exp);
