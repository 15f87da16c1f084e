/*
 * Checks the making of art against real files: atlases and their pages, failing drawings, the
 * cache and the list for the loading screen. All tests share one temporary cache folder, which is
 * removed at the end, and a pretended machine with one processor, so that jobs queue up in a known
 * order. The tests of the cache use entry names of their own and do not disturb each other.
 */
import { existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, utimesSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { page } from './base/svg';
import { hasArt, pictureIndex } from './catalogue';
import { loadingScreenArt } from './downloads';
import { artFile } from './index';
import { entryFor, isCached, prune, store } from './pipeline/cache';
import { delegate, effort } from './pipeline/workers';

/**
 * Two minutes in milliseconds, for the tests that may have to draw.
 */
const SLOW = 120_000;
const cache = mkdtempSync(join(tmpdir(), 'art-'));
// Imports are evaluated before this line, so the stub reaches only code that reads the variable
// later, when it is used.
vi.stubEnv('ART_CACHE', cache);
// With a single worker, every job waits behind the one before.
vi.mock('node:os', async (original) => ({ ...(await original<object>()), availableParallelism: () => 1 }));
afterAll(() => rmSync(cache, { recursive: true }));

test(
  'an atlas is made when its page is first asked for, in the sizes that the index promised, and once only',
  async () => {
    const path = 'res/atlas/herotalk.atlas';
    const image = await artFile(`${path}.0.webp`);
    // Counted after the page was made: if asking for the atlas itself started another job, the
    // number would differ below.
    const jobs = effort.jobs;
    // An undefined path becomes an empty one, which cannot be read, so the test fails here.
    const sheet = JSON.parse(readFileSync((await artFile(path)) ?? '', 'utf8'));
    expect(effort.jobs).toBe(jobs);
    expect(image?.endsWith(sheet.meta.image)).toBe(true);

    const promised = Object.entries(pictureIndex()).filter(([, { atlas }]) => atlas === path);
    expect(Object.keys(sheet.frames)).toHaveLength(promised.length);
    for (const [skin, { w, h, bleed = 0 }] of promised) {
      const { scale } = sheet.meta;
      // The bleed is added on both sides before scaling: a picture of 60 by 66 with a bleed of 2
      // at scale 2 must measure 128 by 140.
      expect(sheet.frames[skin].sourceSize).toEqual({ w: (w + 2 * bleed) * scale, h: (h + 2 * bleed) * scale });
    }
  },
  SLOW,
);

// The third path belongs to a real atlas, since its suffix is stripped to find the output, but the
// atlas has no page 7.
test.each(['res/nothing.png', 'tongyong/heidi.png', 'res/atlas/herotalk.atlas.7.webp', 'res/../package.json'])(
  'there is no file %s',
  async (path) => expect(await artFile(path)).toBeUndefined(),
  SLOW,
);

/**
 * Nested half-transparent groups whose content starts 9000 units to the left of a page only 10
 * wide.
 */
const LAYER_FAR_OUTSIDE =
  '<g opacity=".5"><rect x="-9000" width="9005" height="9"/><g opacity=".5"><rect x="900" width="5" height="5"/></g></g>';

test.each([
  ['cannot be read', '<g', /parsing/],
  ['kills its worker', LAYER_FAR_OUTSIDE, /the worker died/],
])(
  'a drawing that %s fails alone, and those that wait behind it are made',
  async (_, body, reason) => {
    // Both jobs are handed over at once, so the good one is already waiting when the bad one
    // fails. allSettled is needed because Promise.all would reject with the first failure and hide
    // the second result.
    const draw = (svg: string) => delegate({ job: 'svg', args: [{ svg, density: 1, oversample: 1 }] });
    const [bad, good] = await Promise.allSettled([draw(page(10, 10, body)), draw(page(2, 2, ''))]);
    expect(bad).toMatchObject({ reason: { message: expect.stringMatching(reason) } });
    expect(good).toMatchObject({ value: expect.stringContaining(cache) });
  },
  SLOW,
);

test('many who store one entry at once leave one whole entry', async () => {
  const entry = entryFor('contested');
  // Eight writers race for the same entry; none may throw, and the last check wants no neighbour
  // with a dot in its name left behind.
  await Promise.all(Array.from({ length: 8 }, () => store(entry, { first: 'a', second: 'b' })));
  expect(readdirSync(entry).sort()).toEqual(['first', 'second']);
  expect(readdirSync(dirname(entry)).filter((name) => name.includes('.'))).toEqual([]);
});

test('pruning takes only the entries that were not used for long', async () => {
  const longAgo = new Date(Date.now() - 30 * 24 * 3600 * 1000);
  const stored = (name: string) => store(entryFor(name), { file: name });
  const [fresh, forgotten, usedAgain] = [await stored('fresh'), await stored('forgotten'), await stored('used again')];
  // Both entries are made thirty days old. Asking isCached about one of them counts as a use and
  // must come before prune, which then removes only the other.
  for (const entry of [forgotten, usedAgain]) utimesSync(entry, longAgo, longAgo);
  isCached(usedAgain);
  await prune();
  expect([fresh, forgotten, usedAgain].map(existsSync)).toEqual([true, false, true]);
});

test('all that the loading screen needs exists', () => {
  // Comparing with an empty list makes a failure print the paths that are missing.
  expect(loadingScreenArt().filter((path) => path !== 'res/pictures.json' && !hasArt(path))).toEqual([]);
});
