/*
 * Plays the plunder and the warlords' contest through their commands on a test server and checks
 * outcomes, records, rewards and red dots. The first table puts both through the same steps, as
 * they share their rules for opponents and attempts; the groups after it cover what each adds.
 * Every test makes its own server, so nothing carries over. Console commands move the clock, the
 * heroes' level and the progress, which spares the tests waiting and long play.
 */
import { describe, expect, test } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { LOG_KIND } from '@/core/fightLog';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { TIP_TYPE } from '@/core/tipTypes';
import * as messages from '@/events/contests/messages';
import { army, runeBag, setVipLevel } from '../../core';
import { rowOf, testServer } from '../../testing';

// The last two columns are the attempts a player starts with and the diamonds that one more costs.
test.each([
  [
    'plunder',
    messages.CMD_LFQD_INFO,
    messages.CMD_LFQD_FIGHT,
    messages.CMD_LFQD_BUY_TIMES,
    messages.CMD_LFQD_REFRESH,
    10,
    5,
  ],
  [
    'warlords',
    messages.CMD_QXZL_INFO,
    messages.CMD_QXZL_FIGHT,
    messages.CMD_QXZL_ADD_TIMES,
    messages.CMD_QXZL_REFRESH,
    20,
    2,
  ],
] as const)(
  '%s: each opponent once, attempts that return and can be bought',
  (_, info, fight, buy, refresh, most, price) => {
    const server = testServer();
    expect(server.enter().ask(info, {})).toEqual({ outcome: 'levelTooLow' });
    const client = server.enter('demo');
    const record = () => client.succeed(info, {}).record;
    expect(new Set(record().match.map(({ name }) => name)).size).toBe(record().match.length);
    // -1 and 6 name no opponent, and the second 0 one already fought. Such refusals come before an
    // attempt is used, so just one is missing below.
    expect([-1, 6, 0, 0].map((index) => client.ask(fight, { index }).outcome)).toEqual([
      'failed',
      'failed',
      'won',
      'failed',
    ]);
    expect(record()).toMatchObject({ chances: most - 1, chancetime: 3600 });

    // Each refresh puts an unfought opponent at 0, so every round uses one attempt, won or lost:
    // nine rounds for the plunder, from 9 left down to none.
    for (let left = most - 1; left > 0; left--) {
      client.succeed(refresh, {});
      client.ask(fight, { index: 0 });
    }
    // Opponent 1 has not been fought since the last refresh, so only the lack of attempts can
    // refuse this.
    expect(client.ask(fight, { index: 1 })).toEqual({ outcome: 'noAttempts' });
    const diamonds = client.diamonds;
    expect([0, -1, 9999, 2].map((num) => client.ask(buy, { num }).outcome)).toEqual([
      'limit',
      'limit',
      'limit',
      'done',
    ]);
    // Only the last purchase may cost anything: 10 diamonds in the plunder, 4 in the contest.
    expect(diamonds - client.diamonds).toBe(2 * price);
    client.command('clock +1h');
    // None left, two bought and one regained in the hour make 3.
    expect(record()).toMatchObject({ chances: 3, buyed: 2 });
  },
);

