import { setTimeout as pause } from 'node:timers/promises';
import { SECOND } from '@/core/clock';
import type { Game } from './game';

const until = (time: number) => pause(Math.max(0, time - performance.now()), undefined, { ref: false });

/**
 * Ticks every line once a second, spread over all of it: a request waits for one other player's tick at most.
 * @returns ends it
 */
export function startTicking(game: Pick<Game, 'ticks'>) {
  let isOver = false;
  async function tickOn() {
    while (!isOver) {
      const begin = performance.now();
      // Whoever comes meanwhile is the first in the next second. Many at once would draw this one out for everybody.
      const ticks = game.ticks().reverse();
      for (const [index, tick] of ticks.entries()) {
        tick();
        await until(begin + (SECOND * (index + 1)) / ticks.length);
        if (isOver) return;
      }
    }
  }
  void tickOn();
  return () => {
    isOver = true;
  };
}
