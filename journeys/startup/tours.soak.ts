import { sumOf } from '@/core/numbers';
import { type Measure, type Player, play } from '../harness';
import { Camp } from '../harness/tourist';
import { isAskedFor, SCREEN_NAMES, sightOf } from '../harness/ways';

const ACCOUNT = 'demo';

/** Opens and closes every screen of the account, and tells what is then left in memory on the clear main screen. */
async function tour(game: Player, camp: Camp) {
  for (const name of SCREEN_NAMES) {
    const { way } = sightOf(name);
    if (!way || (way.account ?? ACCOUNT) !== ACCOUNT || !isAskedFor(name)) continue;
    await camp.go(name, way);
    if (!(await camp.comeBack())) throw new Error(`${name} leaves open: ${await game.screens()}`);
  }
  await game.settle();
  // What was fetched ahead may still be on its way to the graphics card.
  await game.untilCalm();
  const textures = await game.page.evaluate(() => window.game.textures());
  return { textures: sumOf(textures, ({ bytes }) => bytes), heap: await game.heap() };
}

/** A twentieth is what the browser compiles meanwhile, and PixiJS's lists of what has gone. A leak would be more. */
const HEAP_GOAL = 1.1;

export const measure: Measure = () =>
  play(async (game) => {
    await game.login(ACCOUNT);
    const camp = await Camp.pitch(game);
    const first = await tour(game, camp);
    const second = await tour(game, camp);
    console.error(
      `after each tour, MB: ${[first, second].map(({ heap, textures }) => `heap ${heap / 1e6}, textures ${textures / 1e6}`).join('; ')}`,
    );
    return {
      'a second tour of all screens: heap / after the first': { value: second.heap / first.heap, goal: HEAP_GOAL },
      'a second tour of all screens: textures / after the first': {
        value: second.textures / first.textures,
        goal: 1.05,
      },
    };
  });
