/*
 * Runs the alliance war through test clients of an in-memory server, from single challenges to the
 * payout at the season's end. Each test builds its own server, so none depends on another. Text
 * commands move the clock and phases or set points and levels; messages then ask for records,
 * rankings or fights, and the answers are compared. The order matters: what a phase change wipes
 * has to be read before it, and a camp's members are fixed by the draw.
 */
import { expect, test } from 'vitest';
import { CMD_NEW_GANG_BATTLE_OPENINFO } from '@/alliance/warGates';
import { ITEM_TYPE } from '@/core/enums';
import { sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_NEW_GANG_BATTLE_LOG } from '@/logs/messages';
import * as messages from '@/wars/season/messages';
import { army } from '../../../core';
import { rowOf, type TestClient, testServer } from '../../../testing';
import { ownAlliance } from '../../alliance/alliances';

const {
  CMD_NEW_GANG_BATTLE_INFO: INFO,
  CMD_NEW_GANG_BATTLE_FIGHT: FIGHT,
  CMD_NEW_GANG_BATTLE_REWARD: CLAIM,
} = messages;

const recordOf = (client: TestClient) => client.succeed(INFO, {}).record;
const codesOf = (client: TestClient) => recordOf(client).vslist?.map(({ pcode }) => String(pcode)) ?? [];
const tokens = (client: TestClient) => client.owns(ITEM_TYPE.TYPE_霸主令);
/**
 * Type 0 ranks the alliances, type 1 the people; `you` is the asker's place, counted from 1.
 */
const rankingOf = (client: TestClient, type: number) =>
  client.succeed(messages.CMD_NEW_GANG_BATTLE_RANK, { type }).ranking;

/**
 * Every call starts a new server, so two clients made here share no standings. The commands run in
 * the order given.
 */
function demoAfter(...commands: string[]) {
  const client = testServer().enter('demo');
  for (const command of commands) client.command(command);
  return client;
}

test('five challenges a round, each opponent once, paid by his place; victories weaken until the next round', () => {
  const client = demoAfter();
  const codes = codesOf(client);
  expect(client.ask(FIGHT, { pcode: codes[0] ?? '' }).outcome).toBe('closed');
  client.command('phase season fight');
  // None of these may use up an attempt, or the five fights below would run out early.
  for (const pcode of ['', 'x', client.record.code]) expect(client.ask(FIGHT, { pcode }).outcome).toBe('failed');

  const [before, purse] = [recordOf(client), tokens(client)];
  // The roster has the strongest first, so this climbs from place 5 to place 0 while each victory
  // weakens the challenger.
  const fights = [5, 4, 2, 1, 0].map((place, index) => {
    const pcode = codes[place] ?? '';
    const won = client.ask(FIGHT, { pcode }).outcome === 'won';
    // A repeated opponent is refused as such while attempts remain; after the fifth fight the lack
    // of attempts is reported instead.
    expect(client.ask(FIGHT, { pcode }).outcome).toBe(index < 4 ? 'failed' : 'noAttempts');
    // Points go by the opponent's place: five victories here bring 50 + 50 + 100 + 200 + 500 =
    // 900, and a defeat brings 20 at any place.
    return { won, points: won ? ([500, 200, 100][place] ?? 50) : 20 };
  });
  const [points, wins] = [sumOf(fights, (fight) => fight.points), fights.filter(({ won }) => won).length];
  const { player, union } = recordOf(client);
  // Without a victory the check of `weak` would compare 0 with 0 and prove nothing.
  expect(wins).toBeGreaterThan(0);
  expect(player).toMatchObject({ score: before.player.score + points, weak: wins, rtimes: 0 });
  // The alliance and the purse grow by the same sum. This holds only while no rival of the same
  // camp settles a fight between the two readings.
  expect([union.score - before.union.score, tokens(client) - purse]).toEqual([points, points]);
  // The log has the newest line first, and the last fight was against place 0.
  const [newest] = client.succeed(CMD_NEW_GANG_BATTLE_LOG, { start: 0, end: 20 }).lines ?? [];
  expect(newest?.text).toContain(before.vslist?.[0]?.pinfo.name);

  // The world opens on the season's third day, so the next round is the fourth.
  client.command('phase season before');
  expect(recordOf(client)).toMatchObject({ battle: { round: 4 }, player: { weak: 0, rtimes: 5, history: [] } });
});

