/*
 * Does the work that fills the cache: rendering, running recipes, encoding and packing. `svg` and
 * `painting` leave a sprite in an entry, which `single` and `atlas` load again by that entry's
 * path. Each job works out its entry through `entries`, just as make.ts does before ordering it,
 * so both must pass the same inputs or the result is stored where nobody looks.
 */
import { basename, join } from 'node:path';
import sharp from 'sharp';
import { raster, toImage, toPixels } from '../base/raster';
import { pictures, rawFiles } from '../catalogue';
import type { Pixels } from '../outputs';
import { store } from './cache';
import { encode } from './encoding';
import { entries, type SheetPlan, SPRITE_FILE, type SvgSprite } from './entries';
import { type Frame, type Layer, packSheets } from './spritesheet';

async function storeSprite(entry: string, pixels: Pixels): Promise<string> {
  // Level 1 trades size for speed. PNG loses nothing at any level, so the later steps are not
  // affected.
  return store(entry, { [SPRITE_FILE]: await toImage(pixels).png({ compressionLevel: 1 }).toBuffer() });
}

function loadSprite(entry: string): Promise<Pixels> {
  return toPixels(sharp(join(entry, SPRITE_FILE)));
}

const render = ({ svg, density, oversample }: SvgSprite) => raster(svg, density, oversample);

async function storeSheets<Sprite extends SvgSprite | string>(
  path: string,
  plans: SheetPlan<Sprite>[],
  pixelsOf: (sprite: Sprite) => Promise<Pixels>,
): Promise<string> {
  const layers: Layer[] = [];
  for (const plan of plans) {
    // Frames with the same drawing are rendered or loaded once. The SVG alone is enough as a key
    // because a plan has one density; the map is new for each plan, as another density needs other
    // pixels.
    const known = new Map<string, Pixels>();
    const frames: Frame[] = [];
    for (const { sprite, ...frame } of plan.frames) {
      const key = typeof sprite === 'string' ? sprite : sprite.svg;
      const pixels = known.get(key) ?? (await pixelsOf(sprite));
      known.set(key, pixels);
      frames.push({ ...frame, pixels });
    }
    layers.push({ ...plan, frames });
  }
  return store(entries.sheet(path, plans), await packSheets(path, layers));
}

/** What a worker can do. Each job fills one entry of the cache and returns it. */
export const jobs = {
  async svg(sprite: SvgSprite) {
    return storeSprite(entries.svg(sprite), await render(sprite));
  },

  // Takes the name only, because a recipe consists of functions, which cannot be sent to another
  // process. The worker finds it in its own catalogue.
  async painting(skin: string) {
    const picture = pictures.get(skin);
    if (!picture || typeof picture.draw === 'function') throw new Error('it has no recipe');
    return storeSprite(entries.painting(picture, picture.draw), await picture.draw.make());
  },

  async single(name: string, sprite: string) {
    return store(entries.single(name, sprite), { [name]: await encode(name, await loadSprite(sprite)) });
  },

  atlas: (path: string, plans: SheetPlan<string>[]) => storeSheets(path, plans, loadSprite),

  animation: (path: string, plans: SheetPlan<SvgSprite>[]) => storeSheets(path, plans, render),

  async raw(path: string) {
    const file = rawFiles.get(path);
    if (!file) throw new Error('it has no recipe');
    return store(entries.raw(file), { [basename(path)]: await file.make() });
  },
};

export type Jobs = typeof jobs;
/**
 * One variant for each job, so that the compiler ties the arguments to the name: `raw` goes with
 * one string and nothing else.
 */
export type Order = { [Job in keyof Jobs]: { job: Job; args: Parameters<Jobs[Job]> } }[keyof Jobs];
/** What the system refuses, such as room on the disk, has its code. */
export type Failure = { message: string } & Pick<NodeJS.ErrnoException, 'code' | 'syscall'>;
export type Outcome = { cpuSeconds: number } & ({ entry: string } | { failure: Failure });
