/*
 * Checks the wording of the experience bar: rounding to one decimal, shares above 100% and the
 * last level.
 */
import { expect, test } from 'vitest';
import { experienceShown } from './experience';

// 115 of 10,000 is 11.5 tenths of a percent, which rounds up to 12 and reads 1.2%.
test.each([
  [0, 5000, '0.0%'],
  [1, 3, '33.3%'],
  [115, 10_000, '1.2%'],
  [6000, 5000, '120.0%'],
  [7, -1, '0%'],
])('%i of %i reads %s', (exp, cost, text) => expect(experienceShown(exp, cost).text).toBe(text));
