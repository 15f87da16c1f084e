/*
 * Plays the guide together with what may lie over it or hold it up: stories, level celebrations,
 * draws, fights and the waiting layer. `resumeAt` loads a guide at a saved position, puts it on
 * the stage and lets its finger arrive. The tests then tap or set game state, move time on with
 * `pass` and look at the position, the finger and the layers on show. Where a test sets
 * `newTaskID` itself, `CountData` has to follow before `Show`, since `Show` works from the step
 * that `CountData` looks up.
 */
import { beforeEach, expect, test } from 'vitest';
import { gameData, isSessionLoaded, setPlayerLvAndExp } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { CMD_SUMMON_INFO, CMD_SUMMON_SUMMON } from '@/summon/messages';
import { closeWaitingLayer, showWaitingLayer } from '@/ui/feedback';
import { goTo } from '@/ui/kit/navigation';
import {
  layerIsInStage,
  scene,
  showOnStage,
  UI_Name_LevelUp,
  UI_Name_newGuide,
  UI_Name_PromptBoard,
  UI_Name_Summon,
} from '@/ui/screens';
import { freshGame, opened, pass, tap } from '@/ui/testing';
import { BeginnersGuide } from './BeginnersGuide';
import { CMD_GUIDE } from './messages';

beforeEach(freshGame);

/** Ends the story, if one is told, and lets the finger arrive. */
function awaitFinger() {
  // Closing runs the story's callback, which gives the finger back. It travels for 400 ms, so 500
  // are enough.
  layerIsInStage(UI_Name_newGuide)?.close();
  pass(500);
}

function resumeAt(newtaskid: number) {
  const server = fakeServer();
  const guide = new BeginnersGuide(() => {});
  // The rest of the game finds the guide through the scene, so being on the stage is not enough.
  scene.newTaskLay = guide;
  showOnStage(guide);
  server.reply(CMD_GUIDE, { op: 0, record: { newtaskid } });
  awaitFinger();
  return { server, guide };
}

test('after a reload nothing is done twice, and a double tap counts once', () => {
  const { guide } = resumeAt(204);
  const shown = [guide.newTaskID];
  for (let taps = 0; taps < 6; taps++) {
    tap(guide.img_click);
    // The first tap has sent the finger on its way to the next step, and until it arrives
    // `isPointing` is false and this one is dropped. Twelve taps thus make six steps.
    tap(guide.img_click);
    shown.push(guide.newTaskID);
    awaitFinger();
  }
  // A saved 204 resumes at 200. From 201 the guide goes to 203, as `nextPosition` is also given
  // the highest position saved.
  expect(shown).toEqual([200, 201, 203, 204, 205, 206, 300]);
});

test('a refused draw is still to be done, a granted one is not', () => {
  const { server, guide } = resumeAt(100);
  tap(guide.img_click);
  opened(goTo(UI_Name_Summon));
  const info = { heroitem: 10, herofree: 1, herotimes: 0, equipitem: 0, equipfree: 1, equiptimes: 0 };
  server.reply(CMD_SUMMON_INFO, { info });
  const answers = ['failed', { outcome: 'done' as const, kind: 1, drawn: [{ id: 1522511, crit: false }] }] as const;
  const shown = answers.map((answer) => {
    awaitFinger();
    // The line's part: it would show this while the request is under way.
    showWaitingLayer();
    // Called directly, this does not depend on `isPointing` as a tap on the finger would.
    guide.ClickFinger();
    // Read before the answer: `awaitDraw` parks the finger at once.
    const isAway = guide.isFingerAway;
    server.reply(CMD_SUMMON_SUMMON, answer === 'failed' ? answer : { ...answer, drawn: [...answer.drawn] });
    closeWaitingLayer();
    // Gives `awaitDraw` frames in which to see the outcome. After the refusal the summon screen is
    // still open, so 101 stays; the granted draw moves on to 102.
    pass(100);
    return [isAway, guide.newTaskID];
  });
  expect(shown).toEqual([
    [true, 101],
    [true, 102],
  ]);
});

test('the next story waits until the success before it has been seen', () => {
  const { guide } = resumeAt(200);
  tap(guide.img_click);
  awaitFinger();
  isSessionLoaded.set(true);
  gameData.game.fightValue.set(5000);
  const isTold = () => layerIsInStage(UI_Name_newGuide) !== null;
  guide.newTaskID = 203;
  guide.CountData();
  guide.Show();
  pass(500);
  expect([layerIsInStage('FightValueLayer') !== null, isTold(), guide.isPointing]).toEqual([true, false, false]);
  // In all 4500 ms, less than the 8000 after which the guide stops waiting, so it is the end of
  // the celebration that lets the story begin.
  pass(4000);
  expect([layerIsInStage('FightValueLayer'), isTold()]).toEqual([null, true]);
});

