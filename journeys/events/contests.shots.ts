/*
 * Brings the contest screens, plunder, warlords and capital, into the states that are to be
 * pictured. Each entry of the table is named after its screen, with a suffix for a further state,
 * and leaves the game standing where the picture is due. Most go through openAfter, which prepares
 * the server, opens a screen and settles; through adds one tap that leads to the next screen. The
 * fights themselves are borrowed from the helpers that the tests use.
 */
import type { Player, Ways } from '../harness';
import { attackGate, beatWarlord, fightThrough } from './contests';
import { openAfter, watchFightAfter } from './steps';

async function through(game: Player, opener: string, button: string, opened: string) {
  await openAfter(game, opener);
  await game.tap(`${opener}/${button}`);
  await game.waitForScreen(opened);
}

/**
 * Stops as soon as the win screen shows; the drawn variant lets a further six seconds pass on it.
 */
async function winCards(game: Player) {
  await openAfter(game, 'LfqdLayer');
  await fightThrough(game, 'LfqdLayer/lst_items/0/btn_fight', 'LfqdFightLayer', 'LfqdWinLayer');
}

/**
 * The order matters: the phase is set first, and the clock is then moved on within it.
 */
const BATTLE = ['phase capital battle', 'clock +14m'];

export const ways: Ways = {
  LfqdLayer: {},
  LfqdRewardLayer: (game) => through(game, 'LfqdLayer', 'img_lf', 'LfqdRewardLayer'),
  async 'LfqdRewardLayer-claimed'(game) {
    await game.prepare('plunder 300');
    await through(game, 'LfqdLayer', 'img_lf', 'LfqdRewardLayer');
    // Plunder of 300 reaches all four targets. Waiting for the label before each tap makes sure
    // that the previous claim has moved the screen on, for instance from /50 to /100.
    for (const target of [50, 100, 200, 300]) {
      await game.waitForText('LfqdRewardLayer/lab_max', `/${target}`);
      await game.tap('LfqdRewardLayer/btn_get');
      await game.tap('RewardLayer/lab_tip');
      await game.waitForClosed('RewardLayer');
    }
    await game.tap('LfqdRewardLayer/board/btn_close');
    await game.tap('LfqdLayer/img_lf');
    await game.waitForScreen('LfqdRewardLayer');
  },
  LfqdAddTimesLayer: (game) => through(game, 'LfqdLayer', 'btn_addTime', 'LfqdAddTimesLayer'),
  LfqdFightLayer: (game) => through(game, 'LfqdLayer', 'lst_items/0/btn_fight', 'LfqdFightLayer'),
  LfqdWinLayer: winCards,
  async 'LfqdWinLayer-drawn'(game) {
    await winCards(game);
    await game.pass(6000);
  },
  QxzlLayer: {},
  async 'QxzlLayer-fought'(game) {
    await openAfter(game, 'QxzlLayer');
    // One after the other, since both fights use the same fight and result screens.
    for (const index of [0, 1]) await beatWarlord(game, index);
  },
  QxzlLogLayer: (game) => through(game, 'QxzlLayer', 'img_rizhi', 'QxzlLogLayer'),
  QxzlAddTimesLayer: (game) => through(game, 'QxzlLayer', 'btn_addTime', 'QxzlAddTimesLayer'),
  QxzlFightLayer: (game) => through(game, 'QxzlLayer', 'lst_items/0/btn_fight', 'QxzlFightLayer'),
  BwlyReadyLayer: {},
  'BwlyReadyLayer-over': (game) => openAfter(game, 'BwlyReadyLayer', 'guard', 'phase capital rest'),
  BwlyGetRewardLayer: (game) => through(game, 'BwlyReadyLayer', 'btn_reward', 'BwlyGetRewardLayer'),
  BwlyBattleAllLayer: (game) => openAfter(game, 'BwlyBattleAllLayer', ...BATTLE),
  BwlyBattleLayer: (game) => openAfter(game, 'BwlyBattleLayer', 'phase capital battle'),
  async BwlyFightLayer(game) {
    await openAfter(game, 'BwlyBattleLayer', 'phase capital battle');
    await watchFightAfter(game, 'BwlyBattleLayer/btn_fight', 'BwlyFightLayer');
  },
  async 'BwlyBattleLayer-cooling'(game) {
    await openAfter(game, 'BwlyBattleLayer', ...BATTLE);
    await game.tap('BwlyBattleLayer/btn_3');
    await attackGate(game);
  },
  async 'BwlyBattleLayer-guard'(game) {
    await openAfter(game, 'BwlyBattleLayer', 'guard', 'phase capital battle', 'clock +2m');
    await game.tap('BwlyBattleLayer/btn_0');
  },
};
