/*
 * Plays the idle waves and stage fights through test clients, moving the player and the clock with
 * console commands. A fight leaves a win unsettled, and the reward request that follows pays for
 * it, so the tests look at silver, tasks and stages on both sides of that request. The siege and
 * loot tests depend on the clock alone, which they advance step by step.
 */
import { expect, test } from 'vitest';
import { CMD_FIGHT_AUTOBATTLE, CMD_FIGHT_DATA, CMD_PVE_REWARD, CMD_REQUEST_AUTOBATTLE } from '@/campaign/messages';
import { cityRow, LAST_STAGE } from '@/campaign/stages';
import { ITEM_TYPE } from '@/core/enums';
import { PUSH_FIGHT_REWARD, PUSH_MAIN_TASK, PUSH_MAP_REWARD } from '@/core/messages';
import { range } from '@/core/numbers';
import { stageRow } from '@/core/stages';
import { type TestClient, testServer } from '../../testing';
import { campaign, currentGarrison, currentStage } from './progress';

const fight = (client: TestClient, stageId: number) => client.ask(CMD_FIGHT_DATA, { unused: 0, stageId });

/**
 * Pass the same server to put several accounts into one world; by default each call opens a world
 * of its own.
 */
function standingOn(stageId: number, server = testServer(), account = 'newcomer') {
  const client = server.enter(account);
  client.command(`stage ${stageId}`);
  client.command('waves 1');
  return client;
}

test('a stage is fought only when it is the current one and its waves are won', () => {
  const client = standingOn(1022);
  client.command('waves 0');
  expect(fight(client, 1022).outcome).toBe('failed');
  // The report itself counts the wave that the stage was lacking.
  expect(client.succeed(CMD_FIGHT_AUTOBATTLE, {}).wavesWon).toBe(1);
  // The stages before and after the current one are refused. The win then moves the player on, so
  // 1022 is refused the second time.
  expect([1021, 1023, 1022, 1022].map((stageId) => fight(client, stageId).outcome)).toEqual([
    'failed',
    'failed',
    'won',
    'failed',
  ]);
  // The last message is the refusal of the fourth fight, so the script sent after the win is the
  // last but one.
  expect(client.received.at(-2)?.header.id, 'the new idle script follows the fight').toBe(CMD_REQUEST_AUTOBATTLE.id);
});

test('a win is paid once, when it has been shown, and only then finishes the main task', () => {
  const client = testServer().enter();
  const before = client.silver;
  fight(client, 1011);
  expect([client.silver, client.pushes(PUSH_MAIN_TASK).at(-1)?.task.finish]).toEqual([before, false]);
  client.succeed(CMD_PVE_REWARD, {});
  // The second request finds nothing unsettled; it still succeeds, but pays nothing.
  client.succeed(CMD_PVE_REWARD, {});
  expect(client.silver - before).toBe(stageRow(1011)?.rewardnum[0]);
  expect(client.pushes(PUSH_MAIN_TASK).at(-1)?.task.finish).toBe(true);
});

test('a captured city pays its tribute and remembers who was first', () => {
  const server = testServer();
  const [first, second] = ['first', 'second'].map((name) => standingOn(1015, server, name)) as [TestClient, TestClient];
  // Empties the city's entry, so that no rival holds it and the first player to settle his win is
  // named.
  first.command('conqueror 101');
  const before = first.silver;
  for (const client of [first, second]) expect(fight(client, 1015)).toMatchObject({ outcome: 'won', stageId: 1021 });
  // Only this client settles. The other one has won as well, but claims nothing until his own win
  // is settled.
  first.succeed(CMD_PVE_REWARD, {});
  expect(first.silver - before).toBe((stageRow(1015)?.rewardnum[0] ?? 0) + (cityRow(101)?.rewardnum[0] ?? 0));
  expect(first.pushes(PUSH_MAP_REWARD).at(-1)).toEqual({ cities: [101] });
  expect(server.enter('third').record.mapwinner).toBe(first.record.name);
});

