/*
 * Plays through two popups in a browser: the draw of three cards after a won fight, and the
 * treasure with its milestones. Time moves on only by pass, so the tests can look at the cards
 * during the shuffle, after a pick and after the automatic turn. Server answers are fed in by hand
 * through the fake server.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { fakeServer } from '@/session/line/testing';
import { popUp } from '@/ui/kit/navigation';
import { describeReward } from '@/ui/rewards';
import { UI_Name_LfqdReward, UI_Name_LfqdWin } from '@/ui/screens';
import { freshGame, opened, pass, tap, toasts } from '@/ui/testing';
import { CMD_LFQD_REWARD_GET, CMD_LFQD_REWARD_INFO } from './messages';
import { TEXT_LFQD_WIN_TIP } from './texts';

const RUNES = [101, 302, 503].map((id) => ({ type: ITEM_TYPE.TYPE_符石, id, num: 1 }));

function dealt(getsAll: boolean) {
  // Record 0 is always received; the other two are only if getsAll is set.
  const cardJson = RUNES.map((rune, index) => ({ ...rune, getted: getsAll || index === 0 }));
  const host = { cardJson, rewardJson: [], fightScript: undefined, closeDialog: vi.fn(), alsoWonSeen: vi.fn() };
  const popup = opened(popUp(UI_Name_LfqdWin, host));
  /** Which record each card shows, and whether it is marked. */
  const faces = () =>
    popup.cards.map(({ reward, img_select, face }) => [
      face.scaleX === 1 ? RUNES.findIndex((rune) => describeReward(rune)?.name === reward.lab_name?.text) : 'down',
      img_select.visible,
    ]);
  return { host, popup, faces };
}

beforeEach(freshGame);

test('nothing counts before the shuffle is over; then the first pick shows the first record', () => {
  const { host, popup, faces } = dealt(false);
  tap(popup.cards[0]);
  popup.closeDialog();
  tap(popup.btn_tj);
  pass(1300);
  expect([popup.closing, toasts(), faces()[0]]).toEqual([false, [TEXT_LFQD_WIN_TIP], ['down', false]]);
  expect(host.alsoWonSeen).not.toHaveBeenCalled();
  // The tap on card 2 is the pick, so it shows record 0, marked. The later tap on card 1 changes
  // nothing, and records 1 and 2 fill the remaining cards from the left.
  tap(popup.cards[2]);
  tap(popup.cards[1]);
  pass(5000);
  expect(faces()).toEqual([
    [1, false],
    [2, false],
    [0, true],
  ]);
  popup.closeDialog();
  expect([host.closeDialog, host.alsoWonSeen].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('after three seconds the cards turn by themselves, all marked if all are received', () => {
  const { faces } = dealt(true);
  pass(3900);
  // At 3900 the first card is still down; another 1500 makes 5400, by when all three have turned
  // without a tap.
  expect(faces()[0]).toEqual(['down', false]);
  pass(1500);
  expect(faces()).toEqual([
    [0, true],
    [1, true],
    [2, true],
  ]);
});

test('a treasure of which all is claimed says so, and offers no more of it', () => {
  const server = fakeServer();
  const progress = { 104: { value: 300 } };
  const treasure = () => {
    const { lab_name, lab_max, pro_done, img_claimed, btn_get } = opened(popUp(UI_Name_LfqdReward));
    const look = () => [lab_name.text, lab_max.text, pro_done.visible, img_claimed.visible];
    return { look, btn_get };
  };
  const first = treasure();
  server.reply(CMD_LFQD_REWARD_INFO, { progress, claimed: [101, 102, 103] });
  expect(first.look()).toEqual(['灵符密藏4', '/300', true, false]);
  tap(first.btn_get);
  server.reply(CMD_LFQD_REWARD_GET, { progress, claimed: [101, 102, 103, 104], rewards: [], updates: [] });
  expect(first.look()).toEqual(['灵符密藏4', '/300', false, true]);

  // A popup opened after the last claim has no milestone to name, so its texts stay empty, whereas
  // the one open during that claim keeps them.
  const again = treasure();
  server.reply(CMD_LFQD_REWARD_INFO, { progress, claimed: [101, 102, 103, 104] });
  expect(again.look()).toEqual(['', '', false, true]);
});
