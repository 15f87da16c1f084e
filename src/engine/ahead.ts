import { Container, RenderTexture, Sprite, Texture, TilingSprite } from 'pixi.js';
import { Box } from './Box';
import { borrow, download, freshImages, isLoading, isSmallDevice } from './loader';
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

/**
 * Has files ready before the screens that show them open.
 * @returns the way to give them back, for `own`
 */
export const prefetch: Prefetch = (paths) => whenCalm(paths, (path) => borrow(path, () => {}));

/**
 * The same for the main screen, which stays and leads almost everywhere: a small device only downloads them, and unpacks
 * what is then shown.
 */
export const foresee: Prefetch = (paths) => {
  if (!isSmallDevice) return prefetch(paths);
  return whenCalm(paths, (path) => {
    void download([path]);
    return () => {};
  });
};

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
  if (isLoading() || now < quietUntil) return;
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
