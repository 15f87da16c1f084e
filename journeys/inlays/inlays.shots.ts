/*
 * Declares pictures of the jade and rune screens. The longer ways rely on the shared steps:
 * cultivate ends on RuneLvLayer and openAdvance on RuneExLayer, and the taps after them start from
 * there. Commands that change the stock come before the screen opens.
 */
import type { Player, Ways } from '../harness';
import { cultivate, openAdvance, openSocket } from './steps';

/**
 * Builds a way for the newcomer's account, whose screens show the empty state. The level is raised
 * to 60 first, and the screen is opened only after that.
 */
const asNewcomer = (screen: string) => ({
  account: 'newcomer',
  async go(game: Player) {
    await game.prepare('level 60');
    await game.open(screen);
  },
});

export const ways: Ways = {
  GemAllLayer: {},
  'GemAllLayer-empty': asNewcomer('GemAllLayer'),
  GemBagLayer: (game) => openSocket(game, 'GemAllLayer', 1, 'GemBagLayer'),
  'GemBagLayer-empty': asNewcomer('GemBagLayer'),
  GemMixLayer: {},
  async 'GemMixLayer-top'(game) {
    await game.open('GemMixLayer');
    await game.tap('GemMixLayer/tab_gem/3');
    await game.tap('GemMixLayer/list_gem/8');
  },
  RuneAllLayer: {},
  'RuneAllLayer-empty': asNewcomer('RuneAllLayer'),
  RuneBagLayer: (game) => openSocket(game, 'RuneAllLayer', 5, 'RuneBagLayer'),
  RuneCultureLayer: (game) => cultivate(game),
  async RuneLvLayer(game) {
    await cultivate(game, 2);
    await game.tap('RuneLvLayer/chk_select');
  },
  'RuneLvLayer-top': (game) => cultivate(game, 4),
  RuneExLayer: (game) => openAdvance(game),
  'RuneExLayer-top': (game) => openAdvance(game, 4),
  async 'RuneExLayer-short'(game) {
    await game.prepare('inlays 0 0');
    await openAdvance(game);
  },
  async RuneSelectLayer(game) {
    // Must come first, since the cell tapped next is one of the costs listed on the screen it
    // opens.
    await openAdvance(game);
    await game.tap('RuneExLayer/costs/lst_item/1/cell');
  },
  async RuneBackLayer(game) {
    await openAdvance(game);
    await game.tap('RuneExLayer/btn_back');
  },
};
