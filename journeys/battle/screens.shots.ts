/*
 * Reaches the tower's fight, its two results and its statistics by really fighting a floor, and
 * the arena's opening by handing it two players.
 */
import type { Ways } from '../harness';
import { enterTowerFight, HOST, skipTowerFight } from './tower';

const EVEN_FLOOR = 32;

export const ways: Ways = {
  async GgzjFightLayer(game) {
    await enterTowerFight(game, EVEN_FLOOR);
    // Waits for a clock between 00:50 and 00:55, so the fight is under way in the picture.
    await game.waitForText(`${HOST}/lab_time`, /^00:5[0-5]/);
  },
  WinLayer: (game) => skipTowerFight(game, 8),
  FailLayer: (game) => skipTowerFight(game, 80),
  async FightStatistics(game) {
    await game.tap(`${await skipTowerFight(game, EVEN_FLOOR)}/btn_tj`);
  },
  async ArenaStartLayer(game) {
    await game.setPace(0);
    const left = { icon: 'tx/tx_zhaoyun.png', name: '青梅煮酒' };
    await game.open('ArenaStartLayer', { left, right: { icon: 'tx/tx_lvbu.png', name: '天下无双吕奉先' } });
    await game.settle();
    await game.pass(700);
  },
};
