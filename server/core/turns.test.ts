/*
 * Tests what a command or a new day does to a player's data: what is changed, saved, pushed and
 * undone, and when slices begin anew. Two made-up commands, a red point and rules for new days are
 * registered on loading, so they act on the servers of all the tests here. A test enters as a
 * client, sends commands or changes slices through `act`, moves the clock by console commands, and
 * then looks at replies, pushes and slices. Tests of a restart build a second server on the same
 * store.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY } from '@/core/clock';
import { ITEM_TYPE } from '@/core/enums';
import { CMD_LOGIN_KICKOUT, PUSH_COST, PUSH_FIGHT, PUSH_VIP, updateList } from '@/core/messages';
import { command, int32, push } from '@/core/net';
import { sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { amountOf, diamonds, itemsOf, silver } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { runSlice } from '../features/activities/runs';
import { Game } from '../runtime/game';
import { TEST_TIME, TestClient, testServer } from '../testing';
import {
  addVipExp,
  army,
  dailySlice,
  grant,
  type Other,
  onNewDay,
  owned,
  playerSlice,
  profile,
  redPoint,
  schedule,
  serve,
  spend,
  worldSlice,
} from '.';
import { hooks } from './hooks';
import { memoryStore } from './store';

const { TYPE_DIAMOND, TYPE_SILVER, TYPE_PLAYER_EXP, TYPE_HERO, TYPE_ITEM } = ITEM_TYPE;
// Ids that the client never sends.
const BUY = command(2244, {
  request: { num: int32 },
  outcomes: { done: [1, { updates: updateList }], failed: 2, noDiamonds: 3 },
});
/**
 * Unlike `BUY`, its reply has no field for updates, so new totals can reach the client only by a
 * push.
 */
const TIP = command(2367, { outcomes: { done: [1, { roll: int32 }], failed: 2 } });
const THANKS = push(5, { num: int32 });
const purchases = dailySlice('test purchases', () => ({ num: 0 }));
const days = playerSlice('test days', () => ({ dawns: 0 }));

// Counts and pushes before it asks for payment, so that a refusal has something to undo. The
// result of the second `grant` is dropped, yet its silver must show in the reply: with `num` 2 the
// total rises by 2 + 1000 = 1002.
serve(BUY, (player, { num }) => {
  purchases(player).num += num;
  player.push(THANKS, { num });
  if (!spend(player, [diamonds(num * 50)])) return 'noDiamonds';
  const result = grant(player, [silver(num)]);
  grant(player, [silver(1000)]);
  return result;
});
// The range is so wide that two different states of the dice hardly ever give the same roll.
serve(TIP, (player) => ({ roll: player.dice.between(1, 1e9), ...grant(player, [diamonds(1)]) }));
redPoint(TIP_TYPE.TYPE_EQUIP_ADVUP, (player) => purchases(player).num === 0);
let isBroken = false;
// Stands ahead of the counting rule below, which therefore runs only if a failure here does not
// stop the rest.
onNewDay(() => {
  if (isBroken) throw new Error('broken');
});
onNewDay((player) => days(player).dawns++);

// The flag is shared by the whole module; left set, it would make the rule above fail at each
// later midnight.
afterEach(() => {
  isBroken = false;
  vi.restoreAllMocks();
});

test('a new role has six generals and is told apart until it plays; the demo has reached everything', () => {
  const server = testServer();
  const { record, isNew } = server.enter();
  expect(record.formation.filter(({ uniqueid }) => uniqueid > 0)).toHaveLength(6);
  // The array is built from left to right: the second entry is still new, as entering alone does
  // not count as playing.
  expect([isNew, record.level, server.enter().isNew]).toEqual([true, 1, true]);
  server.enter().ask(TIP, {});
  expect(server.enter().isNew).toBe(false);
  const demo = server.enter('demo');
  expect([demo.isNew, demo.record.level >= 90, demo.record.fight_all > record.fight_all]).toEqual([false, true, true]);
});

test('final totals travel in the reply that has a field for them, else in a push ahead of the reply', () => {
  const client = testServer().enter();
  const { gold, coin } = client.record;
  expect(client.succeed(BUY, { num: 2 }).updates).toEqual([
    { type: TYPE_DIAMOND, value: gold - 100 },
    { type: TYPE_SILVER, value: coin + 1002 },
  ]);
  expect(client.pushes(PUSH_COST)).toEqual([]);
  client.ask(TIP, {});
  // 100 diamonds went for the purchase and one came with the tip, hence `gold - 99`.
  expect(client.pushes(PUSH_COST)).toEqual([{ updates: [{ type: TYPE_DIAMOND, value: gold - 99 }] }]);
  // The reply is the last message received, so the push went out before it.
  expect(client.received.at(-1)?.header.id).toBe(TIP.id);
});

