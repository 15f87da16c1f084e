/*
 * Measures how much memory textures and decoded pictures take on a phone's screen, once on the
 * main screen and once after a tour of large ones. A wrapper around `createImageBitmap` goes into
 * the page before its own scripts and remembers each bitmap made. Both measurements wait for calm,
 * then read the texture list and the wrapper's sum.
 */
import { sumOf } from '@/core/numbers';
import { type Measure, type Player, play } from '../harness';
import { Camp } from '../harness/tourist';
import { sightOf } from '../harness/ways';

const LARGE_SCREENS = [
  'WorldMapLayer',
  'RoleLayer',
  'BagLayer',
  'ShopLayer',
  'SummonLayer',
  'ArenaLayer',
  'MainCityLayer',
  'GangMainLayer',
  'GgzjLayer',
  'ZsfbLayer',
  'LfqdLayer',
  'TflbLayer',
  'BwzqLayer',
  'CampLayer',
  'WordLayer',
];
const MEGABYTE = 1e6;

declare global {
  interface Window {
    decodedBytes(): number;
  }
}

/** Runs in the page. A picture that was let go has no size any more. */
function countDecoded() {
  const { createImageBitmap } = window;
  // Holds on to the bitmaps, so one that the page merely forgets, without closing it, still
  // counts.
  const images: ImageBitmap[] = [];
  window.createImageBitmap = async (...args: unknown[]) => {
    const image: ImageBitmap = await Reflect.apply(createImageBitmap, window, args);
    images.push(image);
    return image;
  };
  // Four bytes a pixel: 1000 by 500 makes 2,000,000 bytes, or 2 MB. A closed bitmap is 0 by 0 and
  // adds nothing.
  window.decodedBytes = () => images.reduce((sum, { width, height }) => sum + 4 * width * height, 0);
}

/** Megabytes, once all that is foreseen has been fetched. */
async function inMemory(game: Player, where: string) {
  await game.settle();
  await game.untilCalm();
  const textures = await game.page.evaluate(() => window.game.textures());
  const largest = textures.toSorted((a, b) => b.bytes - a.bytes).slice(0, 10);
  console.error(
    `The largest ${where}: ${largest.map(({ label, bytes }) => `${label} ${(bytes / MEGABYTE).toFixed(1)}`).join(', ')}`,
  );
  return {
    textures: sumOf(textures, ({ bytes }) => bytes) / MEGABYTE,
    decoded: (await game.page.evaluate(() => window.decodedBytes())) / MEGABYTE,
  };
}

async function visitAll(game: Player) {
  await game.login();
  const camp = await Camp.pitch(game);
  const before = await inMemory(game, 'on the main screen');
  for (const name of LARGE_SCREENS) {
    await camp.go(name, sightOf(name).way ?? {});
    await game.settle();
    // A screen left open would keep its textures in use and spoil the second measurement.
    if (!(await camp.comeBack())) throw new Error(`${name} leaves open: ${await game.screens()}`);
  }
  const after = await inMemory(game, 'afterwards');
  return {
    'textures on the main screen, MB': { value: before.textures, goal: 150 },
    'textures after 15 large screens, MB': { value: after.textures, goal: 200 },
    'decoded copies of pictures, MB': { value: Math.max(before.decoded, after.decoded), goal: 0 },
  };
}

export const measure: Measure = () =>
  play(visitAll, {
    viewport: { width: 390, height: 844 },
    density: 3,
    async prepare({ page }) {
      // The function travels as source text, so it can use nothing from this module, not even
      // `MEGABYTE`.
      await page.addInitScript(countDecoded);
      await page.addInitScript("Object.defineProperty(navigator, 'deviceMemory', { value: 4 })");
    },
  });
