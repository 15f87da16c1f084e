/*
 * Plays through the city features as a client would: salary and offices, levies, and bounties. The
 * tests enter fresh test servers, send the same commands as the game, and use console commands to
 * move the clock or prepare a state. Expected amounts are mostly read from the tables and
 * formulas, so they follow changes there. Combat power is steered by the player's name, through a
 * strength source registered once for the whole file.
 */
import { expect, test } from 'vitest';
import {
  CMD_UNION_TASK_ACCEPT,
  CMD_UNION_TASK_DEL,
  CMD_UNION_TASK_INFO,
  CMD_UNION_TASK_REWARD,
  CMD_UNION_TASK_RND,
} from '@/city/bounty/messages';
import { isTopGrade, taskOf } from '@/city/bounty/quests';
import { CMD_TAX_CARD_BUY, CMD_TAX_COLLECT, CMD_TAX_INFO, LEVY_MODE } from '@/city/levy/messages';
import { LEVIES_IN_TOKEN } from '@/city/levy/rules';
import { CMD_OFFICAL_GET, CMD_OFFICAL_INFO, CMD_OFFICAL_UPGRADE } from '@/city/office/messages';
import { ITEM } from '@/core/bag/entries';
import { CMD_BAG_ITEM_USE } from '@/core/bag/messages';
import { MINUTE } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { huangbangmeirishangxiancishu, zhengshoulingjiage } from '@/core/formulas/limits';
import { PUSH_LEVY } from '@/core/messages';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { diamonds, rewardsOf } from '@/core/rewards';
import type { RewardSlots } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { taskRewards } from '@/hud/tasks/goals';
import { CMD_UNION_TASK_LOG } from '@/logs/messages';
import { CMD_RANK_INFO, RANK_TYPE } from '@/social/messages';
import { levelOf } from '../../../data/hud/functions';
import { fighters, owned, profile, spend, strengthSource, vipLimit } from '../../core';
import { rowOf, TEST_TIME, testServer } from '../../testing';
import { doneToday } from '../hud/tasks/tally';

const { TYPE_DIAMOND, TYPE_SILVER } = ITEM_TYPE;
const silverOf = (row: RewardSlots) => rewardsOf(row).find(({ type }) => type === TYPE_SILVER)?.num ?? 0;

const POWER_BY_NAME: Record<string, number> = { giant: 1e12, weakling: -35000 };
// Naming a player "giant" or "weakling" switches this on. Other names find no entry and give an
// undefined power.
strengthSource((player) => [{ power: POWER_BY_NAME[profile(player).name] }]);

test('the salary is paid once a day', () => {
  const client = testServer().enter();
  const before = client.silver;
  expect(client.isRed(TIP_TYPE.TYPE_OFFICAL_GET)).toBe(true);
  client.succeed(CMD_OFFICAL_GET, {});
  expect([client.ask(CMD_OFFICAL_GET, {}).outcome, client.isRed(TIP_TYPE.TYPE_OFFICAL_GET)]).toEqual([
    'claimed',
    false,
  ]);
  expect(client.silver - before).toBe(silverOf(rowOf(res.Json.JSON_Offical, 10101)));
  // The drawn flag is kept in a daily slice, so a day later the salary is due again.
  client.command('clock +1d');
  expect([client.isRed(TIP_TYPE.TYPE_OFFICAL_GET), client.ask(CMD_OFFICAL_GET, {}).outcome]).toEqual([true, 'done']);
});

test('each of the thirty offices is earned by its conditions, and counts in fights and in the ranking', () => {
  const client = testServer().enter();
  const attack = () => client.act((player) => fighters(player)[0]?.info.atk ?? 0);
  const before = attack();
  expect(client.succeed(CMD_OFFICAL_INFO, {}).progress[40001]).toBe(0);
  client.act((player) => Object.assign(profile(player), { name: 'giant', level: 200 }));

  // A new player already holds the lowest office, so 29 promotions lead to the thirtieth.
  for (const _ of range(1, 29)) {
    // Being refused at the start of each round shows that the deeds made ready for one office do
    // not open the next one too.
    expect([client.ask(CMD_OFFICAL_UPGRADE, {}).outcome, client.isRed(TIP_TYPE.TYPE_OFFICAL_UPGRADE)]).toEqual([
      'notYet',
      false,
    ]);
    // Appoints the player to the office already held, so only the deeds change.
    client.command(`office ${client.succeed(CMD_OFFICAL_INFO, {}).sortid} ready`);
    // Integer keys are listed in ascending order, so this is the condition with the lowest id.
    expect(Object.values(client.succeed(CMD_OFFICAL_INFO, {}).progress)[0]).toBe(1);
    expect(client.isRed(TIP_TYPE.TYPE_OFFICAL_UPGRADE)).toBe(true);
    client.succeed(CMD_OFFICAL_UPGRADE, {});
  }
  expect([client.ask(CMD_OFFICAL_UPGRADE, {}).outcome, client.isRed(TIP_TYPE.TYPE_OFFICAL_UPGRADE)]).toEqual([
    'limit',
    false,
  ]);
  expect(attack() - before).toBeGreaterThanOrEqual(14900);
  // The ranking goes by the sortid of the office, and 1003 is the highest.
  const { self } = client.succeed(CMD_RANK_INFO, { type: RANK_TYPE.TYPE_OFFICAL }).ranking;
  expect(self).toMatchObject({ rank: 1, value: 1003 });
});

