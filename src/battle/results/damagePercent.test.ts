/*
 * Checks shares of a boss whose factors 50 and 1,000,000 multiply to 50,000,000 HP.
 */
import { expect, test } from 'vitest';
import { damagePercent } from './damagePercent';

test.each([
  [0, 0],
  [1, 0],
  [125_000, '0.25'],
  [502_500, '1.01'],
  [6_250_000, '12.50'],
])('a damage of %d is written %s', (damage, written) => {
  expect(damagePercent(damage, { life: [50, 1_000_000] })).toBe(written);
});
