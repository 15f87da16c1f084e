/*
 * Runs an hour of auto battle in a Simulation, without a page, and reports errors, pauses,
 * effects, heap growth and how far client and server have drifted apart. The loop advances in
 * steps of 100 ms and gathers its maxima in one record; after it, auto battle is switched off and
 * a last minute is played before the stages are compared.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { getDeltaByMapID } from '@/campaign/stages';
import { HOUR, MINUTE, SECOND } from '@/core/clock';
import { gameData } from '@/session';
import { campaign } from '../../server/features/campaign/progress';
import type { Measure } from '../harness';
import { Simulation } from './Simulation';

/**
 * Collecting garbage first leaves only what is still held. The flag is set at run time, and only a
 * context created after it has a global gc.
 */
function heap() {
  setFlagsFromString('--expose-gc');
  runInNewContext('gc')();
  return process.memoryUsage().heapUsed;
}

/** An hour of auto battle on the battle's own clock. After a defeat the player rests, grows, and goes on. */
export const measure: Measure = async () => {
  const { map } = gameData;
  const logError = console.error;
  let errors = 0;
  // Errors are counted but still printed. The real function is put back after the loop.
  console.error = (...details) => {
    errors++;
    logError(...details);
  };
  const play = new Simulation({ commands: ['vip 6'] });
  const seen = { longestPause: 0, lastNews: 0, mostEffects: 0, earlyHeap: 0, defeats: 0 };
  map.isAutoBattle.set(1);

  while (play.now < HOUR) {
    play.run(100);
    seen.mostEffects = Math.max(seen.mostEffects, play.fight.field.effects.length);
    seen.longestPause = Math.max(seen.longestPause, play.now - seen.lastNews);
    seen.defeats += play.count('defeat');
    // splice(0) empties the log, so each step sees only its own news. Defeats are counted before
    // that.
    if (play.log.splice(0).length > 0) seen.lastNews = play.now;
    if (play.now === 2 * MINUTE) seen.earlyHeap = heap();
    if (play.now % (3 * MINUTE) === 0 && !map.isAutoBattle.get()) {
      // Heroes grow with the defeats so far: level 11 after one, 21 after two.
      play.client.command(`herolevel ${1 + 10 * seen.defeats}`);
      map.isAutoBattle.set(1);
    }
  }
  console.error = logError;

  map.isAutoBattle.set(0);
  play.run(MINUTE);
  const stagesApart = Math.abs(getDeltaByMapID(play.client.act(campaign).stageId, map.curMap.get()));
  console.log(`An hour led to stage ${map.curMap.get()}, with ${seen.defeats} defeats.`);
  return {
    'hour: errors': { value: errors, goal: 0 },
    'hour: longest time without news, seconds': { value: seen.longestPause / SECOND, goal: 30 },
    'hour: most effects on the field': { value: seen.mostEffects, goal: 80 },
    'hour: stages between client and server': { value: stagesApart, goal: 0 },
    'hour: heap against that after two minutes': { value: heap() / seen.earlyHeap, goal: 1.1 },
  };
};