test('a new level and the guide never cover each other', () => {
  const { guide } = resumeAt(600);
  isSessionLoaded.set(true);
  guide.newTaskID = 601;
  guide.CountData();
  guide.Show();
  // The story is already open, so the level has to wait for it to close.
  setPlayerLvAndExp(3, 0);
  pass(1000);
  const shown = () => ([UI_Name_newGuide, UI_Name_LevelUp] as const).filter((name) => layerIsInStage(name) !== null);
  expect(shown()).toEqual([UI_Name_newGuide]);
  layerIsInStage(UI_Name_newGuide)?.close();
  pass(100);
  // Showing the step again would tell its story again, but the level now comes first. Once that is
  // gone the same story returns.
  guide.Show();
  pass(2000);
  expect(shown()).toEqual([UI_Name_LevelUp]);
  pass(2000);
  expect(shown()).toEqual([UI_Name_newGuide]);
});

test('a level that waits for its turn comes before the next story, and a tap shortens it', () => {
  const { guide } = resumeAt(600);
  isSessionLoaded.set(true);
  setPlayerLvAndExp(3, 0);
  guide.newTaskID = 601;
  guide.CountData();
  guide.Show();
  pass(1100);
  const shown = () => ([UI_Name_newGuide, UI_Name_LevelUp] as const).filter((name) => layerIsInStage(name) !== null);
  expect([shown(), guide.isPointing]).toEqual([[UI_Name_LevelUp], false]);
  // The backdrop catches the tap and `ClickBG` passes it on to the celebration.
  tap(guide.img_bg);
  pass(400);
  expect(shown()).toEqual([UI_Name_newGuide]);
  // On a slow line it comes during the story.
  setPlayerLvAndExp(4, 0);
  layerIsInStage(UI_Name_newGuide)?.close();
  pass(1000);
  // The finger is on its way, but `approach` fades it out as long as the level is on show.
  expect([shown(), guide.isPointing, guide.ani_finger.alpha]).toEqual([[UI_Name_LevelUp], false, 0]);
  pass(3000);
  expect([shown(), guide.isPointing]).toEqual([[], true]);
  // Or even later.
  setPlayerLvAndExp(5, 0);
  pass(1000);
  // A finger that has arrived is no longer faded, so this level waits until the step is done.
  expect([shown(), guide.isPointing]).toEqual([[], true]);
  tap(guide.img_click);
  pass(1000);
  expect([shown(), guide.isPointing]).toEqual([[UI_Name_LevelUp], false]);
});

test('the finger is out of sight until the answer has come that brings what it points at', () => {
  const { guide } = resumeAt(300);
  tap(guide.img_click);
  showWaitingLayer();
  // The list is evaluated in order, so time passes before the rest is read; `slice` drops the
  // result of `pass`.
  const shownAfter = (ms: number) =>
    [pass(ms), guide.isPointing, guide.ani_finger.alpha, guide.img_tip.visible].slice(1);
  expect([guide.newTaskID, shownAfter(1500)]).toEqual([301, [false, 0, false]]);
  closeWaitingLayer();
  // The finger finished its 400 ms journey unseen, so the 200 ms of fading in are all that is
  // left.
  expect(shownAfter(250)).toEqual([true, 1, true]);
});

test('during a fight the finger is away and a tap is asked to wait', () => {
  const { guide } = resumeAt(400);
  gameData.map.battlePlay.set(true);
  tap(guide.img_bg);
  const { img_tip, img_mask, lab_text } = guide;
  expect([guide.isFingerAway, img_mask.visible, img_tip.visible, lab_text.text]).toEqual([true, true, true, '请稍候']);
  gameData.map.battlePlay.set(false);
  // By itself the spotlight would last 1200 ms; showing the step again ends it early.
  pass(500);
  expect([guide.ani_finger.x, img_mask.visible, lab_text.text]).toEqual([70, false, '点击武将']);
});

test.each([100, 200, 300, 400, 500, 600, 700, 800, 900])(
  'skipping at %i ends the guide, even in a fight',
  (position) => {
    const { server, guide } = resumeAt(position);
    gameData.map.battlePlay.set(true);
    tap(guide.img_jump);
    pass(500);
    tap(opened(layerIsInStage(UI_Name_PromptBoard)).btn_ok);
    // The end of a fight normally brings the finger back. Here the guide is already over and
    // hidden, and must stay so.
    gameData.map.battlePlay.set(false);
    pass(500);
    expect(server.requests(CMD_GUIDE).at(-1)).toMatchObject({ record: { newtaskid: 1000, skip: 1 } });
    expect([guide.visible, guide.isComplete, layerIsInStage(UI_Name_newGuide) !== null]).toEqual([false, true, true]);
  },
);
