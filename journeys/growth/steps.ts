/*
 * Opens the screens of growth for the tests and the pictures. The hub needs only a tab, whereas a
 * general of the bag needs his full record, which is taken from a test server of its own.
 */
import { heroBag, heroEntry } from '../../server/core';
import { DEMO_GROWN } from '../../server/features/growth/demo';
import { testServer } from '../../server/testing';
import type { Player } from '../harness';

export const TAB = { level: 1, advance: 2, skills: 3 };

export async function openHubTab(game: Player, tab: number) {
  await game.open('RoleLayer');
  await game.tap(`RoleLayer/tab_page/${tab}`);
}

let records: ReturnType<typeof heroEntry>[] | undefined;

/** Every demo account begins with the same generals under the same ids. */
export async function openBagHero(game: Player, which: keyof typeof DEMO_GROWN, tab?: number) {
  // Built on first use and kept for later calls, as entering a test server each time would be
  // needless work.
  records ??= testServer()
    .enter('demo')
    .act((player) => heroBag.all(player).map((hero) => heroEntry(player, hero)));
  const { heroid, lv } = DEMO_GROWN[which];
  const record = records.find((hero) => hero.heroid === heroid && hero.lv === lv);
  await game.open('BagHeroLayer', record);
  if (tab) await game.tap(`BagHeroLayer/tab_page/${tab}`);
}
