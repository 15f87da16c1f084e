/*
 * Drives the stories and the beginner's guide against a fake server, with game time moved on by
 * `pass`. Stories are opened through `showGameGuide` and read by taps or by waiting, while
 * `openGuide` builds a guide and answers its load request if it is given a record. Results are
 * read from the story on the stage, from the callbacks that have run and from the requests still
 * open at the server. Stage and session are shared by the tests, so `freshGame` runs before each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Box, clearRes, isLoading, stage } from '@/engine';
import { gameData, isSessionLoaded, setPlayerLvAndExp } from '@/session';
import { fakeServer } from '@/session/line/testing';
import { announcedLevel } from '@/session/unlocks';
import { isWaiting } from '@/ui/feedback';
import { layerIsInStage, scene, showOnStage, tearDownDialogs, UI_Name_Arena, UI_Name_newGuide } from '@/ui/screens';
import { freshGame, pass, tap, tapOn, toasts } from '@/ui/testing';
import { CMD_GUIDE, type GuideRecord } from './messages';
import './StoryLayer';
import { speakersOf, storyLines } from '@/core/stories';
import { BeginnersGuide } from './BeginnersGuide';
import { showGameGuide } from './stories';

/**
 * Above 600, so the speaker on the left bears the player's own name.
 */
const PLOT = 601;
const ARENA_STORY = 2004;
/**
 * Has to equal the time that `StoryLayer` gives a line, or the waits below miss its turns.
 */
const LINE_MS = 10_000;

const story = () => layerIsInStage(UI_Name_newGuide);
const sitThrough = (kind: number) => pass(storyLines(kind).length * LINE_MS);

/**
 * Without a record the load stays unanswered; an empty record is an answer too, that of a role
 * which has none yet.
 */
function openGuide(record?: Partial<GuideRecord>) {
  const server = fakeServer();
  const onOver = vi.fn();
  const guide = new BeginnersGuide(onOver);
  showOnStage(guide);
  if (record) server.reply(CMD_GUIDE, { op: 0, record });
  return { server, guide, onOver };
}

beforeEach(freshGame);

test('a line whose speaker is late gets its whole time once he has come', async () => {
  for (const figure of speakersOf(PLOT)) clearRes(figure);
  showGameGuide(PLOT);
  const firstLine = story()?.lab_content2.html;
  pass(LINE_MS - 100);
  expect(story()?.img_waiting.visible).toBe(true);
  await vi.waitUntil(() => !isLoading(), 30_000);
  // The first wait has used up 9900 ms, yet the first line still stands after 9900 more:
  // `awaitSpeaker` starts the 10,000 ms anew when the art is there. The 200 ms that follow carry
  // it past the end.
  pass(LINE_MS - 100);
  expect([story()?.img_waiting.visible, story()?.lab_content2.html]).toEqual([false, firstLine]);
  pass(200);
  expect(story()?.lab_content2.html).not.toBe(firstLine);
});

test('a story goes on by taps on its panel or by itself, and calls back once', () => {
  const done = vi.fn();
  gameData.player.playerName.set('云舟');
  showGameGuide(PLOT, done);
  for (const { place, name } of storyLines(PLOT)) {
    const open = story();
    if (!open) throw new Error('ended early');
    expect((place === 1 ? open.lab_name1 : open.lab_name2).lab_text.text).toBe(place === 1 ? '云舟' : name);
    pass(LINE_MS - 100);
    // The panel takes no input, so this tap falls through to the backdrop, which reads on. It
    // comes 100 ms before the line would pass by itself, and the next line starts with a full
    // 10,000 ms.
    tap(open.img_panel);
  }
  pass(2 * LINE_MS);
  expect([story(), done.mock.calls.length]).toEqual([null, 1]);
});

test('whoever taps on at the end of a story reaches nothing beneath it for a while, but a button beside that place', () => {
  const tapped: string[] = [];
  const button = (name: string, x: number) =>
    stage.add(new Box({ name, x, y: 900, width: 100, height: 50 }).onTap(() => tapped.push(name)));
  const [beneath, beside] = [button('beneath', 100), button('beside', 400)];
  const readThrough = () => {
    showGameGuide(PLOT);
    for (const _ of storyLines(PLOT)) {
      pass(900);
      tapOn(beneath);
    }
    expect([story(), tapped]).toEqual([null, []]);
  };
  readThrough();
  // These taps come 400, 800 and 1200 ms after the end, all within the 1300 ms for which the place
  // is kept.
  for (let taps = 0; taps < 3; taps++) {
    pass(400);
    tapOn(beneath);
  }
  expect([tapped, toasts()]).toEqual([[], []]);
  // Now 2100 ms after the end, though just 900 after the last swallowed tap: such taps do not
  // start the 1300 ms again.
  pass(900);
  tapOn(beneath);
  // `splice(0)` also empties the list, which `readThrough` expects to find empty.
  expect(tapped.splice(0)).toEqual(['beneath']);
  readThrough();
  tapOn(beside);
  expect(tapped.splice(0)).toEqual(['beside']);
  // The guide's finger comes next, often on this very place.
  scene.newTaskLay = { isComplete: false, showFirstEnter() {} };
  pass(1000);
  readThrough();
  // At 400 and 550 ms both taps lie within the 1300 ms, but with a guide running the place is not
  // kept, and one of them gets through.
  for (const ms of [400, 150]) {
    pass(ms);
    tapOn(beneath);
  }
  expect(tapped).toEqual(['beneath']);
});

