/*
 * Finds the yield row for a level and decides when all levies may be taken at once.
 */
import { yijianzhengshoutiaojian1, yijianzhengshoutiaojian2 } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { LevyRow } from '../tables';

export const LEVIES_IN_TOKEN = 10;

/**
 * Takes the last row not above the level, so rows must ascend. Below the first row it gives
 * undefined.
 */
export const levyRowAt = (level: number): LevyRow | undefined =>
  tableRows(res.Json.JSON_Levy).findLast((row) => row.level <= level);

/**
 * Any one of the three is enough.
 */
export const mayLevyAll = (isFree: boolean, vipLevel: number, level: number) =>
  isFree || vipLevel >= yijianzhengshoutiaojian1() || level >= yijianzhengshoutiaojian2();
