/*
 * Checks how red dots are read from the pushed table, and when the strongest alliance shows one.
 * Pushes go through the fake server, so the handlers that fill the table are tested along with the
 * getters.
 */
import { expect, test } from 'vitest';
import { PUSH_TIP } from '@/core/messages';
import { gameData } from '.';
import { fakeServer } from './line/testing';
import { getGangBestRed, getIsRed, getIsRedEx, getIsRedEx2, getRedValue } from './redPoints';

test('what a record does not say counts as not lit', () => {
  const server = fakeServer();
  server.push(PUSH_TIP, { id: 4, record: { display: true } });
  // The id -1 replaces the table, so entry 4 from the push before is gone and reads as not lit
  // below.
  server.push(PUSH_TIP, { id: -1, record: { 5: { display: 1, on: [0, 2] }, 6: { on: [], value: 3 } } });
  expect([getIsRed(4), getIsRed(5), getIsRed(6)]).toEqual([false, true, false]);
  expect([getIsRedEx(5, 2), getIsRedEx(5, 1), getIsRedEx(4, 2)]).toEqual([true, false, false]);
  expect([getIsRedEx2(5), getIsRedEx2(6), getIsRedEx2(4)]).toEqual([true, false, false]);
  expect([getRedValue(5), getRedValue(6)]).toEqual([0, 3]);
});

// With three days, day 0 is lit because 0 < 2; on day 2 the box itself must be 1. Day -1 is dark
// even when worship is possible.
test.each([
  { canMobai: true, getDay: -1, array: [1], lit: false },
  { canMobai: true, getDay: 2, array: [0, 0, 0], lit: true },
  { canMobai: false, getDay: 0, array: [0, 0, 0], lit: true },
  { canMobai: false, getDay: 2, array: [0, 0, 1], lit: true },
  { canMobai: false, getDay: 2, array: [0, 0, 0], lit: false },
])('the strongest alliance on day $getDay of $array: $lit', ({ canMobai, getDay, array, lit }) => {
  gameData.bestGang.set({ canMobai, getDay, json: { array } });
  expect(getGangBestRed()).toBe(lit);
});
