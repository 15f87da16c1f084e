import { expect, test } from 'vitest';
import type { Player } from '../harness';
import { asDemo } from '../harness/tourist';

const diamonds = (game: Player) => game.page.evaluate(() => window.game.session().diamonds);
const members = async (game: Player) =>
  Number.parseInt((await game.find('GangManagerLayer/lab_count'))?.text ?? '', 10);

async function quests(game: Player) {
  let count = 0;
  while (await game.isShown(`OfferMainLayer/list_array/${count}/btn_delete`)) count++;
  return count;
}

/** Of each series only the first tap was aimed: something else lies there at the second. */
test.each<[what: string, path: string[], taps: number, count: (game: Player) => Promise<number>, change: number]>([
  ['one member is dismissed', ['GangManagerLayer', 'list_array/1', 'GangMemInfoLayer/btn_kick'], 6, members, -1],
  ['one quest is deleted', ['OfferMainLayer', 'list_array/0/btn_delete'], 4, quests, -1],
  ['a free draw is not followed by a dear one', ['SummonLayer', 'btn_summon1'], 14, diamonds, 0],
  ['a price only opens the offer', ['ShopLayer', 'list_shop/5/fot_price'], 4, diamonds, 0],
])('who taps on is left with what the first tap did: %s', (_, [screen = '', ...path], taps, count, change) =>
  asDemo(async (game) => {
    const controls = path.map((control) => (control.includes('Layer/') ? control : `${screen}/${control}`));
    await game.prepare('bounty 1 2 3 4');
    await game.open(screen);
    await game.settle();
    const before = await count(game);
    for (const control of controls.slice(0, -1)) await game.tap(control);
    await game.tapOn(controls.at(-1) as string, taps);
    await game.settle();
    expect((await count(game)) - before).toBe(change);
  }),
);
