import type { Shots } from '../harness';
import { contactSheet } from './film';

/** About ten waves in all. The step is out of time with a wave, so that every part of one is seen. */
const FILM = { sheets: 5, moments: 6, stepMs: 2300, pieces: 10 };

export const shots: Shots = {
  /** The endless fight among the main screen's controls, in shots/waves-N.png. */
  async waves(game) {
    await game.begin();
    await game.setPace(0);
    await game.settle();
    for (let sheet = 1; sheet <= FILM.sheets; sheet++) {
      await contactSheet(game, `shots/waves-${sheet}.png`, FILM.moments, async () => {
        // In pieces, so that the server's answers come in their time.
        for (let piece = 0; piece < FILM.pieces; piece++) await game.pass(FILM.stepMs / FILM.pieces);
      });
    }
  },
};
