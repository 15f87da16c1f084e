/*
 * Checks how rewards travel by mail, from `payRanks` to the red point, on a test server of its own
 * for each case. Console commands send mail and move the clock, `act` runs the mail functions on a
 * client's role, and the mailbox is then read back, newest first.
 */
import { expect, test } from 'vitest';
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { diamonds, rankBands } from '../../data/rewards';
import { testServer } from '../testing';
import { mailbox, markReceived, payRanks, removeMail, rivalsOn } from '.';

const idsOf = (mail: readonly { id: number }[]) => mail.map(({ id }) => id);

test('ranks are paid by their band, to those online and those away; rivals only take up places', () => {
  const server = testServer();
  const [first, ally, away, last] = [server.enter('a'), server.enter('b'), server.enter('c'), server.enter('d')];
  away.leave();
  const bands = rankBands(
    2,
    [diamonds],
    [
      [1, 1, 300],
      [2, 2, 200],
      [3, 3, 100],
    ],
  );
  // A rival holds place 2, so its 200 go to nobody, yet `away` still counts as third. Place 4 lies
  // beyond the last band, which leaves `last` without mail.
  const places = [[first.record.pid, ally.record.pid], rivalsOn(0)[0]?.id ?? 0, away.record.pid, last.record.pid];
  last.act((player) => payRanks(player, places, bands, '竞技场'));

  const paid = [first, ally, away, last].map((client) => client.act(mailbox).map(({ rewards }) => rewards));
  expect(paid).toEqual([[rewardsOf(bands[0])], [rewardsOf(bands[0])], [rewardsOf(bands[2])], []]);
  expect(away.act(mailbox)[0]?.text).toContain('位列第3，');
  const lit = [first, server.enter('c'), last].map((client) => client.redPoint(TIP_TYPE.TYPE_EMAIL)?.display);
  expect(lit).toEqual([true, true, false]);
});

test('mail waits for seven days, and the red point with it', () => {
  const client = testServer().enter();
  const standing = () => [idsOf(client.act(mailbox)), client.redPoint(TIP_TYPE.TYPE_EMAIL)?.display];
  // The carnival and the online gift would mail what he leaves unclaimed.
  for (const line of ['activity 10 off', 'activity 111 off', 'mail', 'clock +2d', 'mail']) client.command(line);
  client.act((player) => markReceived(player, [2]));
  expect(standing()).toEqual([[2, 1], true]);
  // Mail 1 is now seven days old and gone. Mail 2 is only five days old, but it is received and so
  // lights nothing.
  client.command('clock +5d');
  expect(standing()).toEqual([[2], false]);
});

test('only received mail is removed, or makes room', () => {
  const client = testServer().enter();
  expect(() => client.command('mail 3 10 5')).toThrow('No row -1');
  client.command('mail 203 1 10');
  client.act((player) => {
    markReceived(player, [2, 203]);
    removeMail(player, [202, 203]);
  });
  // Counted from the newest, mail 2 stood at index 201 and was received, so it made room; mail 1
  // at 202 still waits and stays. Without 203, too, 201 are left.
  const left = idsOf(client.act(mailbox));
  expect([left.length, left[0], left.slice(-2)]).toEqual([201, 202, [3, 1]]);
});