test('a defeat keeps the waves, is rolled anew each time, and opens the package only the first time', () => {
  const client = standingOn(1205);
  // The waves are not set again in between: a defeat leaves them as they were.
  const [once, twice] = [fight(client, 1205), fight(client, 1205)];
  // The offer is read before the defeat is recorded, so the first reply says 0 and the second 1.
  expect([once, twice]).toMatchObject([0, 1].map((isFirst) => ({ outcome: 'lost', stageId: 1205, isFirst })));
  // With `isFirst` made equal, the difference left is in the script.
  expect({ ...twice, isFirst: 0 }).not.toEqual(once);
});

test.each([
  ["a city's own", 1205, [1, 0.85, 0.46, 0.2]],
  ["a camp's", 1204, [1, 0.64, 0.2, 0.2]],
])('a siege of half a day wears %s defenders down, and the next stage finds them fresh', (_, stageId, worn) => {
  const server = testServer();
  const client = standingOn(stageId, server);
  client.command('herolevel 200');
  // The clock adds up from call to call: 6, 5, 13 and 100 hours are 6, 11, 24 and 124 hours of
  // siege.
  const strengthAfter = (hours: number) => {
    server.command(`clock +${hours}h`);
    return client.peek(currentGarrison).dps / client.peek(currentStage).dps;
  };
  const attacks = () => range(1, 5).map(() => fight(client, stageId).outcome);
  expect(strengthAfter(48), 'nobody has attacked yet').toBe(1);
  // The first defeat starts the siege. The other four come on the same stage and do not start it
  // again.
  expect(attacks()).toEqual(Array(5).fill('lost'));
  // After 11 hours a city has lost 5 × 0.03 and keeps 0.85, a camp has lost 4 × 0.09 and keeps
  // 0.64. After 24 hours the city keeps 0.46, while the camp's 17 × 0.09 is cut to the most that
  // can be lost, 0.8.
  expect([6, 5, 13, 100].map(strengthAfter)).toEqual(worn.map((share) => expect.closeTo(share)));
  expect(attacks()).toContain('won');
  // The siege belongs to the stage of the last defeat, so on the new stage no time counts.
  expect(strengthAfter(100)).toBe(1);
});

test('the last stage stays the current one, and is fought no more once it is won', () => {
  const client = standingOn(LAST_STAGE, testServer(), 'demo');
  client.command('herolevel 100000');
  expect(fight(client, LAST_STAGE)).toMatchObject({ outcome: 'won', stageId: LAST_STAGE });
  const again = () => {
    // The win has reset the waves; with one won again, their number is not what refuses the fight.
    client.command('waves 1');
    return fight(client, LAST_STAGE).outcome;
  };
  expect(again(), 'while it is being shown').toBe('failed');
  client.succeed(CMD_PVE_REWARD, {});
  // Until the win is settled `unsettled` bars the stage, and from then on `cleared` does.
  expect([again(), client.act(campaign).cleared]).toEqual(['failed', LAST_STAGE]);
});

test("the loot is the city's income by the clock, however many waves are reported", () => {
  const client = testServer().enter();
  const before = client.silver;
  for (let wave = 0; wave < 60; wave++) {
    client.command('clock +1s');
    client.succeed(CMD_FIGHT_AUTOBATTLE, {});
    // No time has passed since the report before, so this one pays nothing.
    client.succeed(CMD_FIGHT_AUTOBATTLE, {});
  }
  const shown = client.pushes(PUSH_FIGHT_REWARD).flatMap(({ rewards }) => rewards);
  const coins = shown.filter(({ type }) => type === ITEM_TYPE.TYPE_SILVER).reduce((sum, { num }) => sum + num, 0);
  const income = cityRow(101)?.coin;
  // Sixty steps of a second make one minute. Each payment is the difference of two rounded totals,
  // so no fraction is lost: at 90 a minute the seconds pay 1 and 2 in turn.
  expect([client.silver - before, coins]).toEqual([income, income]);
});
