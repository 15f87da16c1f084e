/*
 * Plays the start of the game in a browser page, from the logo to the login and the screens behind
 * it, mostly under hard conditions: files held back, a failing network, a changed window, no
 * WebGL. A test gives `play` a journey and, where the page must be rigged beforehand, a `prepare`
 * hook that sets listeners, routes or init scripts. Hook and journey run side by side and share
 * what they learn through variables of the test around them. The waits in a journey therefore also
 * fix when a hook's result may be read or its held requests let go.
 */
import { expect, test } from 'vitest';
import { res } from '@/core/res';
import { firstTenMinutesArt } from '../../art/downloads';
import { outputOf } from '../../art/index';
import { outputPaths } from '../../art/pipeline/make';
import { play } from '../harness';

test('from the logo through the login to a main screen, which fetches only what the budget has counted', () => {
  const fetched = new Set<string>();
  return play(
    async (game) => {
      await game.waitForScreen('LoginLayer');
      // The set is filled by the request listener below, so this waits until the files have been
      // asked for, not until they have arrived. Logging in earlier could cut the loading list
      // short.
      await game.until('the whole loading list', () => Object.values(res.Atlas).every((path) => fetched.has(path)));
      await game.login('beginner');
      await game.waitForScene();
      await game.untilCalm();
      // Only outputs of the art pipeline are compared, so scripts or tables cannot fail the test.
      // What remains is art that was fetched but is absent from the budget's list, and a failure
      // names those paths.
      const [art, counted] = [new Set(outputPaths()), new Set(firstTenMinutesArt().map(outputOf))];
      expect([...fetched].filter((path) => art.has(path) && !counted.has(path))).toEqual([]);
    },
    {
      flags: { showLogo: true },
      // The leading slash goes, and `pathname` has no query: `/res/a.png?v=1` is looked up as
      // `res/a.png`.
      prepare: ({ page }) => page.on('request', (file) => fetched.add(outputOf(new URL(file.url()).pathname.slice(1)))),
    },
  );
});

test('the login and its dialogs lack nothing while all else is on its way, and the start button waits for that', () => {
  // A promise runs its executor at once, so `letIn` is already the real resolver when `play`
  // begins.
  let letIn = () => {};
  const opened = new Promise<void>((resolve) => {
    letIn = resolve;
  });
  // The lookaheads spare what the login needs: `atlas/login…`, `atlas/first…` and fonts with
  // `-first` in their path pass, while other atlases and fonts wait.
  const later = /atlas\/(?!first|login)|font\/(?!.*-first)|assets\/game|json\/merge/;
  return play(
    async (game) => {
      await game.logInAccount('newcomer');
      await game.tap('LoginLayer/img_server');
      const screens = ['LoginLayer', 'AnnouncementLayer', 'SelectServerLayer'];
      // The matching files are still held here, so this can only come true if the three screens
      // need none of them.
      await game.until('all their pictures', () =>
        game.page.evaluate((names) => names.every((name) => window.game.openings[name]), screens),
      );
      await game.tap('SelectServerLayer/btn_close');
      await game.tap('LoginLayer/btn_start');
      await game.waitForText('LoginLayer/btn_start', /^加载中 \d+%$/);
      // Letting go any sooner could finish the loading before the percentage on the button was
      // seen. The promise stays resolved, so later requests pass without a wait.
      letIn();
      await game.waitForScreen('GameGuideLayer');
    },
    {
      async prepare({ page }) {
        await page.route(later, async (route) => {
          await opened;
          await route.continue();
        });
      },
    },
  );
});

test('an app fills the screen, and the game stays in its middle when the screen changes', () =>
  play(
    async (game) => {
      await game.waitForScreen('LoginLayer');
      // The window is 200 higher than the game's 1136, and half of that lies above it: y is 100.
      expect(await game.find('LoginLayer')).toMatchObject({ x: 0, y: 100, width: 640, height: 1136 });
      expect(await game.page.locator('canvas').boundingBox()).toMatchObject({ y: 0, height: 1336 });

      await game.page.setViewportSize({ width: 420, height: 568 });
      // At a height of 568 the game shrinks to half, 320 wide, which leaves (420 - 320) / 2 = 50
      // on the left.
      await game.until('the game to move', async () => (await game.find('LoginLayer'))?.x === 50);
      expect(await game.find('LoginLayer')).toMatchObject({ y: 0, width: 320, height: 568 });
    },
    { flags: { isApp: true }, viewport: { width: 640, height: 1336 } },
  ));

