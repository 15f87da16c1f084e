/*
 * Lays out pictures and animation frames on numbered PNG sheets, each with its label below.
 * `exhibits` has the sprites drawn, or takes them from the cache, and works out their size on the
 * sheet; `arrange` places them in rows; `writeSheet` composes one sheet at a time. Sizes are in
 * design pixels times the zoom, whatever density a sprite has.
 */
import { mkdir, rm } from 'node:fs/promises';
import { join } from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import { text } from '../base/lettering';
import { COLOR } from '../base/palette';
import { raster, toImage } from '../base/raster';
import { page } from '../base/svg';
import { animations, pictures } from '../catalogue';
import type { Canvas } from '../outputs';
import { SPRITE_FILE } from './entries';
import { drawPicture, drawSvg, pagesOf } from './make';

const SHEET = { w: 1600, h: 1500, ground: '#7C8479' };
const LARGEST = { w: 780, h: 700 };
const GAP = 8;
/**
 * `perCharacter` is an estimate of the width, used only to keep neighbouring labels apart.
 */
const LABEL = { size: 12, h: 18, perCharacter: 7 };

interface Exhibit {
  label: string;
  sprite: string;
  w: number;
  h: number;
}
type Placed = Exhibit & { x: number; y: number };

function exhibit(label: string, sprite: string, { w, h, bleed = 0 }: Canvas, zoom: number): Exhibit {
  const [width, height] = [w + 2 * bleed, h + 2 * bleed];
  // The zoom is an upper bound. A box of 1560 by 700 at zoom 1 is limited by its width to 0.5, and
  // becomes 780 by 350.
  const scale = Math.min(zoom, LARGEST.w / width, LARGEST.h / height);
  return { label, sprite, w: Math.ceil(width * scale), h: Math.ceil(height * scale) };
}

/** Without a filter an animation shows one frame only, or there would be hundreds of sheets. */
async function exhibits(filter: RegExp | undefined, zoom: number): Promise<Exhibit[]> {
  const wanted = (name: string) => !filter || filter.test(name);
  const stills = [...pictures.values()]
    .filter(({ skin }) => wanted(skin))
    .map(async (picture) => exhibit(picture.skin.replace(/\.png$/, ''), await drawPicture(picture), picture, zoom));
  const strips = [...animations.values()]
    .filter(({ path }) => wanted(path))
    .flatMap((animation) => {
      const all = pagesOf(animation).flatMap(({ frames }) => frames);
      // The filter makes a new array, so the splice below takes the middle frame out of a copy. Of
      // 12 frames it picks index 6, of 5 index 2.
      const firstAction = all.filter(({ action }) => action === all[0]?.action);
      // An effect's first frame is nearly empty.
      const frames = filter ? all : firstAction.splice(firstAction.length / 2, 1);
      return frames.map(async ({ name, canvas, draw }, index) => {
        // Only the first frame shown carries the path; the others are labelled with action and
        // index.
        const label = index ? name.replace(/.*#/, '') : animation.path.replace('res/ani/', '');
        return exhibit(label, await drawSvg(name, canvas, draw), canvas, zoom);
      });
    });
  return Promise.all([...stills, ...strips]);
}

function arrange(all: Exhibit[]): Placed[][] {
  const sheets: Placed[][] = [];
  let [x, y, rowBottom] = [GAP, GAP, GAP];
  for (const item of all) {
    // A long label can need more room than its picture: 20 characters take 140, even under an icon
    // 64 wide.
    const room = Math.max(item.w, Math.ceil(item.label.length * LABEL.perCharacter));
    if (x + room > SHEET.w) [x, y] = [GAP, rowBottom];
    // This test follows the wrapping, as a new row may no longer fit. The largest item needs 726
    // with its gap and label, so it fits on a fresh sheet.
    if (!sheets.length || y + item.h + LABEL.h > SHEET.h) {
      sheets.push([]);
      [x, y, rowBottom] = [GAP, GAP, GAP];
    }
    sheets.at(-1)?.push({ ...item, x, y });
    x += room + GAP;
    rowBottom = Math.max(rowBottom, y + item.h + LABEL.h + GAP);
  }
  return sheets;
}

async function writeSheet(file: string, items: Placed[]): Promise<void> {
  // No sheet is empty, since `arrange` adds one only when it has an item to put there.
  const height = Math.max(...items.map(({ y, h }) => y + h + LABEL.h));
  const labels = items.map(({ label, x, y, h }) =>
    text(x, y + h + LABEL.h / 2, label, LABEL.size, { align: 'start', fill: COLOR.cream }),
  );
  const ground = `<rect width="100%" height="100%" fill="${SHEET.ground}"/>`;
  const overlays = items.map(async ({ sprite, x, y, w, h }): Promise<OverlayOptions> => {
    const input = await sharp(join(sprite, SPRITE_FILE)).resize(w, h, { fit: 'fill' }).toBuffer();
    return { input, left: x, top: y };
  });
  const sheet = toImage(await raster(page(SHEET.w, height, ground + labels.join(''))));
  await sheet.composite(await Promise.all(overlays)).toFile(file);
}

/** Pictures to look through, of everything whose name matches. Returns their files. */
export async function writeContactSheets(folder: string, filter?: RegExp, zoom = 1): Promise<string[]> {
  const sheets = arrange(await exhibits(filter, zoom));
  // Deletes everything in the folder, so it must hold nothing but sheets. By now all sprites are
  // drawn, so a failed drawing leaves the earlier sheets in place.
  await rm(folder, { recursive: true, force: true });
  await mkdir(folder, { recursive: true });
  const files = [];
  for (const [index, items] of sheets.entries()) {
    const file = join(folder, `${index + 1}.png`);
    await writeSheet(file, items);
    files.push(file);
  }
  return files;
}
