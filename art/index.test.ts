import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { hasArt, pictureIndex } from './catalogue';
import { artFile } from './index';
import { loadingScreenArt } from './loadingScreenArt';
import { entryFor, store } from './pipeline/cache';
import { delegate, effort } from './pipeline/workers';

const SLOW = 120_000;
const cache = mkdtempSync(join(tmpdir(), 'art-'));
vi.stubEnv('ART_CACHE', cache);
afterAll(() => rmSync(cache, { recursive: true }));

test(
  'an atlas is made when its page is first asked for, in the sizes that the index promised, and once only',
  async () => {
    const path = 'res/atlas/herotalk.atlas';
    const page = await artFile(`${path}.0.webp`);
    const jobs = effort.jobs;
    const sheet = JSON.parse(readFileSync((await artFile(path)) ?? '', 'utf8'));
    expect(effort.jobs).toBe(jobs);
    expect(page?.endsWith(sheet.meta.image)).toBe(true);

    const promised = Object.entries(pictureIndex()).filter(([, { atlas }]) => atlas === path);
    expect(Object.keys(sheet.frames)).toHaveLength(promised.length);
    for (const [skin, { w, h, bleed = 0 }] of promised) {
      const { scale } = sheet.meta;
      expect(sheet.frames[skin].sourceSize).toEqual({ w: (w + 2 * bleed) * scale, h: (h + 2 * bleed) * scale });
    }
  },
  SLOW,
);

test.each(['res/nothing.png', 'tongyong/heidi.png', 'res/atlas/herotalk.atlas.7.webp', 'res/../package.json'])(
  'there is no file %s',
  async (path) => expect(await artFile(path)).toBeUndefined(),
  SLOW,
);

test(
  'a drawing that cannot be read fails alone',
  async () => {
    const draw = (svg: string) => delegate({ job: 'svg', args: [{ svg, density: 1, oversample: 1 }] });
    await expect(draw('<svg')).rejects.toThrow();
    expect(await draw('<svg xmlns="http://www.w3.org/2000/svg" width="2" height="2"/>')).toContain(cache);
  },
  SLOW,
);

test('many who store one entry at once leave one whole entry', async () => {
  const entry = entryFor('contested');
  await Promise.all(Array.from({ length: 8 }, () => store(entry, { first: 'a', second: 'b' })));
  expect(readdirSync(entry).sort()).toEqual(['first', 'second']);
  expect(readdirSync(dirname(entry)).filter((name) => name.includes('.'))).toEqual([]);
});

test('all that the loading screen needs exists', () => {
  expect(loadingScreenArt().filter((path) => path !== 'res/pictures.json' && !hasArt(path))).toEqual([]);
});
