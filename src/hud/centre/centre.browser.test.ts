/*
 * Tests the main screen as a whole, with its centre, bottom menu, dialogs and guide, against a
 * fake server. Each test starts from a fresh game and a faked clock, and openMainScreen sets the
 * level, puts both menus on the stage and returns them with the server and the buttons by name.
 * The tests then push or answer messages, tap and let time pass, and compare what is visible.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { shownStage } from '@/campaign/state';
import { DAY, getTimeNow } from '@/core/clock';
import * as messages from '@/core/messages';
import { diamonds } from '@/core/rewards';
import { stageRow } from '@/core/stages';
import { TIP_TYPE } from '@/core/tipTypes';
import * as session from '@/session';
import { ask } from '@/session/line';
import { fakeServer } from '@/session/line/testing';
import { goTo, popUp } from '@/ui/kit/navigation';
import {
  closeAllDialogs,
  dialogLayer,
  layerIsInStage,
  scene,
  showOnStage,
  UI_Name_FunctionShow,
  UI_Name_GameTip,
  UI_Name_newGuide,
  UI_Name_Reward,
} from '@/ui/screens';
import { freshGame, opened, pass, point, tap } from '@/ui/testing';
import { CMD_LSZC_SIGN_INFO } from '@/wars/battlefield/messages';
import { MainMenuUI } from '../bars/MainMenuUI';
import { isGuideComplete } from '../guide/state';
import { LEVEL_RUSH_INFO } from '../messages';
import { openEntry } from '../openEntry';
import '../guide/StoryLayer';
import { GUIDE_SHOW_TYPE, showGameGuide } from '../guide/stories';
import '../unlocks/FunctionShowLayer';
import { CenterMenuUI } from './CenterMenuUI';

const { game } = session.gameData;

function openMainScreen(level: number) {
  // The server has to be there before the menus, because the centre's buttons may send a request
  // while they are being built.
  const server = fakeServer();
  game.playerLv.set(level);
  // With the last level equal to the present one, no unlock is waiting to be announced when the
  // screen opens.
  game.playerLastLv.set(level);
  isGuideComplete.set(true);
  const centerUI = new CenterMenuUI();
  const mainUI = new MainMenuUI();
  scene.gameLayer = { centerUI, mainUI, fightLayer: { visible: true } };
  showOnStage(centerUI);
  showOnStage(mainUI);
  return { server, centerUI, mainUI, ...centerUI.icons.buttons };
}

const openDialogs = () => dialogLayer.dialogs.map(({ name }) => name);
const textOf = (node: unknown) => (node as { text: string }).text;

/** Moves the server's clock along with the game's. */
function wait(ms: number) {
  // The two calls move different things: this one the faked Date, the next one the game's own
  // time. Tests that need only one of them call it directly.
  vi.advanceTimersByTime(ms);
  pass(ms);
}

beforeEach(async () => {
  await freshGame();
  // Only the clocks are faked. Timers such as setTimeout stay real, so advancing the time runs
  // none of them, and the game's work has to be driven by pass.
  vi.useFakeTimers({ toFake: ['Date', 'performance'] });
});
afterEach(() => vi.useRealTimers());

test("the sweep's red dot comes back at midnight", () => {
  // Two sweeps are used, so the dot starts hidden.
  game.sweepNum.set(2);
  const { img_red } = openMainScreen(30).centerUI.img_sweep2;
  // The value is read out now, because the same dot is looked at again after midnight.
  const before = img_red.visible;
  // A whole day crosses one midnight at whatever hour the test runs. The second that passes
  // afterwards lets the game notice it.
  vi.advanceTimersByTime(DAY);
  pass(1000);
  expect([before, img_red.visible]).toEqual([false, true]);
});

