/*
 * Finds or makes the cache entry for an output path. Drawings are turned into SVG text in this
 * process, while rendering, packing and encoding are delegated to workers. Atlases and single
 * pictures first get an entry for each sprite and then refer to those, whereas animations carry
 * their SVG in the plan. All orders pass through `cachedOrMade`, and since an entry is named after
 * its inputs, a changed drawing leads to a new one.
 */
import { basename } from 'node:path';
import { setImmediate } from 'node:timers/promises';
import { PICTURE_INDEX_PATH } from '@/engine/pictureIndex';
import { page } from '../base/svg';
import { animations, atlases, atlasOf, pictureIndex, pictures, rawFiles } from '../catalogue';
import { type Animation, type Canvas, DEFAULT_DENSITY, type Drawing, type Picture } from '../outputs';
import { entryFor, isCached, store } from './cache';
import { entries, type SheetPlan, type SvgSprite } from './entries';
import type { Order } from './jobs';
import { byShortcut } from './shortcuts';
import { delegate } from './workers';

/**
 * Work in progress by entry, so that callers who want the same entry at the same time share one
 * order.
 */
const underWay = new Map<string, Promise<string>>();

async function cachedOrMade(name: string, entry: string, order: Order): Promise<string> {
  if (isCached(entry)) return entry;
  // There is no await between looking up and setting, so two callers cannot both delegate. The
  // entry is dropped when the work ends, even in failure, which lets a later call try again.
  const making = underWay.get(entry) ?? delegate(order).finally(() => underWay.delete(entry));
  underWay.set(entry, making);
  // Attached for each caller and not to the shared promise, so that the message bears the name
  // this caller asked for. The code and syscall are copied because a new Error would lose them.
  return making.catch(({ message, code, syscall }: NodeJS.ErrnoException) => {
    throw Object.assign(new Error(`Cannot make ${name}: ${message}`), { code, syscall });
  });
}

let lastTurn = Promise.resolve();

/** One drawing for each turn of the event loop, so that neither the workers nor the server's players wait for many. */
function nextTurn(): Promise<void> {
  // Each call queues behind the one before. Of three calls made together, the third goes on after
  // three turns, so even a large `Promise.all` of sketches is spread out.
  lastTurn = lastTurn.then(() => setImmediate());
  return lastTurn;
}

async function sketch(canvas: Canvas, draw: Drawing): Promise<SvgSprite> {
  await nextTurn();
  const { w, h, bleed, density = DEFAULT_DENSITY, oversample = 1 } = canvas;
  // The defaults are filled in before the entry is worked out, so a picture without a density and
  // one that states 2 share an entry if their SVG is the same.
  return { svg: page(w, h, draw(), bleed), density, oversample };
}

/** The entry of the cache that holds the drawing's pixels. */
export async function drawSvg(name: string, canvas: Canvas, draw: Drawing): Promise<string> {
  const sprite = await sketch(canvas, draw);
  return cachedOrMade(name, entries.svg(sprite), { job: 'svg', args: [sprite] });
}

/** The entry of the cache that holds the picture's pixels. */
export function drawPicture(picture: Picture): Promise<string> {
  const { skin, draw } = picture;
  if (typeof draw === 'function') return drawSvg(skin, picture, draw);
  return cachedOrMade(skin, entries.painting(picture, draw), { job: 'painting', args: [skin] });
}

export function pagesOf(animation: Animation) {
  const { path, pages = [{ actions: Object.keys(animation.actions) }] } = animation;
  // A page's own density comes first, then the animation's, then the default. The frames follow
  // the order of the animation's actions, not that of the page, and an action that the page leaves
  // out yields none: with `walk` of 8 frames and `hit` of 4, a page of `hit` has 4.
  return pages.map(({ actions, density = animation.density ?? DEFAULT_DENSITY }) => ({
    density,
    frames: Object.entries(animation.actions).flatMap(([action, { frames, draw }]) =>
      Array.from({ length: actions.includes(action) ? frames : 0 }, (_, index) => ({
        action,
        name: `${path}#${action}/${index}`,
        canvas: { ...animation, density },
        draw: () => draw(index),
      })),
    ),
  }));
}

