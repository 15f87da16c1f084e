/*
 * Plays logins against a test server's record to check which offline earnings a player is told.
 * Each login goes through `come`, which loads a record and reads back what the session would show.
 * The untold earnings outlive a login, so each test builds on the state that the previous steps
 * left, and `noteTold` stands for closing the popup.
 */
import { expect, test } from 'vitest';
import { getTimeNow, MINUTE, setServerTime } from '@/core/clock';
import { gameData, initGameData, loadGameData } from '@/session';
import { testServer } from '../../../server/testing';
import { noteTold } from './untold';

/**
 * `earn(60)` is one reward of 60 over 60 minutes, while `earn(0)` has an empty reward list and so
 * counts as nothing new.
 */
const earn = (num: number, time = num) => ({ reward: num > 0 ? [{ type: 2, id: -1, num }] : [], time, add: num });
const { record } = testServer().enter();

function come(time: number, pid = record.pid) {
  loadGameData({ ...record, pid, offlinereward: earn(time) });
  return gameData.offlineReward.get();
}

test('offline earnings whose popup nobody has closed are told with the next, but to nobody else', () => {
  const { player } = gameData;
  expect([come(60), come(0)]).toEqual([earn(60), earn(60)]);
  // The way through the login screen.
  initGameData();
  expect(come(10)).toEqual(earn(70));
  noteTold();
  expect([come(0), come(9)]).toEqual([earn(0), earn(9)]);
  expect(come(2, record.pid + 1)).toEqual(earn(2));
  // The same player id on another server must not inherit the 2 left unread above.
  player.serverId.update((id) => id + 1);
  expect(come(0, record.pid + 1)).toEqual(earn(0));
});

/** Of each login: how many minutes after the last it comes, how many its record tells, and how many the player is told. */
test.each<[string, ...[after: number, record: number, told: number][]]>([
  ['tells them once', [0, 60, 60], [4, 0, 60], [96, 60, 120]],
  ['repeats them until it is heard', [0, 30, 30], [10, 10, 40], [0, 10, 40], [3, 10, 40], [6, 9, 49]],
  ['adds up what it does not know to be heard', [0, 12, 12], [36, 36, 48], [36, 72, 84], [0, 72, 84], [100, 100, 184]],
])('earnings that nobody has read are told in full, and once, by a server that %s', (_habit, ...logins) => {
  noteTold();
  for (const [after, time, told] of logins) {
    setServerTime(getTimeNow() + after * MINUTE);
    // In the second row, 10 minutes fall short of the known 30, so they are new: 30 + 10 = 40. The
    // next two logins repeat that 10, and the last brings 9, less than 10, so 40 + 9 = 49.
    expect(come(time)).toEqual(earn(told));
  }
});
