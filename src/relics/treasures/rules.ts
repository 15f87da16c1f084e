/*
 * Works out a treasure's bonuses and needed experience from its row and stars, and the price and
 * yield of a feeding from its kind and number of heroes, using the shared growth formulas.
 */
import * as formulas from '@/core/formulas/growth';
import { NONE } from '@/core/numbers';
import { diamonds, silver } from '@/core/rewards';
import { relicBonus } from '../bonus';
import { FEED } from './messages';
import type { TreasureRow } from './tables';

export const treasureBonus = (row: TreasureRow, stars: number) =>
  relicBonus(row, (base, up) => formulas.jitanjinjiegongjitisheng(stars, base, up));

export const starExperience = (row: TreasureRow, stars: number) =>
  formulas.jitanshengjixuyaojingyan(stars, row.basecost, row.growthcost);

/** The last treasure with all its stars: nothing more can be fed. */
export const isComplete = (row: TreasureRow, stars: number) => row.next === NONE && stars >= row.lvmax;

/**
 * Whatever is not `FEED.diamonds` counts as silver, here and in `feedExperience`. Both grow with
 * the number of heroes.
 */
export const feedPrice = (kind: number, heroes: number) =>
  kind === FEED.diamonds
    ? diamonds(formulas.jitanhuafeiyuanbao() * heroes)
    : silver(formulas.jitanhuafeiqianbi() * heroes);

export const feedExperience = (kind: number, heroes: number) =>
  heroes * (kind === FEED.diamonds ? formulas.jitanyuanbaojingyan() : formulas.jitanqianbijingyan());
