/*
 * Checks the three ways of buying: goods for currency, recharge packs and VIP gifts. Each test
 * pays through the client's own requests and compares outcomes, rewards and what is left. Expected
 * amounts come from the same tables and rules that the server uses, so a change of prices in the
 * tables need not break them.
 */
import { describe, expect, test } from 'vitest';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { ITEM_TYPE } from '@/core/enums';
import type { VipRow } from '@/core/playerTables';
import { res } from '@/core/res';
import { CMD_SHOP_BUY } from '@/shop/goods/messages';
import { TRIPLE_RECHARGE_INFO } from '@/shop/recharge/messages';
import { bonusOf, diamondPacks, firstRechargeDiamonds } from '@/shop/recharge/packs';
import { vipGiftOf, vipRow } from '@/shop/vip/levels';
import { CMD_ACT_VIP_SHOP_BUY, VIP_GIFT_INFO } from '@/shop/vip/messages';
import { profile } from '../../core';
import { rowOf, type TestClient, testServer } from '../../testing';

test('the shop sells any quantity that can be paid, and nothing else', () => {
  const client = testServer().enter();
  // The gold covers exactly four pieces, which makes five the smallest order that cannot be paid.
  client.command(`currency gold ${4 * rowOf(res.Json.JSON_Shop, 101).costnum}`);
  const buy = (id: number, num: number) => client.ask(CMD_SHOP_BUY, { id, num });
  // The quantity is checked first, then the row, the level and the purse. The huge number must
  // fail for want of gold and not wrap round to a small price.
  const refused = [buy(101, 0), buy(101, -3), buy(999, 1), buy(101, 5), buy(101, 2 ** 31 - 1), buy(201, 1)];
  expect(refused.map(({ outcome }) => outcome)).toEqual([
    'failed',
    'failed',
    'failed',
    'cannotPay',
    'cannotPay',
    'levelTooLow',
  ]);
  expect(buy(101, 4)).toMatchObject({ rewards: [{ id: 51012, num: 4 }], updates: [{ type: 1, value: 0 }] });
  expect(client.owns(ITEM_TYPE.TYPE_ITEM, 51012)).toBe(4);
});

describe('recharging', () => {
  // A diamond pack gives a single reward, so the first one is its whole worth.
  const pay = (client: TestClient, id: number) => client.succeed(CMD_SHOP_PAY, { id }).rewards[0]?.num;
  const packOf = (id: number) => rowOf(res.Json.JSON_Charge, id);

  test('one first-recharge pack brings four times its diamonds, the general and her set', () => {
    const client = testServer().enter();
    const { rewards, state } = client.succeed(CMD_SHOP_PAY, { id: 90015 });
    expect(rewards.map(({ type }) => type)).toEqual([6, 7, 7, 7, 7, 7, 7, 1]);
    // The server adds the diamonds after the gifts, which puts them at the end.
    expect([rewards.at(-1)?.num, state]).toEqual([firstRechargeDiamonds(packOf(90015)), { 90015: true }]);
    expect(client.act((player) => profile(player).vipLevel)).toBe(12);
    // The same pack is refused as a repeat, the other because the offer allows only one of them.
    expect([90015, 90012].map((id) => client.ask(CMD_SHOP_PAY, { id }).outcome)).toEqual(['bought', 'bought']);
  });

  test('a diamond pack ends the first-recharge offer too', () => {
    const client = testServer().enter();
    pay(client, 90003);
    expect(client.ask(CMD_SHOP_PAY, { id: 90012 }).outcome).toBe('bought');
  });

  test('for three days each pack is tripled once, and again when all have been bought', () => {
    const client = testServer().enter();
    const worth = (id: number, isFirst: boolean) => packOf(id).diamond + bonusOf(packOf(id), isFirst, true);
    // The second purchase follows in the same round, so it gets no first-purchase bonus.
    expect([pay(client, 90003), pay(client, 90003)]).toEqual([worth(90003, true), worth(90003, false)]);
    expect(client.succeed(TRIPLE_RECHARGE_INFO, {}).triple).toEqual({ buyarray: [90003] });
    // The first pack, 90003, is already on the list. Buying the rest completes the round and
    // empties it, so 90003 is tripled once more.
    for (const { id } of diamondPacks().slice(1)) pay(client, id);
    expect(pay(client, 90003)).toBe(worth(90003, true));
    client.command('clock +3d');
    // The activity is over, and the loop has already bought this pack, so it is no first purchase
    // by either count.
    expect(pay(client, 90004)).toBe(worth(90004, false));
  });
});

test('a VIP gift is bought once, by those who have its level and its price', () => {
  const client = testServer().enter('demo');
  const buy = (level: number) => client.ask(CMD_ACT_VIP_SHOP_BUY, { level }).outcome;
  const before = client.diamonds;
  expect(client.succeed(CMD_ACT_VIP_SHOP_BUY, { level: 10 }).rewards).toEqual(vipGiftOf(vipRow(10) as VipRow));
  // Level 10 has just been bought and 13 is above the player's VIP level, while -1 and 21 have no
  // row.
  expect([10, 13, -1, 21].map(buy)).toEqual(['unavailable', 'unavailable', 'failed', 'failed']);
  client.command('vip 20');
  // The level is now high enough, so the price is the only thing in the way.
  expect(buy(20)).toBe('noDiamonds');
  client.command('activity 105 off');
  expect(buy(0)).toBe('closed');
  // The refusals have cost nothing. The one diamond that is missing paid for the gift of level 10.
  expect([client.succeed(VIP_GIFT_INFO, {}).bought, client.diamonds]).toEqual([{ 10: true }, before - 1]);
});