test('a story that comes during another waits for its turn, unless the game is left', () => {
  const told: string[] = [];
  showGameGuide(PLOT, () => told.push('first'));
  showGameGuide(PLOT, () => told.push('second'));
  showGameGuide(PLOT, () => told.push('third'));
  // It has no lines, so it calls back at once instead of queueing, which puts 'empty' before
  // 'first'.
  showGameGuide(987_654, () => told.push('empty'));
  sitThrough(PLOT);
  // The first story has ended by itself and let the second open. `CleanGuilde` drops the second's
  // callback but still lets the waiting ones go on, so the third is now on show and 'second' is
  // missing from the list.
  story()?.CleanGuilde();
  expect([told, story() !== null]).toEqual([['empty', 'first'], true]);
  showGameGuide(PLOT, () => told.push('fourth'));
  // Tearing down is not closing: neither the third story's callback nor the fourth story, which
  // waits behind it, is run.
  tearDownDialogs();
  sitThrough(PLOT);
  expect([told, story()]).toEqual([['empty', 'first'], null]);
});

test('a first visit is saved when its story opens, with all that the server had sent', () => {
  const { server, guide } = openGuide({ newtaskid: 1000, later: 'kept' } as Partial<GuideRecord>);
  showGameGuide(PLOT);
  guide.showFirstEnter(UI_Name_Arena);
  guide.showFirstEnter(UI_Name_Arena);
  // Asking twice queues the story once, and nothing is saved while it waits: `openui` gets its
  // entry when the story opens.
  expect(server.requests(CMD_GUIDE)).toEqual([]);
  sitThrough(PLOT);
  const record = { newtaskid: 1000, openui: [ARENA_STORY], skip: 0, later: 'kept' };
  expect([server.requests(CMD_GUIDE), isWaiting()]).toEqual([[{ op: 1, record }], false]);
  sitThrough(ARENA_STORY);
  expect(story()).toBeNull();
});

test('a position is saved only when it is new, and the last one brings the closing story', () => {
  const { server, guide, onOver } = openGuide({ newtaskid: 204, later: 'kept' } as Partial<GuideRecord>);
  expect([guide.newTaskID, guide.isComplete, onOver.mock.calls.length]).toEqual([200, false, 0]);
  // The record stands at 204. So 203 saves nothing, 205 is saved, and 1000 has no step, which ends
  // the guide.
  for (const position of [203, 205, 1000]) {
    guide.newTaskID = position;
    guide.CountData();
    guide.SaveGuildData();
    if (position === 205)
      expect(server.requests(CMD_GUIDE)).toMatchObject([{ record: { newtaskid: 205, later: 'kept' } }]);
  }
  expect([guide.isComplete, story() !== null]).toEqual([true, true]);
});

test('a level leaves a note of what is still to be announced, but none during the guide, which may end on another device', () => {
  isSessionLoaded.set(true);
  // Each call builds a new guide, whose constructor sets `isGuideComplete` back to false; the call
  // with 601 is therefore not taken for a finished guide after the one with 1000.
  const notedAt = (newtaskid: number) => {
    announcedLevel.set(2);
    openGuide({ newtaskid });
    const atLogin = announcedLevel.get();
    setPlayerLvAndExp(gameData.game.playerLv.get() + 1, 0);
    return [atLogin, announcedLevel.get()];
  };
  expect([notedAt(1000), notedAt(601)]).toEqual([
    [2, 2],
    [undefined, undefined],
  ]);
});

test('a role without a record begins at the beginning', () => {
  const { server, guide, onOver } = openGuide({});
  expect([guide.newTaskID, guide.isComplete, onOver.mock.calls.length]).toEqual([100, false, 0]);
  // The missing position counts as 0 in the record, so showing step 100 is already progress and is
  // saved.
  expect(server.requests(CMD_GUIDE)).toEqual([{ op: 1, record: { newtaskid: 100, openui: [], skip: 0 } }]);
});

test('a load that fails or is lost is tried again, and counts once', () => {
  const { server, guide, onOver } = openGuide();
  server.reply(CMD_GUIDE, 'failed');
  // Loads go out at 0, 3000 and 9000 ms, as the wait doubles from 3000 to 6000. One has failed, so
  // two are open.
  pass(9100);
  expect([server.requests(CMD_GUIDE).length, guide.isComplete]).toEqual([2, undefined]);
  server.reply(CMD_GUIDE, { op: 0, record: { newtaskid: 903 } });
  server.reply(CMD_GUIDE, { op: 0, record: { newtaskid: 903 } });
  // Long enough for further retries, had the first answer not stopped them. The second answer is
  // ignored because the record is there, and a guide that is over on loading tells no closing
  // story.
  pass(60_000);
  expect([server.requests(CMD_GUIDE), guide.isComplete, onOver.mock.calls.length, story()]).toEqual([
    [],
    true,
    1,
    null,
  ]);
});
