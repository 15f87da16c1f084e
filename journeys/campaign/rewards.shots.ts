/*
 * Tells how to bring up the windows for offline earnings, sweeps and defeat, for their pictures.
 * Entries are either a plain function or an object that also names the account to play. Sweeps
 * share one helper, and the rest rely on the campaign steps.
 */
import type { Player, Ways } from '../harness';
import { comeBackAfter, loseBossStage, moveToStage } from './steps';

async function sweep(game: Player, times: number) {
  await game.settle();
  await game.open('SweepLayer');
  // With zero times the window is only opened. After each sweep four seconds pass before the
  // button is tapped again.
  for (let sweeps = 0; sweeps < times; sweeps++) {
    await game.tap('SweepLayer/btn_sweep');
    await game.settle();
    await game.pass(4000);
  }
}

export const ways: Ways = {
  OfflineLayer: {
    account: 'newcomer',
    async go(game) {
      await comeBackAfter(game, '45m');
    },
  },
  async 'OfflineLayer-vip'(game) {
    await moveToStage(game, 2251);
    await comeBackAfter(game, '3d');
  },
  async SweepLayer(game) {
    await sweep(game, 0);
  },
  'SweepLayer-spent': {
    account: 'newcomer',
    async go(game) {
      await sweep(game, 3);
    },
  },
  async 'SweepLayer-rewards'(game) {
    await sweep(game, 0);
    await game.settle();
    // Time is stopped before the tap, so the picture shows the rewards exactly one second on.
    await game.setPace(0);
    await game.tap('SweepLayer/btn_sweep');
    await game.settle();
    await game.pass(1000);
  },
  async CGJLLayer(game) {
    await moveToStage(game, 1014);
    await game.open('CGJLLayer');
  },
  'CGJLLayer-earned': {},
  'FailLayer-stage': { account: 'newcomer', go: (game) => loseBossStage(game) },
  FailPackageLayer: {
    account: 'newcomer',
    async go(game) {
      await loseBossStage(game);
      await game.tap('FailLayer/btn_chongzhi');
    },
  },
};
