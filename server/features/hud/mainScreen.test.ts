/*
 * Plays through what surrounds the main screen: the guide's record, rewards for unlocks,
 * activities with their dates, and online gifts. Each test enters a server of its own as a client
 * and judges by replies, pushes, red points and mails. Console commands set levels, gifts and the
 * clock, so no test has to wait. Their effects add up within a test, which makes the order of the
 * lines part of what is tested.
 */
import { expect, test } from 'vitest';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { MINUTE } from '@/core/clock';
import { CMD_ACT_OPEN, PUSH_ONLINE_REWARD } from '@/core/messages';
import { res } from '@/core/res';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { CMD_GUIDE, type GuideRecord } from '@/hud/guide/messages';
import { CMD_ACT_ONLINE_REWARD } from '@/hud/messages';
import { CMD_FUNC_INFO, CMD_FUNC_REWARD } from '@/hud/unlocks/messages';
import { rowOf, testServer } from '../../testing';
import { activityDates, isActivityOpen } from '../activities/calendar';

test("the guide's record comes back as it was saved; what is no record is refused", () => {
  const client = testServer().enter();
  const load = () => client.succeed(CMD_GUIDE, { op: 0 });
  const save = (record: unknown) => client.ask(CMD_GUIDE, { op: 1, record: record as GuideRecord }).outcome;
  expect(load()).toMatchObject({ record: { newtaskid: 1000, openui: [], skip: 0 } });
  const record = { newtaskid: 204, openui: [2004], skip: 0, later: 'kept' };
  // The filler of 5000 letters is over the limit of 4000 characters. The three refused saves come
  // after the good one, so the load below also shows that they overwrote nothing.
  expect([record, null, [], { filler: 'x'.repeat(5000) }].map(save)).toEqual(['done', 'failed', 'failed', 'failed']);
  expect(load()).toMatchObject({ record });
});

test('the reward of an unlock is paid once, from its level on', () => {
  const client = testServer().enter();
  const claim = (modular: number) => client.ask(CMD_FUNC_REWARD, { modular }).outcome;
  const isLit = () => client.redPoint(TIP_TYPE.TYPE_FUNCTION)?.display;
  // Below the level the claim is refused and the red point stays dark; both change with the level
  // command alone.
  expect([claim(FUNCTION_OPEN.TYPE_合成), isLit()]).toEqual(['locked', false]);
  client.command('level 9');
  expect(isLit()).toBe(true);
  expect(client.succeed(CMD_FUNC_REWARD, { modular: FUNCTION_OPEN.TYPE_合成 }).rewards).toHaveLength(4);
  // A reward already taken is told apart from a request that cannot be met.
  expect([FUNCTION_OPEN.TYPE_合成, FUNCTION_OPEN.TYPE_历练, 99].map(claim)).toEqual(['claimed', 'failed', 'failed']);
  expect([client.succeed(CMD_FUNC_INFO, {}).claims, isLit()]).toEqual([{ [FUNCTION_OPEN.TYPE_合成]: 1 }, false]);
});

test("a newcomer's activities close after a week, unless the console says otherwise", () => {
  const client = testServer().enter();
  // Several pushes may have arrived by now; the latest one for this activity counts.
  const isOpen = () => client.pushes(CMD_ACT_OPEN).findLast(({ type }) => type === ACTIONLIST_TYPE.TYPE_七日狂欢)?.open;
  const after = (line: string) => {
    client.command(line);
    return isOpen();
  };
  // The clock stays seven days ahead throughout. 'activity 10' opens the activity in spite of
  // that, and 'activity all usual' lifts the exception, so it is closed again.
  expect([isOpen(), ...['clock +7d', 'activity 10', 'activity all usual'].map(after)]).toEqual([
    true,
    false,
    true,
    false,
  ]);
});

test('a seasonal activity comes and goes by its dates; for the demo it is always open, and never ends in the past', () => {
  const server = testServer();
  const [newcomer, demo] = [server.enter(), server.enter('demo')];
  const eggs = ACTIONLIST_TYPE.TYPE_敲敲乐;
  const after = (line: string) => {
    server.command(line);
    const open = [newcomer, demo].map((client) => client.act((player) => isActivityOpen(player, eggs)));
    // Each row reads: open for the newcomer, open for the demo, and the day the demo's activity
    // has reached.
    return [...open, demo.act((player) => activityDates(player, eggs).day)];
  };
  // Opening the phase starts at day 1, and three days later it is day 1 + 3 = 4. Closing it shuts
  // out the newcomer, while the demo goes on with a fresh day 1.
  expect(['clock', 'phase eggs open', 'clock +3d', 'phase eggs closed'].map(after)).toEqual([
    [false, true, 3],
    [true, true, 1],
    [true, true, 4],
    [false, true, 1],
  ]);
});

test('online gifts come one after the other, and anew each day', () => {
  const client = testServer().enter();
  const claim = (curid: number) => client.ask(CMD_ACT_ONLINE_REWARD, { curid }).outcome;
  const told = () => client.pushes(PUSH_ONLINE_REWARD).at(-1)?.gift;
  const minutes = (id: number) => rowOf(res.Json.JSON_ActLine, id).donum;
  expect([told(), claim(101)]).toEqual([{ curid: 101, resttime: minutes(101) * MINUTE }, 'notYet']);
  client.command(`clock +${minutes(101)}m`);
  // The calls run from left to right: 102 is refused while 101 is still due, and the time for 102
  // starts in full once 101 is claimed.
  expect([claim(102), claim(101), claim(101), told()]).toEqual([
    'notYet',
    'done',
    'claimed',
    { curid: 102, resttime: minutes(102) * MINUTE },
  ]);
  // The second number says how many gifts count as claimed, so after 5 the next is 106. It is the
  // last of the day, which -1 in both fields tells.
  client.command('gift 0 5');
  expect([claim(106), told()]).toEqual(['done', { curid: -1, resttime: -1 }]);
  client.command('clock +1d');
  expect(told()?.curid).toBe(101);
});

test('the time for an online gift stands still while the player is away', () => {
  const server = testServer();
  const first = server.enter();
  first.command('gift 600 2');
  first.command('clock +4m');
  first.leave();
  server.command('clock +3h');
  const second = server.enter();
  // 600 seconds less the four minutes played leave 360 seconds, or 360,000 milliseconds. The three
  // hours away take nothing off.
  expect(second.pushes(PUSH_ONLINE_REWARD).at(-1)?.gift).toEqual({ curid: 103, resttime: 360_000 });
  // Leaves, lets a day pass and enters again, then counts the mails that bring a missed gift.
  const mailedAfter = (client: typeof second) => {
    client.leave();
    server.command('clock +1d');
    return server.enter().mails.filter(({ title }) => title === '在线礼包奖励').length;
  };
  expect(mailedAfter(second)).toBe(0);
  // One that became ready just before he left is his.
  const third = server.enter();
  // 30 seconds are set and 31 pass before he leaves, so the gift is ready but unclaimed.
  third.command('gift 30');
  server.command('clock +31s');
  expect(mailedAfter(third)).toBe(1);
});
