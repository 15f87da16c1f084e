/*
 * Plays the seasonal activities through a test client against a test server, mostly by asking for
 * the same things before and after a console command. The commands move the clock, add to deed
 * counts, set levels or currency and switch activities, so the steps within a test build on each
 * other. Each test enters a server of its own. Expected amounts are mostly read from the tables,
 * while ids and positions are fixed.
 */
import { expect, test } from 'vitest';
import { CMD_ACT_SEVEN2_REWARD, FEAST_INFO } from '@/activities/feast/messages';
import { CMD_ACT_LUCKY_GET } from '@/activities/games/messages';
import * as seasonal from '@/activities/seasonal/messages';
import { CountShow, carnivalTabs, RACE_PLACES, raceRows } from '@/activities/seasonal/rules';
import { ARENA_INFO } from '@/arena/messages';
import { refineBonus } from '@/bag/equipment/rules';
import { DEED } from '@/core/deeds';
import { range, sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { diamonds, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { LEVEL_RUSH_INFO } from '@/hud/messages';
import { levelOf } from '../../../../data/hud/functions';
import { spend } from '../../../core';
import { rowOf, type TestClient, testServer } from '../../../testing';

const letters = (client: TestClient, subject: string) =>
  client.mails.flatMap(({ title, text }) => (title.includes(subject) ? text : []));

const carnivalTarget = (id: number) => CountShow(rowOf(res.Json.JSON_ActSevenday, id));

test('the carnival opens day by day, counts deeds, pays once and ends after a week', () => {
  const client = testServer().enter();
  const claim = (id: number) => client.ask(seasonal.CMD_ACT_SEVEN_GET, { id }).outcome;
  expect(client.isRed(TIP_TYPE.TYPE_QRKH)).toBe(true);
  // The claims run in order: unknown id, task of a later day, open but unfinished, finished, and
  // the same again.
  expect([999, 134, 124, 101, 101].map(claim)).toEqual(['failed', 'closed', 'notYet', 'done', 'claimed']);
  expect(client.isRed(TIP_TYPE.TYPE_QRKH)).toBe(false);
  client.command(`count ${DEED.levy} ${carnivalTarget(124)}`);
  client.command('clock +1d');
  expect([124, 125, 134].map(claim)).toEqual(['done', 'notYet', 'done']);
  // Now 125 is finished too, yet it must be refused below, because the week is over by then.
  client.command(`count ${DEED.levy} ${carnivalTarget(125)}`);
  client.command('clock +6d');
  expect([claim(125), client.isRed(TIP_TYPE.TYPE_QRKH)]).toEqual(['closed', false]);
});

test('each day of the carnival has four tabs, and the week 155 tasks', () => {
  testServer();
  const days = range(1, 7).map((day) => carnivalTabs(day, {}));
  expect(days.map((tabs) => tabs.length)).toEqual(Array(7).fill(4));
  expect(days.map((tabs) => tabs.flatMap(({ tasks }) => tasks).length)).toEqual([33, 28, 19, 20, 24, 16, 15]);
});

test('an arena place finishes the tasks that it is good enough for, and even the last place is paid half of them', () => {
  const client = testServer().enter();
  const tasks = () => carnivalTabs(5, client.succeed(seasonal.CARNIVAL_INFO, {}).carnival)[1]?.tasks ?? [];
  const finished = () => tasks().filter(({ state }) => state === 'claimable');
  // Sums only the first reward of each task, which is enough to compare the finished ones with the
  // whole tab.
  const pay = (paying: ReturnType<typeof tasks>) => sumOf(paying, ({ row }) => rewardsOf(row)[0]?.num ?? 0);
  expect(finished()).toEqual([]);
  client.command(`level ${levelOf('竞技场')}`);
  // Asking for the arena is what gives the player a place; the level alone only opens it.
  client.succeed(ARENA_INFO, {});
  expect(pay(finished())).toBeGreaterThanOrEqual(pay(tasks()) / 2);
  client.command(`count 302 ${carnivalTarget(204)}`);
  expect(finished()).toHaveLength(3);
});

test('a day of the competition is fixed at midnight, and all are paid once after the last', () => {
  const client = testServer().enter();
  const standing = (day: number) => client.succeed(seasonal.CMD_ACT_OPENSER_RANK, { day });
  // Days 0 and 8 have no race at all, while day 2 has one that is still to come.
  expect([0, 8, 2].map((day) => client.ask(seasonal.CMD_ACT_OPENSER_RANK, { day }).outcome)).toEqual([
    'failed',
    'failed',
    'closed',
  ]);
  const goal = (id: number) => rowOf(res.Json.JSON_ActCompetition, id).fref;
  client.command(`count 300 ${goal(111)}`);
  expect(standing(1)).toMatchObject({ own: { value: goal(111) }, isComplete: true });
  // count adds to what is there, so day 1 ends with the goal plus 490. The 7 added after midnight
  // must not show in its result.
  client.command('count 300 490');
  client.command('clock +1d');
  client.command('count 300 7');
  client.command(`count 33 ${goal(211)}`);
  expect(standing(1)).toMatchObject({ own: { rank: 1, value: goal(111) + 490 }, isComplete: false });
  // Six days have passed and the last race is still running, so there must be no letter yet.
  client.command('clock +5d');
  expect(letters(client, '开服争霸')).toEqual([]);
  client.command('clock +2d');
  // The later day's letter comes first in the list: taking part on day 2, then the first place on
  // day 1. The other days bring none.
  expect(client.mails.filter(({ title }) => title === '开服争霸奖励')).toMatchObject([
    { text: expect.stringContaining('达成目标') },
    { text: expect.stringContaining('位列第1，'), rewards: rewardsOf(raceRows(1)[0]) },
  ]);
  expect(client.ask(seasonal.CMD_ACT_OPENSER_RANK, { day: 1 }).outcome).toBe('closed');
});

test('whoever wears the best pieces, all refined to the end, leads the day of refining, weeks after the opening too', () => {
  const client = testServer().enter();
  client.command('clock +33d');
  const race = () => client.succeed(seasonal.CMD_ACT_OPENSER_RANK, { day: 6 });
  // The places must all be taken, or the first rank below would prove little.
  expect(race().top.filter((place) => place?.value)).toHaveLength(RACE_PLACES);
  const pieces = tableRows(res.Json.JSON_EquipData).map(({ id, position, lvcondition }) => {
    return { position, bonus: refineBonus({ uniqueid: 0, equipid: id, lv: 1, adv: lvcondition }) };
  });
  // The best bonus among the pieces of one slot, each refined as far as its level condition;
  // pieces of other slots count as 0.
  const most = (slot: number) => Math.max(...pieces.map(({ position, bonus }) => (position === slot ? bonus : 0)));
  client.command(`count ${DEED.refineBonus} ${sumOf(range(1, 6), most)}`);
  expect(race().own.rank).toBe(1);
});

test('the feast offers each of its three forms on its own day only', () => {
  const client = testServer().enter('demo');
  const take = (day: number, position: number) => client.ask(CMD_ACT_SEVEN2_REWARD, { day, position }).outcome;
  // This many summons make the chests at 0 and 1 ready but not the one at 2, as the answers below
  // show.
  client.command(`count 300 ${rowOf(res.Json.JSON_ActSevendayFeas, 10001).condition[1]}`);
  expect(client.isRed(TIP_TYPE.TYPE_QTSY)).toBe(true);
  const chest = client.succeed(CMD_ACT_SEVEN2_REWARD, { day: 1, position: 0 }).rewards;
  expect(tableRows(res.Json.JSON_packagedata).map(rewardsOf)).toContainEqual(chest);
  expect([-1, 5, 2, 1, 1].map((position) => take(1, position))).toEqual([
    'failed',
    'failed',
    'unavailable',
    'done',
    'claimed',
  ]);
  // Both ready chests are taken, so the point is out although others remain locked.
  expect([take(2, 0), client.isRed(TIP_TYPE.TYPE_QTSY)]).toEqual(['closed', false]);

  client.command('clock +1d');
  const before = client.diamonds;
  expect(client.isRed(TIP_TYPE.TYPE_QTSY_UNBUY)).toBe(true);
  expect([take(1, 2), take(2, 2), take(2, 2), take(2, 0)]).toEqual(['closed', 'done', 'unavailable', 'done']);
  // The wares at positions 0 and 2; the refused second purchase must not have cost anything.
  const prices = [7301, 7303].map((id) => rowOf(res.Json.JSON_Commodity, id).costnum);
  expect(before - client.diamonds).toBe(sumOf(prices, Number));
  expect(client.succeed(FEAST_INFO, {}).feast[2]).toEqual({ 0: 1, 1: 0, 2: 1, 3: 0 });

  client.command('clock +1d');
  expect([take(3, 1), take(3, 0), take(3, 0)]).toEqual(['unavailable', 'done', 'unavailable']);
  // One diamond less than the second exchange costs. The refusal must leave position 1 open, for
  // the next line but one still takes it.
  client.command(`currency gold ${Number(rowOf(res.Json.JSON_ActSevendayFeas, 10003).cost[1]) - 1}`);
  expect(take(3, 1)).toBe('noDiamonds');
  client.command('currency gold 99999');
  // Position 0 is already done, so nine more make ten exchanges, and the eleventh is refused.
  expect(range(1, 10).map((position) => take(3, position))).toEqual([...Array(9).fill('done'), 'unavailable']);
});

test('the feast sells no experience to a player of the highest level, and does not call him', () => {
  const demo = testServer().enter('demo');
  // The experience table has a row per level, so its length serves as the highest level.
  const { length: top } = tableRows(res.Json.JSON_PlayerExp);
  const standing = (level: number) => {
    demo.command(`level ${level}`);
    return [demo.isRed(TIP_TYPE.TYPE_QTSY_UNBUY), demo.ask(CMD_ACT_SEVEN2_REWARD, { day: 3, position: 0 }).outcome];
  };
  demo.command('clock +2d');
  // The highest level must come first: the exchange done one level below would put the point out
  // by itself.
  expect([standing(top), standing(top - 1)]).toEqual([
    [false, 'unavailable'],
    [true, 'done'],
  ]);
});

test('the level rush gives each hero once, while it lasts', () => {
  const client = testServer().enter();
  const claim = (id: number) => client.ask(seasonal.CMD_ACT_XSCJ_GET, { id }).outcome;
  // The level is exactly what 102 requires, so 101 and 102 are reached and 103 is not.
  client.command(`level ${rowOf(res.Json.JSON_toattack, 102).fref}`);
  expect([100, 103, 101, 101].map(claim)).toEqual(['failed', 'notYet', 'done', 'claimed']);
  // The point stays red because 102 is still unclaimed.
  expect([client.succeed(LEVEL_RUSH_INFO, {}).rush.array, client.isRed(TIP_TYPE.TYPE_XSCJ)]).toEqual([[101], true]);
  client.command('clock +7d');
  expect([claim(102), client.isRed(TIP_TYPE.TYPE_XSCJ)]).toEqual(['closed', false]);
});

test('the holiday is signed once a day and in order, and begins anew in its next run', () => {
  const client = testServer().enter();
  const sign = (daynum: number) => client.ask(seasonal.CMD_ACT_SEVENDAY_REWARD, { daynum }).outcome;
  expect(sign(1)).toBe('over');
  client.command('activity 20 on');
  // Day 0 is not in the table, and day 2 is refused both before day 1 is signed and later on the
  // same day.
  expect([0, 2, 1, 1, 2].map(sign)).toEqual(['failed', 'notYet', 'done', 'claimed', 'notYet']);
  client.command('clock +2d');
  // A day was missed, yet the second reward is next; the third has to wait its turn.
  expect([client.isRed(TIP_TYPE.TYPE_QRQD), sign(3), sign(2)]).toEqual([true, 'notYet', 'done']);
  expect(client.succeed(seasonal.HOLIDAY_INFO, {}).holiday).toMatchObject({ index: 3, reward: '101,102' });
  // Still the same run, six days after it was switched on; the seventh day brings a new one, where
  // day 1 can be signed again.
  client.command('clock +4d');
  expect(sign(1)).toBe('claimed');
  client.command('clock +1d');
  const [first] = tableRows(res.Json.JSON_ActSevenSignReward);
  expect(client.succeed(seasonal.CMD_ACT_SEVENDAY_REWARD, { daynum: 1 }).rewards).toEqual(rewardsOf(first));
});

test('the stake of the lucky slot does not count for the spending rank', () => {
  const client = testServer().enter('demo');
  const score = () => client.succeed(seasonal.SPENDING_INFO, {}).spending.myscore;
  const before = score();
  client.succeed(CMD_ACT_LUCKY_GET, {});
  expect(score()).toBe(before);
});

test('only what is spent during the run counts for the spending rank, and no stake does', () => {
  const client = testServer().enter();
  const pay = (num: number, isStake = false) => client.act((player) => spend(player, [diamonds(num)], { isStake }));
  const standing = () => client.succeed(seasonal.SPENDING_INFO, {}).spending;
  client.command('currency gold 900000');
  // Spent before the phase opens, so it must be missing from the score below.
  pay(1000);
  client.command('phase spendingRank open');
  pay(20000);
  pay(5000, true);
  // Lowering the balance by command is no spending: only the 20000 paid in the open phase and not
  // staked counts.
  client.command('currency gold 800000');
  expect(standing()).toMatchObject({ myrank: -1, myscore: 20000 });
  pay(500000);
  client.command('clock +3d');
  // With 520000 he leads a list of twenty, but no letter may come while the ranking still runs.
  expect([standing().myrank, standing().ranks?.length, letters(client, '消费排行')]).toEqual([1, 20, []]);
  client.command('clock +2d');
  expect(letters(client, '消费排行')).toEqual([expect.stringContaining('位列第1，')]);
});
