/*
 * Plays the game screens against a fake server: a test opens a screen, taps, replies by hand and
 * lets a number of milliseconds pass, then compares what the player would see. Much of it is about
 * timing, since an answer brings the result at once while the screen holds it back until its
 * animation is through. Other tests leave a screen midway and check what remains. The helpers
 * bring a screen to the middle of a play and hand it over.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import { getTimeNow, setServerTime } from '@/core/clock';
import { load } from '@/engine';
import { ActStatus, gameData } from '@/session';
import { TIME_OUT_MS } from '@/session/line/askers';
import { fakeServer } from '@/session/line/testing';
import { goTo, popUp } from '@/ui/kit/navigation';
import {
  closeAllDialogs,
  UI_Name_ActionBg,
  UI_Name_ActionFJTX,
  UI_Name_ActionHLZP,
  UI_Name_ActionQQL,
} from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts } from '@/ui/testing';
import { ANIMATION } from './art';
import * as messages from './messages';
import type { ActLuckyDrawLayer } from './rare/ActLuckyDrawLayer';
import { BOARD_CELLS } from './rules';
import type { ActLuckyLayer } from './slot/ActLuckyLayer';

/**
 * The two numbers are independent: 268 is the gain that is shown, while 777 is the new total,
 * which replaces the old number of diamonds.
 */
const gains = { rewards: [{ type: 1, id: -1, num: 268 }], updates: [{ type: 1, value: 777 }] };
/**
 * The fields that BoardGameState requires; each use spreads them and adds the progress of its own
 * game.
 */
const board = { start: 0, end: 0, pay: 0 };
const isRewarded = () => screenNames().includes('RewardLayer');

let server: ReturnType<typeof fakeServer>;

beforeEach(async () => {
  await freshGame();
  // Awaited before a screen opens, so that the plays find their animations loaded.
  await load([ANIMATION.die, ANIMATION.mole, ANIMATION.hammer]);
  server = fakeServer();
  // 7 and 13 are the tabs of the slot and the rare summon, and 21 is the wheel, which the last
  // test switches off.
  ActStatus.set({ 7: true, 13: true, 15: true, 16: true, 21: true });
});

/** It closes all dialogs, and the screen that it opens does so once more. */
function leaveByMenu() {
  closeAllDialogs();
  goTo(UI_Name_ActionQQL);
  pass(3000);
}

/**
 * Returns after the answer has been given, so the wheel is already running, or skipping, when the
 * test takes over.
 */
function spinningWheel({ skips = false } = {}) {
  const wheel = opened(goTo(UI_Name_ActionHLZP));
  wheel.check_skip.selected = skips;
  tap(wheel.btn_get);
  const info = { endtime: 0, cost: 0, times: 3, totaltimes: 30 };
  server.reply(messages.CMD_ACT_HLZP_ROLL, { info, prize: 105, ...gains });
  // Counts cells from 1, so the cell at index 4 gives 5, which is what the tests expect for prize
  // 105. As a function it reads the cells at the time of the call.
  const lit = () => wheel.cells.flatMap((cell, index) => (cell.img_select.visible ? index + 1 : []));
  return { wheel, lit };
}

test('the wheel takes no taps while it runs, and stops on its prize', () => {
  const { wheel, lit } = spinningWheel();
  // 3 of 10 free spins are used, which leaves 7, and 30 spins in total stand against a goal of 60.
  expect([wheel.lab_free.text, wheel.pro_box.text]).toEqual(['免费次数:7/10', '30/60']);
  pass(1000);
  tap(wheel.btn_get);
  tap(wheel.lst_items.tabs[2]);
  pass(1100);
  // An answered request is no longer listed, so an empty list means that the second tap sent
  // nothing.
  expect([server.requests(messages.CMD_ACT_HLZP_ROLL), wheel.lst_items.selectedIndex]).toEqual([[], 0]);
  // After 2100 ms the wheel stands on its prize, but the reward opens only within the next 200 ms.
  expect([lit(), isRewarded()]).toEqual([[5], false]);
  pass(200);
  expect(isRewarded()).toBe(true);
});

// No reply is given here: the open question alone has to block the change of tabs, before anything
// spins.
test('the wheel keeps the set that it has asked about', () => {
  const wheel = opened(goTo(UI_Name_ActionHLZP));
  tap(wheel.btn_get);
  tap(wheel.lst_items.tabs[2]);
  expect(wheel.lst_items.selectedIndex).toBe(0);
});

