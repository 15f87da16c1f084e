/*
 * Drives the dialog framework in a real browser: how windows open, stack, take taps, wait for
 * answers and go away again. Small dialog classes stand in for real screens, and `fakeServer`
 * answers commands when a test says so. `freshGame` runs first and stops the ticker, so game time
 * moves only through `pass`. Most cases rest on two durations, 300 ms to open and 200 ms to close,
 * and look shortly before and after these moments. What the dialogs share is `dialogLayer`, whose
 * children and depth tell which windows live, where the mask lies and whether the bottom menu is
 * covered.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { DAY, getTimeNow, setServerTime } from '@/core/clock';
import { command, int32 } from '@/core/net';
import { Box, stage } from '@/engine';
import { hold, whenNotHeld } from '@/session';
import { type AskOptions, ask, granted, IN_BACKGROUND } from '@/session/line';
import { fakeServer } from '@/session/line/testing';
import { state } from '@/session/state';
import { Board, backdrop } from '../kit/Board';
import { btnAddClick } from '../kit/buttons';
import { freshGame, pass, tap, tapOn } from '../testing';
import * as screens from '.';
import {
  closeAllDialogs,
  createUIByName,
  Dialog,
  dialogLayer,
  layerIsInStage,
  scene,
  tearDownDialogs,
  UI_SHOW_TYPE,
  View,
} from '.';

const { TYPE_ADD_CHILD, TYPE_POPUP, TYPE_POPUP_TRUE, TYPE_SHOW, TYPE_SHOW_TRUE, TYPE_NONE } = UI_SHOW_TYPE;

class BareDialog extends Dialog {
  /**
   * Field order matters: the backdrop is added first and so lies beneath the board, and
   * `btn_close` can be read only once the board exists.
   */
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 70, y: 420, width: 500, height: 280, title: '提示' }));
  readonly btn_close = this.board.btn_close;
}

class FullScreen extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  override init() {
    this.coverBottomMenu();
  }
}

/**
 * A window that covers the bottom menu lifts the whole dialog layer above it, so the depth of the
 * layer gives the answer.
 */
const isMenuCovered = () => dialogLayer.depth > screens.UI_ZORDER.ZORDER_MainMenu;

/**
 * Built without the factory, so `init` is called by hand; without it the window would not cover
 * the bottom menu.
 */
function showFullScreen() {
  const window = new FullScreen();
  window.init();
  dialogLayer.show(window);
  return window;
}

/** The framework's own behaviour, whatever classes the features have given the names. */
function show(name: string, { modal = false, depth = 101 } = {}) {
  const dialog = new BareDialog({ name, depth });
  dialogLayer.show(dialog, { modal });
  return dialog;
}

const prompt = (showType: UI_SHOW_TYPE) => createUIByName(screens.UI_Name_PromptBoard, showType, 101);

/**
 * Puts fakes in the place of the main scene, to record what the dialogs tell it. `freshGame`
 * clears `scene.gameLayer` again before the next test.
 */
function mainScene() {
  const gameLayer = {
    centerUI: { visible: true, closeAllFolders: vi.fn(), CheckFunctionShow: vi.fn() },
    fightLayer: { visible: true },
    mainUI: { openUI: vi.fn(), closeUI: vi.fn(), closeAllUI: vi.fn() },
  };
  scene.gameLayer = gameLayer;
  return gameLayer;
}

beforeEach(freshGame);

test('no two screens have one name', () => {
  const values = Object.entries(screens).flatMap(([key, value]) => (key.startsWith('UI_Name_') ? [value] : []));
  // Keeps each value that has already occurred further left: 'a', 'b', 'a' leaves 'a'. A failure
  // thus names the duplicates.
  expect(values.filter((value, index) => values.indexOf(value) < index)).toEqual([]);
});

