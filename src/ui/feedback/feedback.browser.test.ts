/*
 * Checks prompt boards, toasts and the waiting spinner through what a player would notice: which
 * screens are open, what is visible and which callbacks ran. Each test starts from a fresh game
 * and moves time on with `pass`, often stopping 10 ms short of a deadline and then stepping onto
 * it, so the figures depend on the durations set in the layers.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { type Box, stage } from '@/engine';
import { dialogLayer, openScreens } from '../screens';
import { freshGame, pass, screenNames, tap, tapOn, withGuide } from '../testing';
import {
  closeWaitingLayer,
  closeWaitingLayerIn,
  isWaiting,
  showBuyWaitingLayer,
  showPromptBoard,
  showStagePrompt,
  showTipLayer,
  showWaitingLayer,
} from '.';

beforeEach(freshGame);

describe('the prompt board', () => {
  test('answers once to a double tap, with the pressed button only', () => {
    const [onOk, onCancel] = [vi.fn(), vi.fn()];
    const board = showPromptBoard('?', { onOk, onCancel });
    pass(300);
    tap(board.btn_ok);
    tap(board.btn_ok);
    pass(200);
    expect([onOk.mock.calls.length, onCancel.mock.calls.length, screenNames()]).toEqual([1, 0, []]);
  });

  test('whoever taps on into a question has answered neither way, but he closes a mere notice', () => {
    const answer = vi.fn();
    const question = showPromptBoard('?', { onOk: answer, onCancel: answer });
    pass(320);
    for (const button of [question.btn_ok, question.btn_no]) tapOn(button);
    expect([question.closing, answer.mock.calls.length]).toEqual([false, 0]);
    const notice = showPromptBoard('!', { buttons: 1 });
    pass(320);
    tapOn(notice.btn_ok);
    expect(notice.closing).toBe(true);
  });

  test.each([
    ['after the guide', true],
    ['during the guide', false],
  ])('a second one replaces the first without its callbacks, %s, but no board with its own name', (_, isComplete) => {
    withGuide({ isComplete });
    const answer = vi.fn();
    showStagePrompt('closeWeb', 1e8, 'lost', { buttons: 1 });
    showPromptBoard('first', { onOk: answer, onCancel: answer });
    const second = showPromptBoard('second', { buttons: 1, okText: '退出排队' });
    pass(300);
    expect(screenNames()).toEqual(['PromptBoardLayer', 'closeWeb']);
    expect([second.html_desc.text, second.btn_ok.x, second.lab_ok.text]).toEqual(['second', 320, '退出排队']);
    // The guide decides where the board is put: in `dialogLayer` once it is complete, directly on
    // the stage while it runs. Replacement has to work in both places.
    expect(second.parent).toBe(isComplete ? dialogLayer : stage);
    expect(answer).not.toHaveBeenCalled();
  });

  test('a callback can ask the next question', () => {
    const first = showPromptBoard('first', { onOk: () => showPromptBoard('second') });
    pass(300);
    tap(first.btn_ok);
    pass(500);
    // Both boards share a name, and the second opens while the first is being answered. The first
    // one's closing must not take its successor along.
    expect(screenNames()).toEqual(['PromptBoardLayer']);
  });
});

// 2600 ms is 300 of growing, 1500 of holding and 800 of leaving. The first toast ends at 100 +
// 2490 + 10 = 2600, the second, begun at 100, at 2700.
test('toasts overlap, leave 2.6 s after their own start, and are reused as new', () => {
  showTipLayer('one');
  const [first] = openScreens();
  pass(100);
  showTipLayer('two');
  pass(2490);
  expect(screenNames()).toHaveLength(2);
  pass(10);
  expect(screenNames()).toHaveLength(1);
  pass(100);
  for (const text of ['a', 'b', 'c', 'd']) showTipLayer(text);
  expect(openScreens()).toContain(first);
  // The first toast had ended faded and raised, so these values show that `init` has reset it.
  expect(first?.find('img_bg2')).toMatchObject({ y: 568, alpha: 1 });
});

describe('the spinner', () => {
  // Looks at the picture, not the layer: the layer is visible, and blocks, from the first moment,
  // the picture only later.
  const spinning = () => (stage.find('waitingLayer') as Box).find('img')?.visible;

  test('blocks at once and shows a second after the last call', () => {
    const onOk = vi.fn();
    const board = showPromptBoard('?', { onOk });
    showWaitingLayer();
    pass(600);
    // The second call restarts the delay, so the spinner is due at 600 + 1000 = 1600 ms, not at
    // 1000.
    showWaitingLayer();
    tap(board.btn_ok);
    pass(990);
    expect([spinning(), onOk.mock.calls.length]).toEqual([false, 0]);
    pass(10);
    expect(spinning()).toBe(true);
  });

  test('times out ten seconds after the call that asked for it, and closes the dialogs', () => {
    showPromptBoard('?');
    showWaitingLayer(false, true);
    pass(5000);
    // A call without a time-out neither resets the count nor stops it: 5000 + 4990 is still short
    // of ten seconds, and the next 10 ms reach them.
    showWaitingLayer();
    pass(4990);
    expect(isWaiting()).toBe(true);
    pass(10);
    expect([isWaiting(), screenNames()]).toEqual([false, ['TipLayer']]);
  });

  test('a page that has stood still for long still takes the answer that has come meanwhile', () => {
    showPromptBoard('?');
    showWaitingLayer(false, true);
    // One frame of 60 seconds counts as a single step of 1000 ms, which leaves nine more steps
    // before the wait is given up.
    stage.frame(60_000);
    expect(isWaiting()).toBe(true);
    pass(9000);
    expect(isWaiting()).toBe(false);
  });

  test('ends by itself, but not where something else is awaited by then', () => {
    showWaitingLayer();
    closeWaitingLayerIn(500);
    pass(490);
    expect(isWaiting()).toBe(true);
    pass(10);
    expect(isWaiting()).toBe(false);
    showWaitingLayer();
    closeWaitingLayerIn(500);
    // Showing the layer again cancels the pending close, so the one due at 500 ms can't end this
    // newer wait.
    showWaitingLayer();
    pass(600);
    expect(isWaiting()).toBe(true);
  });

  test('the one for purchases outlasts the one for requests', () => {
    showWaitingLayer(false, true);
    showBuyWaitingLayer();
    closeWaitingLayer();
    // Closing the request layer also stops its count. Otherwise a toast would appear after ten
    // seconds and the list of screens would not be empty.
    pass(20000);
    expect([isWaiting(), screenNames()]).toEqual([true, []]);
  });
});