test('levies pay by the table and the multiplier, come back by the clock, and all at once is free only once', () => {
  const client = testServer().enter();
  const levy = (mode: number) => client.ask(CMD_TAX_COLLECT, { mode }).outcome;
  // Below the required level the two commands refuse with different outcomes.
  expect([client.ask(CMD_TAX_INFO, {}).outcome, levy(LEVY_MODE.one)]).toEqual(['levelTooLow', 'failed']);
  client.command(`level ${levelOf('征收')}`);
  const row = rowOf(res.Json.JSON_Levy, 101);
  expect(client.succeed(CMD_TAX_INFO, {})).toMatchObject({
    levy: { usenum: row.maximum },
    card: { dataid: 51000, num: 0 },
  });
  // A mode that is neither one nor all is refused before any levy is used.
  expect(levy(7)).toBe('failed');

  const before = client.silver;
  const { critnum, levy: left } = client.succeed(CMD_TAX_COLLECT, { mode: LEVY_MODE.all });
  // A single multiplier holds for the whole batch: 5 levies of 100 silver at a multiplier of 2
  // would pay 1000.
  expect(client.silver - before).toBe(row.maximum * silverOf(row) * critnum);
  // Levying all at once counts as many deeds as levies, not as one.
  expect(client.act((player) => doneToday(player, DEED.levy))).toBe(row.maximum);
  client.command(`level ${levelOf('征收')}`);
  client.command('levies 0');
  // With nothing left, levying all also answers noAttempts instead of locked, because the attempts
  // are checked first.
  expect([left.isfree, levy(LEVY_MODE.one), levy(LEVY_MODE.all)]).toEqual([false, 'noAttempts', 'noAttempts']);

  client.command('clock +61m');
  // At one levy per 30 minutes, 61 minutes bring back two, and the third is due at minute 90.
  expect(client.pushes(PUSH_LEVY).at(-1)?.levy).toEqual({ usenum: 2, isfree: false, time: TEST_TIME + 90 * MINUTE });
  // The free use of levying all is gone, but a single levy still goes through after the refusal.
  expect([levy(LEVY_MODE.all), levy(LEVY_MODE.one)]).toEqual(['locked', 'done']);
});

test('tokens are bought up to the limit of the VIP level, and raise the levies above their cap', () => {
  const client = testServer().enter('demo');
  client.command('vip 10');
  const before = client.diamonds;
  const most = client.peek((player) => vipLimit(player, PRIVILEGE.levyTokens));
  // The range includes both ends, so this makes one purchase more than allowed, and the last one
  // meets the limit.
  const outcomes = range(0, most).map(() => client.ask(CMD_TAX_CARD_BUY, {}).outcome);
  // The refused purchase must cost nothing, hence the price times the limit and not times the
  // number of requests.
  expect([outcomes.slice(-2), before - client.diamonds]).toEqual([['done', 'limit'], zhengshoulingjiage() * most]);
  const { usenum } = client.succeed(CMD_TAX_INFO, {}).levy;
  const used = client.succeed(CMD_BAG_ITEM_USE, { id: ITEM.levyToken, num: 2 });
  expect(used.levy?.usenum).toBe(usenum + 2 * LEVIES_IN_TOKEN);

  // The purchases start over with the new day, so the refusal below can come only from the lack of
  // diamonds.
  client.command('clock +1d');
  // Leaves exactly one diamond less than the price: with 100 owned and a price of 20, it spends 81
  // and keeps 19.
  client.act((player) => spend(player, [diamonds(owned(player, TYPE_DIAMOND) - zhengshoulingjiage() + 1)]));
  expect(client.ask(CMD_TAX_CARD_BUY, {}).outcome).toBe('noDiamonds');
});

/**
 * Posts the wished quests on a fresh server, where their ids run from 1 in the order given. The
 * bounty command answers with one fulfilling command per quest, so line id - 1 belongs to quest
 * id.
 */
function boardWith(qualities: string) {
  const client = testServer().enter('demo');
  const deeds = String(client.command(`bounty ${qualities}`)).split('\n');
  return {
    client,
    finish: (id: number) => client.command(deeds[id - 1] ?? ''),
    start: (id: number) => client.ask(CMD_UNION_TASK_ACCEPT, { id }).outcome,
    claim: (id: number) => client.ask(CMD_UNION_TASK_REWARD, { id }).outcome,
    remove: (id: number) => client.ask(CMD_UNION_TASK_DEL, { id }).outcome,
    board: () => client.succeed(CMD_UNION_TASK_INFO, {}).board,
  };
}

