/*
 * Tests purchases from both ends: what the server delivers and records, and how the client's own
 * state takes in a delivery. The server tests buy through requests or the pay command, and the
 * last one feeds hand-made replies to a fake server.
 */
import { expect, test } from 'vitest';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { gameData, getDiamondNum } from '@/session';
import { parseMsg } from '@/session/line/dispatch';
import { fakeServer } from '@/session/line/testing';
import '@/shop/delivery';
import { res } from '@/core/res';
import { bonusOf } from '@/shop/recharge/packs';
import { installTables } from '../../data';
import { rowOf, testServer } from '../testing';

const SIX_YUAN = 90003;
const LIFETIME_CARD = 90002;

installTables();
const sixYuan = rowOf(res.Json.JSON_Charge, SIX_YUAN);
/**
 * The bonus depends on whether this is the first purchase of the tier, so worth(true) and
 * worth(false) are the two amounts to expect.
 */
const worth = (isFirst: boolean) => sixYuan.diamond + bonusOf(sixYuan, isFirst, false);

test('the first purchase of a tier is doubled, and a refused one leaves no trace', () => {
  const server = testServer();
  const client = server.enter();
  client.command('activity 17 off');
  const buy = (id: number) => client.ask(CMD_SHOP_PAY, { id });
  expect(buy(SIX_YUAN)).toMatchObject({ product: SIX_YUAN, rewards: [{ num: worth(true) }] });
  expect(buy(SIX_YUAN)).toMatchObject({ rewards: [{ num: worth(false) }] });
  expect([buy(LIFETIME_CARD).outcome, buy(1).outcome]).toEqual(['closed', 'failed']);
  client.leave();
  // Entering again shows what was kept. The 12 is two purchases at 6 each, and the refused 90002
  // is missing from payinfo although deliver marks a product before its seller answers.
  expect(server.enter().record).toMatchObject({
    payinfo: '{"90003":true}',
    vipexp: 12,
    gold: client.record.gold + worth(true) + worth(false),
  });
});

test('a delivery that comes unasked is applied though no screen is open', () => {
  const client = testServer().enter();
  client.command('activity 17 off');
  const before = client.received.length;
  client.command(`pay ${SIX_YUAN}`);
  // Hands only the messages caused by the payment to the client's parser, in the order they came.
  for (const { header, body } of client.received.slice(before)) parseMsg(header.id, body);
  expect([getDiamondNum(), gameData.game.payinfo.get()]).toEqual([client.record.gold + worth(true), '{"90003":true}']);
});

// With product 0 only the shape of the state can tell whose it is. Numeric keys are not enough,
// since a pack's state has them too; the bought map differs in holding booleans.
test.each([
  ['the bought map', { [SIX_YUAN]: true, [LIFETIME_CARD]: false }, true],
  ["a card's state", { month: { time: 5 }, week: { time: -1 } }, false],
  ["a pack's state", { 100: { time: 5, items: [] } }, false],
  ['nothing', undefined, false],
])('a delivery that names no product and carries %s', (_what, state, isTaken) => {
  gameData.game.payinfo.set('{}');
  fakeServer().reply(CMD_SHOP_PAY, { product: 0, state, rewards: [], updates: [] });
  expect(gameData.game.payinfo.get()).toBe(isTaken ? JSON.stringify(state) : '{}');
});
