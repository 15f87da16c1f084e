/*
 * Plays PowerCount tick by tick without a clock and checks its pace, its exact end and how changes
 * are merged.
 */
import { expect, test } from 'vitest';
import { PowerCount } from './powerCount';

function playOut(count: PowerCount) {
  const frames = [];
  while (!count.isIdle) frames.push(count.tick());
  return frames;
}

// The step is the change divided by 30, rounded down, or 1 if that gives 0: -45 steps by -2 and
// needs 23 ticks. The end value then stays for 20 more.
test.each([
  { change: 3000, second: 10_100, ticks: 30 },
  { change: -45, second: 9998, ticks: 23 },
  { change: 10, second: 10_001, ticks: 10 },
])('a change of $change is counted in $ticks ticks and ends exactly', ({ change, second, ticks }) => {
  const count = new PowerCount();
  count.add(10_000, change);
  const values = playOut(count).flatMap((frame) => (frame ? [frame.value] : []));
  expect(values.slice(0, 2)).toEqual([10_000, second]);
  expect(values.slice(ticks)).toEqual(Array(20).fill(10_000 + change));
});

test('changes during a count follow as one, and not at all when they cancel out', () => {
  const count = new PowerCount();
  count.add(900, 100);
  count.tick();
  count.add(1000, 100);
  count.add(1100, 50);
  count.add(1150, -20);
  expect(playOut(count).filter((frame) => frame?.isFirst)).toEqual([{ value: 1000, change: 130, isFirst: true }]);

  count.add(1130, 50);
  count.add(1180, -50);
  // From 1130 back to 1130 leaves nothing to count: one empty tick and it is idle.
  expect(playOut(count)).toEqual([undefined]);
});
