/*
 * Measures what a lively chat costs: the time of a frame and the growth of the heap, both as
 * ratios to a quiet chat on the same machine. A warm-up flood comes first, then a quiet
 * measurement, a minute of flood measured while it runs, and another quiet measurement.
 */
import { setTimeout as pause } from 'node:timers/promises';
import { sumOf } from '@/core/numbers';
import { type Measure, type Player, play } from '../harness';

const LINES_A_SECOND = 20;
/** The warm-up compiles the code and fills the list and PixiJS's bounded cache of measured texts. */
const SECONDS = { warmUp: 30, quiet: 10, flood: 60 };

/** The mean, since a median would hide the frames in which lines are drawn. */
async function meanFrame(game: Player, seconds: number) {
  const costs: number[] = [];
  const end = performance.now() + seconds * 1000;
  // The time is checked between batches of 30 frames, so a measurement may run slightly over.
  while (performance.now() < end) costs.push(...(await game.page.evaluate(() => window.game.frameCosts(30))));
  return sumOf(costs, (cost) => cost) / costs.length;
}

async function flood(game: Player, seconds: number) {
  const start = performance.now();
  for (let line = 0; line < seconds * LINES_A_SECOND; line++) {
    await pause(Math.max(0, start + (line * 1000) / LINES_A_SECOND - performance.now()));
    // Two lengths alternate. The ending makes each text unique, also between the floods: 30-5 in
    // the warm-up and 60-5 in the measured one.
    await game.server.command(`chat 1 天下大势，分久必合${'，合久必分'.repeat(line % 2)}${seconds}-${line}`);
  }
}

export const measure: Measure = () =>
  play(async (game) => {
    await game.begin();
    await game.open('ChatLayer');
    await flood(game, SECONDS.warmUp);
    const quietBefore = await meanFrame(game, SECONDS.quiet);
    const heapBefore = await game.heap();
    // Both run for 60 seconds at once, so the frames are measured while 1200 lines arrive.
    const [busy] = await Promise.all([meanFrame(game, SECONDS.flood), flood(game, SECONDS.flood)]);
    // Quiet frames are taken before and after the flood and averaged, so a slow drift of the
    // machine weighs less.
    const quiet = (quietBefore + (await meanFrame(game, SECONDS.quiet))) / 2;
    const heapAfter = await game.heap();
    console.error(`a frame with the chat open takes ${quiet.toFixed(2)} ms, and ${busy.toFixed(2)} ms in a flood`);
    return {
      'chat at 20 lines a second, frame / quiet frame': { value: busy / quiet, goal: 1.5 },
      'chat at 20 lines a second, heap after a minute / before': { value: heapAfter / heapBefore, goal: 1.05 },
    };
  });