describe('the plunder', () => {
  test.each([
    [14, [true, false, false]],
    [15, [true, true, true]],
  ])('VIP %i receives the cards %j', (vip, received) => {
    const client = testServer().enter('demo');
    client.act((player) => setVipLevel(player, vip));
    client.succeed(messages.CMD_LFQD_INFO, {});
    const runes = () => client.act((player) => runeBag.all(player).length);
    const before = runes();
    const papers = client.owns(ITEM_TYPE.TYPE_ITEM, 51016);
    const { cardJson, display } = client.succeed(messages.CMD_LFQD_FIGHT, { index: 0 });
    // Taking the shown number from what is now owned must give the old stock, so the display holds
    // one entry and tells exactly what was added.
    expect(display?.map(({ type, id, num }) => client.owns(type, id) - num)).toEqual([papers]);
    // Each card received is one more rune in the bag: one at VIP 14, three at VIP 15.
    expect([cardJson?.map(({ getted }) => getted), runes() - before]).toEqual([
      received,
      received.filter(Boolean).length,
    ]);
  });

  test('a fight reaches the milestone, which is paid once', () => {
    const client = testServer().enter('demo');
    const claim = (id: number) => client.ask(messages.CMD_LFQD_REWARD_GET, { id }).outcome;
    // One short of what row 101 asks for, so that a single fight reaches it.
    client.command(`plunder ${Number(rowOf(res.Json.JSON_lfqdReward, 101).fref[0]) - 1}`);
    expect([claim(101), client.isRed(TIP_TYPE.TYPE_LFQD_REWARD)]).toEqual(['notYet', false]);
    client.succeed(messages.CMD_LFQD_INFO, {});
    client.ask(messages.CMD_LFQD_FIGHT, { index: 2 });
    expect(client.isRed(TIP_TYPE.TYPE_LFQD_REWARD)).toBe(true);
    // An unknown milestone, one not reached yet, the one due, and the same again.
    expect([7, 102, 101, 101].map(claim)).toEqual(['failed', 'notYet', 'done', 'claimed']);
  });
});

describe('the warlords', () => {
  test('two wins open a chest, once, until a refresh begins anew', () => {
    const client = testServer().enter('demo');
    const open = (chest: number) => client.ask(messages.CMD_QXZL_REWARD, { chest }).outcome;
    const before = client.owns(ITEM_TYPE.TYPE_天运);
    client.succeed(messages.CMD_QXZL_INFO, {});
    for (const index of [0, 1]) client.succeed(messages.CMD_QXZL_FIGHT, { index });
    expect(client.isRed(TIP_TYPE.TYPE_QXZL_REWARD)).toBe(true);
    expect([0, 2, 1, 1].map(open)).toEqual(['failed', 'notYet', 'done', 'claimed']);
    // Paid once, though chest 1 was asked for twice.
    expect(client.owns(ITEM_TYPE.TYPE_天运) - before).toBe(50);
    expect(client.succeed(messages.CMD_QXZL_REFRESH, {}).record).toMatchObject({ winnum: 0, gettedbox: [] });
    expect(open(1)).toBe('notYet');

    // Leaves only the first slot of the line-up filled, so that the next fight is lost and shows
    // no reward.
    client.act((player) => {
      for (const slot of army(player).lineUp.slice(1)) slot.uniqueid = NONE;
    });
    expect(client.ask(messages.CMD_QXZL_FIGHT, { index: 5 })).toMatchObject({ outcome: 'lost', display: [] });
  });

  test.each([
    ['repelled', 9000, LOG_KIND.defenceWon],
    ['lost', 1, LOG_KIND.defenceLost],
  ])("the log tells of attacks, and its dot of the night's defence, also when it is %s", (_, level, kind) => {
    const client = testServer().enter('demo');
    const newest = () => client.succeed(messages.CMD_QXZL_LOG, {}).log.at(-1);
    const [foe] = client.succeed(messages.CMD_QXZL_INFO, {}).record.match;
    // Fought before the level is changed, so that the level bears on the defence alone.
    client.succeed(messages.CMD_QXZL_FIGHT, { index: 0 });
    expect(newest()).toMatchObject({ type: LOG_KIND.attackWon, name: foe?.name });
    // The player's own attack is logged but does not light the dot.
    expect(client.isRed(TIP_TYPE.TYPE_QXZL_LOG)).toBe(false);
    client.command(`herolevel ${level}`);
    client.command('clock +1d');
    expect(client.isRed(TIP_TYPE.TYPE_QXZL_LOG)).toBe(true);
    expect(newest()?.type).toBe(kind);
  });
});