// 1000 purchases would cost 50,000 diamonds, more than a new role owns. By then the handler has
// already raised the count and pushed its thanks, and neither may remain.
test.each([
  ['a refusal', 1000, 'noDiamonds'],
  ['a negative count', -5, 'failed'],
])('%s changes and pushes nothing', (_, num, outcome) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const client = testServer().enter();
  expect(client.ask(BUY, { num }).outcome).toBe(outcome);
  expect(client.pushes(THANKS)).toEqual([]);
  expect(client.act((player) => [purchases(player).num, owned(player, TYPE_DIAMOND)])).toEqual([0, client.record.gold]);
});

test('what cannot be saved is not reported as done', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const store = memoryStore();
  const client = testServer({ store }).enter();
  // Set up only after the entry, so that the one failing write falls to the first purchase.
  vi.spyOn(store, 'write').mockImplementationOnce(() => {
    throw new Error('disk full');
  });
  expect(client.ask(BUY, { num: 1 }).outcome).toBe('failed');
  // Only 50 diamonds are gone after two attempts: the failed one was taken back in memory as well.
  expect(client.succeed(BUY, { num: 1 }).updates).toContainEqual({
    type: TYPE_DIAMOND,
    value: client.record.gold - 50,
  });
});

test('midnight resets daily slices and their red points, once', () => {
  const client = testServer().enter();
  const isLit = () => client.redPoint(TIP_TYPE.TYPE_EQUIP_ADVUP)?.display;
  expect(isLit()).toBe(true);
  client.ask(BUY, { num: 1 });
  client.command('clock 23:59');
  expect(isLit()).toBe(false);
  client.command('clock +1m');
  // Another hour on the same day must not run the rules again, so `dawns` stays at 1.
  client.command('clock +1h');
  expect([isLit(), client.act(days).dawns]).toEqual([true, 1]);
});

test('a rule for new days that fails is logged, and holds up neither the others nor the player', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = new Game({ store: memoryStore(), seed: 1, clock: () => TEST_TIME });
  const client = new TestClient(game, 'newcomer');
  const dawns = () => client.act((player) => days(player).dawns);
  const before = dawns();
  isBroken = true;
  game.moveClock(DAY);
  // One dawn was counted by the healthy rule and one error logged for the broken one.
  expect([dawns() - before, log.mock.calls.length]).toEqual([1, 1]);
});

type Numbers = Record<string, number>;
/**
 * A round lasts one day, so moving the clock by a day is enough to begin a new one.
 */
const rounds = schedule('test rounds', { everyDays: 1, phases: { open: '0 00:00' } });
/**
 * This activity runs for seven days from the role's first midnight, so its slice outlives a single
 * day. The wrappers here also give all kinds the same parameters, name before defaults.
 */
const runOf = <T extends object>(name: string, defaults: () => T) =>
  runSlice(ACTIONLIST_TYPE.TYPE_七日狂欢, name, defaults);
const roundOf = <T extends object>(name: string, defaults: () => T) => rounds.playerSlice(defaults, name);
const worldRoundOf = <T extends object>(name: string, defaults: () => T) => rounds.slice(defaults, name);
/**
 * The order matters to the test of deleted members: the first three kinds keep their content over
 * one midnight, the last three begin anew.
 */
const KINDS = [worldSlice, playerSlice, runOf, dailySlice, roundOf, worldRoundOf];

test('an older save gets the members that it lacks, in slices of every kind', () => {
  const store = memoryStore();
  let members: Numbers = { dawns: 0 };
  // The defaults read `members` at each call, so assigning to it later acts like a newer program
  // opening the old save.
  const slices = KINDS.map((kind, at) => kind(`test members ${at}`, () => ({ ...members })));
  const client = testServer({ store }).enter();
  client.act((player) => slices.map((slice) => Object.assign(slice(player), { dawns: 3 })));
  members = { dawns: 0, addedLater: 7 };
  const updated = testServer({ store }).enter();
  // The saved 3 wins over the default 0, and only the member that was lacking is filled in, with
  // 7.
  expect(updated.act((player) => slices.map((slice) => slice(player)))).toEqual(
    KINDS.map(() => ({ dawns: 3, addedLater: 7 })),
  );
});

test('a deleted member stays deleted: for good, or until the slice begins anew', () => {
  const client = testServer().enter();
  const slices = KINDS.map((kind, at) => kind(`test clans ${at}`, (): Numbers => ({ 1: 1, 2: 2 })));
  const names = () => client.act((player) => slices.map((clans) => Object.values(clans(player)).join()));
  client.act((player) => slices.map((clans) => delete clans(player)[1]));
  // The result is dropped on purpose: the check below is a second look, in a turn of its own, and
  // would show a member that the first look had put back.
  names();
  expect(names()).toEqual(['2', '2', '2', '2', '2', '2']);
  client.command('clock +1d');
  expect(names()).toEqual(['2', '2', '2', '1,2', '1,2', '1,2']);
  client.act((player) => slices.map((clans) => Object.assign(clans(player), { 1: 0 })));
  // A stored 0 counts as present and is not replaced by the default 1. It comes first although it
  // was added last, because integer keys are listed in ascending order.
  expect(names()).toEqual(KINDS.map(() => '0,2'));
});

