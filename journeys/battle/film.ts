import sharp from 'sharp';
import type { SampleKind } from '../../tools/fightPage/samples';
import type { Player } from '../harness';

/** Puts a fight of the developers' page on hold at its very beginning. */
export async function openSample(game: Player, kind: SampleKind, seed: number) {
  await game.until('the page', () => game.page.evaluate(() => Boolean(window.fightLayer)));
  await game.page.check('[name=paused]');
  await game.page.fill('[name=seed]', String(seed));
  await game.page.selectOption('[name=kind]', kind);
  await game.page.click('[name=again]');
  await game.page.addStyleTag({ content: 'form { display: none }' });
}

export async function stepTicks(game: Player, ticks: number) {
  await game.page.evaluate((count) => {
    for (let tick = 0; tick < count; tick++) window.fightLayer?.fight.step();
  }, ticks);
}

const FIELD = { left: 0, top: 310, width: 640, height: 560 };
const ABREAST = 2;

/** Saves the battlefield at so many moments as one picture; `reach` brings each of them about. */
export async function contactSheet(game: Player, path: string, count: number, reach: (index: number) => Promise<void>) {
  const frames = [];
  for (let index = 0; index < count; index++) {
    await reach(index);
    await game.picture({ path });
    const input = await sharp(path).resize(FIELD.width).extract(FIELD).toBuffer();
    frames.push({ input, left: (index % ABREAST) * FIELD.width, top: Math.floor(index / ABREAST) * FIELD.height });
  }
  const size = { width: ABREAST * FIELD.width, height: Math.ceil(count / ABREAST) * FIELD.height };
  await sharp({ create: { ...size, channels: 3, background: 'black' } })
    .composite(frames)
    .toFile(path);
}

/** The developers' page at each of these ticks. */
export const film = (game: Player, path: string, ticks: readonly number[]) =>
  contactSheet(game, path, ticks.length, async (index) => {
    await stepTicks(game, (ticks[index] ?? 0) - (ticks[index - 1] ?? 0));
    await game.frames(2);
    await game.settle();
  });
