import { expect, test } from 'vitest';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { parseMsg } from '@/core/net/dispatch';
import { fakeServer } from '@/core/net/testing';
import { gameData, getDiamondNum } from '@/core/session';
import { CHARGE_TYPE, chargeRow, lastOrdered, onDelivery } from '@/shop/delivery';
import { testServer } from '../testing';

const SIX_YUAN = 90003;
const LIFETIME_CARD = 90002;

test('the first purchase of a tier is doubled, and a refused one leaves no trace', () => {
  const server = testServer();
  const client = server.enter();
  client.command('activity 17 off');
  const buy = (id: number) => client.ask(CMD_SHOP_PAY, { id });
  expect(buy(SIX_YUAN)).toMatchObject({ product: SIX_YUAN, rewards: [{ num: 6000 }] });
  expect(buy(SIX_YUAN)).toMatchObject({ rewards: [{ num: 3300 }] });
  expect([buy(LIFETIME_CARD).code, buy(1).code]).toEqual([4, 2]);
  client.leave();
  expect(server.enter().record).toMatchObject({
    payinfo: '{"90003":true}',
    vipexp: 12,
    gold: client.record.gold + 9300,
  });
});

test('a delivery that comes unasked is applied though no screen is open', () => {
  const client = testServer().enter();
  client.command('activity 17 off');
  const before = client.received.length;
  client.command(`pay ${SIX_YUAN}`);
  for (const { header, body } of client.received.slice(before)) parseMsg(header.id, body);
  expect([getDiamondNum(), gameData.game.payinfo.get()]).toEqual([client.record.gold + 6000, '{"90003":true}']);
});

test('the state of a pack goes to its seller, never into the bought map', () => {
  const states: unknown[] = [];
  onDelivery(CHARGE_TYPE.lifetimeCard, (state) => states.push(state));
  gameData.game.payinfo.set('{}');
  lastOrdered.set(chargeRow(LIFETIME_CARD) ?? undefined);
  for (const product of [LIFETIME_CARD, 0]) {
    fakeServer().reply(CMD_SHOP_PAY, { code: 1, product, state: { days: product }, rewards: [], updates: [] });
  }
  expect([states, gameData.game.payinfo.get()]).toEqual([[{ days: LIFETIME_CARD }], '{}']);
});

test.each([
  ['is taken after a reload', { [SIX_YUAN]: true, [LIFETIME_CARD]: false }, undefined, true],
  ['is taken though a card was ordered since', { [SIX_YUAN]: true }, LIFETIME_CARD, true],
  ["is not mistaken for a card's state", { month: { time: 5 }, week: { time: -1 } }, SIX_YUAN, false],
  ["is not mistaken for a pack's state", { 100: { time: 5, items: [] } }, SIX_YUAN, false],
])('the bought map %s, when the server names no product', (_what, state, ordered, isTaken) => {
  gameData.game.payinfo.set('{}');
  lastOrdered.set(chargeRow(ordered ?? 0) ?? undefined);
  fakeServer().reply(CMD_SHOP_PAY, { code: 1, product: 0, state, rewards: [], updates: [] });
  expect(gameData.game.payinfo.get()).toBe(isTaken ? JSON.stringify(state) : '{}');
});
