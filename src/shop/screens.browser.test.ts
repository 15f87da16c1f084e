/*
 * Drives the shop, recharge, VIP, summoning and recruiting screens against a fake server. A test
 * opens a screen, taps its parts or lets time pass, answers the requests by hand and then compares
 * what is shown with what was sent. Values that belong to the game are set before the screen
 * opens, and replies are given after the request they answer.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import { getTimeNow, MINUTE, setServerTime } from '@/core/clock';
import { GameConfig } from '@/core/config';
import { CMD_ACT_OPEN } from '@/core/messages';
import { CHAT_TYPE, type ChatRecord } from '@/core/records';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { load } from '@/engine';
import { gameData, scrollTextArray } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { CMD_SUMMON_INFO, CMD_SUMMON_SUMMON } from '@/summon/messages';
import { followLink, goTo } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';
import { freshGame, opened, pass, saidAtOnce, screenNames, tap, toasts, wordsIn } from '@/ui/testing';
import type { GoodsPanel } from './goods/GoodsPanel';
import { CMD_SHOP_BUY } from './goods/messages';
import { SHOPLAYER_TYPE } from './goods/tabs';
import { TRIPLE_RECHARGE_INFO } from './recharge/messages';
import { CMD_ZL_BUY, CMD_ZL_INFO } from './recruit/messages';
import { VIP_GIFT_INFO } from './vip/messages';

let server: ReturnType<typeof fakeServer>;

// Payments are switched on again for each test, because one below turns them off. The new server
// starts without requests from the test before.
beforeEach(async () => {
  await freshGame();
  GameConfig.isCanPay = true;
  server = fakeServer();
});

test('the shop opens on a page, not a place, keeps locked tabs shut and stays on a good after buying', () => {
  gameData.game.playerLv.set(57);
  const shop = opened(goTo(screens.UI_Name_Shop, SHOPLAYER_TYPE.TYPE_JIANGYUAN));
  // The seventh tab needs level 65 and the player has 57, so the tap gives a toast and the sixth
  // tab stays selected.
  tap(shop.list_tab.tabs[6]);
  expect([shop.list_tab.selectedIndex, toasts()]).toEqual([5, ['65级解锁']]);

  tap(shop.list_shop.list.cellAt(0));
  const panel = shop.find('img_infobg') as GoodsPanel;
  server.reply(CMD_BAG_ITEM_COUNT, { count: 2 });
  tap(panel.btn_info_buy);
  expect(server.requests(CMD_SHOP_BUY)).toEqual([{ id: 601, num: 1 }]);
  server.reply(CMD_SHOP_BUY, {
    rewards: [{ type: 5, id: 51003, num: 5 }],
    updates: [{ type: 21, value: 123456 }],
  });
  // No second count is sent after the purchase: 7 is the 2 owned before plus the 5 in the rewards,
  // and 123456 comes from the update list.
  expect([panel.fot_info_num.text, shop.img_show1.lab_num.text]).toEqual(['7', '123456']);
});

test('the bought map decides the bonus outside the triple recharge, and its own list within', () => {
  // The first cell belongs to 90003, which the map calls bought, and shows the lower bonus of
  // later purchases. The second belongs to 90004, not bought yet, and shows its first-purchase
  // bonus.
  gameData.game.payinfo.set('{"90003":true}');
  const screen = opened(goTo(screens.UI_Name_ChongZhi));
  const bonuses = () => [0, 1].map((index) => screen.list_vip.list.cellAt(index)?.lab_title2.value);
  expect(bonuses()).toEqual(['+300', '+9000']);
  server.push(CMD_ACT_OPEN, { type: 17, open: true });
  server.push(CMD_ACT_OPEN, { type: 9, open: true });
  pass(500);
  // The bonuses stay blank until the event's own list has come, rather than fall back on the map.
  // Two pushes in a row still lead to a single request.
  expect([bonuses(), server.requests(TRIPLE_RECHARGE_INFO).length]).toEqual([['', ''], 1]);
  server.reply(TRIPLE_RECHARGE_INFO, { triple: { buyarray: [90004] } });
  // The event's list names 90004 alone, so the two cells change roles: the first now has the
  // higher bonus although the map calls 90003 bought.
  expect(bonuses()).toEqual(['+6000', '+900']);
  server.push(CMD_ACT_OPEN, { type: 17, open: false });
  expect(bonuses()).toEqual(['+300', '+9000']);
});

test('far from the server the privileges are told at once, and whether their gift is bought with the answer', () => {
  const answer = () => server.reply(VIP_GIFT_INFO, { bought: { 0: true, 1: true } });
  expect(saidAtOnce(goTo(screens.UI_Name_VipInfo), answer)).toContain('充值任意金额即可提升VIP');
});

test('a link to recharging leads to the offer first, and while payments are off to the words that say so', () => {
  GameConfig.isCanPay = false;
  followLink('ChongZhiLayer');
  expect([screenNames(), toasts()]).toEqual([['TipLayer'], ['暂不支持支付']]);
  GameConfig.isCanPay = true;
  followLink('ChongZhiLayer');
  const offer = opened(screens.layerIsInStage(screens.UI_Name_FirstChong));
  const deliver = (state: unknown) => server.reply(CMD_SHOP_PAY, { product: 0, state, rewards: [], updates: [] });
  // None of these may close the offer: no state at all, a state about something else, and one of
  // the two purchases by itself. It closes when 71001 and 90012 are both true.
  for (const state of [undefined, { month: { time: 5 } }, { 71001: true }]) deliver(state);
  expect(offer.closing).toBe(false);
  deliver({ 71001: true, 90012: true });
  expect(offer.closing).toBe(true);
});

describe('summoning', () => {
  // A free counter of 0 means that a draw is free now, so the single hero draw costs nothing,
  // while the 60 for equipment makes that draw a paid one.
  const info = { heroitem: 25, herofree: 0, herotimes: 9, equipitem: 0, equipfree: 60, equiptimes: 0 };
  const drawn = [1321111, 1623911].map((id) => ({ id, crit: false }));

  test("the guide's actions wait for the counters, and draw as the buttons do", () => {
    const summon = opened(goTo(screens.UI_Name_Summon, 1));
    const act = () => [summon.NormalSummon(), summon.SpecialSummon1(), summon.SpecialFind1()];
    // Nothing is known of free draws or tickets yet, so these three calls must send nothing. The
    // same calls after the reply send one request each.
    act();
    expect(server.requests(CMD_SUMMON_SUMMON)).toEqual([]);
    server.reply(CMD_SUMMON_INFO, { info });
    act();
    expect(server.requests(CMD_SUMMON_SUMMON)).toEqual([
      { kind: 0, count: 10, free: false },
      { kind: 1, count: 1, free: true },
      { kind: 3, count: 1, free: false },
    ]);
  });

  test('far from the server says at once what can be drawn, and the rest with the answer', () => {
    expect(saidAtOnce(goTo(screens.UI_Name_Summon), () => server.reply(CMD_SUMMON_INFO, { info }))).toContain('可获得');
  });

  test('after a draw the window tells what is left', () => {
    const summon = opened(goTo(screens.UI_Name_Summon));
    const told = () => [summon.tickets, summon.btn_summon1].map((part) => wordsIn(part).join(' '));
    server.reply(CMD_SUMMON_INFO, { info });
    const before = told();
    tap(summon.btn_summon1);
    server.reply(CMD_SUMMON_SUMMON, { kind: 1, drawn });
    // The draw's own reply carries no counters, so a second one brings them: 25 tickets become 24,
    // and a wait of 60 takes the word 免费 off the button.
    server.reply(CMD_SUMMON_INFO, { info: { ...info, heroitem: 24, herofree: 60 } });
    expect([before, told()]).toEqual([
      ['25', '抽卡1次\n免费'],
      ['24', '抽卡1次'],
    ]);
  });

  // The four endings share one course up to the middle of the animation, and each must lead to
  // exactly one window of prizes.
  test.each(['played out', 'skipped', 'closed', 'left by the bottom menu'])(
    'a draw that is %s shows its prizes once, and the marquee does not tell them first',
    async (end) => {
      // Loaded ahead so that the times passed below are spent on the animation and not on waiting
      // for its file.
      await load([res.Ani.effect.ani_summon0]);
      const summon = opened(goTo(screens.UI_Name_Summon));
      const popups = () => screenNames().filter((name) => name === 'RewardLayer').length;
      tap(summon.btn_summon10);
      // The marquee line names a prize. It has to wait in the list while the draw runs and is
      // taken from it once the prizes show.
      scrollTextArray.set([{ channel: CHAT_TYPE.TYPE_ROLLMSG, text: '获得了陆逊' } as ChatRecord]);
      server.reply(CMD_SUMMON_SUMMON, { kind: 1, drawn });
      tap(summon.btn_summon10);
      pass(1500);
      // The first draw is answered and no longer listed, so the empty list proves that the second
      // tap sent nothing while the animation ran.
      expect([popups(), server.requests(CMD_SUMMON_SUMMON), scrollTextArray.get().length]).toEqual([0, [], 1]);
      if (end === 'skipped') tap(summon.btn_close);
      if (end === 'closed') summon.close();
      if (end === 'left by the bottom menu') {
        screens.closeAllDialogs();
        goTo(screens.UI_Name_Shop);
      }
      // Left alone, the animation needs its full length, whereas an interrupted one must bring the
      // prizes within half a second.
      pass(end === 'played out' ? 5000 : 500);
      expect([popups(), scrollTextArray.get()]).toEqual([1, []]);
      // Long enough for a leftover timer to open the window a second time. Skipping uses the close
      // button, yet the summoning screen must stay open afterwards.
      pass(10_000);
      expect([popups(), summon.closing]).toEqual([1, end === 'closed' || end === 'left by the bottom menu']);
    },
  );
});

describe('recruiting', () => {
  // Opens the screen for a player with a fixed office and answers with five heroes. The last of
  // them stays for 60 seconds, the others for 9000, so a minute later he alone has left.
  function openWith(fame: number, fameTime: number) {
    gameData.game.officialData.set(getJsonDataById(res.Json.JSON_Offical, 'id', 10201) ?? undefined);
    const screen = opened(goTo(screens.UI_Name_Recruit));
    const offers = [1001, 8, 2, 3, 4].map((id, index) => ({ id, time: index === 4 ? 60 : 9000, code: `visit${id}` }));
    server.reply(CMD_ZL_INFO, { fame, fameTime, offers, log: {} });
    return screen;
  }

  test('a failure tells the fame and rests every button for three seconds', () => {
    const screen = openWith(200, -1);
    const card = (index: number) => screen.list_array.list.cellAt(index);
    expect([card(0)?.rate10.lab_rate.text, card(1)?.pal_buy.visible]).toEqual(['成功率:100%', false]);
    tap(card(0)?.rate1.btn_rate);
    server.reply(CMD_ZL_BUY, { outcome: 'declined', fame: 195, fameTime: getTimeNow() });
    // Of the 3 seconds' rest 0.9 are left, which the button shows rounded up as 1. The rest holds
    // for card 2 as well, though the attempt was made on card 0.
    pass(2100);
    tap(card(2)?.rate1.btn_rate);
    expect([screen.lab_num.text, card(2)?.rate1.btn_rate.text]).toEqual(['195/200', '1']);
    pass(1000);
    tap(card(0)?.rate10.btn_rate);
    // After 3.1 seconds the tap counts again. Since only this request is listed, the tap on card 2
    // during the rest was dropped and not kept for later.
    expect(server.requests(CMD_ZL_BUY)).toEqual([{ offer: 'visit1001', multiple: 10 }]);
  });

  // With 4.9 minutes gone and 0.2 more the next point is due, and the screen asks again, unless
  // fame is already at its limit of 200.
  test.each([
    ['a hero out of sight leaves', 200, -1, 1, 1],
    ['a point of fame is due', 199, 4.9, 0.2, 1],
    ['a point is due, but fame is full', 200, 4.9, 0.2, 0],
  ])('when %s', (_, fame, minutesAgo, minutesLater, requests) => {
    openWith(fame, minutesAgo < 0 ? -1 : getTimeNow() - minutesAgo * MINUTE);
    // The clock jumps ahead first, and the short pass then gives the open screen a chance to
    // notice.
    setServerTime(getTimeNow() + minutesLater * MINUTE);
    pass(400);
    expect(server.requests(CMD_ZL_INFO)).toHaveLength(requests);
  });
});