test('an activity that was closed at login gets its place when it opens', () => {
  session.ActStatus.set({ 8: false, 10: true });
  const { server, btn_kfzb, btn_sevenday } = openMainScreen(30);
  // While activity 8 is closed, btn_sevenday stands at 185. The opening gives that place to
  // btn_kfzb and moves btn_sevenday on by 105 to 290.
  expect([btn_kfzb.visible, btn_sevenday.x]).toEqual([false, 185]);
  server.push(messages.CMD_ACT_OPEN, { type: 8, open: true });
  expect([btn_kfzb.visible, btn_kfzb.x, btn_sevenday.x]).toEqual([true, 185, 290]);
});

test('the online gift lights up, and the level rush gives way to the next, when their time has come', () => {
  const { server, btn_online, btn_xscj } = openMainScreen(30);
  server.push(messages.PUSH_ONLINE_REWARD, { gift: { curid: 101, resttime: 3000 } });
  server.push(messages.CMD_ACT_OPEN, { type: 112, open: true });
  // Gift and rush both end 3000 ms from now, so one wait brings both to their end.
  server.reply(LEVEL_RUSH_INFO, { rush: { end: getTimeNow() + 3000, array: [] } });
  const shown = () => [textOf(btn_online.find('lab_time')), btn_online.img_red.visible, btn_xscj.visible];
  wait(1000);
  // After one of the three seconds two are left, there is no red dot yet, and the rush is still
  // shown.
  expect(shown()).toEqual(['00:00:02', false, true]);
  wait(2000);
  expect(shown()).toEqual(['点击领取', true, false]);
  // An id of -1 means that no gift is left, and the button goes.
  server.push(messages.PUSH_ONLINE_REWARD, { gift: { curid: -1, resttime: -1 } });
  expect(btn_online.visible).toBe(false);

  wait(60_000);
  // The rush asked for its successor when it ended. A minute later there is still just one
  // request, so it does not ask again and again.
  expect(server.requests(LEVEL_RUSH_INFO)).toHaveLength(1);
  server.reply(LEVEL_RUSH_INFO, { rush: { end: getTimeNow() + 3000, array: [] } });
  expect(btn_xscj.visible).toBe(true);
});

test("neither a late main screen nor other red points wind up a boss's countdown", () => {
  // The value is 5 seconds, and two of them pass before the screen is made.
  session.TipRedPoints.set({ [TIP_TYPE.TYPE_TFLB_OPEN]: { display: true, value: 5 } });
  wait(2000);
  const { server, btn_tflb } = openMainScreen(60);
  const box = btn_tflb.find('img_lbtime');
  wait(1000);
  // Three seconds are gone when an unrelated red point arrives. A countdown started anew here or
  // at the screen's opening would still run at the last check, when all five are over.
  server.push(messages.PUSH_TIP, { id: TIP_TYPE.TYPE_EMAIL, record: { display: true } });
  expect(box?.visible).toBe(true);
  wait(2000);
  // Only the time goes at the end, while the button itself stays.
  expect([btn_tflb.visible, box?.visible]).toEqual([true, false]);
});

test('a device whose clock is set forward for a moment misses neither an event nor the next midnight', () => {
  // The event is an hour away, so the day added at the end covers both it and the midnight.
  session.TipRedPoints.set({ [TIP_TYPE.TYPE_TFLB_OPEN]: { display: true, value: 3600 } });
  game.sweepNum.set(2);
  const { centerUI, btn_tflb } = openMainScreen(60);
  const shown = () => [btn_tflb.find('img_lbtime')?.visible, centerUI.img_sweep2.img_red.visible];
  const now = Date.now();
  // The jump lasts for one second of game time, long enough for the countdown and the midnight
  // check to see the wrong date.
  vi.setSystemTime(now + 2 * DAY);
  pass(1000);
  vi.setSystemTime(now);
  wait(1000);
  // With the clock back, the event must still be waiting and the dot still hidden, as if neither
  // had come.
  expect(shown()).toEqual([true, false]);
  vi.advanceTimersByTime(DAY);
  pass(1000);
  expect(shown()).toEqual([false, true]);
});

