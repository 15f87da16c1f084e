/*
 * Checks the stage arithmetic and the hourly income text on worked cases.
 */
import { expect, test } from 'vitest';
import { getDeltaByMapID, perHourText, stagesWonInCity } from './stages';

// Crossing a city border skips ids, not steps: 1015 to 1021 is 5 x 1 - 5 + 1 = 1.
test.each([
  [1015, 1021, 1],
  [1013, 1025, 7],
  [1020, 1025, 5],
  [1015, 1025, 5],
  [1014, 1012, -2],
  [1021, 1015, -1],
  [1095, 1101, 1],
])('from stage %d to %d are %d steps', (start, goal, steps) => {
  expect(getDeltaByMapID(start, goal)).toBe(steps);
});

test('a city begins with no stage won, and four are won before its boss', () => {
  expect([1021, 1025].map(stagesWonInCity)).toEqual([0, 4]);
});

test('an income is written by the hour, and shortened when it is long', () => {
  expect([201, 1872].map(perHourText)).toEqual(['12060/小时', '11万/小时']);
});
