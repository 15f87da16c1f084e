/*
 * Lays out the overview page and leaves its behaviour to the class that extends it, which fills
 * the cards, the cells and the marks and binds the taps. The parts are created in the order of
 * their declaration. `img_zhenxing` and the two red dots hang on buttons, so those buttons have to
 * be declared before them.
 */
import { range } from '@/core/numbers';
import { TEXT_BAG_QIANGHUA, TEXT_ROLE_AWAKEN, TEXT_ROLE_ZHUZHAN } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { TextButton } from '@/ui/kit/buttons';
import { HeroHeader } from '@/ui/kit/HeroHeader';
import { IconButton } from '@/ui/kit/IconButton';
import type { Enamel } from '@/ui/kit/iconFace';
import { LOOK } from '@/ui/kit/looks';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { addRedDot } from '@/ui/kit/redDot';
import { View } from '@/ui/screens';
import { FetterCard, StatisticsCard } from '../cards';
import * as texts from '../texts';

const EQUIPMENT_SLOTS = 6;
/**
 * Cells of 72 at these pitches leave 24 between the columns and 34 between the rows.
 */
const EQUIPMENT = { x: 419, y: 362, pitchX: 96, pitchY: 106, size: 72 };
const ICON = 62;

/** Its word is a label, since that of awakening changes. */
class RoundButton extends IconButton {
  readonly lab_name: Label;

  constructor(text: string, icon: string, enamel: Enamel, x: number, y: number) {
    super({ icon, enamel }, { x, y, size: ICON });
    // Centred under the icon: x is 62 / 2 = 31, and y is 64, just below its lower edge.
    this.lab_name = this.add(new Label(text, { ...LOOK.scene, size: 19, x: ICON / 2, y: ICON + 2, anchor: 0.5 }));
  }
}

export class RoleAllView extends View {
  readonly header = this.add(new HeroHeader({ x: 40, y: 276, width: 356, height: 378 }));
  /** The guide points at it. */
  readonly btn_BuZhen = this.add(new RoundButton(texts.TEXT_ROLE_FORMATION, 'zhenrong/buzhen.png', 'dark', 432, 308));
  /**
   * Marker positions are meant for an icon 60 high. The box in between scales them to the real
   * height, so the marker can be given its position unchanged.
   */
  readonly img_zhenxing = this.btn_BuZhen.img_icon
    .add(new Box({ scale: this.btn_BuZhen.img_icon.height / 60 }))
    .add(new Picture('zhenrong/zhenwei.png'));
  readonly btn_change = this.add(new RoundButton(texts.TEXT_ROLE_REPLACE, 'zhenrong/genghuan.png', 'blue', 500, 308));
  readonly btn_waken = this.add(new RoundButton(TEXT_ROLE_AWAKEN, 'zhenrong/juexing.png', 'violet', 568, 308));
  readonly list_equip = this.add(new Box({ x: EQUIPMENT.x, y: EQUIPMENT.y }));
  protected readonly pieces = range(0, EQUIPMENT_SLOTS - 1).map((slot) => {
    // The slots fill two columns row by row: slot 3 has column 3 % 2 = 1 and row 3 >> 1 = 1, so it
    // lies at (96, 106). The index has to agree with that of a hero's `equip` list, from which the
    // cells are filled.
    const place = { x: (slot % 2) * EQUIPMENT.pitchX, y: (slot >> 1) * EQUIPMENT.pitchY };
    return this.list_equip.add(
      new OwnedCell({ ...place, name: String(slot), size: EQUIPMENT.size, caption: 'tagged' }),
    );
  });
  readonly btn_zhuZhan = this.add(new RoundButton(TEXT_ROLE_ZHUZHAN, 'tongyong/menu_alliance.png', 'green', 82, 692));
  readonly btn_gem = this.add(new RoundButton(texts.TEXT_ROLE_JADE, 'tongyong/gn_yushi.png', 'blue', 164, 692));
  readonly btn_rune = this.add(new RoundButton(texts.TEXT_ROLE_RUNE, 'zhenrong/lingfu.png', 'red', 246, 692));
  readonly btn_equip = this.add(
    new TextButton(texts.TEXT_ROLE_AUTO_EQUIP, 'gold', { x: 380, y: 711, width: 152, height: 56 }),
  );
  readonly btn_strengthening = this.add(
    new TextButton(TEXT_BAG_QIANGHUA, 'green', { x: 535, y: 711, width: 120, height: 56 }),
  );
  protected readonly equipDot = addRedDot(this.btn_equip);
  protected readonly strengthenDot = addRedDot(this.btn_strengthening);
  readonly statistics = this.add(new StatisticsCard({ x: 40, y: 748 }));
  readonly fetters = this.add(new FetterCard({ x: 350, y: 748 }));
}
