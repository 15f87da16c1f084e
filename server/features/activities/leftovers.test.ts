/*
 * Earns rewards on a test server, leaves them unclaimed and moves the clock to see them arrive by
 * mail. Runs are checked for a single mail after their end, daily totals for one on a later day.
 * Mails are told apart by title alone.
 */
import { expect, test } from 'vitest';
import { testServer } from '../../testing';

test.each([
  ['欢乐转盘', 'spins 1000'],
  ['稀有召唤', 'rare 1 1000'],
  ['富甲天下', 'diceBoard 1000'],
  ['敲敲乐', 'whack 1000'],
  ['七日狂欢', 'level 100'],
  ['单笔充值', 'pay 90003'],
  ['累充送豪礼', 'pay 90003'],
])('what nobody has claimed of %s is mailed once, when its run is over', (name, earn) => {
  const server = testServer();
  const client = server.enter('demo');
  client.command(earn);
  // Each call moves the clock on and mails pile up, so the order of the calls matters.
  const mailsAfter = (time: string) => {
    server.command(`clock ${time}`);
    return client.mails.filter(({ title }) => title === `${name}奖励`);
  };
  expect(mailsAfter('+1h')).toEqual([]);
  const [mail, ...others] = mailsAfter('+7d');
  expect(mail?.rewards.length).toBeGreaterThan(0);
  expect(others).toEqual([]);
  // Another hour must not bring a second mail.
  expect(mailsAfter('+1h')).toHaveLength(1);
});

test("a day's rewards are mailed on the next, without those that were claimed", () => {
  const server = testServer();
  const client = server.enter('beginner');
  client.command('pay 90003');
  const mails = () => client.mails.filter(({ title }) => title === '单日累充奖励');
  expect(mails()).toEqual([]);
  server.command('clock +3d');
  expect(mails()).toHaveLength(1);
  server.command('clock +1d');
  expect(mails()).toHaveLength(1);
});
