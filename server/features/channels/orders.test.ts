/*
 * Follows orders from their number to the delivery, by a platform's notice, by the client's own
 * claim and by coins. What arrives is measured in diamonds, or in mails where the product could no
 * longer be given. Each test has its own server, while the tables are installed once for all of
 * them.
 */
import { expect, test } from 'vitest';
import { CMD_PAY_INFO, CMD_SHOP_PAY } from '@/channels/messages';
import { SERVICE_PATH } from '@/channels/services';
import { res } from '@/core/res';
import { diamonds } from '@/core/rewards';
import { bonusOf } from '@/shop/recharge/packs';
import { installTables } from '../../../data';
import { type Account, accountNamed } from '../../runtime/accounts';
import { NOTICE_PATH } from '../../runtime/standInNotices';
import { rowOf, type TestClient, testServer } from '../../testing';
import { hasBought } from '../purchases';

const SIX_YUAN = 90003;
const FIRST_RECHARGE = 90012;

// Has to run before the constants below, which read table rows while the module loads.
installTables();
const sixYuan = rowOf(res.Json.JSON_Charge, SIX_YUAN);
/** Newcomers get it threefold. */
const FIRST_PURCHASE = sixYuan.diamond + bonusOf(sixYuan, true, true);

/**
 * Opens an order and returns the channel's form as JSON text; the server later finds the order's
 * number inside that text.
 */
const order = (client: TestClient, channel: string, id = SIX_YUAN) =>
  client.succeed(CMD_PAY_INFO, { id, channel, loginData: {} }).order;
const gained = (client: TestClient) => client.diamonds - client.record.gold;
const form = (fields: Record<string, string>) => `${new URLSearchParams(fields)}`;

test('an order brings nothing until it is paid, and then once, also to a player who has left', () => {
  const server = testServer();
  const client = server.enter();
  const paid = form({ order: order(client, 'vivo') });
  expect([gained(client), client.act((player) => hasBought(player, SIX_YUAN))]).toEqual([0, false]);
  client.leave();
  // The second notice finds the order no longer open and delivers nothing, yet is answered OK like
  // the first.
  expect([1, 2].map(() => server.partner(NOTICE_PATH.paid, paid)?.text)).toEqual(['OK', 'OK']);
  expect(gained(client)).toBe(FIRST_PURCHASE);
  // %22 is the encoded quote that ends the order's number. Changing serial 1 to 2 names an order
  // that this player never made.
  expect(server.partner(NOTICE_PATH.paid, paid.replace(/-1%22/, '-2%22'))?.text).toBe('FAIL');
});

test('a claim counts once, for its own buyer and its own product; a receipt only for its product', () => {
  const server = testServer();
  const [buyer, other] = [server.enter('buyer'), server.enter('other')];
  const claim = { id: SIX_YUAN, order: order(buyer, 'wx') };
  // Gives the other player a serial 1 too, so his claim below can fail only because the order
  // names another role.
  order(other, 'wx');
  // The order matters: neither refused claim may close the order, or the third could not succeed.
  // The fourth finds it closed and hears bought.
  const outcomes = [
    other.ask(CMD_SHOP_PAY, claim),
    buyer.ask(CMD_SHOP_PAY, { ...claim, id: SIX_YUAN + 1 }),
    buyer.ask(CMD_SHOP_PAY, claim),
    buyer.ask(CMD_SHOP_PAY, claim),
  ].map(({ outcome }) => outcome);
  expect([outcomes, gained(buyer), gained(other)]).toEqual([['failed', 'failed', 'done', 'bought'], FIRST_PURCHASE, 0]);
  expect(server.partner(SERVICE_PATH.receipt, form({ order: order(other, 'apple'), code: 'x' }))?.text).toBe('FAIL');
  expect(buyer.ask(CMD_PAY_INFO, { id: 1, channel: 'wx', loginData: {} }).outcome).toBe('failed');
});

test('coins buy at once, also for a player who has not been here today', () => {
  const server = testServer();
  const client = server.enter();
  const { id, roles } = client.peek((player) => accountNamed(player.turn, client.account)) as Account;
  client.leave();
  server.command('clock +1d');
  // The coins must be there before the bill, which carries no order and names its product by
  // itemid.
  server.partner(NOTICE_PATH.toppedUp, form({ openid: 'o', coins: '100' }));
  const itemid = `${sixYuan.adcpid[0]}`;
  const bill = form({ openid: 'o', roleid: `${id}`, servid: `${roles[0]?.sid}`, itemid });
  expect(server.partner(SERVICE_PATH.wanbaPay, bill)?.text).toBe('{"code":0}');
  expect(gained(client)).toBe(FIRST_PURCHASE);
});

test('what was sold out between order and payment is made good by mail', () => {
  const server = testServer();
  const client = server.enter();
  // All three orders can be opened because asking only rehearses the delivery; nothing is sold out
  // until the first is paid.
  const [first = '', second = '', claimed] = [1, 2, 3].map(() => order(client, 'vivo', FIRST_RECHARGE));
  for (const paid of [first, second]) server.partner(NOTICE_PATH.paid, form({ order: paid }));
  client.succeed(CMD_SHOP_PAY, { id: FIRST_RECHARGE, order: claimed });
  // The first payment is delivered, so the second notice and the claim each bring a refund by
  // mail. It is 500 diamonds for each unit of the price: a price of 6 would give 3000.
  const refund = { rewards: [diamonds(500 * rowOf(res.Json.JSON_Charge, FIRST_RECHARGE).money)] };
  expect(client.mails.filter(({ title }) => title === '充值补偿')).toMatchObject([refund, refund]);
  // Once sold out, the product cannot even be ordered.
  expect(client.ask(CMD_PAY_INFO, { id: FIRST_RECHARGE, channel: 'vivo', loginData: {} }).outcome).toBe('failed');
});