test('the line-up that counts is the one of the moment when the fighting began', () => {
  const fightAfter = (change: (client: TestClient) => void) => {
    const client = demoAfter('phase season fight');
    change(client);
    return client.ask(FIGHT, { pcode: codesOf(client)[0] ?? '' });
  };
  // Changes the army only after the phase has begun, when the line-up is already locked.
  const demote = (client: TestClient) =>
    client.act((player) => {
      for (const hero of army(player).heroes) hero.lv = 1;
    });
  // The whole answers are equal though they come from two servers, so the dice must fall alike and
  // the demotion must not count.
  expect(fightAfter(demote)).toEqual(fightAfter(() => {}));
});

test('only members of the first three alliances take part, from the draw after they came', () => {
  const server = testServer();
  const client = server.enter();
  const outcomes = () => [
    client.ask(CMD_NEW_GANG_BATTLE_OPENINFO, {}).outcome,
    client.ask(INFO, {}).outcome,
    client.ask(FIGHT, { pcode: '' }).outcome,
  ];
  client.command('phase season fight');
  expect(outcomes()).toEqual(['noAlliance', 'notQualified', 'rankTooLow']);
  client.command('alliance join 20');
  expect(outcomes()).toEqual(['notQualified', 'rankTooLow', 'rankTooLow']);
  // Level 49 is one short, so the fresh draw leaves him off the roster of alliance 1.
  for (const command of ['alliance join 1', 'level 49', 'season draw']) client.command(command);
  expect(outcomes()).toEqual(Array(3).fill('notQualified'));
  client.command('level 50');
  // Reaching the level is not enough, because the camp still has the roster of the last draw.
  expect(outcomes()).toEqual(Array(3).fill('notQualified'));
  client.command('clock +1d');
  // The next day brings a new draw with him in it. The fight now fails only because the empty code
  // names no opponent.
  expect(outcomes()).toEqual(['done', 'done', 'failed']);
  const { union, vsunion } = recordOf(client);
  expect(vsunion?.sid).not.toBe(union.sid);
});

test('who moves to an alliance that takes no part still reaches what he has earned', () => {
  const client = testServer().enter();
  for (const command of ['level 50', 'alliance join 20', 'season 299']) client.command(command);
  // Points are kept by person, so they are there without a camp.
  expect(client.succeed(INFO, {}).record.player.score).toBe(299);
});

test('a round without an opponent has nobody to challenge', () => {
  const client = demoAfter('phase season fight');
  // Taken before the bye, so it belongs to an opponent who was real until then.
  const [pcode = ''] = codesOf(client);
  client.command('season bye');
  expect([recordOf(client).vsunion, codesOf(client), client.ask(FIGHT, { pcode }).outcome]).toEqual([
    undefined,
    [],
    'failed',
  ]);
});

test('the rivals fight the same round whether it is watched or not', () => {
  const [watched, alone] = [demoAfter('phase season fight'), demoAfter()];
  // Each reading settles the rivals' fights up to that moment, while the other server settles them
  // all at the end.
  const scores = [1, 2, 3].map(() => {
    watched.command('clock +15m');
    return recordOf(watched).union.score;
  });
  // Three different scores show that fights really were settled between the readings.
  expect(new Set(scores).size).toBe(3);
  for (const client of [watched, alone]) client.command('phase season after');
  expect(rankingOf(watched, 1)).toEqual(rankingOf(alone, 1));
  // Both lists go on beyond the places that are paid.
  expect(rankingOf(alone, 0).ranks.length).toBeGreaterThan(20);
  expect(rankingOf(alone, 1).ranks.length).toBeGreaterThan(100);
});

