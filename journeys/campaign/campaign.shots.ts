import type { Player, Shots } from '../harness';
import { enterOnStage, startStageFight } from './steps';

/** Plays a stage until that screen has been up for a while, and stops time there. */
function momentOf(stageId: number, name: string, ms: number) {
  return async (game: Player) => {
    await enterOnStage(game, stageId);
    await startStageFight(game, stageId);
    await game.setPace(0);
    await game.passUntil(name);
    await game.settle();
    await game.pass(ms);
  };
}

export const shots: Shots = {
  async GameLayer(game) {
    await game.begin();
    await game.frames(200);
  },
  async CityMapBigLayer(game) {
    await enterOnStage(game, 1085);
    await game.open('CityMapBigLayer');
  },
  FightEnemyLayer: momentOf(1095, 'FightEnemyLayer', 1700),
  FightWin2Layer: momentOf(1094, 'FightWin2Layer', 800),
  FightWinLayer: momentOf(1095, 'FightWinLayer', 1500),
  ChangeMapLayer: momentOf(1095, 'ChangeMapLayer', 400),
};
