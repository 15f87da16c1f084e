import { launchBrowser, type Measure, median, type Player, play } from '../harness';

const ROUNDS = 5;
const LOGO_MS = 1000;
const MEGABYTE = 1e6;

/** Runs in the page: marks the first frame that shows the login's button. */
function markLogin() {
  const look = () =>
    window.game?.find('LoginLayer/btn_go')?.visible ? performance.mark('interactive') : requestAnimationFrame(look);
  look();
}

/** The first visit makes the server draw and read everything, so it is the later ones that count. */
async function visits(game: Player) {
  const session = await game.page.context().newCDPSession(game.page);
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  const times: number[] = [];
  for (let round = 0; round <= ROUNDS; round++) {
    if (round > 0) await game.page.reload();
    const marked = () => game.page.evaluate(() => performance.getEntriesByName('interactive')[0]?.startTime);
    times.push(await game.until('the first interactive screen', marked));
  }
  await game.settle();
  const files = await game.page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).map((file) => ({
      path: new URL(file.name).pathname.slice(1),
      sent: file.encodedBodySize,
      size: file.decodedBodySize,
    })),
  );
  const bytes = (paths: RegExp, kind: 'sent' | 'size') =>
    files.filter(({ path }) => paths.test(path)).reduce((sum, file) => sum + file[kind], 0);
  return { time: median(times.slice(1)), bytes };
}

export const measure: Measure = async () => {
  const browser = await launchBrowser();
  try {
    const empty = await play(visits, { browser, page: 'journeys/startup/emptyPixi.page.ts' });
    const prepare = ({ page }: Player) => page.addInitScript(markLogin);
    const game = await play(visits, { browser, prepare });
    const withLogo = await play(visits, { browser, prepare, flags: { showLogo: true } });
    const pixiAlone = empty.bytes(/\.js$/, 'sent');
    const firstPackage = /\.js$|^res\/(pictures\.json|font\/sans-bold|logo\.|bg\.|youxibg2\.|progress_)/;
    return {
      // The page as it ships, which loads behind its logo.
      "start to login, less the logo's second / empty PixiJS page": {
        value: (withLogo.time - LOGO_MS) / empty.time,
        goal: 4,
      },
      // Most of it is 6 MB of art and fonts, and decoding the 13 million pixels of the login's atlases.
      'start to login without a logo / empty PixiJS page': { value: game.time / empty.time, goal: 5 },
      // About 1.4 of it is PixiJS too: an empty page needs neither text, masks nor filters.
      'JavaScript before login / PixiJS alone': {
        value: game.bytes(/^(?!assets\/game-).*\.js$/, 'sent') / pixiAlone,
        goal: 1.5,
      },
      'all JavaScript / PixiJS alone': { value: game.bytes(/\.js$/, 'sent') / pixiAlone, goal: 3 },
      'first package (code, loading screen), MB': {
        value: game.bytes(firstPackage, 'size') / MEGABYTE,
        goal: 4,
      },
    };
  } finally {
    await browser.close();
  }
};
