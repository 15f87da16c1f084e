/*
 * Tests the two popups that show hours of income. The offline one is opened through its automatic
 * turn, from a record put into the session, and is followed past its closing to the rising rewards
 * and the next popup. The sweep runs against a fake server whose answers set price and count,
 * while the tests watch what is shown, which taps become requests and how refusals are told.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, getTimeNow, setServerTime } from '@/core/clock';
import { stage } from '@/engine';
import { ActStatus, gameData, isInPlay } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { nowNextLayer, showAutoLayer } from '@/ui/autoLayers';
import { goTo } from '@/ui/kit/navigation';
import { FloatRewardLayer } from '@/ui/rewards';
import { layerIsInStage, tearDownDialogs } from '@/ui/screens';
import { freshGame, opened, pass, saidAtOnce, screenNames, tap, tapOn, toasts } from '@/ui/testing';
import { SWEEP, SWEEP_INFO, type SweepInfo } from './messages';
import './OfflineLayer';
import './SweepLayer';
import './state';

const SILVER = { type: 2, id: -1, num: 500 };
/**
 * Type 4 is the one the sheet takes out of the strip and shows as experience.
 */
const EXP = { type: 4, id: -1, num: 7000 };

/**
 * Searches the stage itself, because rising rewards do not appear among the screen names.
 */
const areRewardsRising = () => stage.children.some((child) => child instanceof FloatRewardLayer && child.visible);

beforeEach(freshGame);

describe('offline earnings', () => {
  // The record has to be in place before the turn is given, as the popup's condition reads it.
  // Only `month` is set, so the other two cards are expected to be grey.
  function comeBack(time: number, reward = [EXP, SILVER]) {
    gameData.offlineReward.set({ reward, time, add: 30, month: true });
    nowNextLayer.set('OfflineLayer');
    showAutoLayer();
    pass(10);
    return opened(layerIsInStage('OfflineLayer'));
  }

  // The levels lie on either side of the threshold for the hint, and the minutes on either side of
  // a full hour.
  test.each([
    [45, 6, ['离线:45分钟', '离线收益最多累计6小时', true]],
    [150, 7, ['离线:2小时', '离线收益最多累计12小时', false]],
  ])('of %d minutes at VIP %d', (time, vipLevel, expected) => {
    gameData.game.playerVipLv.set(vipLevel);
    const { lab_time, lab_5, img_tip, sheet } = comeBack(time);
    expect([lab_time.text, lab_5.text, img_tip.visible]).toEqual(expected);
    // Two rewards came in, but the experience has left for the digits, so the strip has no second
    // cell.
    expect([sheet.fot_exp.value, sheet.fot_add.value, sheet.lst_reward.cellAt(1)]).toEqual(['7000', '+30', undefined]);
    expect([sheet.img_xz.grey, sheet.img_zs.grey, sheet.img_yue.grey]).toEqual([true, true, false]);
  });

  test.each(['btn_ok', 'btn_close'] as const)('%s lets them rise and passes the turn on, once', (button) => {
    // A second turn would bring this offer too.
    ActStatus.set({ [ACTIONLIST_TYPE.TYPE_充值三倍]: true });
    const popup = comeBack(45, [EXP]);
    // The turn already points to the next popup while this one is open; it is taken up only after
    // closing.
    expect(nowNextLayer.get()).toBe('ShortCutLayer');
    tap(popup[button]);
    pass(300);
    expect([areRewardsRising(), nowNextLayer.get() === 'ShortCutLayer']).toEqual([true, false]);
    expect(screenNames()).toEqual(['FirstChongLayer']);
  });

  // Tearing the dialogs down is not the same as closing them: neither the rewards nor the next
  // popup may follow.
  test('have no sequel when the game is left', () => {
    comeBack(45);
    isInPlay.set(false);
    tearDownDialogs();
    pass(300);
    expect([areRewardsRising(), screenNames()]).toEqual([false, []]);
  });
});

