/*
 * Shows one party's head, name and HP at the top of a fight. It takes the same calls as other
 * fight headers but ignores the left party in both.
 */
import { Box, FrameAnimation, Label, Picture } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { COLOR, LOOK } from '@/ui/kit/looks';
import type { HpTotals } from '../replay/Fight';
import { TEXT_GGZJ_FIGHT_LV } from '../texts';
import type { FightHeader } from './FightHpLayer';
import { PartyHead } from './PartyHead';
import type { Party } from './party';

const HEAD = { x: 88, y: 176 };
const COLUMN = { x: 180, width: 420 };

/** The header of a fight in which only the enemy's HP matters. */
export class EnemyHpLayer extends Box implements FightHeader {
  readonly img_bg = this.add(new Picture('tongyong/lacquer.png', { x: 76, y: 120, width: 550, height: 112 }));
  readonly lab_name = this.add(
    new Label('', { ...LOOK.menu, ...COLUMN, size: 27, color: COLOR.gold, y: 130, height: 38 }),
  );
  readonly pro_count = this.add(new Bar('red', { ...COLUMN, y: 170, height: 24 }));
  readonly lab_count = this.add(
    new Label('', { ...LOOK.light, ...COLUMN, size: 19, y: 196, height: 26, align: 'right' }),
  );
  /**
   * Added before the head and thus painted beneath it. It starts empty, as a place for subclasses
   * to put things behind the head later.
   */
  protected readonly behindHead = this.add(new Box(HEAD));
  readonly img_head = this.add(new PartyHead(false, { ...HEAD, scale: 1.15 }));

  showParties(_left: Party, { icon, name, herolv }: Party) {
    this.img_head.skin = icon;
    // Without a level, or at level 0, the name stands alone.
    this.lab_name.text = herolv ? `${name} ${TEXT_GGZJ_FIGHT_LV}${herolv}` : name;
  }

  showHp(_left: HpTotals, { cur, max }: HpTotals) {
    // The bar takes a share, so 250 of 1000 gives 0.25.
    this.pro_count.value = cur / max;
    this.lab_count.text = `${cur}/${max}`;
  }
}

/** The same for a boss, whose head is wreathed in fire. */
export class PdplHpLayer extends EnemyHpLayer {
  /**
   * The base class has set up its fields by now, so the box behind the head exists. The emblem
   * below goes on the layer itself and so lies over the head.
   */
  readonly ani_1 = this.behindHead.add(new FrameAnimation('res/ani/effect_ui/fire.ani', { scale: 1.05 }));
  readonly img_boss = this.add(
    new Picture('tongyong/mowangtoutu.png', { x: HEAD.x + 40, y: HEAD.y + 40, width: 46, anchor: 0.5 }),
  );
}
