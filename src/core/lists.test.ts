/*
 * Runs both helpers on one mixed list: the search finds the first match, '5' at 1, while removal
 * takes the last, 5.
 */
import { expect, test } from 'vitest';
import { indexOfObject, removeObject } from './lists';

test('a number equals its text, but a record only itself', () => {
  const record = {};
  const list = [3, '5', {}, record, 5];
  expect([5, record, 9].map((value) => indexOfObject(list, value))).toEqual([1, 3, -1]);
  expect([removeObject(list, '5'), removeObject(list, 9), list]).toEqual([true, false, [3, '5', {}, record]]);
});
