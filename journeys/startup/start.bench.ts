import { launchBrowser, type Measure, median, type Player, play } from '../harness';

const ROUNDS = 7;
const LOGO_MS = 1000;
const MEGABYTE = 1e6;

/** Runs in the page: marks the first frame that shows the login's button. */
function markLogin() {
  const look = () =>
    window.game?.find('LoginLayer/btn_go')?.visible ? performance.mark('interactive') : requestAnimationFrame(look);
  look();
}

/** One start with nothing cached. The page is left afterwards, so that it takes no time from the next. */
async function visit(game: Player, address: string) {
  const { page } = game;
  await page.goto(address);
  // The player's own way of waiting would hurry the game's time, and with it the logo's second.
  const mark = await page.waitForFunction(() => performance.getEntriesByName('interactive')[0]);
  const time = await mark.evaluate((entry) => entry?.startTime ?? Infinity);
  await game.settle();
  const files = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).map((file) => ({
      path: new URL(file.name).pathname.slice(1),
      sent: file.encodedBodySize,
      size: file.decodedBodySize,
    })),
  );
  await page.goto('about:blank');
  const bytes = (paths: RegExp, kind: 'sent' | 'size') =>
    files.filter(({ path }) => paths.test(path)).reduce((sum, file) => sum + file[kind], 0);
  return { time, bytes };
}

async function withoutCache({ page }: Player) {
  const session = await page.context().newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
}

/** The pages take turns, so that a busy machine slows them alike. */
async function compare(empty: Player, game: Player) {
  const [emptyAddress, gameAddress] = [empty.page.url(), game.page.url()];
  await game.page.addInitScript(markLogin);
  // The first visit makes the server draw and read everything, and does not count.
  await game.waitForScreen('LoginLayer');
  await game.settle();
  await game.page.goto('about:blank');
  const round = async () => ({
    bare: await visit(empty, emptyAddress),
    plain: await visit(game, gameAddress),
    withLogo: await visit(game, gameAddress.replace('showLogo=false', 'showLogo=true')),
  });
  const first = await round();
  const rounds = [first];
  while (rounds.length < ROUNDS) rounds.push(await round());
  const timeOf = (page: keyof typeof first) => median(rounds.map((each) => each[page].time));
  const [bare, plain, withLogo] = [timeOf('bare'), timeOf('plain'), timeOf('withLogo')];
  console.error(
    `Start in ms: empty page ${Math.round(bare)}, game ${Math.round(plain)}, with logo ${Math.round(withLogo)}`,
  );
  const { bytes } = first.plain;
  const pixiAlone = first.bare.bytes(/\.js$/, 'sent');
  const firstPackage = /\.js$|^res\/(pictures\.json|font\/sans-bold|logo\.|bg\.|youxibg2\.|progress_)/;
  return {
    // The page as it ships, which loads behind its logo.
    "start to login, less the logo's second / empty PixiJS page": {
      value: (withLogo - LOGO_MS) / bare,
      goal: 4,
    },
    // Most of it is fetching megabytes of art and fonts, and decoding the login's atlases.
    'start to login without a logo / empty PixiJS page': { value: plain / bare, goal: 5 },
    // Two thirds of it are PixiJS too, with texts, masks and filters, which an empty page does not need.
    'JavaScript before login / PixiJS alone': {
      value: bytes(/^(?!assets\/(game|testHooks)-).*\.js$/, 'sent') / pixiAlone,
      goal: 1.5,
    },
    'all JavaScript, compressed, MB': { value: bytes(/\.js$/, 'sent') / MEGABYTE, goal: 0.6 },
    'first package (code, loading screen), MB': {
      value: bytes(firstPackage, 'size') / MEGABYTE,
      goal: 4,
    },
  };
}

export const measure: Measure = async () => {
  const browser = await launchBrowser();
  const options = { browser, prepare: withoutCache };
  const emptyPage = { ...options, page: 'journeys/startup/emptyPixi.page.ts' };
  return play((empty) => play((game) => compare(empty, game), options), emptyPage).finally(() => browser.close());
};
