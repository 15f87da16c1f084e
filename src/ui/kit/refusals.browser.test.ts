/*
 * Checks which window or toast a shortage leads to, with and without payment, and that a closing
 * refusal outlives its dialog. Each test starts from a fresh game and reads the names of the open
 * screens.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { GameConfig } from '@/core/config';
import { ITEM_TYPE } from '@/core/enums';
import { showTipGoLayer } from '../rewards';
import { Dialog, openScreens, UI_Name_PromptBoard, UI_Name_TipGo } from '../screens';
import { freshGame, pass, screenNames, toasts } from '../testing';
import { closing, REFUSAL, showShortage } from './refusals';

const { TYPE_DIAMOND, TYPE_SILVER, TYPE_ITEM } = ITEM_TYPE;
const { isCanPay } = GameConfig;
const ITEM = { type: TYPE_ITEM, id: 51000 };

beforeEach(freshGame);
// GameConfig is one shared object, so the value read at loading is put back for the next test.
afterEach(() => void Object.assign(GameConfig, { isCanPay }));

// Payment decides only for the two currencies; the item is offered its sources even where nobody
// can pay.
test.each([
  ['diamonds', { type: TYPE_DIAMOND, id: 0 }, true, UI_Name_PromptBoard],
  ['diamonds', { type: TYPE_DIAMOND, id: 0 }, false, 'TipLayer'],
  ['silver', { type: TYPE_SILVER, id: 0 }, true, UI_Name_TipGo],
  ['silver', { type: TYPE_SILVER, id: 0 }, false, 'TipLayer'],
  ['an item', ITEM, false, UI_Name_TipGo],
])('a shortage of %s (%j), with payment %s, shows %s', (_, cost, canPay, shown) => {
  Object.assign(GameConfig, { isCanPay: canPay });
  showShortage(cost);
  expect(screenNames()).toEqual([shown]);
});

test('a closing refusal leaves its reason in sight when the screen has gone', () => {
  showTipGoLayer({ ...ITEM, num: 0 });
  pass(400);
  const [dialog] = openScreens();
  if (!(dialog instanceof Dialog)) throw new Error('No dialog is open');
  // The reason is shown first and the dialog closed after it, so the toast must not depend on the
  // dialog that caused it.
  closing(dialog, REFUSAL.levelTooLow)();
  pass(400);
  expect([screenNames(), toasts()]).toEqual([['TipLayer'], [expect.stringContaining('等级')]]);
});
