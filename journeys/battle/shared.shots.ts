import { galleryShot } from '../gallery/gallery.shots';
import type { Player, Shots } from '../harness';
import { REWARDS, watchFight } from './sharedFights';

const after = (script: (game: Player) => Promise<unknown>) => async (game: Player) => {
  await game.begin();
  await script(game);
};
const winner = { head: { type: 0, src: 'tx/tx_zhaoyun.png' }, name: '青梅煮酒论英雄', vip: 12 };
export const shots: Shots = {
  PdplFightLayer: after((game) => watchFight(game, 'PdplFightLayer')),
  KruvResultLayer: after((game) =>
    game.open('KruvResultLayer', { jsonData: { difficulty: 4 }, lastTime: 41, progress: 1 / 3, reward: REWARDS }),
  ),
  'KruvResultLayer-damage': after(async (game) => {
    await game.open('KruvResultLayer', { totalDamage: 137400000000, percent: '100.00', reward: [] }, 1);
    await game.pass(2000);
  }),
  GangBattleResultLayer: after((game) =>
    game.open('GangBattleResultLayer', { host: {}, winner, line: '守城方桃园结义天下盟', defended: true }),
  ),
  'gallery-fightHeaders': galleryShot('fightHeaders', (game) => game.pass(2000)),
};
