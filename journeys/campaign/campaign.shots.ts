import { stageRow } from '@/campaign/stages';
import { installTables } from '../../data';
import type { Shots } from '../harness';
import { standOnStage } from './steps';

function stage(id: number) {
  installTables();
  return stageRow(id);
}

export const shots: Shots = {
  async GameLayer(game) {
    await game.login();
    await game.frames(300);
  },
  async CityMapBigLayer(game) {
    await game.login();
    await standOnStage(game, 1085);
    await game.open('CityMapBigLayer');
  },
  async FightEnemyLayer(game) {
    await game.login();
    await game.open('FightEnemyLayer', stage(1095));
    await game.frames(60);
  },
  async FightWinLayer(game) {
    await game.login();
    await game.open('FightWinLayer', stage(1095));
    await game.frames(40);
  },
  async FightWin2Layer(game) {
    await game.login();
    await game.open('FightWin2Layer', stage(1094));
  },
  async ChangeMapLayer(game) {
    await game.login();
    await game.page.evaluate(
      (rows) => window.game.open('ChangeMapLayer', ...rows, () => {}),
      [stage(1095), stage(1101)],
    );
  },
};
