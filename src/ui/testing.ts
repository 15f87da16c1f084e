import { type Container, Matrix, RenderTexture } from 'pixi.js';
import { HOUR, setServerTime, startOfServerDay } from '@/core/clock';
import { json_mergeJson } from '@/core/res';
import { setMergedTables } from '@/core/tables';
import { Box, clock, FONT_PATHS, haveLooked, load, loadOne, PICTURE_INDEX_PATH, stage } from '@/engine';
import { initGameData, isInPlay } from '@/session';
import { forgetUntold } from '@/session/untold';
import { closeBuyWaitingLayer, closeWaitingLayer } from './feedback';
import { TipLayer } from './feedback/TipLayer';
import { changeDialogSetting, dialogLayer, openScreens, scene, tearDownDialogs } from './screens';
import { demandStakes } from './stakes';

const STEP_MS = 10;

/** For `beforeEach`: a blank session, the real tables, and an empty stage whose clock moves only by `pass`. */
export async function freshGame() {
  demandStakes();
  // At noon, so that no test comes upon midnight by the hour at which it is run.
  setServerTime(startOfServerDay(Date.now()) + 12 * HOUR);
  initGameData();
  await Promise.all([stage.start(), load([PICTURE_INDEX_PATH, ...FONT_PATHS])]);
  stage.ticker.stop();
  // From a whole millisecond on, all sums are exact: what lasts 300 ms is over after `pass(300)`.
  clock.advance(Math.ceil(clock.now) - clock.now);
  stage.setScaleMode('showAll');
  changeDialogSetting();
  scene.gameLayer = scene.newTaskLay = undefined;
  isInPlay.set(false);
  closeWaitingLayer();
  closeBuyWaitingLayer();
  tearDownDialogs();
  // Toasts must end by themselves, to return to their pool.
  const lasting = ['waitingLayer', 'buyWaiting', 'TipLayer', dialogLayer.name];
  for (const child of [...stage.children]) if (!lasting.includes(child.label)) child.destroy();
  pass(3000);
  // What was torn down has noted what it had not told yet.
  forgetUntold();
  setMergedTables((await loadOne<Record<string, string>>(json_mergeJson)) ?? {});
  isInPlay.set(true);
}

/** Stands in for the beginner's guide, above which popups open while it runs. */
export function withGuide({ isComplete }: { isComplete: boolean }) {
  scene.newTaskLay = { isComplete, showFirstEnter() {} };
}

/** Moves the game's clock, without drawing. */
export function pass(ms: number) {
  for (let left = ms; left > 0; left -= STEP_MS) clock.advance(Math.min(STEP_MS, left));
}

export interface Area {
  x?: number;
  y?: number;
  width: number;
  height: number;
}

/** What lies in an area of the node, with nothing behind it: four numbers for each pixel. */
export function pixelsOf(container: Container, { x = 0, y = 0, width, height }: Area) {
  const { renderer } = stage;
  const target = RenderTexture.create({ width, height, resolution: 1 });
  renderer.render({ container, target, transform: new Matrix().translate(-x, -y), clearColor: [0, 0, 0, 0] });
  const { pixels } = renderer.texture.getPixels(target);
  target.destroy(true);
  return pixels;
}

/** Sends a pointer event to the canvas at a point of a node: its centre unless given. */
export function point(
  type: 'down' | 'move' | 'up' | 'cancel',
  node: Box,
  at = { x: node.width / 2, y: node.height / 2 },
  pointerId = 1,
) {
  // Hits are found by where things were last drawn.
  stage.frame(0);
  const { x, y } = stage.toPage(node, at);
  const button = type === 'down' || type === 'up' ? 0 : -1;
  const init = { clientX: x, clientY: y, button, bubbles: true, pointerType: 'mouse', pointerId, isPrimary: true };
  stage.renderer.canvas.dispatchEvent(new PointerEvent(`pointer${type}`, init));
}

/** Drags a finger along these heights and lifts it in full motion. */
export function flick(node: Box, x: number, ys: readonly [number, ...number[]]) {
  // On a busy machine so much time passes between two of its events that the finger would seem to rest.
  const time = performance.now();
  performance.now = () => time;
  try {
    point('down', node, { x, y: ys[0] });
    for (const y of ys) point('move', node, { x, y });
    point('up', node, { x, y: ys.at(-1) as number });
  } finally {
    Reflect.deleteProperty(performance, 'now');
  }
}

/** Taps where the node is, whatever lies above it. */
export function tap(node: Box | undefined) {
  // What has just been answered is drawn in the next frame.
  clock.advance(0);
  haveLooked();
  tapOn(node);
}

/** The same for a finger that taps on: without a look at what has come to lie there. */
export function tapOn(node: Box | undefined) {
  if (!node) throw new Error('There is nothing to tap');
  point('down', node);
  point('up', node);
}

/** A screen that must be there, once its opening effect is over. What has had no answer by then is taken for lost. */
export function opened<T>(screen: T | null): T {
  if (!screen) throw new Error('The screen is not open');
  pass(400);
  if (screen instanceof Box && screen.children.some(({ renderable }) => !renderable)) pass(1600);
  return screen;
}

/** Each text that can be read in it. */
function textsIn(node: Container): [text: Container, words: string][] {
  if (!node.visible || !node.renderable) return [];
  return 'text' in node && node.text ? [[node, String(node.text)]] : node.children.flatMap(textsIn);
}

/** All that can be read in it. */
export const wordsIn = (node: Container) => textsIn(node).map(([, words]) => words);

/** What a window says before its first answer. Fails if it then takes back any of it, even where another text says the same. */
export function saidAtOnce(view: Container | null, answer: () => void) {
  if (!view) throw new Error('The screen is not open');
  pass(400);
  const said = textsIn(view);
  answer();
  pass(10);
  const now = new Map(textsIn(view));
  const takenBack = said.filter(([text, words]) => now.get(text) !== words);
  if (takenBack.length > 0) throw new Error(`Taken back: ${takenBack.map(([, words]) => words).join(', ')}`);
  return said.map(([, words]) => words);
}

/** Bottom to top. */
export const screenNames = () => openScreens().map(({ name }) => name);

export const toasts = () => openScreens().flatMap((view) => (view instanceof TipLayer ? view.lab_text.text : []));
