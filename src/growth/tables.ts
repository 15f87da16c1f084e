/*
 * Finds the table rows behind a hero's growth; the costs of levelling and advancing go by his
 * quality, while the advance and awakening rows go by his id.
 */
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    herolvcost: HeroLevelCostRow;
  }
}

export interface HeroLevelCostRow {
  id: number;
  quality: number;
  basecost: number;
  growthcost: number;
  /** The highest level. */
  limit: number;
}

const { Json } = res;
/**
 * A hero without a row counts as quality 0, so the cost lookups search for that instead of
 * throwing.
 */
const qualityOf = (heroid: number) => heroRow(heroid)?.quality ?? 0;

export const levelCostRow = (heroid: number) => getJsonDataById(Json.JSON_HeroLvCost, 'quality', qualityOf(heroid));
export const advanceRow = (heroid: number) => getJsonDataById(Json.JSON_HeroAdvanced, 'id', heroid);
export const advanceCostRow = (heroid: number) =>
  getJsonDataById(Json.JSON_HeroAdvancedCost, 'quality', qualityOf(heroid));
export const awakenRow = (heroid: number) => getJsonDataById(Json.JSON_HeroAwaken, 'id', heroid);
