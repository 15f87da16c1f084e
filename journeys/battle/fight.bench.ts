import { type Measure, type Player, play } from '../harness';
import { enterTowerFight, untilClockRuns } from './tower';

async function onBarePage(game: Player) {
  await game.until('the page', () => game.page.evaluate(() => Boolean(window.fightBench)));
  const cost = await game.page.evaluate(() => window.fightBench.frameCost());
  // By then the browser has compiled all that a fight runs. That stays too, and would hide what the game leaves.
  await game.page.evaluate(() => window.fightBench.playFights(60));
  const early = await game.heap();
  await game.page.evaluate(() => window.fightBench.playFights(140));
  return { ...cost, heapGrowth: (await game.heap()) / early };
}

/** The most in any frame of six seconds of the tower's fight, with its header and all that lies beneath. */
async function drawCalls(game: Player) {
  await game.begin();
  await enterTowerFight(game, 32);
  await untilClockRuns(game);
  return game.page.evaluate(async () => {
    const context = WebGL2RenderingContext.prototype;
    let calls = 0;
    for (const name of ['drawArrays', 'drawElements'] as const) {
      const draw = context[name];
      context[name] = function (this: WebGL2RenderingContext, ...args: unknown[]) {
        calls++;
        Reflect.apply(draw, this, args);
      };
    }
    let most = 0;
    for (const end = performance.now() + 6000; performance.now() < end; calls = 0) {
      await window.game.frameCosts(1);
      most = Math.max(most, calls);
    }
    return most;
  });
}

export const measure: Measure = async () => {
  const { ratio, fightMs, sprites, heapGrowth } = await play(onBarePage, { page: 'journeys/battle/fight.page.ts' });
  console.error(`a frame of ${Math.round(sprites)} sprites takes ${fightMs.toFixed(2)} ms`);
  return {
    'fight: frame cost against a bare scene': { value: ratio, goal: 1.35 },
    'fight: draw calls in a frame': { value: await play(drawCalls), goal: 20 },
    'fight: heap after 200 fights against 60': { value: heapGrowth, goal: 1.02 },
  };
};
