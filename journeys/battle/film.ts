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

const FIELD = { left: 0, top: 290, width: 640, height: 560 };

/** Saves the battlefield at each of these ticks as one picture, two abreast. */
export async function film(game: Player, path: string, ticks: readonly number[]) {
  const frames = [];
  for (const [index, tick] of ticks.entries()) {
    await stepTicks(game, tick - (ticks[index - 1] ?? 0));
    await game.frames(2);
    await game.settle();
    await game.picture(path);
    const input = await sharp(path).resize(FIELD.width).extract(FIELD).toBuffer();
    frames.push({ input, left: (index % 2) * FIELD.width, top: Math.floor(index / 2) * FIELD.height });
  }
  const size = { width: 2 * FIELD.width, height: Math.ceil(ticks.length / 2) * FIELD.height };
  await sharp({ create: { ...size, channels: 3, background: 'black' } })
    .composite(frames)
    .toFile(path);
}
