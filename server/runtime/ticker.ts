import { setTimeout as pause } from 'node:timers/promises';
import { SECOND } from '@/core/clock';
import type { Game } from './game';

const until = (time: number) => pause(Math.max(0, time - performance.now()), undefined, { ref: false });

/**
 * Ticks every line once a second, spread over all of it: a request waits for one other player's tick at most.
 * @returns ends it
 */
export function startTicking(game: Pick<Game, 'lines' | 'ticks'>) {
  let isOver = false;
  async function tickOn() {
    while (!isOver) {
      const begin = performance.now();
      const share = SECOND / (1 + game.lines.size);
      let done = 0;
      for (const tick of game.ticks()) {
        tick();
        await until(begin + ++done * share);
        if (isOver) return;
      }
      await until(begin + SECOND);
    }
  }
  void tickOn();
  return () => {
    isOver = true;
  };
}
