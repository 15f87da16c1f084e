import type { FightScript, UnitRecord } from '@/core/fightScript';
import { sumOf } from '@/core/numbers';

/** An amount and its share of the side's total, in percent as it is written: "25.0", or "0" when the total is 0. */
export interface Tally {
  amount: number;
  share: string;
}

export interface StatisticsRow {
  heroid: number;
  damage: Tally;
  behurt: Tally;
  heal: Tally;
}

function rowsOf(units: readonly UnitRecord[]): StatisticsRow[] {
  function tally(unit: UnitRecord, column: 'damage' | 'behurt' | 'heal'): Tally {
    const total = sumOf(units, (each) => each[column] ?? 0);
    const amount = unit[column] ?? 0;
    return { amount, share: total > 0 ? ((100 * amount) / total).toFixed(1) : '0' };
  }
  return units
    .map((unit) => ({
      heroid: unit.heroid,
      damage: tally(unit, 'damage'),
      behurt: tally(unit, 'behurt'),
      heal: tally(unit, 'heal'),
    }))
    .sort((a, b) => b.damage.amount - a.damage.amount);
}

/** Each side's units, the greatest damage first. */
export const getArrayData = ({ unit }: FightScript) => ({
  left: rowsOf(unit.filter(({ pos }) => pos > 0)),
  right: rowsOf(unit.filter(({ pos }) => pos <= 0)),
});
