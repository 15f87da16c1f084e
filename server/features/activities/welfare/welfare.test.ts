/*
 * Plays the welfare activities through a test client, which sends the same requests as a player
 * and reads outcomes, red dots and belongings. Console commands set the stage: they move the clock
 * and set level, VIP, diamonds or the mystery queue. Each test has a server of its own, but within
 * a test the steps build on one another, and the calls within an array run from left to right.
 * Expected sums come partly from the tables and partly from numbers written out by hand.
 */
import { expect, test } from 'vitest';
import * as welfare from '@/activities/welfare/messages';
import { EXCHANGES, exchangePrice, mysteryTerms, yieldAt } from '@/activities/welfare/rules';
import { TALISMAN } from '@/core/bag/runes';
import { ITEM_TYPE } from '@/core/enums';
import { range, sumOf } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { goodsOf } from '@/shop/commodities';
import { levelOf } from '../../../../data/hud/functions';
import { profile, vipLimit } from '../../../core';
import { rowOf, type TestClient, testServer } from '../../../testing';

const held = (client: TestClient, type: ITEM_TYPE = ITEM_TYPE.TYPE_DIAMOND) => client.owns(type);

test('exchanges grow dearer, pay their lucky multiples, and begin anew each day', () => {
  const client = testServer().enter('demo');
  const [diamonds, silver] = [held(client), held(client, ITEM_TYPE.TYPE_SILVER)];
  // Twelve requests of five make 60 exchanges, all on one day.
  const yields = range(1, 12).flatMap(() => client.succeed(welfare.CMD_ACT_EXCHANGE_COIN, { num: 5 }).yields);
  // The first 9 cost 30 each, the next fifty go in tens at 60 to 180, and the sixtieth costs 210:
  // 270 + 6000 + 210 = 6480.
  expect(diamonds - held(client)).toBe(9 * 30 + 10 * (60 + 90 + 120 + 150 + 180) + 210);
  const { amount } = yieldAt(EXCHANGES[0], client.peek(profile).level);
  expect(held(client, ITEM_TYPE.TYPE_SILVER) - silver).toBe(amount * sumOf(yields, ({ times }) => times));
  expect(yields.some(({ times }) => times > 1)).toBe(true);
  // Each kind of exchange counts by itself, so the silver leaves the experience at 0.
  expect(client.succeed(welfare.EXP_EXCHANGE_INFO, {}).today.num).toBe(0);
  client.command('clock +1d');
  expect(client.succeed(welfare.SILVER_EXCHANGE_INFO, {}).today.num).toBe(0);
});

test('a refused exchange costs nothing', () => {
  const client = testServer().enter();
  client.command('currency gold 59');
  const buy = (num: number) => client.ask(welfare.CMD_ACT_EXCHANGE_EXP, { num }).outcome;
  // A count of 0 or less is refused as such, before the price is looked at; 59 diamonds are too
  // few for five.
  expect([0, -1, 5].map(buy)).toEqual(['invalid', 'invalid', 'noDiamonds']);
  client.command('activity 102 off');
  expect([buy(1), held(client)]).toEqual(['closed', 59]);
});

test('the last exchanges of a day are made, and paid for, however many are asked for', () => {
  const client = testServer().enter();
  const most = client.peek((player) => vipLimit(player, PRIVILEGE.heroExpExchanges));
  const price = exchangePrice(EXCHANGES[1], 0, most);
  // The 140 over the price must remain. They would not if the three exchanges beyond the limit
  // were charged too.
  client.command(`currency gold ${price + 140}`);
  expect(client.succeed(welfare.CMD_ACT_EXCHANGE_EXP, { num: most + 3 }).yields).toHaveLength(most);
  expect([client.ask(welfare.CMD_ACT_EXCHANGE_EXP, { num: 1 }).outcome, held(client)]).toEqual(['limit', 140]);
});

test('the sign-in counts days in a row, repeats the seventh, and starts over after a gap', () => {
  const client = testServer().enter();
  const days = () => Object.values(client.succeed(welfare.SIGN_IN_INFO, {}).days.reward).join('');
  const claim = (id: number) => client.ask(welfare.CMD_ACT_LOGIN_REWARD, { id }).outcome;
  expect([102, 999, 101, 101].map(claim)).toEqual(['notYet', 'failed', 'done', 'claimed']);
  // In these digits 2 is claimed, 1 can be claimed and 0 is not reached.
  expect([days(), client.isRed(TIP_TYPE.TYPE_ACT_每日签到)]).toEqual(['2000000', false]);
  // The clock goes day by day, since one jump of six days would be a gap and start the streak
  // over.
  for (const _ of range(2, 7)) client.command('clock +1d');
  expect([days(), claim(107), claim(107)]).toEqual(['2111111', 'done', 'claimed']);
  client.command('clock +1d');
  // On the eighth day the seventh reward is free again, while the first stays claimed.
  expect([claim(107), claim(101)]).toEqual(['done', 'claimed']);
  // Two days at once leave one without a visit, so this is day one of a new streak.
  client.command('clock +2d');
  expect([days(), client.isRed(TIP_TYPE.TYPE_ACT_每日签到)]).toEqual(['1000000', true]);
});

