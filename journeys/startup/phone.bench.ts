import type { Page } from 'playwright-core';
import { FIRST_DIALOGS_ATLAS, json_mergeJson, res } from '@/core/res';
import { type Measure, type Player, play } from '../harness';

const SCREEN = { width: 390, height: 844 };
const SLOWER_PROCESSOR = 4;
const PATIENCE_MS = 180_000;
const MEGABYTE = 1e6;
/** What a player may have to fetch before the login takes a tap. */
const GOAL_MB = 0.9;
/** The start button waits for these. */
const LOADING_LIST = [json_mergeJson, ...Object.values(res.Atlas)];

/** With the seconds after which each stage of the way in is to be seen, and the whole loading list is there. */
const LINES = {
  '4G': { megabits: 9, latency: 60, seconds: { picture: 0.5, loading: 2, login: 3, start: 10 } },
  'slow 4G': { megabits: 1.6, latency: 150, seconds: { picture: 1, loading: 5, login: 6, start: 40 } },
};
type Line = (typeof LINES)['4G'];

/** Runs in the page: marks the first frames with the loading screen's painting and with a login that takes taps. */
function markStages() {
  const isShown = (path: string) => window.game?.find(path)?.visible;
  const hasFetched = (file: string) => performance.getEntriesByType('resource').some(({ name }) => name.includes(file));
  const stages = {
    loading: () => isShown('LoadingLayer/spr') && hasFetched('youxibg2.png'),
    login: () => isShown('LoginLayer/btn_go') && window.game.openings.LoginLayer,
  };
  const look = () => {
    for (const [name, isReached] of Object.entries(stages)) {
      if (performance.getEntriesByName(name).length === 0 && isReached()) performance.mark(name);
    }
    if (performance.getEntriesByName('login').length === 0) requestAnimationFrame(look);
  };
  look();
}

/** Another site would have the next visit wait for a new process of the browser. */
const leave = (page: Page, address: string) => page.goto(new URL('manifest.json', address).href);

/** Opens the page, and tells in seconds when each stage was there and how much had been fetched by then. */
async function visit(game: Player, address: string) {
  const { page } = game;
  await page.goto(address, { waitUntil: 'commit' });
  // The player's own way of waiting would hurry the game's time.
  await page.waitForFunction(() => performance.getEntriesByName('login').length > 0, undefined, {
    timeout: PATIENCE_MS,
  });
  const list = await page.waitForFunction(
    (paths) => {
      const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      const ends = paths.map((path) => files.find(({ name }) => name.includes(path))?.responseEnd ?? Infinity);
      return Math.max(...ends) < Infinity && { start: Math.max(...ends) };
    },
    LOADING_LIST,
    { timeout: PATIENCE_MS },
  );
  const { start } = (await list.jsonValue()) || { start: Infinity };
  const result = await page.evaluate((firstOfTheRest) => {
    const timeOf = (name: string) => performance.getEntriesByName(name)[0]?.startTime ?? Infinity;
    const files = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const rest = files.find(({ name }) => name.includes(firstOfTheRest))?.startTime ?? Infinity;
    const bytes = files
      .filter(({ startTime }) => startTime < Math.min(rest, timeOf('login')))
      .reduce((sum, { transferSize }) => sum + transferSize, 0);
    return { picture: timeOf('first-contentful-paint'), loading: timeOf('loading'), login: timeOf('login'), bytes };
  }, FIRST_DIALOGS_ATLAS);
  await leave(page, address);
  return { ...result, start };
}

async function measureLine(game: Player, address: string, name: string, { megabits, latency, seconds }: Line) {
  const session = await game.page.context().newCDPSession(game.page);
  const speed = (megabits * MEGABYTE) / 8;
  await session.send('Network.enable');
  await session.send('Network.clearBrowserCache');
  const line = { offline: false, latency, downloadThroughput: speed, uploadThroughput: speed / 3 };
  await session.send('Network.emulateNetworkConditions', line);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER_PROCESSOR });
  const first = await visit(game, address);
  const again = await visit(game, address);
  await session.detach();

  const unit = (GOAL_MB * MEGABYTE) / speed;
  const times = ({ picture, loading, login, start }: typeof first) =>
    [picture, loading, login, start].map((ms) => (ms / 1000).toFixed(1)).join(' / ');
  console.error(
    `${name}, seconds to a picture / the loading screen / the login / all it takes to start: ${times(first)}, again ${times(again)}`,
  );
  const share = (stage: keyof typeof seconds) => ({
    value: first[stage] / 1000 / unit,
    goal: Number((seconds[stage] / unit).toPrecision(2)),
  });
  return {
    [`${name}, a picture / fetching ${GOAL_MB} MB`]: share('picture'),
    [`${name}, the loading screen / fetching ${GOAL_MB} MB`]: share('loading'),
    [`${name}, the login / fetching ${GOAL_MB} MB`]: share('login'),
    [`${name}, all it takes to start / fetching ${GOAL_MB} MB`]: share('start'),
    [`${name}, fetched before the login, MB`]: { value: first.bytes / MEGABYTE, goal: GOAL_MB },
    [`${name}, fetched when opened again, MB`]: { value: again.bytes / MEGABYTE, goal: 0.1 },
  };
}

/** The way in on a phone: its screen, a slower processor and two mobile lines. */
export const measure: Measure = () =>
  play(
    async (game) => {
      const address = game.page.url();
      // Between two visits the browser shows a file that names no icon.
      game.tolerate(/favicon\.ico/);
      // In the first visit the server draws and reads everything.
      await game.waitForScreen('LoginLayer');
      await game.settle();
      await leave(game.page, address);
      await game.page.addInitScript(markStages);
      const results = {};
      for (const [name, line] of Object.entries(LINES)) {
        Object.assign(results, await measureLine(game, address, name, line));
      }
      return results;
    },
    { viewport: SCREEN, flags: { showLogo: true } },
  );