test("the start survives a network that fails at first, and the page's own picture goes without the logo too", () =>
  play(
    async (game) => {
      await game.waitForScreen('LoginLayer');
      await game.until('the game to be seen', async () => (await game.page.locator('#cover').count()) === 0);
      await game.until('the fonts themselves', () =>
        game.page.evaluate(() => {
          const families = [...document.fonts].map(({ family }) => family);
          return ['game-serif-first', 'game-sans-first'].every((family) => families.includes(family));
        }),
      );
    },
    {
      flags: { showLogo: true },
      async prepare(game) {
        // The failures provoked below would otherwise end the journey, as a reported error does.
        game.tolerate(/pictures\.json|logo\.png|(serif|sans)-first/);
        const loginPage = { contentType: 'text/html', body: 'Welcome to the hotel' };
        // Both fonts fail with a successful status, once as a web page and twice as an empty body,
        // so the status alone cannot tell the game to try again. After the given `times` a route
        // steps aside and the real file comes; the logo's route has no such limit.
        await game.page.route(/serif-first/, (route) => route.fulfill(loginPage), { times: 1 });
        const nothing = { contentType: 'application/octet-stream', body: '' };
        await game.page.route(/sans-first/, (route) => route.fulfill(nothing), { times: 2 });
        await game.page.route(/pictures\.json/, (route) => route.abort(), { times: 1 });
        await game.page.route(/logo\.png/, (route) => route.abort());
      },
    },
  ));

test('the logo stays for as long as the loading screen would be black', () => {
  // It stays undefined if the picture is never requested, which fails the expectation just as a
  // hidden logo does.
  let isLogoShown: boolean | undefined;
  return play(
    async (game) => {
      await game.waitForScreen('LoginLayer');
      expect(isLogoShown).toBe(true);
    },
    {
      flags: { showLogo: true },
      prepare: (game) =>
        game.page.route(/youxibg2\.png/, async (route) => {
          await game.waitFor('LogoLayer/logo');
          await game.pass(3000);
          isLogoShown = await game.isShown('LogoLayer/logo');
          await route.continue();
        }),
    },
  );
});

test('a journey fails when the page reports an error', async () => {
  const missPicture = play(async (game) => {
    await game.started();
    await game.page.evaluate(() => fetch('res/nothing.png'));
    // The report may come after the fetch has ended, and the journey must not finish before it.
    await game.until('the report', () => game.errors.includes('nothing'));
  });
  await expect(missPicture).rejects.toThrow(/The page reported:.*res\/nothing\.png/s);
});

test("the host's scripts run in their order, up to the first empty address", () =>
  play(async (game) => {
    await game.started();
    // The second script throws unless the first has made `ran`, which proves the order. The empty
    // address ends the list, so 3 is never pushed and the result is [1, 2].
    const scripts = ['data:,ran=[1]', 'data:,ran.push(2)', '', 'data:,ran.push(3)'];
    const ran = `new Promise((resolve) => loadSdk(${JSON.stringify(scripts)}, () => resolve(ran)))`;
    expect(await game.page.evaluate(ran)).toEqual([1, 2]);
  }));

test('without WebGL the page says so', () =>
  play(async ({ page }) => expect(await page.getByRole('alert').textContent()).toContain('硬件加速'), {
    prepare(game) {
      game.tolerate(/WebGL/);
      // An init script runs before the page's own scripts, so the first request for a context
      // already meets the patch. `webgl2` is refused as well, while 2D contexts still work.
      return game.page.addInitScript(`{
        const { getContext } = HTMLCanvasElement.prototype;
        HTMLCanvasElement.prototype.getContext = function (kind, options) {
          return kind.includes('webgl') ? null : getContext.call(this, kind, options);
        };
      }`);
    },
  }));
