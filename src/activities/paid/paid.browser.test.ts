/*
 * Checks the paid panels against a fake server: level packs, investment plans, purchase deliveries
 * and the recharge total. Before each test a fresh game starts, with activities 3 and 108 open and
 * the player at level 45. A test opens a panel, feeds it replies through the fake server and then
 * reads the panel's fields or the shared states. Time moves only when a test sets the server clock
 * or lets some of it pass.
 */
import { beforeEach, expect, test } from 'vitest';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { getTimeNow, setServerTime } from '@/core/clock';
import { NONE } from '@/core/numbers';
import { ActStatus, gameData } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { pageNamed } from '@/ui/kit/TabFrame';
import { type ScreenOf, UI_Name_ActionBg, UI_Name_ActionTzlc } from '@/ui/screens';
import { freshGame, opened, pass, toasts } from '@/ui/testing';
import type { ActGradePackLayer } from './ActGradePackLayer';
import type { ActionRechargeLayer } from './ActionRechargeLayer';
import * as messages from './messages';
import { specials, subscriptions, supreme, tiers } from './state';

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
  ActStatus.set({ 3: true, 108: true });
  // Level 45 lies below the 50 that the last tier in the level pack test asks for, so that its
  // hint appears.
  gameData.game.playerLv.set(45);
});

function levelPacks(secondsLeft: number) {
  const panel = opened(goTo(UI_Name_ActionBg, 2, 108)).pages.page as ActGradePackLayer;
  const sale = (time: number) => ({ time, items: [] });
  // One tier for each case: a sale that ended long ago, one that ends in the given seconds, and
  // one without an end, not yet reached.
  const known = { 100: sale(1), 101: sale(getTimeNow() + secondsLeft * 1000), 102: sale(NONE) };
  server.reply(messages.LEVEL_PACKS_INFO, { tiers: known });
  return { panel, known };
}

test('the first tier on sale is shown at first, and expires without a request', () => {
  const { panel, known } = levelPacks(60);
  expect([panel.selectIndex, panel.img_reward.visible]).toEqual([1, true]);
  // The same answer arriving again must not throw the player back from the tier he picked to the
  // one on sale.
  panel.select(0);
  server.reply(messages.LEVEL_PACKS_INFO, { tiers: known });
  expect(panel.selectIndex).toBe(0);
  panel.select(1);
  // The clock lands on the end of tier 101, 60 seconds on; the 400 that pass give the open panel
  // time to notice.
  setServerTime(getTimeNow() + 60000);
  pass(400);
  expect([panel.img_reward.visible, panel.img_showtip.visible]).toEqual([false, true]);
  panel.select(2);
  expect([panel.img_reward.visible, panel.lab_info4.text]).toEqual([true, '需要50级才能购买']);
  expect(server.requests(messages.LEVEL_PACKS_INFO)).toHaveLength(0);
});

test('the sentence of each plan ends above the sum to which it leads', () => {
  const panel = pageNamed(UI_Name_ActionTzlc) as ScreenOf<typeof UI_Name_ActionTzlc>;
  for (const plan of [0, 1]) {
    panel.tab_type.select(plan);
    const { lab_info, total } = panel;
    // The total's y is the middle of its line, so half the height of its digits is taken off to
    // get their upper edge.
    expect(lab_info.y + lab_info.textHeight).toBeLessThanOrEqual(total.y - total.fot_value.height / 2);
  }
});

test.each([0, 91011])('a delivery changes only the state that it carries, with %d as its product', (product) => {
  const { known } = levelPacks(60);
  const bought = {
    tiers: { ...known, 101: { time: 5, items: [3] } },
    specials: { index: 2, buyarray: [90021], resttime: 60 },
    subscriptions: { array: [{ id: 101, buytime: 5, gettime: -1 }] },
    supreme: { isbuy: true, end: 5, buytime: 5, 0: 0 },
  };
  const held = () => [tiers, specials, subscriptions, supreme].map((state) => state.get());
  // Starts as what is held now and changes one place per delivery, so a delivery that touched
  // another state would fail the comparison. The keys of the object above must keep the order of
  // the states listed in held.
  const expected: unknown[] = held();
  for (const [index, state] of Object.values(bought).entries()) {
    server.reply(CMD_SHOP_PAY, { product, state, rewards: [], updates: [] });
    expected[index] = state;
    // A loose match, since the stored specials also carry an end that the delivery lacks.
    expect(held()).toMatchObject(expected);
  }
  expect(toasts()).toEqual(['购买成功']);
});

test('the total of recharges follows a payment, and a late answer about single ones leaves it as it is', () => {
  const panel = opened(goTo(UI_Name_ActionBg, 1, 3)).pages.page as ActionRechargeLayer;
  server.reply(messages.TOTAL_RECHARGE_INFO, { total: { group: 1, gold: 50, end: 0, reward: [] } });
  // Both answers reach the same panel; the label must still show the 50 of the total.
  server.reply(messages.SINGLE_RECHARGE_INFO, { singles: { end: 0, reward: {} } });
  expect(panel.lab_gold.text).toBe('50元');
  server.reply(CMD_SHOP_PAY, { product: 0, state: undefined, rewards: [], updates: [] });
  pass(300);
  server.reply(messages.TOTAL_RECHARGE_INFO, { total: { group: 1, gold: 80, end: 0, reward: [] } });
  expect([panel.lab_gold.text, server.requests(messages.TOTAL_RECHARGE_INFO)]).toEqual(['80元', []]);
});
