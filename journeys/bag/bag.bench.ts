import { sumOf } from '@/core/numbers';
import { type Measure, median, type Player, play } from '../harness';
import { TAB } from './steps';

const ROUNDS = 3;
const OPENINGS = 7;
const ROW = 110;
/** Enough to reach the last of a thousand, a row in each frame. */
const FRAMES = 220;

/** The bag opens on its items, so the time is that of opening plus that of the equipment's tab, each until complete. */
async function timeOpening(game: Player) {
  await game.dismissPopups();
  await game.page.evaluate(() => {
    delete window.game.openings.BagLayer;
  });
  await game.open('BagLayer');
  const { complete } = await game.until('the bag', () => game.page.evaluate(() => window.game.openings.BagLayer));
  await game.settle();
  const listed = game.page.evaluate(async () => {
    const begin = await new Promise<number>((tapped) =>
      addEventListener('pointerup', ({ timeStamp }) => tapped(timeStamp), { once: true, capture: true }),
    );
    do await window.game.frameCosts(1);
    while (window.game.isBusy() || !window.game.find('BagLayer/list_bag/0'));
    return performance.now() - begin;
  });
  await game.tap(`BagLayer/tab_bag/${TAB.equipment}`);
  return complete + (await listed);
}

/** The mean cost of a frame. A short list is scrolled to and fro, so that as many rows come into sight. */
async function timeScrolling(game: Player, entries: number) {
  const costs = await game.page.evaluate(
    async ([row, frames, last]) => {
      const { x = 0, y = 0 } = window.game.find('BagLayer/list_bag') ?? {};
      const isInSight = (index: number) => window.game.find(`BagLayer/list_bag/${index}`) !== null;
      const all: number[] = [];
      let deltaY: number = row;
      let sawEnd = false;
      while (all.length < frames || !sawEnd) {
        const begin = performance.now();
        const wheel = new WheelEvent('wheel', { clientX: x + 100, clientY: y + 100, deltaY, bubbles: true });
        document.querySelector('canvas')?.dispatchEvent(wheel);
        all.push(performance.now() - begin + Number(await window.game.frameCosts(1)));
        sawEnd ||= isInSight(last);
        if (isInSight(deltaY > 0 ? last : 0)) deltaY = -deltaY;
        if (all.length > 10 * frames) throw new Error('The last entry never came into sight');
      }
      return all;
    },
    [ROW, FRAMES, entries - 1] as const,
  );
  return sumOf(costs, Number) / costs.length;
}

async function costsWith(game: Player, entries: number) {
  const openings: number[] = [];
  await game.prepare(`pieces ${entries}`);
  while (openings.length < OPENINGS) openings.push(await timeOpening(game));
  return { opening: median(openings), scrolling: await timeScrolling(game, entries) };
}

/** The two sizes take turns, so that a change in the machine's load weighs on both. */
export const measure: Measure = () =>
  play(async (game) => {
    await game.login('newcomer');
    // Unmeasured: the first time pays for pictures and for compiling.
    await costsWith(game, 60);
    const rounds: Record<'small' | 'large', Awaited<ReturnType<typeof costsWith>>>[] = [];
    while (rounds.length < ROUNDS)
      rounds.push({ small: await costsWith(game, 60), large: await costsWith(game, 1000) });
    const ratio = (cost: 'opening' | 'scrolling') => {
      console.error(
        `${cost}, ms: ${rounds.map(({ small, large }) => `${large[cost].toFixed(1)} / ${small[cost].toFixed(1)}`).join(', ')}`,
      );
      return { value: median(rounds.map(({ small, large }) => large[cost] / small[cost])), goal: 1.5 };
    };
    return {
      'opening a bag of 1,000 / of 60': ratio('opening'),
      'scrolling through a bag of 1,000 / of 60': ratio('scrolling'),
    };
  });
