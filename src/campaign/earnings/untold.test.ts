import { expect, test } from 'vitest';
import { getTimeNow, MINUTE, setServerTime } from '@/core/clock';
import { gameData, initGameData, loadGameData } from '@/session';
import { testServer } from '../../../server/testing';
import { noteTold } from './untold';

test('offline earnings whose popup nobody has closed are told with the next, but to nobody else', () => {
  const earn = (num: number, time: number) => ({ reward: num > 0 ? [{ type: 2, id: -1, num }] : [], time, add: num });
  const { offlineReward, player } = gameData;
  const { record } = testServer().enter();
  const come = (num: number, time: number, pid = record.pid) => {
    loadGameData({ ...record, pid, offlinereward: earn(num, time) });
    return offlineReward.get();
  };
  expect([come(30, 60), come(30, 60), come(0, 0)]).toEqual([earn(30, 60), earn(30, 60), earn(30, 60)]);
  expect(come(5, 10)).toEqual(earn(35, 70));
  // A server that does not know whether he has heard them adds up by itself.
  expect(come(45, 90)).toEqual(earn(45, 90));
  setServerTime(getTimeNow() + 4 * MINUTE);
  expect(come(0, 0)).toEqual(earn(45, 90));
  setServerTime(getTimeNow() + 96 * MINUTE);
  expect(come(50, 100)).toEqual(earn(95, 190));
  // Or it tells the same at every login.
  setServerTime(getTimeNow() + 200 * MINUTE);
  expect(come(95, 190)).toEqual(earn(95, 190));
  // The way through the login screen.
  initGameData();
  expect(come(0, 0)).toEqual(earn(95, 190));
  noteTold();
  expect([come(0, 0), come(8, 9)]).toEqual([earn(0, 0), earn(8, 9)]);
  expect(come(1, 2, record.pid + 1)).toEqual(earn(1, 2));
  player.serverId.update((id) => id + 1);
  expect(come(0, 0, record.pid + 1)).toEqual(earn(0, 0));
});
