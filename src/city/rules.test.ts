/*
 * Pins down two city rules: how a promotion condition is worded and judged, and when the next
 * bounties are posted.
 */
import { expect, test } from 'vitest';
import { HOUR, startOfServerDay } from '@/core/clock';
import type { TaskRow } from '@/hud/tables';
import { nextPosting } from './bounty/quests';
import { conditionOf } from './office/ladder';

// Kind 19 shows hundredths as percent, 25 plain numbers, and 16 a stage, which one clearance meets
// although the target is 1015.
test.each([
  [19, 2050, 50, '达到 20.5', '(0.5%/20.5%)', false],
  [25, 300, undefined, '达到 300', '(0/300)', false],
  [25, 300, 300, '达到 300', '(300/300)', true],
  [16, 1015, 1, '达到 ', '已完成', true],
  [16, 1015, undefined, '达到 ', '未完成', false],
])('a condition of kind %d with the target %d at %s', (finish, target, done, text, progress, isMet) => {
  const task = { id: 1, finish, finishref: [target, 0], description1: '达到', description2: -1 } as TaskRow;
  expect(conditionOf(task, done === undefined ? {} : { 1: done })).toMatchObject({ text, progress, isMet });
});

// The result is an hour of the day. At exactly 8 the next posting is already 12, and from 20 it
// wraps round to 8.
test("the next posting goes by the server's hours", () => {
  const midnight = startOfServerDay(Date.UTC(2026, 0, 5));
  expect([7.99, 8, 19.99, 20].map((hour) => nextPosting(midnight + hour * HOUR) / HOUR)).toEqual([8, 12, 20, 8]);
});
