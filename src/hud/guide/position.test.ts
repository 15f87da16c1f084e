/*
 * Checks where the guide resumes for a saved position; the tables are installed first, since
 * resumePosition and stepAt look steps up in them.
 */
import { beforeAll, expect, test } from 'vitest';
import { installTables } from '../../../data';
import { resumePosition, stepAt } from './position';

beforeAll(installTables);

test.each([
  [100, 100],
  [204, 200],
  [301, 300],
  [402, 400],
  [103, 200],
  [702, 800],
  [903, 'over'],
  [1000, 'over'],
  [0, 'over'],
])('saved at %i, the guide goes on at %s', (saved, resumed) => {
  const position = resumePosition(saved) ?? Number.NaN;
  expect(stepAt(position) ? position : 'over').toBe(resumed);
});
