/*
 * Leads the game to the states of the world map, the city list and the tribute that are to be
 * pictured. An entry usually moves the player to a stage, opens a screen and waits for a sign that
 * it is drawn. The march and tribute pictures go through a won boss stage instead, which leaves
 * the game's time stopped, so that their moment is fixed in milliseconds.
 */
import { cityRow } from '@/campaign/stages';
import { REWARD_UI_TYPE } from '@/core/enums';
import { installTables } from '../../data';
import type { Player, Shots, Ways } from '../harness';
import { enterOnStage, moveToStage, startStageFight } from './steps';

/** Wins a boss stage, and stops the game's time at the tribute. */
async function capture(game: Player, stageId: number) {
  await moveToStage(game, stageId);
  await startStageFight(game, stageId);
  // Time has to stand before the tribute opens, or the steps that count milliseconds from it would
  // start at a different moment on each run.
  await game.setPace(0);
  await game.passUntil('CityRewardLayer');
  await game.settle();
  await game.pass(400);
}

const march = (ms: number) => async (game: Player) => {
  await capture(game, 1095);
  await game.tap('CityRewardLayer/btn_close');
  // The march is counted from 600 ms after the tap, so march(450) is pictured at 1050 ms and
  // march(3850) at 4450 ms.
  await game.pass(600 + ms);
};

export const ways: Ways = {
  WorldMapLayer: {},
  async 'WorldMapLayer-first'(game) {
    await moveToStage(game, 1013);
    await game.open('WorldMapLayer');
    await game.waitFor('WorldMapLayer/ani_hand');
  },
  async 'WorldMapLayer-north'(game) {
    await moveToStage(game, 1304);
    await game.open('WorldMapLayer');
    await game.waitFor('WorldMapLayer/ani_hand');
  },
  'WorldMapLayer-march1': march(450),
  'WorldMapLayer-march2': march(1900),
  'WorldMapLayer-march3': march(3000),
  'WorldMapLayer-march4': march(3850),
  async CityListLayer(game) {
    await moveToStage(game, 1043);
    await game.open('WorldMapLayer');
    await game.tap('WorldMapLayer/btn_1');
  },
  'CityListLayer-conquered': (game) => game.open('CityListLayer', 2),
  CityRewardLayer: (game) => capture(game, 1025),
  async ResUpgradeLayer(game) {
    await capture(game, 1015);
    await game.passUntil('ResUpgradeLayer');
    await game.pass(1000);
  },
  WorldRewardLayer: {},
  async 'WorldRewardLayer-box'(game) {
    // cityRow is called here, outside the page, so the tables must be installed in this process
    // first.
    installTables();
    await game.open('WorldRewardLayer', cityRow(101), REWARD_UI_TYPE.TYPE_GANGCONTRIBUTE);
  },
};

export const shots: Shots = {
  'WorldMapLayer-south': {
    viewport: { width: 640, height: 1400 },
    async script(game) {
      await enterOnStage(game, 2152);
      await game.open('WorldMapLayer');
      await game.waitFor('WorldMapLayer/ani_hand');
    },
  },
};