test('each meal is served once, in its hours', () => {
  const client = testServer().enter();
  const visit = (wait: string) => {
    client.command(`clock +${wait}`);
    return [client.isRed(TIP_TYPE.TYPE_DWSY), client.ask(welfare.CMD_FEAST_REWARD, {}).outcome];
  };
  // The waits add up: the meal is still on 30 seconds after the first hour and over after another
  // 30. The next is met 239 minutes later, and the same one again a day after that.
  expect(['60m', '30s', '30s', '239m', '1d'].map(visit)).toEqual([
    [true, 'done'],
    [false, 'claimed'],
    [false, 'notYet'],
    [true, 'done'],
    [true, 'done'],
  ]);
  client.command('clock +1d');
  const meals = tableRows(res.Json.JSON_ActFeast).map(rewardsOf);
  expect(meals).toContainEqual(client.succeed(welfare.CMD_FEAST_REWARD, {}).rewards);
});

test('diamonds gather for everybody, and a VIP collects them once', () => {
  const client = testServer().enter();
  const collect = () => client.ask(welfare.CMD_ACT_VIP1_MAPREWARD, {}).outcome;
  client.command('clock +5h');
  // Five hours are 300 minutes, and so 300 diamonds. They are shown to him though he may not
  // collect them.
  expect([client.succeed(welfare.HOARD_INFO, {}).hoard.gold, collect()]).toEqual([300, 'vipTooLow']);
  client.command('vip 1');
  const before = held(client);
  // 300 is above the 240 that light the dot. The second try comes at the same moment and finds
  // nothing.
  expect([client.isRed(TIP_TYPE.TYPE_YBWL), collect(), collect()]).toEqual([true, 'done', 'empty']);
  expect([held(client) - before, client.isRed(TIP_TYPE.TYPE_YBWL)]).toEqual([300, false]);
});

test('mystery offers are settled in order, and a refused one stays', () => {
  const client = testServer().enter('demo');
  const take = () => client.ask(welfare.CMD_ACT_SECRET_GET, {}).outcome;
  const giveUp = () => client.ask(welfare.CMD_ACT_SECRET_NEXT, {}).outcome;
  const waiting = () => client.redPoint(TIP_TYPE.TYPE_SMHL)?.num ?? 0;
  client.command('currency gold 0');
  // The demo meets a weak robber, a sale and a strong robber. The robber costs nothing, the sale
  // cannot be paid, and two offers still wait.
  expect([waiting(), take(), take(), waiting()]).toEqual([3, 'done', 'noDiamonds', 2]);
  client.command('currency gold 2000');
  const { id = 0 } = client.succeed(welfare.MYSTERY_INFO, {}).queue.array[0] ?? {};
  const { bundle } = mysteryTerms(id) ?? {};
  expect(client.succeed(welfare.CMD_ACT_SECRET_GET, {}).rewards).toEqual(bundle && goodsOf(bundle));
  // The strong robber has 1.08 times her power and must be given up. After that the queue is
  // empty, which the two requests answer differently.
  expect([take(), giveUp(), giveUp(), take(), waiting()]).toEqual(['powerTooLow', 'done', 'empty', 'failed', 0]);
  expect(held(client)).toBeLessThan(2000);
});

test('a sale that has run out no longer counts, and goes once the player has looked away', () => {
  const client = testServer().enter();
  client.command('level 10');
  // Six offers fill the queue, the robber second.
  client.command('mystery sale weak sale sale sale sale');
  client.command('clock +1d');
  // The day has brought two more.
  expect(client.redPoint(TIP_TYPE.TYPE_SMHL)).toEqual({ display: true, num: 3 });
  // The sale at the front no longer counts for the dot, but until the queue is sent again it is
  // still the one that is asked for.
  expect(client.ask(welfare.CMD_ACT_SECRET_GET, {}).outcome).toBe('expired');
  const { array } = client.succeed(welfare.MYSTERY_INFO, {}).queue;
  // Left are the old robber and today's robber and sale; a sale alone has an end time.
  expect(array.map(({ endtime }) => endtime !== undefined)).toEqual([false, false, true]);
});

test('the pedlar sells nothing for runes before they open', () => {
  const client = testServer().enter();
  const sellsTalismans = () => {
    // Twenty rounds of six sales give 120 draws, enough for a talisman to turn up once they are
    // allowed.
    const offers = range(1, 20).flatMap(() => {
      client.command('mystery sale sale sale sale sale sale');
      return client.succeed(welfare.MYSTERY_INFO, {}).queue.array;
    });
    return offers.some(({ id }) => mysteryTerms(id)?.bundle.shopid.includes(TALISMAN));
  };
  client.command(`level ${levelOf('灵符') - 1}`);
  expect(sellsTalismans()).toBe(false);
  client.command(`level ${levelOf('灵符')}`);
  expect(sellsTalismans()).toBe(true);
});

test('the flash sale comes in the first week and sells each pack once in a run', () => {
  const client = testServer().enter();
  const buy = (id: number) => client.ask(welfare.CMD_ACT_PREEMPTIVE_BUY, { id }).outcome;
  client.command('vip 5');
  client.command('currency gold 2000');
  expect(buy(101)).toBe('closed');
  client.command('clock +4d');
  // The first two are a pack above VIP 5 and one that does not exist. What is left after the
  // purchase does not pay for 102.
  expect([103, 999, 101, 101, 102].map(buy)).toEqual(['unavailable', 'unavailable', 'done', 'bought', 'noDiamonds']);
  const { commodityid } = rowOf(res.Json.JSON_ActPreemptive, 101);
  expect(held(client)).toBe(2000 - rowOf(res.Json.JSON_Commodity, commodityid).costnum);
  // Four weeks later another run is on, and the old purchase of 101 no longer counts. VIP 4 is
  // enough for this pack.
  for (const line of ['clock +28d', 'currency gold 2000', 'vip 4']) client.command(line);
  expect(buy(101)).toBe('done');
});
