/*
 * Starts the game in browsers that lack a feature or refuse it, and expects the player to get past
 * the login all the same. The table holds script source, which is put into the page before its own
 * scripts run, so the game meets the reduced browser from its first line. The last test withholds
 * WebGL 2 in the same way, and judges by the colours of a screenshot whether anything was drawn.
 */
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { play } from '../harness';

/** What such a browser lacks or refuses, taken away before the page runs. */
const BROWSERS = {
  'of 2021': `
    for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']) {
      delete Array.prototype[name];
    }
    delete String.prototype.at;
    delete Object.hasOwn;
    delete AbortSignal.timeout;
    delete window.structuredClone;`,
  'that keeps nothing': `
    for (const name of ['indexedDB', 'localStorage', 'sessionStorage']) {
      Object.defineProperty(window, name, { get() { throw new DOMException('Refused', 'SecurityError'); } });
    }`,
  'without fonts': `
    FontFace.prototype.load = () => Promise.reject(new DOMException('Refused', 'NetworkError'));`,
  'that takes no fonts at all': `
    delete window.FontFace;
    Object.defineProperty(document, 'fonts', { value: undefined });`,
  'that unpacks pictures only as they are': `
    const { createImageBitmap } = window;
    window.createImageBitmap = async (...words) => {
      if (words.length > 1) throw new TypeError('Refused');
      return createImageBitmap(...words);
    };`,
};

test.each(Object.entries(BROWSERS))('whoever has a browser %s gets in', (_, script) =>
  play((game) => game.login(), {
    prepare(game) {
      // The system's letters are wider than the game's own.
      game.tolerate(/has shrunk to|Could not load .*\.woff2/);
      // The braces give the script a block of its own, so that its `const createImageBitmap`
      // cannot hide the replaced property of the window from the page.
      return game.page.addInitScript(`{ ${script} }`);
    },
  }),
);

test('an old graphics card, which has no WebGL 2, shows the pictures', () =>
  play(
    async (game) => {
      await game.waitForScreen('LoginLayer');
      await game.settle();
      // Without a button there is no clip, and the screenshot takes in the whole viewport.
      const clip = (await game.find('LoginLayer/btn_go')) ?? undefined;
      const { dominant } = await sharp(await game.page.screenshot({ clip })).stats();
      // A canvas that stayed black would have a dominant red near 0.
      expect(dominant.r, 'the red of a golden button').toBeGreaterThan(64);
    },
    {
      alwaysDraw: true,
      prepare: ({ page }) =>
        page.addInitScript(`{
          const { getContext } = HTMLCanvasElement.prototype;
          HTMLCanvasElement.prototype.getContext = function (kind, options) {
            return kind === 'webgl2' ? null : getContext.call(this, kind, options);
          };
        }`),
    },
  ));
