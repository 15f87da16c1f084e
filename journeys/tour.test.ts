import { afterAll, beforeAll, test } from 'vitest';
import { launchBrowser, play } from './harness';
import { Tourist } from './harness/tourist';
import { inTravelOrder, SCREEN_NAMES, sightOf } from './harness/ways';

const browser = await launchBrowser();
const resting: Tourist[] = [];
let built: string[] = [];

beforeAll(async () => {
  built = await play((game) => game.builtScreens(), { browser });
}, 240_000);

afterAll(async () => {
  for (const tourist of resting) await tourist.leave();
  await browser.close();
});

test.concurrent.for(inTravelOrder(SCREEN_NAMES.map(sightOf)))('$name opens', async (sight, { skip }) => {
  if (!built.includes(sight.name)) skip();
  const tourist = resting.pop() ?? new Tourist({ browser });
  await tourist.visit(sight).finally(() => resting.push(tourist));
});
