// npm run shots [name ...] saves a picture of each screen in shots/; docs/testing.md says how to name several at once.
import { availableParallelism } from 'node:os';
import { sumOf } from '@/core/numbers';
import { launchBrowser } from '../journeys/harness';
import { Tourist } from '../journeys/harness/tourist';
import { inTravelOrder, type Sight, sightsMatching } from '../journeys/harness/ways';
import { ensureChromium } from './chromium';
import { writeSheets } from './shotSheets';

/** Much of a shot is waiting, but each page that draws takes two cores. */
const SIDE_BY_SIDE = Math.ceil(availableParallelism() / 3);
/** Getting into the game takes about as long as this many ways, so a further page pays only for a long list. */
const WAYS_PER_LOGIN = 5;
const WAYS_PER_PAGE = 4 * WAYS_PER_LOGIN;

const taken = new Set<string>();

function fail(message: string) {
  console.error(message);
  process.exitCode = 1;
}

async function take(sight: Sight, tourist: Tourist) {
  const path = `shots/${sight.name}.png`;
  try {
    // The picture of what went wrong is as useful as the one that was wanted.
    await tourist.visit(sight, async (game) => {
      await game.picture({ path });
      taken.add(sight.name);
      console.log(path);
    });
  } catch (error) {
    fail(`FAILED ${sight.name}: ${(error as Error).message}`);
  }
}

async function workThrough(waiting: Sight[]) {
  const browser = await launchBrowser();
  const tourist = new Tourist({ browser, density: Number(process.env.DENSITY || 1) });
  try {
    for (let sight = waiting.shift(); sight; sight = waiting.shift()) {
      await take(sight, tourist);
    }
  } finally {
    await tourist.leave();
    await browser.close();
  }
}

process.env.QUICK_FONTS = '1';
ensureChromium();
const patterns = process.argv.length > 2 ? process.argv.slice(2) : ['*'];
for (const pattern of patterns) if (sightsMatching(pattern).length === 0) fail(`Nothing is called ${pattern}`);
const sights = [...new Map(patterns.flatMap(sightsMatching).map((sight) => [sight.name, sight])).values()];
const waiting = inTravelOrder(sights);
const work = sumOf(sights, ({ shot }) => (shot ? WAYS_PER_LOGIN : 1));
const pages = Math.min(SIDE_BY_SIDE, Math.ceil(work / WAYS_PER_PAGE));
await Promise.all(Array.from({ length: pages }, () => workThrough(waiting)));
if (taken.size > 1) await writeSheets(sights.map(({ name }) => name).filter((name) => taken.has(name)));
