import { setTimeout as pause } from 'node:timers/promises';
import sharp from 'sharp';
import { CMD_FIGHT_AUTOBATTLE, CMD_PVE_REWARD } from '@/campaign/messages';
import { MINUTE, SECOND } from '@/core/clock';
import { decodeServerMessage } from '@/core/net/frames';
import { type Measure, type Player, play } from '../harness';
import { tapStory } from './steps';

const OWN_SIDE = { left: 0, top: 500, width: 320, height: 340 };

/** When the server last answered a wave or a won stage, and the longest time between two such answers. */
const progress = { waves: 0, stages: 0, last: 0, longestPause: 0 };

function followProgress(game: Player) {
  game.page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      const { id } = decodeServerMessage(new Uint8Array(payload as Buffer)).header;
      if (id === CMD_FIGHT_AUTOBATTLE.id) progress.waves++;
      else if (id === CMD_PVE_REWARD.id) progress.stages++;
      else return;
      progress.longestPause = Math.max(progress.longestPause, Date.now() - (progress.last || Date.now()));
      progress.last = Date.now();
    }),
  );
}

/** Reads the stories at a leisurely pace, and touches nothing else. */
async function watchUntil(game: Player, isDone: () => boolean) {
  const deadline = Date.now() + 10 * MINUTE;
  while (!isDone()) {
    if (Date.now() > deadline) throw new Error(`The battle has stalled. Open: ${await game.screens()}`);
    await pause(SECOND / 2);
    if (await game.isOpen('newGuideLayer')) await tapStory(game);
  }
}

/** At like moments, just after a wave: the heap, and how much of the own side's place is the ink of its outlines. */
async function takeStock(game: Player, name: string) {
  const { waves } = progress;
  await watchUntil(game, () => progress.waves > waves);
  await game.closeDialogs();
  const picture = await game.page.screenshot({ path: `shots/soak-${name}.png` });
  const pixels = await sharp(picture).extract(OWN_SIDE).greyscale().raw().toBuffer();
  return { heap: await game.heap(), ink: pixels.filter((brightness) => brightness < 50).length / pixels.length };
}

async function soak(game: Player) {
  await game.begin();
  await game.open('CityMapLayer');
  await game.tap('CityMapLayer/check_auto');
  await game.tap('CityMapLayer/btn_close');
  const start = Date.now();
  await watchUntil(game, () => Date.now() - start > 2 * MINUTE);
  const early = await takeStock(game, 'early');
  await watchUntil(game, () => Date.now() - start > 10 * MINUTE);
  const late = await takeStock(game, 'late');
  console.log(`Ten minutes: ${progress.stages} stages, ${progress.waves} waves, heap ${late.heap >> 20} MB.`);
  return {
    'ten minutes: longest time without progress, s': { value: progress.longestPause / SECOND, goal: 60 },
    'ten minutes: heap against that after two': { value: late.heap / early.heap, goal: 1.15 },
    'ten minutes: change of the figures on the field': { value: Math.abs(Math.log2(late.ink / early.ink)), goal: 1 },
  };
}

/** Auto battle in the real page at its real speed, through stages, bosses and cities. A console error fails it. */
export const measure: Measure = () => play(soak, { alwaysDraw: true, prepare: followProgress });
