/*
 * Drives the channel dialogs through taps, passing time and a fake server, and checks what they
 * send and which screens remain. Each test starts from a fresh game with a loaded session. The
 * cases cover the timed shortcut confirmation, the daily gift held back by the guide, claims that
 * may go out only once, and dialogs that must close by themselves.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DAY, getTimeNow } from '@/core/clock';
import { gameFirstRed, isInPlay, isSessionLoaded } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { FIRST_GREETING, nowNextLayer } from '@/ui/autoLayers';
import { goTo } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';
import { freshGame, opened, pass, screenNames, tap, toasts, withGuide } from '@/ui/testing';
import '../giftOutcomes';
import { channelGifts } from '../gifts';
import { host } from '../host';
import { CMD_SDK_PACK_CONFIRM, CMD_SDK_PACK_REWARD } from '../messages';
import { CMD_ACT_INVITE, SHARE_INFO } from '../share';
import { sdk, urlArray } from '../state';
import { SDK_GIFT_TYPE } from '../tables';
import './AndroidGiftLayer';
import './GiftGetLayer';
import './QQLiveLayer';
import './ShareLayer';
import './ShortCutLayer';
import './VerifyLayer';

let server: ReturnType<typeof fakeServer>;

/**
 * Answers a claim as granted. The 2 in confirm is the same state that the shortcut test uses for a
 * gift that is gone.
 */
const claimed = (id: number) =>
  server.reply(CMD_SDK_PACK_REWARD, {
    id,
    gift: { confirm: 2 },
    rewards: [{ type: 1, id: -1, num: 5 }],
    updates: [],
  });

beforeEach(async () => {
  await freshGame();
  isSessionLoaded.set(true);
  server = fakeServer();
});

// These values live in modules and would otherwise carry over into the next test.
afterEach(() => {
  sdk.IsVerify = false;
  host.reportsShortcut = undefined;
  isSessionLoaded.set(false);
});

// The columns after the name are the gift's state, whether the platform reports the shortcut,
// whether the dialog is closed early, and how many confirmations are expected.
test.each([
  ['a platform that says nothing', 0, false, false, 1],
  ['one that reports it itself', 0, true, false, 0],
  ['a gift that is gone', 2, false, false, 0],
  ['a dialog that was closed', 0, false, true, 0],
])('a shortcut is taken as added, or not: %s', (_case, state, reports, closes, confirmations) => {
  host.reportsShortcut = () => reports;
  channelGifts.set({ 1: state });
  const dialog = opened(goTo(screens.UI_Name_ShortCut));
  tap(dialog.btn_ok);
  // The second tap checks that two requests for a shortcut still end in one confirmation.
  tap(dialog.btn_ok);
  if (closes) dialog.close();
  // Longer than the 1000 ms the dialog waits, so a confirmation that is due must have been sent.
  pass(1500);
  expect(server.requests(CMD_SDK_PACK_CONFIRM)).toHaveLength(confirmations);
});

test.each([
  ['done', '领取成功！'],
  ['claimed', '今日已领取！每天只能领取一次呦！'],
] as const)(
  "the gift centre's answer %s opens the daily gift after the guide, once, and no reward popup",
  (outcome, text) => {
    withGuide({ isComplete: false });
    const answer = () => (outcome === 'done' ? claimed(703) : server.reply(CMD_SDK_PACK_REWARD, { outcome, id: 703 }));
    answer();
    pass(1000);
    // While the guide is unfinished the answer must be held back, not shown and not lost.
    expect(screenNames()).toEqual([]);
    withGuide({ isComplete: true });
    pass(100);
    const popup = opened(screens.layerIsInStage(screens.UI_Name_GiftGet));
    expect([popup.lab_1.text, screenNames()]).toEqual([text, ['GiftGetLayer']]);

    popup.close();
    // A line that broke claims it again.
    server.reply(CMD_SDK_PACK_REWARD, { outcome: 'claimed', id: 703 });
    // The outcome "claimed" opened the dialog in its own case above, but after it has been shown
    // once for this gift it must stay silent.
    pass(1000);
    expect(screenNames()).toEqual([]);
  },
);

