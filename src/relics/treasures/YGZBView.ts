/*
 * Lays out the feeding screen and leaves its behaviour to `YGZBLayer`. The landscape holds a panel
 * with all that depends on the treasure: the showpiece, two bonus columns, the stars and the
 * experience bar. Below it lie the hero picker and the two price buttons. Texts, skins and star
 * positions that depend on data stay blank here until the subclass draws them.
 */
import { ITEM_TYPE } from '@/core/enums';
import { format } from '@/core/format';
import type { Statistics } from '@/core/heroes/records';
import { range } from '@/core/numbers';
import { Box, Label, Picture, type Placement } from '@/engine';
import { LIGHT } from '@/growth/art';
import { Flash } from '@/growth/blocks/Flash';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { heroFace } from '@/ui/kit/faces';
import { LimitCard } from '@/ui/kit/LimitCard';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { TickPicker } from '@/ui/kit/Picker';
import { PriceButton } from '@/ui/kit/PriceButton';
import { Dialog } from '@/ui/screens';
import { GROTTO } from './art';
import type { Offering } from './messages';
import { Showpiece } from './Showpiece';
import * as texts from './texts';

/**
 * The pictures are made once and the surplus hidden, so this must be no less than the largest
 * `lvmax` in the table.
 */
const MOST_STARS = 7;
/**
 * Both the box's caption and the number it ticks come from here, which keeps the two in agreement.
 */
export const TICKED_AT_ONCE = 10;
const COLUMN = { width: 152, height: 164 };
const BUTTON = { y: 938, width: 266 };

class BonusColumn extends Box {
  readonly img_bg = this.add(new Picture('tongyong/plate.png', COLUMN));
  readonly lab_title = this.add(
    new Label('', { ...LOOK.menu, size: 22, color: COLOR.gold, x: COLUMN.width / 2, y: 24, anchor: 0.5 }),
  );
  readonly lab_atk = this.line(0);
  readonly lab_def = this.line(1);
  readonly lab_res = this.line(2);
  readonly lab_hp = this.line(3);

  constructor(title: string, color: string, place: Placement) {
    super({ ...COLUMN, ...place });
    // Field initialisers run before this body and cannot see its parameters, so the title and the
    // colour are filled in afterwards.
    this.lab_title.text = title;
    for (const label of [this.lab_atk, this.lab_def, this.lab_res, this.lab_hp]) label.color = color;
  }

  private line(row: number) {
    // Rows begin at 44, 71, 98 and 125; the last ends at 152, within the plate's height of 164.
    const place = { x: 14, y: 44 + row * 27, width: COLUMN.width - 22, height: 27 };
    return this.add(new Label('', { ...LOOK.light, size: 19, ...place }));
  }

  show({ atk, def, res, hp }: Statistics) {
    this.lab_atk.text = format(texts.TEXT_ZB_CUR_ATK, atk);
    this.lab_def.text = format(texts.TEXT_ZB_CUR_DEF, def);
    this.lab_res.text = format(texts.TEXT_ZB_CUR_RES, res);
    this.lab_hp.text = format(texts.TEXT_ZB_CUR_HP, hp);
  }
}

export class YGZBView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/yuanguzhenbao.png', help: true }),
  );
  readonly img_scene = this.add(new Picture(GROTTO, { x: 40, y: 190, width: 560, height: 384 }));
  /** Unseen until the treasure is known. */
  readonly panel = this.img_scene.add(new Box({ visible: false }));
  /**
   * 280 is the middle of the scene, which is 560 wide. The subclass also centres the stars on this
   * x, so moving the showpiece moves them along.
   */
  readonly dlg_show = this.panel.add(new Showpiece({ x: 280, y: 252, scale: 1.4 }));
  readonly lab_name = this.panel.add(new Label('', { ...LOOK.name, size: 42, x: 280, y: 42, anchor: 0.5 }));
  readonly current = this.panel.add(new BonusColumn(texts.TEXT_ZB_CUR_LV, COLOR.cream, { x: 14, y: 112 }));
  readonly next = this.panel.add(new BonusColumn(texts.TEXT_ZB_NEXT_LV, '#9dff8a', { x: 394, y: 112 }));
  /**
   * No x is given, because it depends on how many stars the treasure has.
   */
  readonly stars = range(1, MOST_STARS).map((star) =>
    this.panel.add(new Picture('', { name: `img_star${star}`, y: 314, width: 36, height: 36, anchor: 0.5 })),
  );
  readonly prg_exp = this.panel.add(new Bar('gold', { x: 60, y: 340, width: 440, height: 26 }));
  readonly ani_lv = this.panel.add(new Flash(LIGHT.skill, { x: 280, y: 170, scale: 1.5 }));
  /**
   * Belongs to the scene rather than the panel, so it is there even before the treasure is known;
   * a press does nothing until then.
   */
  readonly btn_store = this.img_scene.add(
    new TextButton(texts.TEXT_ZB_INFO3, 'red', { x: 482, y: 44, width: 128, height: 56 }),
  );

  readonly list_array = this.add(
    new TickPicker<Offering>({
      x: 40,
      y: 580,
      width: 560,
      height: 262,
      columns: 6,
      empty: texts.TEXT_ZB_NONE,
      face: ({ heroid }) => {
        // An offering tells no level or advance of its hero, so the face is that of a fresh one:
        // level 1, advance 0.
        const { advance } = heroFace({ heroid, lv: 1, adv: 0 });
        return { type: ITEM_TYPE.TYPE_HERO, id: heroid, num: 1, advance, hidesCount: true };
      },
      // Several offerings may share a `heroid`; the unique id tells them apart.
      key: ({ uniqueid }) => uniqueid,
    }),
  );
  readonly chk_select = this.add(new CheckBox(format(texts.TEXT_ZB_INFO2, TICKED_AT_ONCE), { x: 50, y: 872 }));
  /**
   * The caption ends at x 514 and the number after it begins there, so the number can grow without
   * shifting the caption.
   */
  readonly lab_ino1 = this.add(new Label(texts.TEXT_ZB_INFO1, { ...LOOK.value, x: 514, y: 872, anchor: [1, 0.5] }));
  readonly lab_addexp = this.add(new Label('0', { ...LOOK.row, color: COLOR.gain, x: 514, y: 872, anchor: [0, 0.5] }));
  /** In place of the generals, once nothing is left to feed. */
  readonly img_max = this.add(new LimitCard('', { y: 580, height: 312 }));
  readonly btn_gold = this.add(new PriceButton(texts.TEXT_ZB_INFO4, 'blue', { ...BUTTON, x: 179 }));
  readonly btn_cash = this.add(new PriceButton(texts.TEXT_ZB_INFO5, 'gold', { ...BUTTON, x: 461 }));
  /**
   * The tag begins at 266 - 72 = 194 and ends at 260, 6 short of the button's right edge, and
   * rises 15 above its top. The field holds the label; the red tag is its parent.
   */
  readonly lab_double = this.btn_cash
    .add(new Picture('tongyong/hongdi.png', { x: BUTTON.width - 72, y: -15, width: 66, height: 28 }))
    .add(new Label(texts.TEXT_ZB_INFO6, { ...LOOK.amount, width: 66, height: 28, align: 'center' }));
}
