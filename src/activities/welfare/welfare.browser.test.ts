/*
 * Drives the welfare screens in a browser against a fake server. Each test starts from a fresh
 * game with tabs 101, 102 and 106 open and 104 closed, then opens a screen, hands over answers,
 * moves the clock and checks what is shown and sent. A request that has been answered no longer
 * appears in `server.requests`, so an empty list there means that nothing new went out.
 */
import { beforeEach, expect, test } from 'vitest';
import { getTimeNow, HOUR, setServerTime, startOfServerDay } from '@/core/clock';
import { TIP_TYPE } from '@/core/tipTypes';
import { CMD_ACT_ONLINE_REWARD, ONLINE_GIFT_INFO } from '@/hud/messages';
import { onlineGiftTime } from '@/hud/state';
import { ActStatus, gameData, TipRedPoints } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { UI_Name_ActionBg, UI_Name_ActOnline, UI_Name_Mystery } from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, tapOn, toasts } from '@/ui/testing';
import type { ActionDwsyLayer } from './ActionDwsyLayer';
import type { ActionExchangeLayer } from './ActionExchangeLayer';
import * as messages from './messages';

const gains = { rewards: [{ type: 2, id: -1, num: 100 }], updates: [] };

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  server = fakeServer();
  ActStatus.set({ 101: true, 102: true, 104: false, 106: true });
});

test.each([
  ['a closed tab', 2, 104],
  ['a menu without open tabs', 1, undefined],
])('the frame refuses %s', (_, kind, type) => {
  goTo(UI_Name_ActionBg, kind, type);
  // Time passes before the check, so a frame that opened late would be noticed too.
  pass(400);
  expect(screenNames()).not.toContain('ActionBgLayer');
  expect(toasts()).toEqual(['活动已关闭']);
});

test('each tab asks once, and a late answer for the other exchange changes nothing', () => {
  const frame = opened(goTo(UI_Name_ActionBg, 2, 101));
  frame.selectObject(2);
  frame.selectObject(2);
  expect(server.requests(messages.EXP_EXCHANGE_INFO)).toHaveLength(1);
  server.reply(messages.EXP_EXCHANGE_INFO, { today: { num: 8 } });
  // The silver answer arrives last, while the hero experience panel is open. Had its 1 been taken
  // over, the label would no longer show the state after 8 exchanges.
  server.reply(messages.SILVER_EXCHANGE_INFO, { today: { num: 1 } });
  const panel = frame.pages.page as ActionExchangeLayer;
  expect([panel.lab_exchangenum.text, String(panel.btn_exchange5.fot_price.value)]).toEqual([
    '今日兑换次数:0/2',
    '270',
  ]);
});

test('a meal that is served while one waits can be eaten, and leaving the table still shows its reward', () => {
  setServerTime(startOfServerDay(Date.now()) + 14 * HOUR);
  const frame = opened(goTo(UI_Name_ActionBg, 2, 106));
  const panel = frame.pages.page as ActionDwsyLayer;
  const feast = { display: false, updatetime: 0 };
  server.reply(messages.PALACE_FEAST_INFO, { feast });
  tap(panel.btn_eat);
  // At 14:00 without a red point the tap sends nothing, yet the button stays.
  expect([panel.btn_eat.visible, server.requests(messages.CMD_FEAST_REWARD)]).toEqual([true, []]);

  // Neither the clock nor the feast record changes here; the red point alone makes the same button
  // work.
  TipRedPoints.set({ [TIP_TYPE.TYPE_DWSY]: { display: true } });
  tap(panel.btn_eat);
  server.reply(messages.CMD_FEAST_REWARD, { feast, ...gains });
  pass(300);
  // The meal is accepted, but 300 ms later the reward window is still to come. Changing the tab
  // now must bring it up rather than lose it.
  expect([panel.btn_eat.visible, screenNames().includes('RewardLayer')]).toEqual([false, false]);
  frame.selectObject(1);
  pass(20);
  expect(screenNames()).toContain('RewardLayer');
});

test("the online gift ripens by the clock, and the last one takes the main screen's button with it", () => {
  const popup = opened(goTo(UI_Name_ActOnline));
  server.reply(ONLINE_GIFT_INFO, { gift: { curid: 106, resttime: HOUR } });
  tap(popup.btn_ok);
  expect(server.requests(CMD_ACT_ONLINE_REWARD)).toEqual([]);
  // One second beyond the remaining hour puts the clock clearly past the moment when the gift is
  // ready.
  setServerTime(getTimeNow() + HOUR + 1000);
  pass(200);
  tap(popup.btn_ok);
  expect(server.requests(CMD_ACT_ONLINE_REWARD)).toEqual([{ curid: 106 }]);
  // An id of -1 means that no gift follows, so the popup closes and the time for the main screen
  // becomes undefined.
  server.reply(CMD_ACT_ONLINE_REWARD, { gift: { curid: -1, resttime: -1 }, ...gains });
  pass(600);
  expect([screenNames(), onlineGiftTime.get()]).toEqual([['RewardLayer'], undefined]);
});

test('equal power beats a robber, and a double tap gives up only one offer', () => {
  gameData.game.fightValue.set(500);
  const popup = opened(goTo(UI_Name_Mystery));
  // Both offers share an id, so their power is the sole difference: 500 equals the player's, 501
  // is one too many.
  const array = [500, 501].map((fight) => ({ id: 101, fight }));
  server.reply(messages.MYSTERY_INFO, { queue: { array } });
  expect(popup.btn_buy.text).toBe('领取');
  tap(popup.btn_next);
  server.reply(messages.CMD_ACT_SECRET_NEXT, { unused: 0, queue: { array: array.slice(1) } });
  // Follows the answer with no time passed, when the button already belongs to the second offer;
  // that offer must not be given up.
  tapOn(popup.btn_next);
  expect([popup.btn_buy.text, server.requests(messages.CMD_ACT_SECRET_NEXT)]).toEqual(['未达成', []]);
  // After this pause the button takes taps again, and the emptied queue closes the popup.
  pass(600);
  tap(popup.btn_next);
  server.reply(messages.CMD_ACT_SECRET_NEXT, { unused: 0, queue: { array: [] } });
  expect(popup.closing).toBe(true);
});
