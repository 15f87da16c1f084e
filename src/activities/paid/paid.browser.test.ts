import { beforeEach, expect, test } from 'vitest';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { getTimeNow, setServerTime } from '@/core/clock';
import { fakeServer } from '@/core/net/testing';
import { ActStatus, gameData } from '@/core/session';
import { chargeRow, lastOrdered } from '@/shop/delivery';
import { goTo } from '@/ui/kit/navigation';
import { UI_Name_ActionBg } from '@/ui/screens';
import { freshGame, opened, pass, toasts, withGuide } from '@/ui/testing';
import type { ActGradePackLayer } from './ActGradePackLayer';
import type { ActionRechargeLayer } from './ActionRechargeLayer';
import * as messages from './messages';
import { subscriptions, tiers } from './state';

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  withGuide({ isComplete: true });
  server = fakeServer();
  ActStatus.set({ 3: true, 108: true });
  gameData.game.playerLv.set(45);
});

function levelPacks(secondsLeft: number) {
  const panel = opened(goTo(UI_Name_ActionBg, 2, 108)).pages.page as ActGradePackLayer;
  const sale = (time: number) => ({ time, items: [] });
  const known = { 100: sale(1), 101: sale(getTimeNow() + secondsLeft * 1000), 102: sale(messages.NONE) };
  server.reply(messages.LEVEL_PACKS_INFO, { code: 1, tiers: known });
  return { panel, known };
}

test('the first tier on sale is shown, and expires without a request', () => {
  const { panel } = levelPacks(60);
  expect([panel.selectIndex, panel.img_reward.visible]).toEqual([1, true]);
  setServerTime(getTimeNow() + 60000);
  pass(400);
  expect([panel.img_reward.visible, panel.img_showtip.visible]).toEqual([false, true]);
  panel.select(2);
  expect([panel.img_reward.visible, panel.lab_info4.text]).toEqual([true, '需要50级才能购买']);
  expect(server.requests(messages.LEVEL_PACKS_INFO)).toHaveLength(0);
});

test("a delivery changes only its own product's state; one without a name makes the panel ask", () => {
  const { known } = levelPacks(60);
  const state = { array: [{ id: 101, buytime: 5, gettime: -1 }] };
  const deliver = (product: number) =>
    server.reply(CMD_SHOP_PAY, { code: 1, product, state, rewards: [], updates: [] });
  lastOrdered.set(chargeRow(81001) ?? undefined);
  deliver(91011);
  expect([tiers.get(), subscriptions.get(), toasts()]).toEqual([known, state, ['购买成功']]);
  expect(server.requests(messages.LEVEL_PACKS_INFO)).toHaveLength(0);
  deliver(0);
  expect(tiers.get()).toEqual(known);
  expect(server.requests(messages.LEVEL_PACKS_INFO)).toHaveLength(1);
});

test('a late answer about single recharges leaves the total as it is', () => {
  const panel = opened(goTo(UI_Name_ActionBg, 1, 3)).pages.page as ActionRechargeLayer;
  server.reply(messages.TOTAL_RECHARGE_INFO, { code: 1, total: { group: 1, gold: 50, end: 0, reward: [] } });
  server.reply(messages.SINGLE_RECHARGE_INFO, { code: 1, singles: { end: 0, reward: {} } });
  expect(panel.lab_gold.text).toBe('50元');
});
