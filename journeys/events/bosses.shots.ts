/*
 * Leads to the pictures of three boss events, whose fights share one screen. Server commands put
 * an event into the wanted phase and move the clock within it, before its main screen is opened.
 * The side screens are then one tap away, while the pictures of what a fight leaves behind go
 * through the fight and out of it again.
 */
import type { Player, Ways } from '../harness';
import { enterMode } from '../trials/steps';
import { leaveFight, openAfter, watchFightAfter } from './steps';

async function through(game: Player, opener: string, button: string, ...commands: string[]) {
  await openAfter(game, opener, ...commands);
  await game.tap(`${opener}/${button}`);
}

async function rewardsAfterFights(game: Player, tab: number) {
  // A fight comes first, so that the player has results of his own to be shown under the tab.
  await through(game, 'PdplLayer', 'btn_tiaozhan2');
  await leaveFight(game);
  await game.tap('PdplLayer/btn_reward');
  await game.tap(`PdplRewardLayer/tab_rank/${tab}`);
}

/**
 * Goes in by the icon on the main screen instead of opening the event directly, so the icon has to
 * be there once the commands have run.
 */
async function fromMainScreen(game: Player, icon: string, screen: string, ...commands: string[]) {
  await game.prepare(...commands);
  await game.tap(icon);
  await game.waitForScreen(screen);
  await game.settle();
}

/**
 * The phase is set first and the clock moved on after it, which puts the player five minutes into
 * the fight.
 */
const LV_BU = ['phase lvbuNoon fight', 'clock +5m'];
const BRIDE = ['phase bride fight', 'clock +9m'];

export const ways: Ways = {
  PdplLayer: (game) => enterMode(game, 'rebellion'),
  async PdplFightLayer(game) {
    await openAfter(game, 'PdplLayer');
    await watchFightAfter(game, 'PdplLayer/btn_tiaozhan1', 'PdplFightLayer');
  },
  async 'PdplFightLayer-allies'(game) {
    await openAfter(game, 'BwzqLayer', ...BRIDE);
    // The fight of another event opens the same PdplFightLayer; it is watched with a time of its
    // own, 17,000 ms.
    await watchFightAfter(game, 'BwzqLayer/btn_tiaozhan2', 'PdplFightLayer', 17_000);
  },
  'PdplLayer-cleared': (game) => openAfter(game, 'PdplLayer', 'rebels 100'),
  async 'PdplLayer-fought'(game) {
    await through(game, 'PdplLayer', 'btn_tiaozhan2', 'phase rebellion hunt', 'clock +20m');
    await leaveFight(game);
  },
  PdplBoxRewardLayer: (game) => through(game, 'PdplLayer', 'btn_boxReward'),
  PdplAddTimesLayer: (game) => through(game, 'PdplLayer', 'btn_addTime'),
  PdplRewardLayer: (game) => through(game, 'PdplLayer', 'btn_reward'),
  'PdplRewardLayer-damage': (game) => rewardsAfterFights(game, 1),
  'PdplRewardLayer-feats': (game) => rewardsAfterFights(game, 2),
  TflbLayer: (game) => fromMainScreen(game, 'btn_tflb', 'TflbLayer', ...LV_BU),
  'TflbLayer-soon': (game) => openAfter(game, 'TflbLayer', 'phase lvbuNoon soon'),
  'TflbLayer-chest': (game) => openAfter(game, 'TflbLayer', ...LV_BU, 'lvbu 0'),
  async 'TflbLayer-cooling'(game) {
    await through(game, 'TflbLayer', 'btn_tiaozhan2', ...LV_BU);
    // Leaving the fight returns to the event, which is then pictured in the wait before the next
    // one.
    await leaveFight(game);
  },
  TflbRewardLayer: (game) => through(game, 'TflbLayer', 'btn_reward'),
  BwzqLayer: (game) => fromMainScreen(game, 'btn_bwzq', 'BwzqLayer', ...BRIDE),
  BwzqRewardLayer: (game) => through(game, 'BwzqLayer', 'btn_reward'),
  BwzqShopLayer: (game) => through(game, 'BwzqLayer', 'btn_shop2'),
};