describe('the factory', () => {
  // `children` counts the mask too: TYPE_POPUP gives 3, for the earlier dialog, the mask and the
  // new one, while TYPE_SHOW gives 2, having no mask. The two _TRUE types remove the earlier
  // dialog. With TYPE_ADD_CHILD the new window hangs on the stage, so the layer still holds just
  // the earlier one.
  test.each([
    [TYPE_ADD_CHILD, { earlier: true, parent: 'stage', children: 1 }],
    [TYPE_POPUP_TRUE, { earlier: false, parent: 'dialogs', children: 2 }],
    [TYPE_POPUP, { earlier: true, parent: 'dialogs', children: 3 }],
    [TYPE_SHOW, { earlier: true, parent: 'dialogs', children: 2 }],
    [TYPE_SHOW_TRUE, { earlier: false, parent: 'dialogs', children: 1 }],
    [TYPE_NONE, { earlier: true, parent: undefined, children: 1 }],
  ])('show type %d', (showType, expected) => {
    const earlier = show('earlier');
    const made = prompt(showType);
    // Read without passing any time, so an earlier dialog that is replaced must be destroyed at
    // once, not after a closing effect.
    const seen = { earlier: !earlier.destroyed, parent: made?.parent?.label, children: dialogLayer.children.length };
    expect(seen).toEqual(expected);
  });

  test('refuses only the name of a direct child of the stage, and then touches nothing', () => {
    const gameLayer = mainScene();
    const showFirstEnter = vi.fn();
    scene.newTaskLay = { isComplete: true, showFirstEnter };
    // Both TYPE_SHOW windows go to the dialog layer, where a name may repeat. The first
    // TYPE_ADD_CHILD becomes a child of the stage, and the second finds its name taken there.
    const made = [TYPE_SHOW, TYPE_SHOW, TYPE_ADD_CHILD, TYPE_ADD_CHILD].map(prompt);
    expect(made.map(Boolean)).toEqual([true, true, true, false]);
    // Three calls for four attempts: the refused one must not have reached the main scene or the
    // guide.
    for (const told of [gameLayer.centerUI.closeAllFolders, gameLayer.mainUI.openUI, showFirstEnter]) {
      expect(told).toHaveBeenCalledTimes(3);
    }
    expect(layerIsInStage(screens.UI_Name_PromptBoard)).toBe(made[2]);
  });
});

