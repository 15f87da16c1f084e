/*
 * Opens each screen in a concurrent test of its own; a tourist is taken off the resting list for
 * one visit and returned even when that fails.
 */
import { afterAll, test } from 'vitest';
import { sharedBrowser } from './harness';
import { Tourist } from './harness/tourist';
import { inTravelOrder, SCREEN_NAMES, sightOf } from './harness/ways';

const browser = await sharedBrowser();
const resting: Tourist[] = [];

afterAll(async () => {
  for (const tourist of resting) await tourist.leave();
});

test.concurrent.for(inTravelOrder(SCREEN_NAMES.map(sightOf)))('$name opens', async (sight) => {
  const tourist = resting.pop() ?? new Tourist({ browser });
  await tourist.visit(sight).finally(() => resting.push(tourist));
});
