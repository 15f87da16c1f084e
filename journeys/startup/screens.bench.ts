import type { Opening } from '@/startup/openings';
import { type Measure, median, type Player, play } from '../harness';
import { WAYS } from './ways';

const WORST_GOAL_MS = 100;
/** Whole scenes, behind a loading screen or a spinner of their own. The start has its own benchmark. */
const SCENES = ['GameBaseLayer', 'LoginLayer', 'GameLayer', 'GameGuideLayer'];
/** Passing notices: one instance is shown again and again, past the factory that does the timing. */
const NOTICES = ['TipLayer', 'FightValueLayer'];

/** The moment that a person takes to look at a new scene. */
const untilCalm = (game: Player) => game.until('calm', () => game.page.evaluate(() => !window.game.isWorkingAhead()));

async function throughLogin(game: Player) {
  await game.waitForScreen('LoginLayer');
  await untilCalm(game);
  await game.logInAccount();
  await game.tap('LoginLayer/img_server');
  await game.tap('SelectServerLayer/btn_close');
  await game.waitForClosed('SelectServerLayer');
  await game.enterGame();
  await game.dismissPopups();
  await untilCalm(game);
}

/** One visit with nothing cached, in which every screen that has a class opens. It fails if one never is complete. */
async function tour(game: Player): Promise<[string, Opening][]> {
  const openingOf = (name: string) => game.page.evaluate((screen) => window.game.openings[screen], name);
  const timeOf = (name: string) => game.until(`${name} to be complete`, () => openingOf(name));
  async function visit(names: string[], go: (game: Player) => Promise<unknown>) {
    await go(game);
    for (const name of names) await timeOf(name);
    await game.closeDialogs();
    await game.frames(3);
  }

  await throughLogin(game);
  const built = await game.page.evaluate(() => window.game.built());
  const screens = built.filter((name) => ![...SCENES, ...NOTICES].includes(name));
  for (const name of screens) {
    const hasWay = WAYS.some(([names]) => names.includes(name));
    if (!hasWay && !(await openingOf(name))) await visit([name], () => game.open(name));
  }
  for (const [names, go] of WAYS) await visit(names, go);
  return Promise.all(screens.map(async (name): Promise<[string, Opening]> => [name, await timeOf(name)]));
}

/** The first opening of every screen, by the better of two visits: in the first the server may still be drawing. */
export const measure: Measure = async () => {
  const both = [...(await play(tour)), ...(await play(tour))];
  const slowestFirst = (a: [string, Opening], b: [string, Opening]) => b[1].complete - a[1].complete;
  const best = [...new Map(both.sort(slowestFirst))].sort(slowestFirst);
  const times = best.map(([, { complete }]) => complete);
  const slowest = best
    .slice(0, Math.max(5, times.filter((time) => time > WORST_GOAL_MS).length))
    .map(([name, { shown, complete }]) => `${name} ${Math.round(complete)} (${Math.round(shown)})`);
  console.error(`Slowest of ${best.length} screens, ms to complete (to the first frame): ${slowest.join(', ')}`);
  return {
    'opening a screen, median, ms': { value: median(times), goal: 50 },
    'opening a screen, worst, ms': { value: Math.max(...times), goal: WORST_GOAL_MS },
  };
};
