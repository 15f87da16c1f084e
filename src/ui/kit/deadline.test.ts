/*
 * Drives `Deadline` with plain numbers for the time, so a hundred seconds of retries are checked
 * without any waiting.
 */
import { expect, test } from 'vitest';
import { Deadline } from './deadline';

test('a deadline ends once, then asks ever more rarely while the server repeats the past instant', () => {
  const deadline = new Deadline();
  deadline.set(2000, 0);
  const news: string[] = [];
  for (let now = 0; now <= 100_000; now += 250) {
    const event = deadline.check(now);
    if (!event) continue;
    news.push(`${event} ${now / 1000}`);
    // Repeats the past instant, which must leave the doubling alone: gaps of 1, 2, 4, 8, 16, then
    // 30.
    deadline.set(2000, now);
  }
  expect(news).toEqual(['ended 2', ...[3, 5, 9, 17, 33, 63, 93].map((second) => `overdue ${second}`)]);

  deadline.set(101_000, 100_000);
  expect([deadline.secondsLeft(100_001), deadline.check(100_999), deadline.check(101_000)]).toEqual([
    1,
    undefined,
    'ended',
  ]);
  expect(deadline.secondsLeft(200_000)).toBe(0);
});