test('unlocks are announced one by one, lowest first, and not during the guide', () => {
  const { centerUI } = openMainScreen(8);
  isGuideComplete.set(false);
  game.playerLv.set(16);
  pass(3000);
  // Nothing opens during the guide, though the level has risen from 8 to 16, and the button
  // already names level 20 as the next unlock.
  expect([openDialogs(), centerUI.btn_function.lab_lv.text]).toEqual([[], '20级开启']);

  isGuideComplete.set(true);
  centerUI.CheckFunctionShow();
  // A set keeps the order in which names first appear, so it proves the sequence although each
  // announcement is seen in many steps.
  const announced = new Set<string>();
  for (let ms = 0; ms < 10_000; ms += 100) {
    pass(100);
    const name = layerIsInStage(UI_Name_FunctionShow)?.lab_name.text;
    if (name) announced.add(name);
    // Checking at every step makes sure that a check during a running announcement does not upset
    // the order.
    centerUI.CheckFunctionShow();
  }
  // The last level ends at 15, that of the last unlock announced, and not at the player's 16.
  expect([[...announced], game.playerLastLv.get(), openDialogs()]).toEqual([['过关斩将', '征收'], 15, []]);
});

test('an announcement waits for a dialog that was opened while its icon hopped', () => {
  openMainScreen(8);
  game.playerLv.set(10);
  closeAllDialogs();
  // This stops in the middle of the hop, when the announcement has begun but its dialog is not
  // open yet.
  pass(700);
  const dialog = goTo(UI_Name_GameTip);
  // Five seconds are far more than the 1.5 that suffice below, so the announcement is really
  // waiting and not just slow.
  pass(5000);
  expect(openDialogs()).toEqual([UI_Name_GameTip]);
  dialog?.close();
  pass(1500);
  expect(openDialogs()).toEqual([UI_Name_FunctionShow]);
});

test('an announcement that waited for a story comes when the story ends', () => {
  openMainScreen(8);
  showGameGuide(GUIDE_SHOW_TYPE.TYPE_BEGIN);
  game.playerLv.set(10);
  closeAllDialogs();
  // The story must hold the announcement back for the whole time, and closing it is what lets it
  // come.
  pass(5000);
  expect(openDialogs()).toEqual([]);
  layerIsInStage(UI_Name_newGuide)?.close();
  pass(1500);
  expect(openDialogs()).toEqual([UI_Name_FunctionShow]);
});

test('one folder is open at a time, and the icons that it would cover step aside', () => {
  session.ActStatus.set({ 6: true, 20: true, 13: true, 11: true });
  const { centerUI, btn_xsqg, btn_shop } = openMainScreen(30);
  const [activities, welfare] = centerUI.folders;
  // This narrows the types, since either folder could be undefined, and gives a clear failure if
  // one is.
  if (!activities || !welfare) throw new Error('no folders');
  // The place is noted before any folder opens, to tell later whether the icon has come back to
  // it.
  const home = btn_xsqg.y;
  const shown = () => [activities.isOpen, welfare.isOpen, btn_xsqg.visible, btn_xsqg.y === home];
  tap(welfare.btn_open);
  // Opening the second folder has to close the first without a tap on it.
  tap(activities.btn_open);
  expect(shown()).toEqual([true, false, true, false]);
  // The position is the icon's centre, so half its height is taken off to compare its upper edge
  // with the drawer.
  expect(btn_xsqg.y - btn_xsqg.height / 2).toBeGreaterThan(activities.drawer.bottom);
  // A tap on another icon closes the folder and sends the moved one home.
  tap(btn_shop);
  expect(shown()).toEqual([false, false, true, true]);
});

