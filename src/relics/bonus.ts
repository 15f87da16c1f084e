/** Heavenly books and ancient treasures raise the four statistics of the whole line-up in the same way. */
import type { Statistics } from '@/core/heroes/records';
import type { TableStatistics } from '@/core/heroes/tables';

export interface RelicRow extends TableStatistics {
  id: number;
  name: string;
  attackup: number;
  pdefenseup: number;
  sefenseup: number;
  lifeup: number;
  /** Of the experience that a level takes. */
  basecost: number;
  growthcost: number;
}

export const relicBonus = (row: RelicRow, value: (base: number, up: number) => number): Statistics => ({
  atk: value(row.attack, row.attackup),
  def: value(row.pdefense, row.pdefenseup),
  res: value(row.sefense, row.sefenseup),
  hp: value(row.life, row.lifeup),
});
