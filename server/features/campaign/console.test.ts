/*
 * Checks the campaign's console commands through a client, by what the game then answers, pushes
 * and pays. The tests start on a fresh server, give their commands in an order that matters, and
 * look at silver, fight outcomes or the login record afterwards.
 */
import { expect, test } from 'vitest';
import { CMD_FIGHT_AUTOBATTLE, CMD_FIGHT_DATA, CMD_REQUEST_AUTOBATTLE } from '@/campaign/messages';
import { cityRow } from '@/campaign/stages';
import { PUSH_FIGHT_REWARD, PUSH_MAP_REWARD } from '@/core/messages';
import { rewardsOf } from '@/core/rewards';
import { testServer } from '../../testing';

// The forced power serves one fight. After a win the second fight is on the next stage, after a
// defeat on the same one.
test.each([
  ['newcomer', 1011, 'lose', ['lost', 'won']],
  ['demo', 1011, 'lose', ['lost', 'won']],
  ['newcomer', 2254, 'win', ['won', 'lost']],
  ['demo', 2254, 'win', ['won', 'lost']],
])('%s on stage %d is made to %s, once', (account, firstStage, result, outcomes) => {
  const client = testServer().enter(account);
  client.command(`stage ${firstStage}`);
  client.command(`result ${result}`);
  let stageId = firstStage;
  for (const outcome of outcomes) {
    // A win sets the waves back to 0, which could get the next fight refused.
    client.command('waves 1');
    const reply = client.ask(CMD_FIGHT_DATA, { unused: 0, stageId });
    expect(reply.outcome).toBe(outcome);
    if ('stageId' in reply) stageId = reply.stageId;
  }
});

test('waves, idle scripts and loot reach the client at once', () => {
  const client = testServer().enter();
  const before = client.silver;
  for (const line of ['loot 10', 'waves 3', 'idle']) client.command(line);
  const lastIds = client.received.slice(-2).map(({ header }) => header.id);
  expect(lastIds).toEqual([CMD_FIGHT_AUTOBATTLE.id, CMD_REQUEST_AUTOBATTLE.id]);
  const loot = 10 * (cityRow(101)?.coin ?? 0);
  expect(client.pushes(PUSH_FIGHT_REWARD).at(-1)?.rewards[0]).toMatchObject({ num: loot });
  // Silver is read first, because the request after it takes idle income and counts a wave of its
  // own: 3 becomes 4.
  expect([client.silver - before, client.succeed(CMD_FIGHT_AUTOBATTLE, {}).wavesWon]).toEqual([loot, 4]);
});

test('a tribute is paid once, until it is counted as unpaid', () => {
  const client = testServer().enter();
  const before = client.silver;
  for (const line of ['tribute 101', 'tribute 101', 'tribute 101 off', 'tribute 101']) client.command(line);
  // The first and the last command pay; the second finds the city already listed.
  expect(client.silver - before).toBe(2 * (rewardsOf(cityRow(101))[0]?.num ?? 0));
  const lists = client.pushes(PUSH_MAP_REWARD).map(({ cities }) => cities);
  expect(lists.slice(-3)).toEqual([[101], [], [101]]);
});

test('a conqueror is named and cleared', () => {
  const server = testServer();
  server.enter().command('conqueror 101 常山 赵子龙');
  expect(server.enter().record.mapwinner).toBe('常山 赵子龙');
  // Without a name the city gets an empty one, which also keeps a rival's name from showing.
  server.command('conqueror 101');
  expect(server.enter().record.mapwinner).toBe('');
});

test.each(['stage 1016', 'waves many', 'result draw', 'tribute 99', 'conqueror 226 x'])('"%s" is refused', (line) => {
  expect(() => testServer().enter().command(line)).toThrow();
});
