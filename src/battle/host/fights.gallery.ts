/*
 * Two gallery pages for the fight screens. One stacks three headers with sample data; the other
 * runs a FightHost in a loop: line-ups, a tap on the button, two waves, then the line-ups again in
 * place of a result popup.
 */
import { Box, Picture } from '@/engine';
import type { GalleryPages } from '@/gallery/page';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { guideFightScript } from '../builtInScripts';
import { KruvFight } from '../replay/KruvFight';
import { EnemyHpLayer, PdplHpLayer } from './EnemyHpLayer';
import { FightHost } from './FightHost';
import { FightHpLayer } from './FightHpLayer';

const left = { icon: 'tx/tx_zhaoyun.png', name: '青梅煮酒英雄', herolv: 150 };
const right = { icon: 'tx/tx_lvbu.png', name: '天下无双奉先', herolv: 600 };
/**
 * About 72 percent full, with max far above LONG_HP, so FightHpLayer shows its shortened numbers.
 */
const hp = { cur: 98_765_432_100, max: 137_400_000_000 };

export const pages: GalleryPages = {
  fightHeaders(page) {
    page.add(new Picture('res/maps/wanbg2.png', { y: 100 }));
    const duel = new FightHpLayer();
    duel.showAni();
    [new PdplHpLayer(), new EnemyHpLayer(), duel].forEach((header, row) => {
      page.add(new Box({ y: 50 + row * 190 })).add(header);
      header.showParties(left, right);
      header.showHp(hp, hp);
    });
  },

  /** A host inside another screen: line-ups first, then two linked waves, as often as one likes. */
  fightHost(page) {
    // Each record is copied, which leaves the built-in script's own hp values alone. Positive
    // positions start at maxhp, the others at 0.
    const unit = guideFightScript.unit.map((record) => ({ ...record, hp: record.pos > 0 ? record.maxhp : 0 }));
    const wave = { script: { ...guideFightScript, unit }, left, right };
    const host: FightHost = page.add(
      new FightHost({
        fight: (it) => new KruvFight(it),
        background: 'res/maps/suijiwan22.png',
        header: new EnemyHpLayer(),
        seconds: 0,
        skipRiseMs: 0,
        // The same wave is handed out again while the fight's wave is 0; after that, undefined
        // ends the chain and showResult follows.
        next: () => (host.fight.wave === 0 ? wave : undefined),
        showResult: showLineUps,
        leave: showLineUps,
      }),
    );
    host.scale.set(0.9);
    host.position.set(32, 106);
    const start = page.add(new TextButton('挑战', 'gold', { name: 'btn_fight', x: 320, y: 1060 }));
    function showLineUps() {
      start.visible = true;
      host.showUnits(unit);
    }
    btnAddClick(start, () => {
      start.visible = false;
      host.play(wave);
    });
    // Must come after start and host are set, since showLineUps uses both.
    showLineUps();
  },
};
