/*
 * Checks the games' rules against the installed tables: the wheel's run, the ticks at which the
 * slot's reels stop, the make-up of the rare pools and the order of the board games' lists.
 * Changing those tables or the reel constants can change the expected numbers.
 */
import { beforeAll, expect, test } from 'vitest';
import { getTimeNow } from '@/core/clock';
import { installTables } from '../../../data';
import { milestonesOf, waysToTokens } from './boards/goals';
import { DICE_BOARD, rarePool, wheelSteps } from './rules';
import { reelsFor, tick } from './slot/reels';

beforeAll(installTables);

test('the wheel runs three laps and the way to its cell', () => {
  // From 5 to 5 gives 41 and not 42, since counting starts at the cell after the last stop. From 5
  // to 3 passes the end and adds 14: 3 - 5 - 1 + 14 + 42 = 53.
  expect([wheelSteps(0, 5), wheelSteps(5, 5), wheelSteps(5, 3)]).toEqual([46, 41, 53]);
});

test.each([
  [0, '00000', [161, 124, 101, 64, 44]],
  [12345, '12345', [326, 253, 200, 127, 74]],
  [112345, '12345', [326, 253, 200, 127, 74]],
])('the reels stop on %i from right to left', (sum, shown, stops) => {
  const reels = reelsFor(sum);
  const stoppedIn: number[] = [];
  // The slowest reel expected stops at tick 326, so 400 leaves room, and a reel that never stops
  // fails the comparison instead of hanging the test.
  for (let ticks = 1; ticks < 400; ticks++) {
    tick(reels);
    for (const [index, reel] of reels.entries()) if (reel.isStopped) stoppedIn[index] ??= ticks;
  }
  expect([reels.map(({ digit }) => digit).join(''), stoppedIn]).toEqual([shown, stops]);
});

test.each([
  [1, 6, 18, 3],
  [2, 7, 13, 2],
  [3, 11, 17, 1],
  [4, 10, 16, 3],
])('the rare pool %i holds its own kind and a few items', (group, type, own, items) => {
  const count = (wanted: number) => rarePool(group)?.rewardtype.filter((slot) => slot === wanted).length;
  expect([count(type), count(5)]).toEqual([own, items]);
});

test("the board games' lists put only what is claimed last", () => {
  const info = { start: 0, end: 0, pay: 25, payreward: [101], dailyrewardtime: getTimeNow(), curstep: 45 };
  const brief = (goals: { id: number; state: string }[]) => goals.map(({ id, state }) => `${id} ${state}`);
  expect(brief(waysToTokens(DICE_BOARD, info))).toEqual([
    '102 claimable',
    '103 notYet',
    '104 notYet',
    '-1 claimed',
    '101 claimed',
  ]);
  expect(brief(waysToTokens(DICE_BOARD, { ...info, dailyrewardtime: null }))[0]).toBe('-1 claimable');
  const [first, second, ...others] = DICE_BOARD.milestones().map(({ condition }) => condition);
  const targets = milestonesOf(DICE_BOARD, { ...info, stepreward: [101, 102] }).map(({ target }) => target);
  expect(targets).toEqual([...others, first, second]);
  // Without a stepreward list there are no milestones to show, even at step 45.
  expect(milestonesOf(DICE_BOARD, info)).toEqual([]);
});
