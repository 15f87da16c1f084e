/*
 * A gallery page that stacks the three fight headers over one battlefield picture, all filled with
 * the same parties and HP.
 */
import { Box, Picture } from '@/engine';
import type { GalleryPages } from '@/gallery/page';
import { EnemyHpLayer, PdplHpLayer } from './EnemyHpLayer';
import { FightHpLayer } from './FightHpLayer';

const left = { icon: 'tx/tx_zhaoyun.png', name: '青梅煮酒论英雄', herolv: 150 };
const right = { icon: 'tx/tx_lvbu.png', name: '天下无双吕奉先', herolv: 600 };
const hp = { cur: 98_765_432_100, max: 137_400_000_000 };

export const pages: GalleryPages = {
  fightHeaders(page) {
    page.add(new Picture('res/maps/wanbg2.png', { y: 100 }));
    const duel = new FightHpLayer();
    duel.showAni();
    // The rows stand 190 apart, at y = 50, 240 and 430.
    [new PdplHpLayer(), new EnemyHpLayer(), duel].forEach((header, row) => {
      page.add(new Box({ y: 50 + row * 190 })).add(header);
      header.showParties(left, right);
      header.showHp(hp, hp);
    });
  },
};
