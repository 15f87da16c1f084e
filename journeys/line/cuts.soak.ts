import { Dice } from '../../server/core/dice';
import { type Measure, play } from '../harness';
import { BadLine } from './badLine';

const CUTS = 200;

/** Visit after visit on a bad line; the first one that does not end in play with the right data fails the run. */
export const measure: Measure = () =>
  play(async (game) => {
    const dice = new Dice({ state: Number(process.env.SEED ?? 1) });
    const line = new BadLine(game, dice);
    let lostGameCode = 0;
    await game.login();
    while (line.cuts < CUTS) {
      const losesGameCode = dice.chance(0.2);
      if (losesGameCode) lostGameCode++;
      await line.visit({ losesGameCode });
    }
    console.error(`${line.cuts} cuts, ${line.restarts} restart prompts`);
    // Only the loss of the game's code is worth a restart.
    return { 'needless restart prompts': { value: Math.max(0, line.restarts - lostGameCode), goal: 0 } };
  });
