import { beforeEach, expect, test, vi } from 'vitest';
import { stage } from '@/engine';
import '@/hud/guide/StoryLayer';
import { storyLines } from '@/core/stories';
import { createUIByName, layerIsInStage, UI_SHOW_TYPE, UI_ZORDER, View } from '@/ui/screens';
import { freshGame, pass, screenNames, tap } from '@/ui/testing';
import './Prologue';

/**
 * How long a line stays without a tap. The times below follow from it: three lines lead from 2000
 * to the fight at 32,000, and four from 35,950 to the card at 75,950. A longer story or slower
 * card moves all that come after.
 */
const LINE_MS = 10_000;
/** For a player who never taps. */
const BEGINS = { challenge: 2000, fight: 32_000, afterFight: 35_950, card: 75_950, arrival: 78_950, game: 98_950 };

const story = () => layerIsInStage('newGuideLayer');
/**
 * A negative `at` counts from the end, so -1 is a story's last line.
 */
const lineOf = (kind: number, at: number) => storyLines(kind).at(at)?.conversation;

function begin() {
  const prologue = createUIByName('GameGuideLayer', UI_SHOW_TYPE.TYPE_NONE, UI_ZORDER.ZORDER_BaseUI);
  if (!prologue) throw new Error('not opened');
  const switchToGame = vi.fn(() => prologue.destroy());
  // The prologue looks for this layer by name when it is over, and calls its `switchToGame`.
  stage.add(Object.assign(new View({ name: 'GameBaseLayer' }), { switchToGame })).add(prologue);
  prologue.onOpened();
  return { prologue, switchToGame };
}

beforeEach(freshGame);

test('left alone it plays to its end: nobody dies, and the game begins once', () => {
  const { prologue, switchToGame } = begin();
  let now = 0;
  // Takes times from the beginning, not from the last step, so they have to be given in rising
  // order.
  const passUntil = (ms: number) => {
    pass(ms - now);
    now = ms;
  };
  passUntil(BEGINS.challenge + 100);
  expect([prologue.frame.alpha, story()?.lab_content2.html]).toEqual([0, lineOf(1, 0)]);
  passUntil(BEGINS.afterFight - 200);
  const { leftHeros = [], rightHeros = [] } = prologue.fightLayer?.fight.field ?? {};
  // The fourth ends at 10, badly hurt but above zero.
  expect([...leftHeros, ...rightHeros].map(({ curHp }) => curHp)).toEqual([1e6, 1e6, 1e6, 10]);
  expect(prologue.bg1.skin).toBe('res/maps/map_1001_6.png');
  passUntil(BEGINS.afterFight + 200);
  expect([prologue.bg1.skin, story()?.lab_content2.html]).toEqual(['res/maps/map_1001_1.png', lineOf(2, 0)]);
  passUntil(BEGINS.card + 1500);
  expect([prologue.frame.alpha, prologue.content.text]).toEqual([1, expect.stringContaining('偷渡')]);
  passUntil(BEGINS.game - 200);
  expect(switchToGame).not.toHaveBeenCalled();
  // Waits one line longer than needed, so that a second call would be caught.
  passUntil(BEGINS.game + LINE_MS);
  expect([switchToGame.mock.calls.length, screenNames()]).toEqual([1, ['GameBaseLayer']]);
});

/**
 * By `game` the prologue is destroyed, and there is no button left to tap.
 */
const MOMENTS = Object.entries({ opening: 0, ...BEGINS }).filter(([name]) => name !== 'game');

test.each(MOMENTS)('a skip during the %s leaves one line, and one tap enters the game', (_name, begins) => {
  const { prologue, switchToGame } = begin();
  pass(begins + 1500);
  tap(prologue.jump);
  // Stops just short of the line's end, so the tap below is what enters the game.
  pass(LINE_MS - 100);
  expect([prologue.fightLayer, prologue.frame.visible, prologue.jump.visible]).toEqual([null, false, false]);
  expect([prologue.bg1.skin, story()?.lab_content2.html]).toEqual(['res/maps/map_1001_1.png', lineOf(3, -1)]);
  tap(prologue);
  pass(LINE_MS);
  expect([switchToGame.mock.calls.length, screenNames()]).toEqual([1, ['GameBaseLayer']]);
});

test("a tap in the middle of a story's panel goes on to the next line, and skips nothing", () => {
  begin();
  pass(BEGINS.challenge + 400);
  const open = story();
  tap(open?.img_panel);
  expect(story()?.lab_content2.html).toBe(lineOf(1, 1));
});
