/*
 * Leads to the trial screens and their special states for pictures. `behind` and `after` build
 * ways out of a button or a command, and the fights are shared functions because several pictures
 * start from them. Server state is prepared before a mode is entered, so that its screen opens
 * with that state.
 */
import type { Player, Ways } from '../harness';
import { enterMode, offerFloor, openChapter } from './steps';

/**
 * Returns a way and does nothing yet; the button is tapped once the mode's screen has settled.
 */
const behind = (mode: 'tower' | 'dungeon', button: string) => async (game: Player) => {
  await enterMode(game, mode);
  await game.tap(button);
};

const after = (command: string, mode: 'tower' | 'dungeon' | 'chapters') => async (game: Player) => {
  await game.prepare(command);
  await enterMode(game, mode);
};

async function fightTrial(game: Player) {
  await game.prepare('trials 0');
  await openChapter(game, 0);
  await game.tap('KruvListLayer/lst_items/0/btn_go');
  await game.waitForScreen('KruvFightLayer');
  await game.settle();
}

async function fightDungeon(game: Player) {
  // `after` only builds the way, hence the second call with the game.
  await after('stars 0', 'dungeon')(game);
  await game.tap('ZsfbLayer/btn_fight');
  await game.waitFor('ZsfbLayer/host/hpLayer');
}

export const ways: Ways = {
  PraExpLayer: {},
  'PraExpLayer-locked': {
    account: 'newcomer',
    // Needs the newcomer's account, raised to level 21 before the hub opens.
    async go(game) {
      await game.prepare('level 21');
      await game.open('PraExpLayer');
    },
  },
  GgzjLayer: (game) => enterMode(game, 'tower'),
  'GgzjLayer-foot': after('floor 0', 'tower'),
  'GgzjLayer-top': after('floor 78', 'tower'),
  GgzjChallengeLayer: (game) => offerFloor(game, 80),
  GgzjRankLayer: behind('tower', 'GgzjLayer/btn_rank'),
  GgzjRewardLayer: behind('tower', 'GgzjLayer/btn_reward'),
  KruvLayer: (game) => enterMode(game, 'chapters'),
  async 'KruvLayer-end'(game) {
    await after('level 60', 'chapters')(game);
    await game.turnWheel(320, 600, 2000);
  },
  KruvListLayer: (game) => openChapter(game, 0),
  // The same button leads to the sweep on card 3, whereas on card 0 after `trials 0` it starts a
  // fight.
  async KruvSweepLayer(game) {
    await openChapter(game, 3);
    await game.tap('KruvListLayer/lst_items/0/btn_go');
    await game.tap('KruvSweepLayer/btn_sweep');
  },
  async KruvFightLayer(game) {
    // Two steps of 5500 take the fight 11000 further, with a settle after each.
    await fightTrial(game);
    // In steps, or the request for the next wave would time out.
    for (let step = 0; step < 2; step++) {
      await game.pass(5500);
      await game.settle();
    }
  },
  ZsfbLayer: (game) => enterMode(game, 'dungeon'),
  'ZsfbLayer-last': after('stars 240', 'dungeon'),
  async 'ZsfbLayer-fight'(game) {
    await fightDungeon(game);
    await game.pass(4000);
  },
  async ZsfbWinLayer(game) {
    await fightDungeon(game);
    // The fight's length is not fixed here: time passes until the screen comes, then a little more
    // before the picture.
    await game.passUntil('ZsfbWinLayer');
    await game.pass(1000);
  },
  ZsfbRankLayer: behind('dungeon', 'ZsfbLayer/btn_rank'),
  ZsfbShopLayer: behind('dungeon', 'ZsfbLayer/btn_shop'),
};