test('the finger points the beginner who is past the guide to a due stage fight, or to its switch once that is unlocked', () => {
  const { ani_pve, ani_autofinger } = openMainScreen(1).centerUI.stageButtons;
  const { map } = session.gameData;
  // This is the first id above the limit of 50000, so the task counts as a beginner's.
  game.mainTaskInfo.set({ mainid: 50001, finish: false });
  const shownOn = (stageId: number, waves: number) => {
    // The map comes first, because the redraw set off by the next two lines reads it.
    map.curMap.set(stageId);
    map.curMapData.set(stageRow(stageId));
    map.curStep.set(waves);
    return [ani_pve.visible, ani_autofinger.visible];
  };
  // With no waves done neither sign shows. Stage 1041 is due but past the beginner's limit, so it
  // gets the flame alone, and 1035 gets both.
  expect([shownOn(1035, 0), shownOn(1041, 99), shownOn(1035, 99)]).toEqual([
    [false, false],
    [true, false],
    [true, true],
  ]);
  const onStageFight = ani_autofinger.y;
  // This VIP level unlocks the switch, which lies lower than the stage fight, so the finger's y
  // must grow.
  game.playerVipLv.set(6);
  expect(ani_autofinger.y).toBeGreaterThan(onStageFight);
  isGuideComplete.set(false);
  expect(ani_autofinger.visible).toBe(false);
});

test('a popup that any tap closes also closes by one between the buttons of the bottom menu', () => {
  const { mainUI } = openMainScreen(30);
  opened(popUp(UI_Name_Reward, [diamonds(5)]));
  // The pointer is pressed and released on the menu itself, at a spot between two buttons, so no
  // button can be what closes the popup.
  for (const type of ['down', 'up'] as const) point(type, mainUI, { x: 116, y: 1080 });
  pass(400);
  expect(openDialogs()).toEqual([]);
});

test('the bottom menu works as a row of tabs', () => {
  const { mainUI } = openMainScreen(2);
  const { btn_hero, btn_bag, btn_mix } = mainUI;
  const press = (button: typeof btn_hero) => {
    tap(button);
    pass(500);
    // The open dialogs are joined into one string, which also shows if the last tab's dialog
    // failed to close.
    return [openDialogs().join(), btn_hero.selected, btn_bag.selected, btn_mix.selected];
  };
  expect(press(btn_hero)).toEqual(['RoleLayer', true, false, false]);
  expect(press(btn_bag)).toEqual(['BagLayer', false, true, false]);
  // A second press on the open tab closes it and clears its mark.
  expect(press(btn_bag)).toEqual(['', false, false, false]);
  // At level 2 this tab does not open its layer and must not look selected. The first entry is cut
  // off, because the test leaves open what appears instead.
  expect(press(btn_mix).slice(1)).toEqual([false, false, false]);
  expect(openDialogs()).not.toContain('MixLayer');
});

test.each([
  [1015, []],
  [1021, ['SweepLayer']],
])('on stage %i the income panel opens %j', (stageId, opened) => {
  const { centerUI } = openMainScreen(5);
  // The stage alone decides here: 1015 is too early for sweeping and 1021 is not.
  shownStage.set(stageRow(stageId));
  // The tap goes to the panel and not to its button, so the hidden button must stop the popup on
  // the early stage.
  tap(centerUI.img_sweep2);
  expect(openDialogs()).toEqual(opened);
});

test.each([
  ['not signed up', -1, -1000, 'LszcReadyLayer'],
  ['too early', 1, 1000, 'LszcReadyLayer'],
  ['in time', 1, -1000, 'LszcMainLayer'],
])('the battlefield: %s', (_what, sign, startsIn, opened) => {
  const { server } = openMainScreen(60);
  // A negative offset means that the battle began a second ago. It lasts 5 seconds from its start,
  // so it is still running in those cases.
  const startTime = getTimeNow() + startsIn;
  const answer = { entry: { sign }, startTime, endTime: startTime + 5000 };
  ask(CMD_LSZC_SIGN_INFO, {});
  server.reply(CMD_LSZC_SIGN_INFO, answer);
  // An answer to a plain request must open nothing. Only the one that follows openEntry leads to a
  // layer.
  expect(openDialogs()).toEqual([]);
  openEntry({ opens: 'battlefield' });
  server.reply(CMD_LSZC_SIGN_INFO, answer);
  expect(openDialogs()).toEqual([opened]);
});
