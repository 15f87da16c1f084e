/*
 * Sends small made-up frames through `packSheets` and reads back the JSON and the images that come
 * out. `block` makes the pixels, and `pack` puts all frames into one layer under one path, so a
 * test only chooses sizes, trimming and sharing.
 */
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { toPixels } from '../base/raster';
import type { Pixels } from '../outputs';
import { type Frame, packSheets } from './spritesheet';

const PATH = 'res/atlas/test.atlas';

/** Clear but for an opaque white block. */
function block(width: number, height: number, area = { x: 0, y: 0, w: width, h: height }): Pixels {
  const data = Buffer.alloc(width * height * 4);
  // An area of height 0 fills no row, which leaves the whole block clear.
  for (let y = area.y; y < area.y + area.h; y++)
    data.fill(255, (y * width + area.x) * 4, (y * width + area.x + area.w) * 4);
  return { data, width, height };
}

async function pack(frames: Frame[]) {
  const files = await packSheets(PATH, [{ frames, meta: { scale: 2 } }]);
  const sheet = (name = 'test.atlas') => JSON.parse(String(files[name]));
  return { files, sheet };
}

test('a trimmed frame remembers where it lay, an untrimmed one keeps its edges, and equal ones share a place', async () => {
  const area = { x: 10, y: 4, w: 8, h: 6 };
  const pixels = block(40, 20, area);
  // `twin` passes the same `Pixels` object and so lands in the same patch. `sliced` needs a block
  // of its own, as the first frame of an object settles the trimming for all that share it.
  const { sheet } = await pack([
    { name: 'trimmed', pixels, trim: true },
    { name: 'twin', pixels, trim: true },
    { name: 'sliced', pixels: block(40, 20, area), trim: false },
  ]);
  const { trimmed, twin, sliced } = sheet().frames;
  expect(trimmed).toMatchObject({ trimmed: true, spriteSourceSize: area, sourceSize: { w: 40, h: 20 } });
  expect(twin.frame).toEqual(trimmed.frame);
  expect(sliced).toMatchObject({ trimmed: false, frame: { w: 40, h: 20 } });
});

test('beside a frame lies its own edge, not its neighbour', async () => {
  const clear = { x: 0, y: 0, w: 0, h: 0 };
  const frames = Array.from({ length: 6 }, (_, i) => ({
    name: `${i}`,
    pixels: block(9, 9, i % 2 ? clear : undefined),
    trim: false,
  }));
  const { files, sheet } = await pack(frames);
  const page = await toPixels(sharp(files[sheet().meta.image]));
  for (const [i, { name }] of frames.entries()) {
    const { x, y, w, h } = sheet().frames[name].frame;
    // One pixel diagonally outside the frame, so within the 2 that are extruded.
    const corners = [
      [x - 1, y - 1],
      [x + w, y - 1],
      [x - 1, y + h],
      [x + w, y + h],
    ];
    expect(corners.map(([left, top]) => page.data[(top * page.width + left) * 4 + 3])).toEqual(
      Array(4).fill(i % 2 ? 0 : 255),
    );
  }
});

test('what does not fit one page goes on another, and what fits none is refused by name', async () => {
  // With 2 extruded pixels on either side, 2044 becomes 2048 and just fills a page, whereas 2046
  // becomes 2050 and is refused.
  const { files, sheet } = await pack([
    { name: 'wide', pixels: block(2044, 8), trim: true },
    { name: 'tall', pixels: block(8, 2044), trim: true },
  ]);
  const sheets = [sheet(), ...sheet().meta.related_multi_packs.map((name: string) => sheet(name))];
  expect(sheets.map(({ frames }) => Object.keys(frames)).sort()).toEqual([['tall'], ['wide']]);
  for (const { meta } of sheets) expect(files).toHaveProperty([meta.image]);
  await expect(pack([{ name: 'huge', pixels: block(2046, 2), trim: true }])).rejects.toThrow('huge');
});