describe('a dialog', () => {
  test('opens in 300 ms and closes in 200, once, however often it is told', () => {
    const dialog = show('one');
    const [onOpened, onClosed] = [vi.spyOn(dialog, 'onOpened'), vi.spyOn(dialog, 'onClosed')];
    // It grows from the middle of the 640 by 1136 stage, at 320 and 568. The backdrop is scaled up
    // against the dialog's small size: 0.05 × 25 is 1.25 at first, and 1 × 10 at the end.
    expect([dialog.scaleX, dialog.x, dialog.y, dialog.imgbg.scaleX]).toEqual([0.05, 320, 568, 25]);
    pass(290);
    expect(onOpened).not.toHaveBeenCalled();
    pass(10);
    expect([dialog.scaleX, dialog.x, dialog.imgbg.scaleX, onOpened.mock.calls.length]).toEqual([1, 0, 10, 1]);
    dialog.close();
    pass(190);
    // A second call 190 ms into closing must not start the 200 ms anew: `onClosed` is still due 10
    // ms later.
    dialog.close();
    expect(onClosed).not.toHaveBeenCalled();
    pass(10);
    dialog.close();
    // Long enough for a second closing to show, had the call on the destroyed dialog begun one.
    pass(500);
    expect([onClosed.mock.calls.length, dialog.destroyed]).toEqual([1, true]);
  });

  test('takes no tap while it grows, nor does anything beneath it', () => {
    const tapped = vi.fn();
    const beneath = show('beneath');
    beneath.board.onTap(tapped);
    pass(300);
    const dialog = show('dialog');
    dialog.onTap(tapped);
    pass(150);
    tap(dialog.board);
    expect(tapped).not.toHaveBeenCalled();
    pass(150);
    tap(dialog.board);
    expect(tapped).toHaveBeenCalledOnce();
    // A window that grows at a lower depth must not block the open one above it.
    show('popup beneath', { depth: 100 });
    tap(dialog.board);
    expect(tapped).toHaveBeenCalledTimes(2);
    // The block on taps has to go with a dialog destroyed before it has grown, or the open one
    // would stay deaf.
    show('destroyed').destroy();
    tap(dialog.board);
    expect(tapped).toHaveBeenCalledTimes(3);
    dialog.close();
    const next = show('in its place');
    next.onTap(tapped);
    // At 250 ms the old dialog has gone, at 200, but the new one grows until 300. The end of the
    // one must not lift the block of the other.
    pass(250);
    tap(next.board);
    expect([dialog.destroyed, tapped.mock.calls.length]).toEqual([true, 3]);

    // As when a question is answered and a window opens beneath it.
    const question = show('question', { depth: 12_000 });
    pass(300);
    question.close();
    const answer = show('answer');
    answer.onTap(tapped);
    // At 100 ms the question is still closing and the answer still growing, so the tap counts for
    // neither.
    pass(100);
    tap(answer.board);
    expect(tapped).toHaveBeenCalledTimes(3);
    pass(200);
    show('closed while it grows').close();
    tap(answer.board);
    expect(tapped).toHaveBeenCalledTimes(4);
  });

  test.each([{ hasEffects: true }, { hasEffects: false }])(
    'the taps that close it spare what lies beneath: %o',
    (how) => {
      const beneath = show('beneath');
      const bought = vi.fn();
      // Both dialogs have the same layout, so this button lies exactly where the other dialog's
      // close button was.
      btnAddClick(beneath.btn_close, bought, 'once');
      const dialog = Object.assign(show('dialog'), how);
      pass(300);
      tap(dialog.btn_close);
      // The repeats come 350 ms apart, longer than the dialog takes to close, yet none may buy:
      // each tap in the series extends the protection. A pause of 600 ms ends it. `tapOn` is
      // needed here because `tap` would first report that the player has looked.
      for (let taps = 0; taps < 3; taps++) {
        pass(350);
        tapOn(beneath.btn_close);
      }
      expect(bought).not.toHaveBeenCalled();
      pass(600);
      tapOn(beneath.btn_close);
      expect(bought).toHaveBeenCalledOnce();
    },
  );

  test('hears nothing from the first moment of closing, nor do its pages, and never opens late', () => {
    const server = fakeServer();
    const CMD_PROBE = command(2220, { outcomes: { done: [1, { value: int32 }] } });
    const coins = state(0);
    const dialog = show('frame');
    // The late opening, the server's answer and the page's watcher would all end in `onOpened`, so
    // one spy covers the three.
    const heard = vi.spyOn(dialog, 'onOpened');
    dialog.ask(CMD_PROBE, {}, { done: () => dialog.onOpened() });
    dialog.add(new View()).watch(coins, (value) => value > 0 && dialog.onOpened());
    dialog.close();
    server.reply(CMD_PROBE, { value: 1 });
    coins.set(5);
    pass(1000);
    expect(heard).not.toHaveBeenCalled();
  });

  test('says nothing before the answers that no state can know, and never waits for more', () => {
    const server = fakeServer();
    const CMD_STANDING = command(2220, { outcomes: { done: 1, failed: 2 } });
    const CMD_LIST = command(2221, { outcomes: { done: 1, failed: 2 } });
    // Opens a window with one awaited question and one in the background. The backdrop and board
    // must be drawn at once; only the content is held back. CMD_LIST is never answered, which
    // shows that background questions delay nothing.
    function isComplete(keep?: () => void) {
      const dialog = new BareDialog();
      const content = dialog.add(new Box());
      dialog.ask(CMD_STANDING, {}, keep && { done: keep, failed: keep });
      dialog.ask(CMD_LIST, {}, {}, IN_BACKGROUND);
      dialogLayer.show(dialog);
      expect([dialog.imgbg.renderable, dialog.board.renderable]).toEqual([true, true]);
      // The array lets time pass first and then yields `renderable` as it is afterwards.
      const drawnAfter = (ms: number) => [pass(ms), content.renderable][1];
      return { dialog, drawnAfter };
    }
    const answer = () => server.reply(CMD_STANDING, 'done');

    const first = isComplete();
    expect(first.drawnAfter(500)).toBe(false);
    // Comes while the others are awaited.
    const late = first.dialog.add(new Box());
    pass(10);
    expect(late.renderable).toBe(false);
    answer();
    expect([first.drawnAfter(10), late.renderable]).toEqual([true, true]);
    // The question has been answered once today, so a new window shows its content without waiting
    // for the answer to its own request.
    expect(isComplete().drawnAfter(0)).toBe(true);
    answer();
    // What a window keeps for itself has gone with it.
    const keeper = isComplete(() => {});
    // Handlers store the answer in the window itself, so an answer given to an earlier window is
    // no help and the content waits again.
    expect(keeper.drawnAfter(500)).toBe(false);
    answer();
    expect(keeper.drawnAfter(10)).toBe(true);
    // An answer from the day before no longer counts. The new window waits, but for 2000 ms at
    // most: hidden at 1900, drawn at 2000 though no answer has come.
    setServerTime(getTimeNow() + DAY);
    pass(5000);
    const nextDay = isComplete();
    expect([nextDay.drawnAfter(1900), nextDay.drawnAfter(100)]).toEqual([false, true]);
  });

  test('asks again in the background when what it shows may be old, once it is seen, but not for its own refusals', () => {
    const server = fakeServer();
    const CMD_STANDING = command(2220, { outcomes: { done: 1, failed: 2 } });
    const CMD_WISH = command(2221, { outcomes: { done: 1, failed: 2 } });
    const coins = state(0);
    const dialog = show('frame');
    const page = dialog.add(new View());
    const showError = vi.fn();
    page.keepAsking(() => page.ask(CMD_STANDING, {}, { failed: showError }), [coins, granted(CMD_WISH)]);
    const wish = (answer: 'done' | 'failed', options?: AskOptions) => {
      ask(CMD_WISH, {}, {}, options);
      server.reply(CMD_WISH, answer);
    };
    // Refuses the request still open from the case before, applies the cause and counts what is
    // open 1000 ms later. The cases therefore build on each other and must keep their order.
    const isAskedAfter = (cause: () => void) => {
      server.reply(CMD_STANDING, 'failed');
      cause();
      pass(1000);
      return server.requests(CMD_STANDING).length;
    };
    // The state changes only while the dialog is not drawn. The request counted after uncovering
    // is therefore the one that was put off.
    const covered = (isCovered: boolean) => () => {
      dialog.renderable = !isCovered;
      if (isCovered) coins.set(2);
    };
    expect(isAskedAfter(() => {})).toBe(0);
    expect(isAskedAfter(() => coins.set(1))).toBe(1);
    expect(isAskedAfter(() => wish('done', IN_BACKGROUND))).toBe(1);
    expect(isAskedAfter(() => wish('failed'))).toBe(1);
    expect(isAskedAfter(() => wish('failed', IN_BACKGROUND))).toBe(0);
    expect([isAskedAfter(covered(true)), isAskedAfter(covered(false)), isAskedAfter(() => {})]).toEqual([0, 1, 0]);
    // `close` returns nothing, so `??` goes on to change the state of a page whose dialog is
    // already closing.
    expect(isAskedAfter(() => dialog.close() ?? coins.set(3))).toBe(0);
    // Only the refusal of the first request, which the page made openly, is shown; those of the
    // repeats in the background stay silent.
    expect(showError).toHaveBeenCalledTimes(1);
  });

  test('the mask lies beneath the topmost modal one and swallows the taps below', () => {
    const tapped = vi.fn();
    const ground = stage.add(new Box({ width: 640, height: 1136 })).onTap(tapped);
    // A plain `Dialog` without board or backdrop, so nothing but the mask can keep a tap from the
    // ground.
    const bare = (name: string, depth: number, modal: boolean) => {
      const dialog = new Dialog({ name, depth });
      dialogLayer.show(dialog, { modal });
      return dialog;
    };
    // Children are sorted by depth only when needed, so the order is forced before the labels are
    // read.
    const order = () => [dialogLayer.sortChildren(), dialogLayer.children.map((child) => child.label).join()][1];
    const [high, low] = [bare('high', 103, true), bare('low', 101, true), bare('free', 103, false)];
    tap(ground);
    expect(order()).toBe('low,mask,high,free');
    high.close();
    pass(200);
    expect(order()).toBe('mask,low,free');
    low.close();
    pass(200);
    tap(ground);
    expect([order(), tapped.mock.calls.length]).toEqual(['free', 1]);
  });

  test('is centred again when the page changes its shape', async () => {
    stage.setScaleMode('fill');
    const dialog = show('one');
    pass(300);
    await page.viewport(840, 1136);
    // The page is 200 wider than the 640 of the stage, which leaves 100 on each side. Polling is
    // needed because the resize arrives in real time, not on the game's clock.
    await expect.poll(() => [stage.offsetX, dialog.x]).toEqual([100, 100]);
    // Also gives the following tests their usual shape back, as `freshGame` resets the scale mode
    // but not the viewport.
    await page.viewport(640, 1136);
    await expect.poll(() => dialog.x).toBe(0);
  });

  test('closing all runs what follows from the top down; tearing down runs nothing', () => {
    const followed: string[] = [];
    const open = () =>
      ['a', 'b', 'c'].map((name) =>
        Object.assign(show(name, { modal: true }), { onClosed: () => followed.push(name) }),
      );
    // The topmost is already closing when all are closed, and its `onClosed` must still run just
    // once. In the second round the same start is followed by tearing down, which adds no names.
    open()[2]?.close();
    closeAllDialogs();
    pass(500);
    open()[2]?.close();
    tearDownDialogs();
    pass(500);
    expect([followed, dialogLayer.children.length]).toEqual([['c', 'b', 'a'], 0]);
  });

  test('a popup that any tap closes outlives the double tap that has opened it', () => {
    class Popup extends BareDialog {
      override init() {
        this.closeOnTap(this.board);
      }
    }
    const popup = new Popup({ name: 'popup' });
    popup.init();
    dialogLayer.show(popup, { modal: true });
    tap(popup.board);
    pass(400);
    // Had the first tap closed it, the popup would have been gone after 200 of these 400 ms.
    expect(popup.closing).toBe(false);
    tap(popup.board);
    expect(popup.closing).toBe(true);
  });

  test('tearing down also takes the celebration that waited for a dialog to let go', () => {
    show('holder', { modal: true }).own(hold());
    // Destroying the holder releases the hold, so this dialog opens in the middle of tearing down
    // and must be caught by it as well.
    whenNotHeld(() => show('celebration', { modal: false }));
    tearDownDialogs();
    expect(dialogLayer.children).toEqual([]);
  });

  test('what has waited for a dialog to let go may close it with all others', () => {
    const fight = show('fight', { modal: true });
    fight.own(hold());
    whenNotHeld(closeAllDialogs);
    // The release happens inside this call, so `closeAllDialogs` runs while `fight` is just
    // beginning to close. No time passes before the layer must be empty.
    fight.close();
    expect(dialogLayer.children).toEqual([]);
  });
});

