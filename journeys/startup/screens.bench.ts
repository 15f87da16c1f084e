import type { Browser } from 'playwright-core';
import { launchBrowser, type Measure, median, play } from '../harness';
import { shotOf } from '../harness/shots';

const WORST_GOAL_MS = 100;
/** Whole scenes, behind a loading screen or a spinner of their own. The start has its own benchmark. */
const SCENES = ['GameBaseLayer', 'LoginLayer', 'GameLayer', 'GameGuideLayer'];
/** Passing notices: one instance is shown again and again, past the factory that does the timing. */
const NOTICES = ['TipLayer', 'FightValueLayer'];

/** Goes the way of the screen's shot in a fresh page. Tells the times of all that opened on the way. */
function openingsOnTheWayTo(name: string, browser: Browser) {
  const { script, ...options } = shotOf(name);
  return play(
    async (game) => {
      await script(game);
      await game.settle();
      return game.page.evaluate(() => window.game.openings);
    },
    { ...options, browser },
  );
}

/** The first opening of every screen that has a class. */
export const measure: Measure = async () => {
  const browser = await launchBrowser();
  try {
    const built = await play((game) => game.builtScreens(), { browser });
    const screens = built.filter((name) => ![...SCENES, ...NOTICES].includes(name));
    const best = new Map<string, number>();
    // The server draws a picture when it is first asked for, so a slow screen gets a second try.
    for (const name of [...screens, ...screens]) {
      if ((best.get(name) ?? Infinity) <= WORST_GOAL_MS) continue;
      for (const [opened, time] of Object.entries(await openingsOnTheWayTo(name, browser))) {
        best.set(opened, Math.min(time, best.get(opened) ?? Infinity));
      }
    }

    const timed = [...best].filter(([name]) => screens.includes(name)).sort((a, b) => b[1] - a[1]);
    const times = timed.map(([, time]) => time);
    const slowest = timed.slice(0, 8).map(([name, time]) => `${name} ${Math.round(time)}`);
    const missed = screens.filter((name) => !best.has(name));
    console.error(`Slowest to open, of ${timed.length}: ${slowest.join(', ')}`);
    if (missed.length > 0) console.error(`Not opened by their shots: ${missed.join(', ')}`);
    return {
      'opening a screen, median, ms': { value: median(times), goal: 50 },
      'opening a screen, worst, ms': { value: Math.max(...times), goal: WORST_GOAL_MS },
      'screens whose opening was not timed': { value: missed.length, goal: 0 },
    };
  } finally {
    await browser.close();
  }
};
