/*
 * Guards against changes that nobody caused. The first test compares the answers of all activity
 * services before and after idle minutes; the second lets three weeks pass and checks which mails
 * arrive.
 */
import { expect, test } from 'vitest';
import { PUSH_TIP } from '@/core/messages';
import { Command } from '@/core/net';
import { hooks } from '../core/hooks';
import { testServer, withoutPushes } from '../testing';

/** They run with the clock: countdowns, and the hoard that grows by the minute. */
const RUNNING = /time$|^gold$/;

test('minutes in which he does nothing change nothing that he can see', () => {
  const client = testServer().enter();
  for (const line of ['level 30', 'clock +1m']) client.command(line);
  const activities = hooks.services.filter(({ command }) => command.id === Command.CMD_ACT_INFO);
  // A key for which the replacer gives undefined is left out of the JSON, so running values cannot
  // make two looks differ.
  const look = () =>
    activities.map(({ command }) =>
      JSON.stringify(client.ask(command, {}), (key, value) => (RUNNING.test(key) ? undefined : value)),
    );
  const before = look();
  // Without this, a filter that found no services would let the comparison pass on two empty
  // lists.
  expect(before.length).toBeGreaterThan(20);
  for (const wait of ['1m', '1m', '10m']) client.command(`clock +${wait}`);
  expect(look()).toEqual(before);
});

test('whoever takes part in nothing is mailed only what his level and his time in the game earn', () => {
  const client = testServer().enter();
  client.command('level 100');
  const titles = [1, 2, 3].flatMap(() => {
    withoutPushes(PUSH_TIP, () => client.command('clock +7d'));
    return client.mails.map(({ title }) => title);
  });
  expect(titles.filter((title) => title !== '在线礼包奖励')).toEqual(['限时冲级奖励', '七日狂欢奖励', '开服争霸奖励']);
});
