/*
 * Shows the result screens that several kinds of fight share, and the gallery's fight headers and
 * host. Most results are opened with made-up data, so no fight has to be played for them. The two
 * untold ones start a real fight and cut the line in its midst.
 */
import { galleryShot } from '../gallery/gallery.shots';
import type { Shots, Ways } from '../harness';
import { enterTowerFight } from './tower';

const REWARDS = [
  { type: 1, id: -1, num: 50 },
  { type: 2, id: -1, num: 120_000 },
  { type: 5, id: 51012, num: 3 },
];

const winner = { head: { type: 0, src: 'tx/tx_zhaoyun.png' }, name: '青梅煮酒论英雄', vip: 12 };

export const ways: Ways = {
  KruvResultLayer: (game) =>
    game.open('KruvResultLayer', { jsonData: { difficulty: 4 }, lastTime: 41, progress: 1 / 3, reward: REWARDS }),
  async 'KruvResultLayer-damage'(game) {
    // Opened with a damage total and no rewards, unlike the entry above, and given two seconds
    // before the picture.
    await game.open('KruvResultLayer', { totalDamage: 137_400_000_000, percent: '100.00', reward: [] }, 1);
    await game.pass(2000);
  },
  // What a player is told who was cut off from his fight.
  async 'WinLayer-untold'(game) {
    await enterTowerFight(game, 10);
    await game.cutLine();
    await game.waitForScreen('WinLayer');
  },
  async 'KruvResultLayer-untold'(game) {
    await game.open('PdplLayer');
    await game.settle();
    await game.tap('PdplLayer/btn_tiaozhan1');
    await game.waitForScreen('PdplFightLayer');
    // The fight's screen must be up before the line is cut, or there would be no fight to be cut
    // off from.
    await game.cutLine();
    await game.waitForScreen('KruvResultLayer');
    await game.pass(2000);
  },
  GangBattleResultLayer: (game) =>
    game.open('GangBattleResultLayer', { host: {}, winner, line: '守城方桃园结义天下盟', defended: true }),
  TXDYLookResultLayer: (game) => game.open('TXDYLookResultLayer', { host: {}, winner, line: `12区 ${winner.name}` }),
};

export const shots: Shots = {
  'gallery-fightHeaders': galleryShot('fightHeaders', (game) => game.pass(2000)),
  'gallery-fightHost': galleryShot('fightHost', (game) => game.pass(1000)),
  'gallery-fightHost-fighting': galleryShot('fightHost', async (game) => {
    // The tap comes first, so the 2.5 seconds that follow belong to the fight and not to the
    // waiting host.
    await game.tap('fightHost/btn_fight');
    await game.pass(2500);
  }),
};
