import type { Player, Shots } from '../harness';
import { comeBackAfter, enterOnStage, loseBossStage } from './steps';

async function sweep(game: Player, times: number) {
  await game.settle();
  await game.open('SweepLayer');
  for (let sweeps = 0; sweeps < times; sweeps++) {
    await game.tap('SweepLayer/btn_sweep');
    await game.settle();
    await game.pass(4000);
  }
}

export const shots: Shots = {
  async OfflineLayer(game) {
    await game.login('newcomer');
    await comeBackAfter(game, '45m');
  },
  async 'OfflineLayer-vip'(game) {
    await enterOnStage(game, 2251);
    await comeBackAfter(game, '3d');
  },
  async SweepLayer(game) {
    await game.login();
    await sweep(game, 0);
  },
  async 'SweepLayer-spent'(game) {
    await game.login('newcomer');
    await sweep(game, 3);
  },
  async CGJLLayer(game) {
    await enterOnStage(game, 1014);
    await game.open('CGJLLayer');
  },
  async 'CGJLLayer-earned'(game) {
    await game.login();
    await game.open('CGJLLayer');
  },
  async FailPackageLayer(game) {
    await loseBossStage(game);
    await game.tap('FailLayer/btn_chongzhi');
  },
};
