/*
 * Pins a day as half-open: the server's midnight belongs to it, the next one 86400000 ms later
 * does not. The zone is the default, eight hours ahead of UTC.
 */
import { expect, test } from 'vitest';
import { isToday, setServerTime, startOfServerDay } from './clock';

test("a day runs from the server's midnight, on the server's clock", () => {
  const midnight = Date.parse('2021-01-05T00:00:00+08:00');
  setServerTime(Date.parse('2021-01-05T07:00:00+08:00'));
  expect([midnight - 1, midnight, midnight + 86399999, midnight + 86400000].map(isToday)).toEqual([
    false,
    true,
    true,
    false,
  ]);
  expect(startOfServerDay(midnight + 86399999)).toBe(midnight);
});
