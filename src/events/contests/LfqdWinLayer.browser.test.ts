import { beforeEach, expect, test, vi } from 'vitest';
import { ITEM_TYPE } from '@/core/enums';
import { popUp } from '@/ui/kit/navigation';
import { describeReward } from '@/ui/rewards';
import { UI_Name_LfqdWin } from '@/ui/screens';
import { freshGame, opened, pass, tap, toasts } from '@/ui/testing';
import { TEXT_LFQD_WIN_TIP } from './texts';

/**
 * Three different runes, so the name on a face is enough to tell which record it shows.
 */
const RUNES = [101, 302, 503].map((id) => ({ type: ITEM_TYPE.TYPE_符石, id, num: 1 }));

/**
 * Unless all are received, only the first record is, which is the one the picked card must show.
 */
function dealt(getsAll: boolean) {
  const cardJson = RUNES.map((rune, index) => ({ ...rune, getted: getsAll || index === 0 }));
  const host = { cardJson, rewardJson: [], fightScript: undefined, closeDialog: vi.fn() };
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
  // The early tap, close and statistics request left one trace, the tip.
  expect([popup.closing, toasts(), faces()[0]]).toEqual([false, [TEXT_LFQD_WIN_TIP], ['down', false]]);
  tap(popup.cards[2]);
  tap(popup.cards[1]);
  pass(5000);
  // Picking card 2 gives it record 0; cards 0 and 1 take records 1 and 2 in turn. The tap on card
  // 1 came after the draw and changed nothing.
  expect(faces()).toEqual([
    [1, false],
    [2, false],
    [0, true],
  ]);
  popup.closeDialog();
  expect(host.closeDialog).toHaveBeenCalledOnce();
});

test('after three seconds the cards turn by themselves, all marked if all are received', () => {
  const { faces } = dealt(true);
  // By the layer's timers the automatic pick falls at 500 + 1000 + 3 × 1000 = 4500 ms, between
  // this check and the next.
  pass(3900);
  expect(faces()[0]).toEqual(['down', false]);
  pass(1500);
  expect(faces()).toEqual([
    [0, true],
    [1, true],
    [2, true],
  ]);
});
