/*
 * Leads a new account to chosen moments of the prologue. The helpers build on one another, from
 * the first card to the fight and on to the rift, and since enterPrologue stops time, each picture
 * depends only on the milliseconds passed here.
 */
import type { Player, Shots } from '../harness';
import { enterPrologue, tapStory, tapThroughStory } from './steps';

async function toFight(game: Player) {
  await enterPrologue(game);
  await game.passUntil('newGuideLayer');
  await tapThroughStory(game);
}

async function toRift(game: Player) {
  await toFight(game);
  await game.passUntil('newGuideLayer');
  // The story is left open here; callers that go further tap through it themselves.
  await game.pass(4000);
}

const fight = (ms: number) => async (game: Player) => {
  await toFight(game);
  await game.pass(ms);
};

export const shots: Shots = {
  GameGuideLayer: enterPrologue,
  async 'GameGuideLayer-challenge'(game) {
    await enterPrologue(game);
    await game.pass(2400);
  },
  'GameGuideLayer-fight1': fight(850),
  'GameGuideLayer-fight2': fight(2450),
  'GameGuideLayer-rift': toRift,
  async 'GameGuideLayer-card'(game) {
    await toRift(game);
    await tapThroughStory(game);
    await game.pass(1200);
  },
  async 'GameGuideLayer-arrival'(game) {
    await toRift(game);
    await tapThroughStory(game);
    await game.pass(3400);
    await tapStory(game);
    await game.pass(400);
  },
};
