/*
 * Tells how to bring up the campaign's screens for their pictures. Windows that come out of a
 * fight go through momentOf, which plays the stage and halts a fixed time after the window
 * appears; the others are opened and tapped directly.
 */
import type { Player, Ways } from '../harness';
import { moveToStage, startStageFight } from './steps';

/** Plays a stage until that screen has been up for a while, and stops time there. */
function momentOf(stageId: number, name: string, ms: number) {
  return async (game: Player) => {
    await moveToStage(game, stageId);
    await startStageFight(game, stageId);
    // The pace is stopped before the wait, so that from here only explicit passes move time and
    // each picture shows the same moment.
    await game.setPace(0);
    await game.passUntil(name);
    await game.settle();
    await game.pass(ms);
  };
}

async function studyStage(game: Player) {
  await game.open('CityMapLayer');
  await game.tap('CityMapLayer/btn_detail');
}

export const ways: Ways = {
  async GameLayer(game) {
    await game.frames(200);
  },
  async CityMapBigLayer(game) {
    await moveToStage(game, 1085);
    await game.open('CityMapBigLayer');
  },
  CityMapLayer: {},
  CityDetailLayer: studyStage,
  async EnemyDetailLayer(game) {
    await studyStage(game);
    await game.tap('CityDetailLayer/btn_detail');
  },
  FightEnemyLayer: momentOf(1095, 'FightEnemyLayer', 1700),
  FightWin2Layer: momentOf(1094, 'FightWin2Layer', 800),
  FightWinLayer: momentOf(1095, 'FightWinLayer', 1500),
  ChangeMapLayer: momentOf(1095, 'ChangeMapLayer', 400),
};