test('the main screen hides behind dialogs that cover it, and comes back with the last', () => {
  const { centerUI, fightLayer, mainUI } = mainScene();
  const reward = show(screens.UI_Name_Reward, { modal: true });
  expect(centerUI.visible).toBe(true);
  const shop = show(screens.UI_Name_Shop, { modal: true });
  shop.close();
  pass(700);
  // The reward alone had not hidden the main screen, but once the shop has done so, it stays
  // hidden until no dialog is left.
  expect([centerUI.visible, fightLayer.visible, centerUI.CheckFunctionShow.mock.calls]).toEqual([false, false, []]);
  reward.close();
  expect([centerUI.visible, fightLayer.visible]).toEqual([true, true]);
  pass(600);
  expect(mainUI.closeUI.mock.calls).toEqual([['ShopLayer'], ['RewardLayer']]);
  expect(centerUI.CheckFunctionShow).toHaveBeenCalledOnce();
});

test('an opaque window hides the stage only when it fills it, but no tap gets through to the bottom menu before', () => {
  const window = showFullScreen();
  // Looks at 31 moments, from 0 to 300 ms. The backdrop may be fully opaque only at full scale,
  // while the menu must be covered from the first moment.
  for (let ms = 0; ms <= 300; ms += 10, pass(10)) {
    const fillsStage = window.scaleX >= 1;
    expect([window.imgbg.alpha === 1, isMenuCovered()], `after ${ms} ms`).toEqual([fillsStage, true]);
  }
});