async function makeAtlas(path: string, content: Picture[]): Promise<string> {
  const densityOf = (picture: Picture) => picture.density ?? DEFAULT_DENSITY;
  const frameOf = async (picture: Picture) => ({
    name: picture.skin,
    sprite: await drawPicture(picture),
    // Slices and cells are measured from the picture's edges.
    trim: !picture.grid && !picture.glyphs,
  });
  const planOf = async (scale: number): Promise<SheetPlan<string>> => ({
    frames: await Promise.all(content.filter((picture) => densityOf(picture) === scale).map(frameOf)),
    meta: { scale },
  });
  // One plan for each density, in order of first appearance: 2, 1.5 and 2 give a plan of two
  // frames at 2 and one of a single frame at 1.5.
  const plans = await Promise.all([...new Set(content.map(densityOf))].map(planOf));
  // All sprites must exist by now, since the worker only loads them. Their entries are part of the
  // atlas's own, so one changed picture makes a new atlas.
  return cachedOrMade(path, entries.sheet(path, plans), { job: 'atlas', args: [path, plans] });
}

/** Frames change together, so they are not cached one by one: that would be most of the cache and much of the time. */
async function makeAnimation(animation: Animation): Promise<string> {
  // The anchor is passed on as a fraction of the box: in a box of 200 by 100 the default 100, 50
  // becomes 0.5, 0.5.
  const { path, w, h, anchor: [x, y] = [w / 2, h / 2] } = animation;
  const ms = Object.fromEntries(Object.entries(animation.actions).map(([action, timing]) => [action, timing.ms]));
  const plans = await Promise.all(
    pagesOf(animation).map(async ({ density, frames }) => {
      // Lists the names of each action's frames in playing order, for this page only.
      const animations: Record<string, string[]> = {};
      for (const { action, name } of frames) animations[action] = [...(animations[action] ?? []), name];
      const spriteOf = async ({ name, canvas, draw }: (typeof frames)[number]) => ({
        name,
        sprite: await sketch(canvas, draw),
        trim: true,
        anchor: { x: x / w, y: y / h },
      });
      return { frames: await Promise.all(frames.map(spriteOf)), animations, meta: { scale: density, ms } };
    }),
  );
  return cachedOrMade(path, entries.sheet(path, plans), { job: 'animation', args: [path, plans] });
}

async function makeSingle(picture: Picture): Promise<string> {
  const name = basename(picture.skin);
  const sprite = await drawPicture(picture);
  // Drawing and encoding have separate entries, so a change to the encoding uses the sprite again
  // without redrawing it.
  return cachedOrMade(picture.skin, entries.single(name, sprite), { job: 'single', args: [name, sprite] });
}

async function makePictureIndex(): Promise<string> {
  // The JSON is its own key, so it is built on each call, and only the writing is saved.
  const json = JSON.stringify(pictureIndex());
  const entry = entryFor(json);
  return isCached(entry) ? entry : store(entry, { [basename(PICTURE_INDEX_PATH)]: json });
}

/** Every path that can be made, without the further pages of atlases and animations. */
export function outputPaths(): string[] {
  const singles = [...pictures.keys()].filter((skin) => !atlasOf(skin));
  return [PICTURE_INDEX_PATH, ...rawFiles.keys(), ...atlases.keys(), ...singles, ...animations.keys()];
}

/** The entry of the cache that holds the file of this path, with its further pages beside it. */
export async function make(path: string): Promise<string | undefined> {
  if (path === PICTURE_INDEX_PATH) return makePictureIndex();
  const atlas = atlases.get(path);
  if (atlas) return byShortcut(path, () => makeAtlas(path, atlas));
  const animation = animations.get(path);
  if (animation) return byShortcut(path, () => makeAnimation(animation));
  const file = rawFiles.get(path);
  if (file) return cachedOrMade(path, entries.raw(file), { job: 'raw', args: [path] });
  const picture = pictures.get(path);
  // A picture that belongs to an atlas has no file of its own, so its skin gives undefined, as an
  // unknown path does.
  return picture && !atlasOf(path) ? byShortcut(path, () => makeSingle(picture)) : undefined;
}