test('a quest counts only what is done between its start and its deadline, and pays once', () => {
  const { client, finish, start, claim, remove, board } = boardWith('1 2 3');
  // Done before the quest is started, so it must not count. The notYet below proves that.
  finish(1);
  // The entries are evaluated from left to right, so this list is a sequence of steps on the same
  // board.
  expect([start(1), start(1), start(2), claim(1), remove(1)]).toEqual([
    'done',
    'failed',
    'anotherUnderWay',
    'notYet',
    'underWay',
  ]);
  expect([start(99), claim(99), remove(99)]).toEqual(['failed', 'failed', 'failed']);
  finish(1);
  expect(client.isRed(TIP_TYPE.TYPE_HB_REWARD)).toBe(true);
  // Quest 1 was posted first and nothing is removed yet, so the first task is its own.
  const [task] = board().task.taskarray.flatMap((quest) => taskOf(quest) ?? []);
  expect(client.succeed(CMD_UNION_TASK_REWARD, { id: 1 }).rewards).toEqual(task && taskRewards(task));
  expect([claim(1), start(2)]).toEqual(['claimed', 'done']);

  finish(2);
  // Nine minutes lead past the deadline of quest 2. Its deeds were counted in time, yet it can no
  // longer be claimed, and as it is not under way any more it may be removed.
  client.command('clock +9m');
  expect([client.isRed(TIP_TYPE.TYPE_HB_REWARD), claim(2), remove(2)]).toEqual([false, 'notYet', 'done']);
  client.command('clock +1d');
  // The new day clears the started list and drops the claimed quest 1, while quest 3 stays because
  // it was never started.
  expect(board().task).toMatchObject({ getarray: [], taskarray: [{ id: 3 }] });
});

test("the board holds six, draws come back, a day's quests have a limit, and the weak start none", () => {
  const { client, start, remove, board } = boardWith('');
  const draw = () => client.ask(CMD_UNION_TASK_RND, {}).outcome;
  expect(range(1, 7).map(draw)).toEqual([...Array(6).fill('done'), 'full']);
  // Four draws are left, but a full board has no use for them.
  expect(client.isRed(TIP_TYPE.TYPE_HB_RAND)).toBe(false);
  range(1, 6).map(remove);
  // The seventh request above was refused before it used a draw, so 10 - 6 = 4 remain.
  expect(range(1, 5).map(draw)).toEqual([...Array(4).fill('done'), 'noAttempts']);
  expect(board().task).toMatchObject({ count: 0, cdtime: TEST_TIME + 60 * MINUTE });

  // The ten draws took ids 1 to 10, so the quests posted here start at 11. The range is one longer
  // than the daily limit, and the last start must fail.
  const starts = range(11, 11 + huangbangmeirishangxiancishu()).map((id) => {
    client.command('bounty 1');
    const outcome = start(id);
    // Lets the started quest run out, or the next start would answer anotherUnderWay.
    client.command('clock +9m');
    remove(id);
    return outcome;
  });
  expect([starts.slice(-2), board().task.count]).toEqual([['done', 'noAttempts'], 1]);

  const weakling = testServer().enter();
  expect(weakling.ask(CMD_UNION_TASK_RND, {}).outcome).toBe('failed');
  // The negative power pulls the player below what a quest of quality 6 demands, which is the
  // reason for the refusal two steps later.
  weakling.act((player) => Object.assign(profile(player), { name: 'weakling', level: 56 }));
  weakling.command('bounty 6');
  expect(weakling.ask(CMD_UNION_TASK_ACCEPT, { id: 1 }).outcome).toBe('failed');
});

test('top quests run out, stand in the log, and are reset at the next posting', () => {
  const { client, remove, board } = boardWith('6 6 1');
  const log = (start: number) => client.ask(CMD_UNION_TASK_LOG, { start, end: start + 50 });
  // The posting holds ten, and the two posted here are taken from it.
  expect(board().redsize).toBe(8);
  // The log begins with the newest draw, which is the player's own.
  expect(log(0)).toMatchObject({ lines: { length: 50, 0: { text: expect.stringContaining(client.record.name) } } });
  expect([log(-1).outcome, log(5000)]).toMatchObject(['failed', { lines: [] }]);

  client.command('clock +4h');
  // Four hours later the six rivals have drawn as well: 10 - 2 - 6 = 2.
  expect(board().redsize).toBe(2);
  // Takes the last two, so none of the ten draws that follow may be of the top grade.
  client.command('bounty 6 6');
  for (const _ of range(1, 10)) {
    const { quest } = client.succeed(CMD_UNION_TASK_RND, {});
    // Five quests already stand on the board, so each drawn one has to go before the next fits.
    expect(quest && [isTopGrade(quest), remove(quest.id)]).toEqual([false, 'done']);
  }
  client.command('clock +4h');
  // A new posting has come: its ten are all there, and the four top quests that were never started
  // are gone.
  expect(board()).toMatchObject({ redsize: 10, task: { taskarray: [{ id: 3 }] } });
});
