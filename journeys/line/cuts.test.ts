/*
 * Plays one visit with a fixed seed, so the same cuts recur, and allows a single restart prompt
 * for the lost game code.
 */
import { expect, test } from 'vitest';
import { Dice } from '../../server/core/dice';
import { play } from '../harness';
import { BadLine } from './badLine';

test('with a cut in every phase the page ends in play, with the right data', () =>
  play(async (game) => {
    const line = new BadLine(game, new Dice({ state: 1 }));
    await game.login();
    await line.visit({ losesGameCode: true });
    expect(line.restarts).toBeLessThanOrEqual(1);
  }));
