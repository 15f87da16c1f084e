/*
 * Leads a beginner to a chosen position for each picture; the spotlight is taken 600 ms after a
 * click at pace 0.
 */
import type { Player, Shots } from '../harness';
import { followGuide } from './steps';

async function leadTo(game: Player, position: number) {
  await game.login('beginner');
  await followGuide(game, position);
}

export const shots: Shots = {
  'Guide-picker': (game) => leadTo(game, 204),
  async 'Guide-spotlight'(game) {
    await leadTo(game, 100);
    await game.setPace(0);
    await game.page.mouse.click(320, 400);
    await game.pass(600);
  },
};