test('the bottom menu comes back as the last window that covers it begins to close', () => {
  const [first, second] = [showFullScreen(), showFullScreen()];
  pass(300);
  // Each window is checked right after its own `close`, with no time passed: the first leaves the
  // menu covered by the second, the second frees it.
  const covered = [first, second].map((window) => {
    window.close();
    return isMenuCovered();
  });
  expect(covered).toEqual([true, false]);
});

test('what an opaque dialog covers is not drawn, until the moment at which it closes', async () => {
  const scenery = stage.add(new Box({ name: 'scenery' }));
  const toast = stage.add(new Box({ name: 'toast', depth: screens.STAGE_DEPTH.spinner }));
  const [lower, cover, upper] = ['lower', 'cover', 'upper'].map((name) => show(name, { modal: true }));
  const drawn = () => {
    stage.frame(0);
    return [scenery, lower, cover, upper, toast].map((node) => node?.renderable);
  };
  const all = [true, true, true, true, true];
  expect(drawn()).toEqual(all);
  if (cover) cover.imgbg.alpha = 1;
  // Until its picture has loaded, the backdrop cannot hide anything, so this waits in real time
  // before looking again.
  await vi.waitUntil(() => !cover?.imgbg.lacksArt, 30_000);
  expect(drawn()).toEqual([false, false, true, true, true]);
  cover?.close();
  expect(drawn()).toEqual(all);
});
