/*
 * Tells the screenshot run how to reach each screen of the city war, and in which state. Keys are
 * screen names, with a suffix where one screen is shown in several states. Most entries go through
 * fromMap, which sets the state by console commands, opens the map and taps onward from there;
 * atDawn does the same for a day on which only the phase has been set.
 */
import { openAfter } from '../events/steps';
import type { Player, Ways } from '../harness';

/** The first evening; the demo's alliance has taken 101 and is at the gates of 115. */
const UNDER_WAY = ['phase bloodWar day1', 'bloodcity 101 0', 'clock +11h', 'bloodcity 115 62'];
/** Fifteen cities are held, and the rebels have come out. */
const REBELS = ['phase bloodWar day1', 'bloodcity 101 0', 'bloodcity 115 0', 'bloodwar 15', 'bloodcity 118 40'];

/**
 * The taps run in order, each on the screen that the one before has opened.
 */
async function fromMap(game: Player, commands: string[], ...taps: string[]) {
  await game.prepare(...commands);
  await game.open('XMZMapLayer');
  // This wait needs a holder's name on city 101, which both command lists provide with 'bloodcity
  // 101 0'. A list without it would wait in vain.
  await game.waitFor('XMZMapLayer/btn_101/img_gangname');
  for (const path of taps) await game.tap(path);
}

/** Hardly anybody has attacked yet. */
async function atDawn(game: Player, path: string) {
  await openAfter(game, 'XMZMapLayer', 'phase bloodWar day1');
  await game.tap(path);
}

export const ways: Ways = {
  XMZMapLayer: (game) => fromMap(game, UNDER_WAY),
  'XMZMapLayer-rebels': (game) => fromMap(game, REBELS),
  XMZCityDetailLayer: (game) => fromMap(game, UNDER_WAY, 'XMZMapLayer/btn_115'),
  'XMZCityDetailLayer-held': (game) => fromMap(game, REBELS, 'XMZMapLayer/btn_108'),
  'XMZCityDetailLayer-empty': (game) => atDawn(game, 'XMZMapLayer/btn_115'),
  XMZAddTimesLayer: (game) => fromMap(game, [...UNDER_WAY, 'bloodtries 2'], 'XMZMapLayer/img_add'),
  XMZLogLayer: (game) =>
    fromMap(game, [...UNDER_WAY, 'clock +2h'], 'XMZMapLayer/btn_115', 'XMZCityDetailLayer/btn_log'),
  XMZRewardListLayer: (game) => fromMap(game, REBELS, 'XMZMapLayer/btn_reward'),
  'XMZRewardListLayer-places': (game) =>
    fromMap(game, REBELS, 'XMZMapLayer/btn_reward', 'XMZRewardListLayer/tab_rank/1'),
  XMZRankLayer: (game) => fromMap(game, REBELS, 'XMZMapLayer/btn_rank'),
  'XMZRankLayer-players': (game) => fromMap(game, REBELS, 'XMZMapLayer/btn_rank', 'XMZRankLayer/tab_rank/1'),
  'XMZRankLayer-empty': (game) => atDawn(game, 'XMZMapLayer/btn_rank'),
  async XMZIntroduceLayer(game) {
    await game.prepare('phase bloodWar day1');
    await game.open('XMZIntroduceLayer');
  },
};
