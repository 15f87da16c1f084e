/*
 * Checks two questions screens ask of the session, whether a city's tribute was received and
 * whether a levy can be collected, against state filled by a login record.
 */
import { expect, test } from 'vitest';
import { levelOf } from '../../data/hud/functions';
import { testServer } from '../../server/testing';
import { checkCityRewardIsGet, gameData, getIsCanCollect, loadGameData } from '.';

const OPEN = levelOf('征收');
const { record } = testServer().enter();

test('a tribute counts as received once its city is in the list', () => {
  loadGameData(record);
  expect(checkCityRewardIsGet(101)).toBe(false);
  gameData.map.cityRewardArray.set([101]);
  expect([101, 102].map(checkCityRewardIsGet)).toEqual([true, false]);
  // Here the record lists the id as text; it must still match the number 101.
  loadGameData({ ...record, gettedmapid: '["101"]' });
  expect([101, 102].map(checkCityRewardIsGet)).toEqual([true, false]);
});

test.each([
  [OPEN, '{"usenum":1}', true],
  [OPEN - 1, '{"usenum":1}', false],
  [OPEN, '{"usenum":0}', false],
  [OPEN, 'null', false],
])('at level %d with the levy record %s, one can collect: %s', (level, levy, canCollect) => {
  loadGameData({ ...record, levy });
  // Set after loading, because loading writes the record's own level.
  gameData.game.playerLv.set(level);
  expect(getIsCanCollect()).toBe(canCollect);
});
