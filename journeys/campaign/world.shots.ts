import { cityRow, REWARD_UI_TYPE } from '@/campaign/stages';
import { installTables } from '../../data';
import type { Player, Shots } from '../harness';
import { enterOnStage, startStageFight } from './steps';

/** Wins a boss stage, and stops the game's time at the tribute. */
async function capture(game: Player, stageId: number) {
  await enterOnStage(game, stageId);
  await startStageFight(game, stageId);
  await game.setPace(0);
  await game.passUntil('CityRewardLayer');
  await game.settle();
  await game.pass(400);
}

const march = (ms: number) => async (game: Player) => {
  await capture(game, 1095);
  await game.tap('CityRewardLayer/btn_close');
  await game.pass(600 + ms);
};

export const shots: Shots = {
  async 'WorldMapLayer-first'(game) {
    await enterOnStage(game, 1013);
    await game.open('WorldMapLayer');
    await game.waitFor('WorldMapLayer/ani_hand');
  },
  async 'WorldMapLayer-north'(game) {
    await enterOnStage(game, 1304);
    await game.open('WorldMapLayer');
    await game.waitFor('WorldMapLayer/ani_hand');
  },
  'WorldMapLayer-south': {
    viewport: { width: 640, height: 1400 },
    async script(game) {
      await enterOnStage(game, 2152);
      await game.open('WorldMapLayer');
      await game.waitFor('WorldMapLayer/ani_hand');
    },
  },
  'WorldMapLayer-march1': march(450),
  'WorldMapLayer-march2': march(1900),
  'WorldMapLayer-march3': march(3000),
  'WorldMapLayer-march4': march(3850),
  async CityListLayer(game) {
    await enterOnStage(game, 1043);
    await game.open('WorldMapLayer');
    await game.tap('WorldMapLayer/btn_1');
  },
  async 'CityListLayer-conquered'(game) {
    await game.login();
    await game.open('CityListLayer', 2);
  },
  CityRewardLayer: (game) => capture(game, 1025),
  async ResUpgradeLayer(game) {
    await capture(game, 1015);
    await game.passUntil('ResUpgradeLayer');
    await game.pass(1000);
  },
  async WorldRewardLayer(game) {
    await game.login();
    await game.open('WorldRewardLayer');
  },
  async 'WorldRewardLayer-box'(game) {
    installTables();
    await game.login();
    await game.open('WorldRewardLayer', cityRow(101), REWARD_UI_TYPE.TYPE_GANGCONTRIBUTE);
  },
};
