import { Container, RenderTexture, Sprite, Texture, TilingSprite } from 'pixi.js';
import { Box } from './Box';
import { clock } from './clock';
import { borrow, download, freshImages, hasRoomAhead, isLoading, isSmallDevice } from './loader';
import { stage } from './stage';

// Work that would otherwise fall between a tap and its screen is done in frames in which nothing is loading.

const SPARE_MS = 2;
/** A screen that has just opened also asks the server, and the answer brings pictures that are wanted at once. */
const ANSWER_MS = 200;

let quietUntil = 0;

const chores = new Set<() => void>([compileShaders]);

/** One file after another, behind all that is wanted now. */
function whenCalm(paths: readonly string[], fetch: (path: string) => () => void) {
  const loans: (() => void)[] = [];
  const wishes = paths.map((path) => () => void loans.push(fetch(path)));
  for (const wish of wishes) chores.add(wish);
  quietUntil = performance.now() + ANSWER_MS;
  return () => {
    for (const wish of wishes) chores.delete(wish);
    for (const giveBack of loans) giveBack();
  };
}

type Prefetch = (paths: readonly string[]) => () => void;

function leavePacked(path: string) {
  void download([path]);
  return () => {};
}

/**
 * Has files ready before the screens that show them open. A small device only downloads what it has no room for.
 * @returns the way to give them back, for `own`
 */
export const prefetch: Prefetch = (paths) =>
  whenCalm(paths, (path) => (hasRoomAhead() ? borrow(path, () => {}) : leavePacked(path)));

/** The same for the main screen, which stays and leads almost everywhere: a small device only downloads them. */
export const foresee: Prefetch = (paths) => (isSmallDevice ? whenCalm(paths, leavePacked) : prefetch(paths));

/** Until its screen has opened, which may wait for the server first. */
const HELD_MS = 3000;

/** Unpacks at once what is about to be shown: a small device may only have downloaded it. */
export function hasten(paths: readonly string[]) {
  const loans = paths.map((path) => borrow(path, () => {}));
  clock.once(loans, HELD_MS, () => {
    for (const giveBack of loans) giveBack();
  });
}

/** The same for what a button leads to, as soon as the finger is on it. */
export function hastenOnPress(button: Box, artBehind: () => readonly string[]) {
  button.on('pointerdown', () => hasten(artBehind()));
}

/** A shader is compiled when it first draws, and the frame waits for it. */
function compileShaders() {
  const samples = new Container();
  samples.addChild(new TilingSprite({ texture: Texture.WHITE }));
  const grey = samples.addChild(new Box({ width: 1, height: 1 }).clip());
  grey.add(new Sprite(Texture.WHITE));
  grey.grey = true;
  const target = RenderTexture.create({ width: 1, height: 1 });
  stage.renderer.render({ container: samples, target });
  samples.destroy({ children: true });
  target.destroy(true);
}

function workAhead() {
  const now = performance.now();
  if (isLoading() || now < quietUntil || !stage.canDraw) return;
  const end = now + SPARE_MS;
  // Left alone, a picture goes to the graphics card in the frame that first draws it.
  for (const image of freshImages) {
    freshImages.delete(image);
    stage.renderer.texture.initSource(image.source);
    if (performance.now() > end) break;
  }
  for (const chore of chores) {
    chores.delete(chore);
    chore();
    if (isLoading()) break;
  }
}

stage.onFrame(workAhead);

export const isWorkingAhead = () => isLoading() || chores.size > 0 || freshImages.size > 0;
