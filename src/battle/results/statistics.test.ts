/*
 * Checks that rows are ordered by damage and that percentages are taken within one side, not over
 * the whole fight.
 */
import { expect, test } from 'vitest';
import { scriptOf, unitOf } from '../testing';
import { getArrayData } from './statistics';

test('each side is sorted by damage and shares out its own totals', () => {
  const unit = (pos: number, damage: number, heal = 0) => ({ ...unitOf(pos, pos), damage, behurt: 1, heal });
  const { left, right } = getArrayData(scriptOf([unit(1, 100), unit(-1, 0, 5), unit(2, 600), unit(3, 300)], {}));
  const written = (rows: typeof left) =>
    rows.map((row) => [row.heroid, row.damage.share, row.behurt.share, row.heal.share]);
  // Damage totals 1000 on the left, so 600 is 60.0; three equal `behurt` values give 33.3 each.
  expect(written(left)).toEqual([
    [2, '60.0', '33.3', '0'],
    [3, '30.0', '33.3', '0'],
    [1, '10.0', '33.3', '0'],
  ]);
  expect(written(right)).toEqual([[-1, '0', '100.0', '100.0']]);
});
