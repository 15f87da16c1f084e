import { basename } from 'node:path';
// The package's main file is not the module that it claims to be.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import type { WebpOptions } from 'sharp';
import { toImage } from '../base/raster';
import type { Pixels } from '../outputs';
import type { Files } from './cache';

const MAX_PAGE = 2048;
/** Each frame's edge is repeated this far, so that a stretched or scaled frame never picks up its neighbour. */
const EXTRUSION = 2;

/** Transparency is stored without loss, and is most of a glow's bytes: so it is cut down to a number of steps. */
function alphaSteps(path: string): number {
  const isInked = /\/(word|skill|item|tx|zhenbao|1\.3)\.atlas$|\/ani\/(hero|soldier|boss|skill)\//.test(path);
  if (isInked) return 16;
  if (path.includes('/ani/effect/')) return 32;
  // Wide lights on a dimmed screen would show fewer steps as rings.
  return path.endsWith('.ani') ? 64 : 112;
}

function pageEncoding(path: string): WebpOptions {
  // The encoder gives 16 steps at 70, and 8 more for each point above.
  const alphaQuality = 70 + (alphaSteps(path) - 16) / 8;
  // What stands still is looked at more closely.
  return { quality: path.endsWith('.atlas') ? 76 : 68, alphaQuality, effort: 4 };
}

export interface Frame {
  name: string;
  /** Frames that share one `Pixels` object share their place on the page. */
  pixels: Pixels;
  trim: boolean;
  anchor?: { x: number; y: number };
}

export interface SheetData {
  animations?: Record<string, string[]>;
  meta: { scale: number; ms?: Record<string, number> };
}

interface Area {
  x: number;
  y: number;
  w: number;
  h: number;
}

class Patch {
  x = 0;
  y = 0;
  readonly width: number;
  readonly height: number;
  readonly frames: Frame[] = [];

  constructor(
    readonly pixels: Pixels,
    readonly area: Area,
  ) {
    this.width = area.w + 2 * EXTRUSION;
    this.height = area.h + 2 * EXTRUSION;
  }
}

function visibleArea({ data, width, height }: Pixels): Area {
  let [left, top, right, bottom] = [width, height, -1, -1];
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      if ((data[(y * width + x) * 4 + 3] ?? 0) < 2) continue;
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = y;
    }
  }
  return right < 0 ? { x: 0, y: 0, w: 1, h: 1 } : { x: left, y: top, w: right - left + 1, h: bottom - top + 1 };
}

function patchesOf(frames: Frame[]): Patch[] {
  const patches = new Map<Pixels, Patch>();
  for (const frame of frames) {
    const { pixels } = frame;
    const whole = { x: 0, y: 0, w: pixels.width, h: pixels.height };
    const patch = patches.get(pixels) ?? new Patch(pixels, frame.trim ? visibleArea(pixels) : whole);
    if (Math.max(patch.width, patch.height) > MAX_PAGE) throw new Error(`${frame.name} is too large for an atlas page`);
    patch.frames.push(frame);
    patches.set(pixels, patch);
  }
  return [...patches.values()];
}

function paste(page: Pixels, { pixels, area, x, y, height }: Patch): void {
  for (let row = 0; row < height; row++) {
    const sourceRow = area.y + Math.min(area.h - 1, Math.max(0, row - EXTRUSION));
    const from = (sourceRow * pixels.width + area.x) * 4;
    const to = ((y + row) * page.width + x + EXTRUSION) * 4;
    const length = area.w * 4;
    pixels.data.copy(page.data, to, from, from + length);
    page.data.fill(pixels.data.subarray(from, from + 4), to - EXTRUSION * 4, to);
    page.data.fill(pixels.data.subarray(from + length - 4, from + length), to + length, to + length + EXTRUSION * 4);
  }
}

function describe({ frames, pixels, area, x, y }: Patch) {
  const place = {
    frame: { x: x + EXTRUSION, y: y + EXTRUSION, w: area.w, h: area.h },
    trimmed: area.w < pixels.width || area.h < pixels.height,
    spriteSourceSize: area,
    sourceSize: { w: pixels.width, h: pixels.height },
  };
  return frames.map(({ name, anchor }) => [name, { ...place, anchor }] as const);
}

/** Frames of one density: a page has only one scale. */
export interface Layer extends SheetData {
  frames: Frame[];
}

interface Page {
  bin: { width: number; height: number; rects: Patch[] };
  data: SheetData;
}

/**
 * PixiJS spritesheets: the file itself, then `name.1.json` and so on, each with its `name.N.webp`. An atlas is fetched
 * whole. Each page of an animation stands alone, since many an action is played late or never.
 */
export async function packSheets(path: string, layers: Layer[]): Promise<Files> {
  const name = basename(path);
  const pages: Page[] = layers.flatMap(({ frames, ...data }) => {
    const packer = new MaxRectsPacker<Patch>(MAX_PAGE, MAX_PAGE, 0, { smart: true, pot: false, square: false });
    packer.addArray(patchesOf(frames));
    if (data.animations && packer.bins.length > 1) throw new Error(`${name} has too many frames for an atlas page`);
    return packer.bins.map((bin) => ({ bin, data }));
  });
  if (!pages.length) pages.push({ bin: { width: 1, height: 1, rects: [] }, data: { meta: { scale: 1 } } });
  const sheetNames = pages.map((_, index) => (index ? `${name}.${index}.json` : name));
  const files: Files = {};
  const pageOf = Object.fromEntries(
    pages.flatMap(({ data }, index) => Object.keys(data.animations ?? {}).map((action) => [action, index])),
  );
  for (const [index, { bin, data }] of pages.entries()) {
    const { width, height, rects } = bin;
    const page = { data: Buffer.alloc(width * height * 4), width, height };
    for (const patch of rects) paste(page, patch);
    const image = `${name}.${index}.webp`;
    files[image] = await toImage(page).webp(pageEncoding(path)).toBuffer();
    files[sheetNames[index] ?? name] = JSON.stringify({
      frames: Object.fromEntries(rects.flatMap(describe)),
      animations: data.animations,
      meta: {
        ...data.meta,
        image,
        size: { w: width, h: height },
        related_multi_packs: index || data.animations ? [] : sheetNames.slice(1),
        pageOf: data.animations && pageOf,
      },
    });
  }
  return files;
}