test('a milestone is paid once when it is reached, and the red point follows', () => {
  // One point short of milestone 102, which needs 300, but past 101.
  const client = demoAfter('season 299');
  const isRed = () => client.isRed(TIP_TYPE.TYPE_XKFZ_JIFEN);
  const purse = tokens(client);
  expect(isRed()).toBe(true);
  expect([101, 101, 102, -1].map((id) => client.ask(CLAIM, { id }).outcome)).toEqual([
    'done',
    'claimed',
    'notYet',
    'failed',
  ]);
  const paid = rewardsOf(rowOf(res.Json.JSON_newunionastridereward, 101));
  expect([tokens(client) - purse, isRed()]).toEqual([paid[1]?.num, false]);
  client.command('season 300');
  // The red point is read before the claim in the same array, as the claim would put it out.
  expect([isRed(), client.succeed(CLAIM, { id: 102 }).claimed]).toEqual([true, [101, 102]]);
});

test('the seventh round ends the season: both rankings are paid once, and the next begins at nothing', () => {
  const server = testServer();
  const [client, idler] = [server.enter('demo'), server.enter('idler')];
  // The idler shares the winning alliance but never earns a point.
  idler.command(`alliance join ${client.peek(ownAlliance)?.id}`);
  for (const command of ['season 90000', 'phase seasonWeek over']) client.command(command);
  client.succeed(CLAIM, { id: 107 });
  expect(recordOf(client)).toMatchObject({ battle: { state: 4, round: 7 }, player: { rank: 1 } });
  // Read now, because the next season starts with empty standings.
  const { you } = rankingOf(client, 0);
  client.command('phase season before');
  const mailOf = ({ mails }: TestClient) => mails.filter(({ title }) => /^跨服战.*排名/.test(title));
  // Only people with points are ranked, so membership alone brings no prize.
  expect(mailOf(idler)).toEqual([]);
  const prizes = [
    tableRows(res.Json.JSON_newunionastrideepersonalreward)[0],
    tableRows(res.Json.JSON_newunionastriderankreward)[you - 1],
  ];
  // The alliance prize is paid first, yet the personal one stands first in the list of letters.
  expect(mailOf(client).map(({ rewards }) => rewards)).toEqual(prizes.map(rewardsOf));
  expect(recordOf(client)).toMatchObject({ battle: { state: 1, round: 1 }, player: { score: 0, rank: 0 } });
  expect(client.succeed(messages.CMD_NEW_GANG_BATTLE_REWARDINFO, {}).claimed).toEqual([]);
});

test('players stand before the rivals who have as many points, in the list as in the letters', () => {
  const seasonWith = (points: number) => {
    const server = testServer();
    const clients = ['one', 'other'].map((name) => server.enter(name));
    for (const client of clients) client.command(`season ${points}`);
    server.command('phase seasonWeek over');
    return clients;
  };
  const listOf = (client?: TestClient) => rankingOf(client as TestClient, 1);
  // Players with 0 points are not ranked, so the top score here is a rival's.
  const best = listOf(seasonWith(0)[0]).ranks[0]?.score ?? 0;
  const equals = seasonWith(best);
  // More than two rows with this score means that at least one rival is tied with the players.
  expect(listOf(equals[0]).ranks.filter(({ score }) => score === best).length).toBeGreaterThan(equals.length);
  expect(equals.map((client) => listOf(client).you)).toEqual([1, 2]);
  const texts = equals.map(({ mails }) => mails.find(({ title }) => title === '跨服战排名奖励')?.text);
  expect(texts).toEqual([expect.stringContaining('位列第1，'), expect.stringContaining('位列第2，')]);
});

test("the alliance's prize goes to those who fought for it, wherever they are at the end", () => {
  const client = demoAfter('phase season fight');
  // Even a defeat earns points, so this one fight ties him to the alliance whatever its result.
  client.ask(FIGHT, { pcode: codesOf(client)[0] ?? '' });
  // The name has to be read before he moves to alliance 20.
  const { name } = recordOf(client).union;
  for (const command of ['alliance join 20', 'phase seasonWeek over']) client.command(command);
  const place = rankingOf(client, 0).ranks.findIndex((row) => 'name' in row && row.name === name) + 1;
  const [prize] = client.mails.filter(({ title }) => title === '跨服战联盟排名奖励');
  expect(prize?.text).toContain(`第${place}，`);
});