test('a skipped spin pays at once', () => {
  const { lit } = spinningWheel({ skips: true });
  pass(10);
  expect([lit(), isRewarded()]).toEqual([[5], true]);
});

test('a wheel that is closed as it runs still shows its prize', () => {
  spinningWheel().wheel.close();
  pass(3000);
  expect(screenNames()).toEqual(['RewardLayer']);
});

test('a wheel that is left for another screen as it runs still shows its prize', () => {
  spinningWheel();
  leaveByMenu();
  expect(screenNames()).toEqual(['ActQQLLayer', 'RewardLayer']);
});

test('the slot pays for one draw at a time, and shows the next only when its reels stand on the sum', () => {
  const slot = opened(goTo(UI_Name_ActionBg, 1, 7)).pages.page as ActLuckyLayer;
  server.reply(messages.SLOT_INFO, { info: { times: 7, num: 1, end: 1 } });
  tap(slot.btn_turn);
  tap(slot.btn_turn);
  // The second tap came while the first request was unanswered, so it is dropped. Once the
  // time-out has passed, a tap may ask again.
  expect(server.requests(messages.CMD_ACT_LUCKY_GET)).toHaveLength(1);
  pass(TIME_OUT_MS);
  tap(slot.btn_turn);
  expect(server.requests(messages.CMD_ACT_LUCKY_GET)).toHaveLength(2);
  // Two requests are open by now and each gets an answer: one fails and the other brings the draw.
  server.reply(messages.CMD_ACT_LUCKY_GET, 'failed');
  server.reply(messages.CMD_ACT_LUCKY_GET, { unused: 0, info: { times: 8, num: 0 }, ...gains });
  const purse = gameData.game.diamondNum;
  const shown = vi.fn();
  slot.own(purse.watch(shown));
  pass(1000);
  // The new total can already be read, but its watchers have not been called. Otherwise the
  // display of diamonds would give the result away while the reels turn.
  expect([slot.fot_max.value, isRewarded(), purse.get(), shown.mock.calls]).toEqual(['88888', false, 777, []]);
  pass(5000);
  expect([shown.mock.calls.length, isRewarded()]).toEqual([1, true]);
  // The gain of 268 fills five windows, with zeros in front.
  expect(slot.windows.map(({ digit }) => digit).join('')).toBe('00268');
  expect([slot.fot_max.value, slot.btn_turn.visible, isRewarded()]).toEqual(['99999', false, true]);
});

test('the rare summon asks again for its free draw, and takes the frame along when it ends', () => {
  const panel = opened(goTo(UI_Name_ActionBg, 1, 13)).pages.page as ActLuckyDrawLayer;
  const info = { group: 2, times: 25, freetime: 5, endtime: 60, item: { id: 51032, num: 0 } };
  server.reply(messages.RARE_SUMMON_INFO, { info });
  // The 25 draws put the bar at 0.2, the first of the screen's BAR_STOPS.
  expect([panel.lab_free.text, panel.boxes.pro_box.value]).toEqual(['00:00:05后免费', 0.2]);
  // Moves the server's clock by the full time but lets only half a second pass on the screen, so a
  // countdown jumps to its end instead of ticking there.
  const wait = (ms: number) => {
    setServerTime(getTimeNow() + ms);
    pass(500);
  };
  wait(5000);
  // The first question was answered above, so this one is the new one, sent when the 5 seconds ran
  // out.
  expect(server.requests(messages.RARE_SUMMON_INFO)).toHaveLength(1);
  wait(60_000);
  // 65 seconds have gone by and the summon had 60, so the page closes together with the frame
  // around it.
  expect(screenNames()).not.toContain('ActionBgLayer');
});

test('a rare draw that is left for another screen still shows its prizes', () => {
  const panel = opened(goTo(UI_Name_ActionBg, 1, 13)).pages.page as ActLuckyDrawLayer;
  const info = { group: 3, times: 25, freetime: 0, endtime: 60, item: { id: 51033, num: 0 } };
  server.reply(messages.RARE_SUMMON_INFO, { info });
  tap(panel.btn_ten);
  server.reply(messages.CMD_ACT_ZHXY_CALL, { unused: 0, info, ...gains });
  // The ceremony plays first and the reward waits for it; leaving in between must not swallow the
  // prizes.
  expect([panel.ceremony.visible, isRewarded()]).toEqual([true, false]);
  leaveByMenu();
  expect(screenNames()).toEqual(['ActQQLLayer', 'RewardLayer']);
});