test('a day or a run is judged as its player left it, and others can leave nothing in those that he has not begun', () => {
  const visits = () => ({ own: 0, others: [] as number[] });
  const [day, run] = [dailySlice('test visits', visits), runOf('test run visits', visits)];
  const round = roundOf('test round visits', visits);
  const server = testServer();
  const client = server.enter();
  const friend = server.enter('friend');
  // Returns a function, so that `expect` can call it and catch the throw.
  const visit = (slice: typeof day) => () =>
    // @ts-expect-error the type check refuses it, too
    friend.act((one) => slice(one.other(client.record.pid) as Other).others.push(1));
  const judged: unknown[] = [];
  onNewDay((player) => {
    // The rule also runs for the friend, whose days are of no interest here.
    if (player.id !== client.record.pid) return;
    judged.push(player.recall((then) => [day(then), run(then)]));
    expect(() => player.recall(round)).toThrow('onEnd');
  });
  // Takes off the last rule, which is the one above only as long as nothing registers another
  // after it.
  onTestFinished(() => void hooks.newDay.pop());

  client.act((player) => [day, run].map((slice) => slice(player).own++));
  client.leave();
  for (const absence of ['+7d', '+7d']) {
    server.command(`clock ${absence}`);
    for (const slice of [day, run]) expect(visit(slice)).toThrow('a player who is away');
    visit(round)();
  }
  const found = server.enter().act((player) => [day, run, round].map((slice) => slice(player)));
  // The friend left a visit in each absence, but the second fell into a later round, so only one
  // entry is found.
  expect(found).toEqual([visits(), visits(), { own: 0, others: [1] }]);
  // Two weeks went by in two steps, yet there is one judgement, showing the day and the run as he
  // left them.
  expect(judged).toEqual([[day, run].map(() => ({ own: 1, others: [] }))]);
});

test('whoever is online at midnight has his day judged, although the red point of another has looked into the new one', () => {
  const day = dailySlice('test looks', () => ({ own: 0 }));
  const judged: number[] = [];
  onNewDay((player) => void judged.push(player.recall(day).own));
  // No count here exceeds 1, so this point stays dark. It matters for the look itself, which can
  // begin the other player's new day before his old one is judged.
  redPoint(TIP_TYPE.TYPE_HERO_ADVUP, (player) => player.everyoneOnline().some((one) => day(one).own > 1));
  const server = testServer();
  for (const client of [server.enter('one'), server.enter('another')]) client.act((player) => day(player).own++);
  server.command('clock +1d');
  expect(judged).toEqual([1, 1]);
});

test('the dice follow the seed, and go on after a restart', () => {
  const store = memoryStore();
  const roll = (options: Parameters<typeof testServer>[0]) => testServer(options).enter().succeed(TIP, {}).roll;
  const first = roll({ store });
  // A fresh store with the same seed repeats the first roll, while the used store goes on from
  // where its dice stopped.
  expect([roll({}) === first, roll({ seed: 2 }) === first, roll({ store }) === first]).toEqual([true, false, false]);
});

test('rewards of every sort arrive, and levels, VIP and power follow', () => {
  const client = testServer().enter();
  const heroid = client.record.formation[0]?.heroid ?? 0;
  // Throws away the push from entering, so that the check for none further down sees only later
  // ones.
  client.pushes(PUSH_FIGHT);
  // The first two rows hold the cost of going from level 1 to 3, so the extra 500 is left over as
  // experience.
  const twoLevels = sumOf(tableRows(res.Json.JSON_PlayerExp).slice(0, 2), ({ cost }) => cost);
  client.act((player) => {
    grant(player, [
      amountOf(TYPE_PLAYER_EXP, twoLevels + 500),
      { type: TYPE_HERO, id: heroid, num: 2 },
      itemsOf(51003, 4),
    ]);
    addVipExp(player, 1e9);
    expect([profile(player).level, profile(player).exp, army(player).heroes.length]).toEqual([3, 500, 8]);
    const three = itemsOf(51003, 3);
    // Four items cover each stack of three but not both. The amounts must be added up before
    // anything is taken, or the second `spend` would find too few. After it, 4 - 3 = 1 is left.
    expect([spend(player, [three, three]), spend(player, [three]), owned(player, TYPE_ITEM, 51003)]).toEqual([
      false,
      true,
      1,
    ]);
  });
  expect(client.pushes(PUSH_VIP).at(-1)?.level).toBe(20);
  // The two extra generals are owned but not in the formation, so the power has not changed and
  // nothing is pushed.
  expect(client.pushes(PUSH_FIGHT)).toEqual([]);
  client.command('herolevel 30');
  expect(client.pushes(PUSH_FIGHT)[0]?.power).toBeGreaterThan(client.record.fight_all);
});

test('a second entry ends the first', () => {
  const server = testServer();
  const first = server.enter();
  server.enter();
  expect(first.pushes(CMD_LOGIN_KICKOUT)).toEqual([{ reason: 3 }]);
});
