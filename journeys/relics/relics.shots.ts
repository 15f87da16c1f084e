/*
 * Maps names of screens, some with a suffix for a particular state, to the way a player reaches
 * them. An empty entry has no steps of its own, a function carries them out, and an object can
 * also choose the account. States that the account does not have are made by console commands
 * before the screen opens, and the helpers hold the paths that several entries share.
 */
import type { Player, Ways } from '../harness';

/**
 * Places count from 0. Tab 0 leads to CampLvLayer and tab 1 to CampExLayer, as the entries below
 * use them.
 */
async function openLine(game: Player, place: number, tab = 0) {
  await game.open('CampLayer');
  await game.tap(`CampLayer/list_array/${place}/btn_frame`);
  await game.tap(`CampBaseLayer/tab_page/${tab}`);
}

async function openSlots(game: Player) {
  await game.open('CGYXLayer', 1);
  // The tap on the write button waits until the list has its first entry.
  await game.waitFor('CGYXLayer/list_write/0');
  await game.tap('CGYXLayer/btn_write');
}

/** A way that begins with console commands. */
const after = (lines: string[], go: (game: Player) => Promise<unknown>) => async (game: Player) => {
  // The commands come first, so the screen opens with the new state instead of changing under the
  // picture.
  await game.prepare(...lines);
  await go(game);
};

/**
 * The soldiers command counts from 1 where openLine counts from 0, so 'soldiers 6' belongs to
 * place 5. The tiers entry runs from 'soldiers 1 150 5 10' for tier 0 to 'soldiers 6 150 0 10' for
 * tier 5.
 */
export const ways: Ways = {
  CampLayer: {},
  'CampLayer-tiers': after(
    [0, 1, 2, 3, 4, 5].map((tier) => `soldiers ${tier + 1} 150 ${5 - tier} 10`),
    (game) => game.open('CampLayer'),
  ),
  CampBaseLayer: (game) => openLine(game, 2),
  CampLvLayer: (game) => openLine(game, 0),
  'CampLvLayer-longest': after(['soldiers 4 149 5 10'], (game) => openLine(game, 3)),
  CampExLayer: (game) => openLine(game, 0, 1),
  'CampExLayer-job': (game) => openLine(game, 1, 1),
  'CampExLayer-top': after(['soldiers 6 150 5 10'], (game) => openLine(game, 5, 1)),
  async CampBackLayer(game) {
    await openLine(game, 5, 1);
    await game.tap('CampExLayer/btn_back');
  },

  CGYXLayer: {},
  'CGYXLayer-complete': after(['books 100'], (game) => game.open('CGYXLayer', 0)),
  'CGYXLayer-affixes': (game) => game.open('CGYXLayer', 1),
  'CGYXLayer-seal': (game) => game.open('CGYXLayer', 2),
  'CGYXLayer-active': after(['books 40'], async (game) => {
    await game.open('CGYXLayer', 2);
    // The label is awaited twice: before the tap, to know that the seal can be activated, and
    // after it, to know that the server has agreed.
    await game.waitForText('CGYXLayer/btn_activate', '激活');
    await game.tap('CGYXLayer/btn_activate');
    await game.waitForText('CGYXLayer/btn_activate', '已激活');
  }),
  WordLayer: openSlots,
  async WordBagLayer(game) {
    await openSlots(game);
    await game.tap('WordLayer/btn_bag');
  },
  'WordBagLayer-empty': {
    account: 'newcomer',
    go: after(['level 53'], async (game) => {
      // The empty bag is reached by tapping the first slot, not the bag button as above.
      await openSlots(game);
      await game.tap('WordLayer/list_array/0');
    }),
  },

  async YGZBLayer(game) {
    await game.open('YGZBLayer');
    await game.tap('YGZBLayer/list_array/1');
  },
  'YGZBLayer-complete': after(['treasure 119 7'], (game) => game.open('YGZBLayer')),
  'YGZBLayer-empty': { account: 'newcomer', go: after(['level 88'], (game) => game.open('YGZBLayer')) },
  // The treasure is passed in as an argument, so its level and experience need no console command.
  ZhenBaoGeLayer: (game) => game.open('ZhenBaoGeLayer', { id: 102, level: 2, exp: 40 }),
  'ZhenBaoGeLayer-full': (game) => game.open('ZhenBaoGeLayer', { id: 119, level: 7, exp: 0 }),
};
