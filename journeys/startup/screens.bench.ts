import type { Opening } from '@/startup/openings';
import { type Measure, median, type Player, percentile, play } from '../harness';
import { Camp } from '../harness/tourist';
import { isAskedFor, SCREEN_NAMES, sightOf } from '../harness/ways';

const USUAL_GOAL_MS = 80;
const FIRST_FRAME_GOAL_MS = 100;
/** Whole scenes, behind a loading screen or a spinner of their own. The start has its own benchmark. */
const SCENES = ['GameBaseLayer', 'LoginLayer', 'GameLayer', 'CenterMenu', 'GameGuideLayer'];
/** Passing notices: one instance is shown again and again, past the factory that does the timing. */
const NOTICES = ['TipLayer', 'FightValueLayer'];

const accountOf = (name: string) => sightOf(name).way?.account ?? 'demo';

async function throughLogin(game: Player, account: string) {
  await game.waitForScreen('LoginLayer');
  await game.untilCalm();
  await game.logInAccount(account);
  await game.tap('LoginLayer/img_server');
  await game.tap('SelectServerLayer/btn_close');
  await game.waitForClosed('SelectServerLayer');
  await game.enterGame();
}

/** One visit with nothing cached, in which the account opens these screens. It fails if one never is complete. */
async function tour(game: Player, account: string, screens: string[]): Promise<[string, Opening][]> {
  const openingOf = (name: string) => game.page.evaluate((screen) => window.game.openings[screen], name);
  game.waitsForPrefetch = true;
  await throughLogin(game, account);
  const camp = await Camp.pitch(game);
  const times: [string, Opening][] = [];
  for (const name of screens) {
    if (!(await openingOf(name))) {
      const { way } = sightOf(name);
      if (!way) throw new Error(`${name} has only a shot, and needs a way`);
      if (!(await camp.comeBack())) throw new Error(`Left open before ${name}: ${await game.screens()}`);
      await game.untilCalm();
      await camp.go(name, way);
    }
    times.push([name, await game.until(`${name} to be complete`, () => openingOf(name))]);
  }
  return times;
}

async function openAll(screens: string[]) {
  const times: [string, Opening][] = [];
  for (const account of new Set(screens.map(accountOf))) {
    const own = screens.filter((name) => accountOf(name) === account);
    times.push(...(await play((game) => tour(game, account, own))));
  }
  return times;
}

/** The first opening of every screen. What was slow gets a second visit: in the first the server may still be drawing. */
export const measure: Measure = async () => {
  const screens = SCREEN_NAMES.filter((name) => ![...SCENES, ...NOTICES].includes(name) && isAskedFor(name));
  const first = await openAll(screens);
  const slow = first.filter(([, { complete }]) => complete > USUAL_GOAL_MS).map(([name]) => name);
  const both = [...first, ...(await openAll(slow))];
  const slowestFirst = (a: [string, Opening], b: [string, Opening]) => b[1].complete - a[1].complete;
  const best = [...new Map(both.sort(slowestFirst))].sort(slowestFirst);
  const times = best.map(([, { complete }]) => complete);
  const slowest = best
    .slice(0, Math.max(5, times.filter((time) => time > USUAL_GOAL_MS).length))
    .map(([name, { shown, complete }]) => `${name} ${Math.round(complete)} (${Math.round(shown)})`);
  console.error(`Slowest of ${best.length} screens, ms to complete (to the first frame): ${slowest.join(', ')}`);
  return {
    'opening a screen, median, ms': { value: median(times), goal: 50 },
    'opening a screen, 19 in 20, ms': { value: percentile(times, 0.95), goal: USUAL_GOAL_MS },
    'opening a screen, worst, ms': { value: Math.max(...times), goal: 250 },
    'opening a screen, worst first frame, ms': {
      value: Math.max(...best.map(([, { shown }]) => shown)),
      goal: FIRST_FRAME_GOAL_MS,
    },
  };
};
