// npm run shots [name ...] saves a picture of each screen in shots/. "Task*" stands for all names that begin so.
import { availableParallelism } from 'node:os';
import type { Browser } from 'playwright-core';
import { launchBrowser, type Player, play } from '../journeys/harness';
import { declaredShots, shotOf } from '../journeys/harness/shots';
import { ensureChromium } from './chromium';

/** Much of a shot is waiting, but each page that draws takes two cores. */
const SIDE_BY_SIDE = Math.ceil(availableParallelism() / 3);

async function namesFor(patterns: string[]): Promise<string[]> {
  if (!patterns.some((pattern) => pattern.endsWith('*'))) return patterns;
  const built = await play((game) => game.builtScreens());
  const all = [...new Set([...declaredShots.keys(), ...built])];
  return patterns.flatMap((pattern) =>
    pattern.endsWith('*') ? all.filter((name) => name.startsWith(pattern.slice(0, -1))) : [pattern],
  );
}

async function take(name: string, browser: Browser) {
  const shot = shotOf(name);
  const path = `shots/${name}.png`;
  const script = async (game: Player) => {
    // The picture of what went wrong is as useful as the one that was wanted.
    try {
      await shot.script(game);
      if (!shot.isBusy) await game.settle();
    } finally {
      await game.picture(path);
      console.log(path);
    }
  };
  await play(script, { density: Number(process.env.DENSITY || 1), ...shot, browser }).catch((error) => {
    console.error(`FAILED ${name}: ${error.message}`);
    process.exitCode = 1;
  });
}

async function workThrough(waiting: string[]) {
  const browser = await launchBrowser();
  try {
    for (let name = waiting.shift(); name; name = waiting.shift()) await take(name, browser);
  } finally {
    await browser.close();
  }
}

ensureChromium();
const asked = process.argv.slice(2);
const waiting = await namesFor(asked.length > 0 ? asked : ['*']);
await Promise.all(Array.from({ length: Math.min(SIDE_BY_SIDE, waiting.length) }, () => workThrough(waiting)));
