import { basename, join } from 'node:path';
import sharp from 'sharp';
import { raster, toImage, toPixels } from '../base/raster';
import { pictures, rawFiles } from '../catalogue';
import type { Pixels } from '../outputs';
import { store } from './cache';
import { encode } from './encoding';
import { entries, type SheetPlan, SPRITE_FILE, type SvgSprite } from './entries';
import { packSheets } from './spritesheet';

async function storeSprite(entry: string, pixels: Pixels): Promise<string> {
  return store(entry, { [SPRITE_FILE]: await toImage(pixels).png({ compressionLevel: 1 }).toBuffer() });
}

function loadSprite(entry: string): Promise<Pixels> {
  return toPixels(sharp(join(entry, SPRITE_FILE)));
}

async function loadFrames({ frames, ...data }: SheetPlan) {
  const sprites = new Map<string, Pixels>();
  const loaded = [];
  for (const { sprite, ...frame } of frames) {
    const pixels = sprites.get(sprite) ?? (await loadSprite(sprite));
    sprites.set(sprite, pixels);
    loaded.push({ ...frame, pixels });
  }
  return { ...data, frames: loaded };
}

/** What a worker can do. Each job fills one entry of the cache and returns it. */
export const jobs = {
  async svg(sprite: SvgSprite) {
    return storeSprite(entries.svg(sprite), await raster(sprite.svg, sprite.density, sprite.oversample));
  },

  async painting(skin: string) {
    const picture = pictures.get(skin);
    if (!picture || typeof picture.draw === 'function') throw new Error('it has no recipe');
    return storeSprite(entries.painting(picture, picture.draw), await picture.draw.make());
  },

  async single(name: string, sprite: string) {
    return store(entries.single(name, sprite), { [name]: await encode(name, await loadSprite(sprite)) });
  },

  async sheet(path: string, plans: SheetPlan[]) {
    return store(entries.sheet(path, plans), await packSheets(path, await Promise.all(plans.map(loadFrames))));
  },

  async raw(path: string) {
    const file = rawFiles.get(path);
    if (!file) throw new Error('it has no recipe');
    return store(entries.raw(file), { [basename(path)]: await file.make() });
  },
};

export type Jobs = typeof jobs;
export type Order = { [Job in keyof Jobs]: { job: Job; args: Parameters<Jobs[Job]> } }[keyof Jobs];
export type Outcome = { cpuSeconds: number } & ({ entry: string } | { error: string });