describe('the sweep', () => {
  // The first answer of a day; the tests spread it and change only what they are about.
  const FREE: SweepInfo = { sum: 3, used: 0, nextcost: 0, add: 0, preview: [EXP, SILVER] };

  function openSweep(info: Partial<SweepInfo> = {}, diamonds = 50) {
    const server = fakeServer();
    gameData.game.diamondNum.set(diamonds);
    const panel = opened(goTo('SweepLayer'));
    // Checked before the reply on purpose: until then there is no price to agree to.
    expect(panel.btn_sweep.visible).toBe(false);
    server.reply(SWEEP_INFO, { info: { ...FREE, ...info } });
    // A function, so that each call reads the panel as it is at that moment.
    const shown = () => [panel.lab_3.text, panel.lab_sweep.text, panel.img_price.visible, panel.img_red.visible];
    return { server, panel, shown };
  }

  // The captions may be there at once, since they don't depend on the answer.
  test('far from the server promises nothing before the answer', () => {
    const server = fakeServer();
    expect(saidAtOnce(goTo('SweepLayer'), () => server.reply(SWEEP_INFO, { info: FREE }))).toContain('主公经验');
  });

  test('is free at first, and then names its price', () => {
    const { server, panel, shown } = openSweep();
    expect(shown()).toEqual(['可扫荡3次，当前还可扫荡3次', '免费扫荡', false, true]);
    tap(panel.btn_sweep);
    server.reply(SWEEP, { info: { ...FREE, used: 1, nextcost: 20 }, rewards: FREE.preview });
    expect(shown()).toEqual(['可扫荡3次，当前还可扫荡2次', '扫荡', true, false]);
    // The session's count has followed the answer, which is also what puts out the red dot.
    expect([panel.fot_price.value, gameData.game.sweepNum.get(), areRewardsRising()]).toEqual(['20', 1, true]);
  });

  test('is free again from midnight on, also for who has it open', () => {
    const { server, panel, shown } = openSweep({ used: 3, nextcost: 50 });
    // A whole day ahead crosses midnight whatever the hour is now.
    setServerTime(getTimeNow() + DAY);
    // Gives the open popup time to ask again; the next reply answers that second question.
    pass(1300);
    server.reply(SWEEP_INFO, { info: FREE });
    expect(shown()).toEqual(['可扫荡3次，当前还可扫荡3次', '免费扫荡', false, true]);
    tap(panel.btn_sweep);
    expect(server.requests(SWEEP)).toHaveLength(1);
  });

  // Starting at 0 the next price is 50, and starting at 50 it is 100. With 500 diamonds in hand, a
  // lack of money cannot be what stops the second tap.
  test.each([0, 50])('at %d, a double tap does not pay the next price', (nextcost) => {
    const { server, panel } = openSweep({ nextcost }, 500);
    tap(panel.btn_sweep);
    server.reply(SWEEP, { info: { ...FREE, used: 1, nextcost: nextcost + 50 }, rewards: [] });
    // After 250 ms the button must still ignore a tap, though it has been bound anew by the
    // answer; a second later it takes one again.
    pass(250);
    tapOn(panel.btn_sweep);
    expect(server.requests(SWEEP)).toEqual([]);
    pass(1000);
    tapOn(panel.btn_sweep);
    expect(server.requests(SWEEP)).toHaveLength(1);
  });

  // Both cases end in the popup itself, without a request: the limit is reached at 3 of 3, and 49
  // diamonds are one short of 50.
  test.each([
    ['none is left', { used: 3 }, 50, 'TipLayer'],
    ['a diamond is lacking', { nextcost: 50 }, 49, 'PromptBoardLayer'],
  ])('is not asked for when %s', (_name, info, diamonds, answer) => {
    const { server, panel } = openSweep(info, diamonds);
    tap(panel.btn_sweep);
    expect([server.requests(SWEEP), screenNames()]).toEqual([[], ['SweepLayer', answer]]);
  });

  // Here the popup's own checks pass, with 50 diamonds for a price of 50, so the refusal can only
  // come from the server.
  test.each([
    ['failed', ['数据错误'], 'TipLayer'],
    ['noDiamonds', [], 'PromptBoardLayer'],
    ['limit', ['扫荡次数已达上限'], 'TipLayer'],
  ] as const)('stays as it was when the server refuses with "%s"', (outcome, told, answer) => {
    const { server, panel, shown } = openSweep({ nextcost: 50 });
    const before = shown();
    tap(panel.btn_sweep);
    server.reply(SWEEP, outcome);
    expect([toasts(), screenNames(), shown()]).toEqual([told, ['SweepLayer', answer], before]);
  });
});
