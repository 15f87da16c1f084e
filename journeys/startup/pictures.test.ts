/*
 * Checks that the game recovers its pictures after failed downloads, after the loss of the
 * graphics context and after changes of screen size or pixel ratio. Two tests share a cut that
 * aborts requests for certain pictures, and returns a function that lifts it and waits for them to
 * arrive. The other two disturb the running page and poll until the canvas is as expected.
 */
import { expect, test } from 'vitest';
import { type Player, play } from '../harness';
import { drawOnlyWhenWatched } from '../harness/drawing';

/** Makes figures and landscapes fail, until the returned function is called. */
async function cutPictures(game: Player) {
  // Addresses rather than requests: a picture that fails three times is still waited for once.
  const cut = new Set<string>();
  const arrived = new Set<string>();
  let isCut = true;
  game.tolerate(/Could not load|Failed to load resource/);
  game.page.on('requestfinished', (request) => arrived.add(request.url()));
  await game.page.route(/res\/(ani\/hero|maps)\//, (route) => {
    // The route stays in place and lets later attempts through, so what was aborted can be fetched
    // under the same address.
    if (!isCut) return route.continue();
    cut.add(route.request().url());
    return route.abort();
  });
  return async () => {
    // With nothing cut, the poll below would succeed at once and prove nothing.
    expect(cut.size).toBeGreaterThan(0);
    isCut = false;
    // In real time: hurried, the scene would be over before the last of them is tried again.
    await expect.poll(() => [...cut].filter((url) => !arrived.has(url)), { timeout: 60_000 }).toEqual([]);
  };
}

test('the prologue waits behind the loading screen for pictures that fail at first', () =>
  play(async (game) => {
    await game.logInAccount('newcomer');
    await game.settle();
    // Only now, when the login has its own pictures, and before the tap that asks for the next
    // ones.
    const mend = await cutPictures(game);
    await game.tap('LoginLayer/btn_start');
    await game.waitForScreen('GameGuideLayer');
    await game.pass(5000);
    // After five seconds of the game's time the curtain must still be up and the story not yet
    // begun.
    expect([await game.isShown('Curtain'), await game.isOpen('newGuideLayer')]).toEqual([true, false]);
    await mend();
    await game.passUntil('newGuideLayer');
    await game.waitForScene();
  }));

test('the main scene does not wait for ever, and gets its pictures afterwards', () =>
  play(async (game) => {
    await game.logInAccount();
    await game.settle();
    const mend = await cutPictures(game);
    await game.tap('LoginLayer/btn_start');
    await game.waitFor('Curtain');
    await game.until('the end of its patience', async () => {
      // The pictures are still cut here, so the curtain has to go without them.
      await game.pass(2000);
      return !(await game.find('Curtain'));
    });
    await mend();
  }));

const PHONE = { width: 390, height: 844 };

/** As a phone does with a page that was long in the background. */
async function loseContext() {
  // A canvas hands out the context it already has, so this is the game's own, or null if it draws
  // by other means.
  const power = document.querySelector('canvas')?.getContext('webgl2')?.getExtension('WEBGL_lose_context');
  if (!power) throw new Error('There is nothing to lose');
  power.loseContext();
  // The loss is announced in a later task, and until the page has handled that event the context
  // cannot be restored.
  await new Promise((resolve) => setTimeout(resolve, 100));
  power.restoreContext();
}

test('the graphics card loses all pictures and gets them again, and finer ones when the screen is folded open', () =>
  play(
    async (game) => {
      await game.begin();
      // With the game's time standing still, two pictures of the same scene can match byte for
      // byte.
      await game.setPace(0);
      // Down to the chat, in which others go on talking.
      const look = () => game.picture({ clip: { x: 0, y: 0, width: 390, height: 600 } });
      const before = await look();
      await game.page.evaluate(loseContext);
      await game.until('the same sight', async () => before.equals(await look()));

      const pixels = () =>
        game.page.evaluate(() => window.game.textures().find(({ label }) => label.includes('word.atlas'))?.bytes ?? 0);
      // An atlas that is not loaded counts 0 bytes. More bytes for the same atlas mean a finer
      // copy.
      const onSmallScreen = await pixels();
      await game.page.setViewportSize({ width: 780, height: 844 });
      await game.until('finer pictures', async () => (await pixels()) > onSmallScreen);
      // Folded shut again, the screen must look exactly as it did at first, not merely similar.
      await game.page.setViewportSize({ width: 390, height: 844 });
      await game.until('the same sight', async () => before.equals(await look()));
    },
    {
      viewport: PHONE,
      alwaysDraw: true,
      prepare: ({ page }) => page.addInitScript(drawOnlyWhenWatched),
    },
  ));

test('the canvas is as fine as the monitor to which the window is dragged', () =>
  play(
    async (game) => {
      await game.started();
      const width = () => game.page.evaluate(() => document.querySelector('canvas')?.width ?? 0);
      const monitor = await game.page.context().newCDPSession(game.page);
      // The width is 390, so ratios 2 and 3 give 780 and 1170. At ratio 1 the canvas is expected
      // to be 640 wide, not 390. Coming last, it also tests the way down.
      for (const [deviceScaleFactor, finer] of [
        [2, 780],
        [3, 1170],
        [1, 640],
      ] as const) {
        await monitor.send('Emulation.setDeviceMetricsOverride', { ...PHONE, deviceScaleFactor, mobile: false });
        await game.until(`a canvas of ${finer} pixels`, async () => (await width()) === finer);
      }
    },
    { viewport: PHONE },
  ));
