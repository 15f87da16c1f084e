import type { Shots } from '../harness';

export const shots: Shots = {
  async GameLayer(game) {
    await game.login();
    await game.frames(240);
  },
};