test('the gift centre tells what it gave after the guide, though the line has broken since', () => {
  urlArray.GIFT = '709';
  withGuide({ isComplete: false });
  // The grant comes before the line breaks and the "claimed" after it. The rewards popup expected
  // at the end shows that the later answer does not replace the first.
  claimed(709);
  isInPlay.set(false);
  isInPlay.set(true);
  server.reply(CMD_SDK_PACK_REWARD, { outcome: 'claimed', id: 709 });
  withGuide({ isComplete: true });
  pass(100);
  delete urlArray.GIFT;
  expect(screenNames()).toEqual(['RewardLayer']);
});

test('the review gift is claimed without a report, once, and its first visit is noted', () => {
  gameFirstRed.update((dots) => ({ ...dots, JQHD: true, HPHD: true }));
  channelGifts.set({ 8: 0 });
  const dialog = opened(goTo(screens.UI_Name_AndroidPack, SDK_GIFT_TYPE.TYPE_好评));
  // Only the dot of the edition that was opened goes out, and the group's stays.
  expect(gameFirstRed.get()).toMatchObject({ JQHD: true, HPHD: false });
  tap(dialog.btn_ok);
  expect(server.requests(CMD_SDK_PACK_REWARD)).toEqual([{ id: 916 }]);
  claimed(916);
  screens.layerIsInStage(screens.UI_Name_Reward)?.destroy();
  tap(dialog.btn_ok);
  // After the grant the button reads as claimed, and the further tap leaves no new request.
  expect([dialog.btn_ok.text, server.requests(CMD_SDK_PACK_REWARD)]).toEqual(['已领取', []]);
});

test('dialogs that have nothing to show do not stay', () => {
  // Verified, and with no gift open, so the dialog closes as soon as it draws.
  sdk.IsVerify = true;
  goTo(screens.UI_Name_Verify);
  pass(1000);
  expect(screenNames()).toEqual([]);
  // The sharing gift has no edition in AndroidGiftLayer, so init destroys the layer.
  goTo(screens.UI_Name_AndroidPack, SDK_GIFT_TYPE.TYPE_分享);
  pass(1000);
  expect(screenNames()).toEqual([]);
});

test.each([true, false])('the welfare poster goes on with the popups only the first time: %s', (isFirst) => {
  // Records what nowNextLayer is set to when the poster closes. Only the first-time poster may set
  // FIRST_GREETING.
  const steps = vi.fn();
  const stop = nowNextLayer.watch(steps);
  tap(opened(goTo(screens.UI_Name_QQLive, isFirst)).btn_close);
  pass(1000);
  stop();
  expect(steps.mock.calls[0]?.[0]).toBe(isFirst ? FIRST_GREETING : undefined);
});

test('sharing waits for the date of the last share, and is offered once a day', () => {
  const dialog = opened(goTo(screens.UI_Name_Share));
  const sharesAfterTap = () => {
    tap(dialog.btn_share);
    return server.requests(CMD_SDK_PACK_REWARD).length;
  };
  // No answer to SHARE_INFO has come yet, so the tap must send nothing.
  expect(sharesAfterTap()).toBe(0);
  // A share one day back falls on another calendar day, so sharing is open again.
  server.reply(SHARE_INFO, { info: { date: getTimeNow() - DAY } });
  expect(sharesAfterTap()).toBe(1);
  server.reply(CMD_ACT_INVITE, { info: { date: getTimeNow() }, rewards: [], updates: [] });
  screens.layerIsInStage(screens.UI_Name_Reward)?.destroy();
  // The count stays at 1, so the tap after today's share sent no further request and brought only
  // the tip.
  expect([sharesAfterTap(), toasts()]).toEqual([1, ['邀请成功']]);
});