test('the board games tell no number of dice and coins before they know it', () => {
  const dice = opened(goTo(UI_Name_ActionFJTX)).lab_rollnum;
  const coins = opened(popUp(UI_Name_ActionQQL)).coins.lab_num;
  expect([dice.text, coins.text]).toEqual(['', '']);
  // The answers go out in the order of the questions: the dice screen opened first and gets 0, the
  // coins get 1. The 0 has to be shown as a number, not as unknown.
  for (const count of [0, 1]) server.reply(CMD_BAG_ITEM_COUNT, { count });
  expect([dice.text, coins.text]).toEqual(['骰子数:0', '1']);
});

/**
 * The answer already holds step 17 and rate 1, while the screen still shows step 13 and the tip
 * for rate 3.
 */
function rollingBoard() {
  const game = opened(goTo(UI_Name_ActionFJTX));
  server.reply(messages.DICE_BOARD_INFO, { info: { ...board, curstep: 13, rate: 3 } });
  expect(game.img_tip.visible).toBe(true);
  tap(game.btn_roll);
  const info = { ...board, curstep: 17, rate: 1 };
  server.reply(messages.CMD_ACT_RICH_RND, { diceLeft: 2, steps: 4, info, ...gains });
  return game;
}

test('the figure walks round the corner before steps and reward are told', () => {
  const game = rollingBoard();
  pass(2000);
  // The dice left are told at once, as they give nothing away; the steps wait for the figure.
  expect([game.lab_rollnum.text, game.lab_curstep.text, isRewarded()]).toEqual(['骰子数:2', '当前步数:13', false]);
  pass(600);
  expect([game.lab_curstep.text, game.img_tip.visible, isRewarded()]).toEqual(['当前步数:17', false, true]);
  // Steps count on while the cells repeat: at step 17 the figure stands on BOARD_CELLS[1].
  expect({ x: game.ani_role.x, y: game.ani_role.y }).toEqual(BOARD_CELLS[1]);
});

// The three moments all lie within the 2600 ms of the walk. Unlike the wheel, a closed board must
// not open its reward later, but the total of 777 has to stay.
test.each([100, 700, 2300])('closing the dice board after %i ms keeps the totals and opens nothing', (ms) => {
  const game = rollingBoard();
  pass(ms);
  game.close();
  pass(4000);
  expect([screenNames(), gameData.game.diamondNum.get()]).toEqual([[], 777]);
});

function struckGame(isWon: boolean) {
  const game = opened(goTo(UI_Name_ActionQQL));
  server.reply(messages.WHACK_INFO, { info: { ...board, score: 0 } });
  server.reply(CMD_BAG_ITEM_COUNT, { count: 1 });
  // The cast is there because the list returns a more general type than tap takes. This choice
  // decides the id 103 in the request below.
  tap(game.list_reward.find('1') as typeof game.btn_begin);
  tap(game.btn_begin);
  expect(server.requests(messages.CMD_ACT_GUESS_RND)).toEqual([{ id: 103 }]);
  server.reply(messages.CMD_ACT_GUESS_RND, { isWon, info: { ...board, score: 15 }, ...gains });
  pass(3000);
  // Too early: 3000 ms after the answer a tap on a hole must not bring out the hammer. The tap
  // 1300 ms later does strike.
  tap(game.holes[0]);
  expect(game.ani_hammer.visible).toBe(false);
  pass(1300);
  tap(game.holes[2]);
  pass(400);
  // The answer with 15 points came long ago, but the strike is still going on.
  expect(game.score.lab_num.text).toBe('0');
  return game;
}

test.each([true, false])('a whack (won: %s) tells its result only after the strike', (isWon) => {
  const game = struckGame(isWon);
  pass(700);
  // The points arrive whether the whack is won or lost; only a won one opens the reward, and a
  // lost one gives a toast instead.
  expect([game.score.lab_num.text, game.btn_begin.visible, isRewarded()]).toEqual(['15', true, isWon]);
  expect(toasts()).toEqual(isWon ? [] : ['游戏失败，只获得积分奖励']);
});

test('closing under the hammer keeps the totals and opens nothing', () => {
  struckGame(true).close();
  pass(2000);
  expect([screenNames(), gameData.game.diamondNum.get()]).toEqual([[], 777]);
});

test('a game that ends leaves with its popups', () => {
  tap(opened(goTo(UI_Name_ActionHLZP)).btn_shop);
  pass(400);
  // The change from open to closed is what makes the wheel leave. The shop opened above it has to
  // go too, and only the toast remains.
  ActStatus.set({ 21: false });
  pass(300);
  expect([screenNames(), toasts()]).toEqual([['TipLayer'], ['活动已关闭']]);
});
