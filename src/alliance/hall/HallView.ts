/*
 * Lays out the alliance hall: the flag in the centre, buildings in three columns around it, and a
 * card at the foot with the alliance's figures. The parts are built by field initialisers, which
 * run from top to bottom, so a part that hangs on another must be declared below it. No tap is
 * handled here; the fields are readable from outside, so that other code can give the buildings
 * and buttons their actions. Data enters through `showCard`, which a subclass calls with the
 * alliance's record and the table row of its grade.
 */
import { formatNum } from '@/core/format';
import type { GangRecord } from '@/core/records';
import { TEXT_LEVEL, TEXT_SETTING_8 } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { Building } from '@/ui/kit/Building';
import { CircleEffectLayer } from '@/ui/kit/CircleEffectLayer';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { IconButton } from '@/ui/kit/IconButton';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog } from '@/ui/screens';
import { SCENE, TALL } from '../art';
import type { GradeRow } from '../tables';
import * as texts from '../texts';

const SIGNS = texts.TEXT_GANG_BUILDINGS;
/**
 * Shared coordinates keep the buildings on one grid. The flag and `btn_best` stand in the middle
 * column at heights of their own, between and above these rows.
 */
const COLUMN = { left: 130, middle: 320, right: 510 };
const ROW = { top: 464, middle: 628, foot: 792 };
const CARD = { x: 34, y: 806, width: 572, height: 190 };
/**
 * Used for both the state picture and its label on `btn_xmz`, so the words stay centred in the
 * bubble if it is moved or resized.
 */
const BUBBLE = { x: 106, y: -4, width: 148, height: 34, anchor: 0.5 };

const house = (skin: string, name: string, x: number, y: number) =>
  new Building(`lianmeng/${skin}.png`, name, { x, y });

/**
 * The word is added to the button and not to the card, so its position counts from the button and
 * it moves along with it.
 */
function cardButton(icon: string, word: string, x: number) {
  const button = new IconButton({ icon: `lianmeng/${icon}.png`, enamel: 'blue' }, { x, y: 54 });
  button.add(new Label(word, { ...LOOK.menu, x: 38, y: 78, anchor: 0.5, depth: 2 }));
  return button;
}

export class HallView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ ...TALL, title: 'word/lm_lianmeng.png', plaque: 'medium', painting: SCENE.hall }),
  );
  readonly img_flag = this.add(new AllianceFlag({ x: COLUMN.middle, y: 486, scale: 1.36 }));
  readonly btn_best = this.add(house('zuiqiang', SIGNS.strongest, COLUMN.middle, 392));
  readonly btn_jx = this.add(house('juanxian', SIGNS.donation, COLUMN.left, ROW.top));
  readonly btn_xuncha = this.add(house('xuncha', SIGNS.patrol, COLUMN.left, ROW.middle));
  readonly btn_boss = this.add(house('shouling', SIGNS.boss, COLUMN.left, ROW.foot));
  readonly btn_battle2 = this.add(house('kuafu', SIGNS.season, COLUMN.right, ROW.top));
  readonly btn_battle = this.add(house('gongcheng', SIGNS.siege, COLUMN.right, ROW.middle));
  /**
   * A child of the building, so 78, 48 is a point on `btn_battle` and not on the screen.
   */
  readonly img_lmz = this.btn_battle.add(new CircleEffectLayer(78, 48, 1.2));
  readonly btn_skill = this.add(house('jineng', SIGNS.skills, COLUMN.right, ROW.foot));
  readonly btn_xmz = this.add(house('xuezhan', SIGNS.bloodWar, COLUMN.middle, ROW.foot));
  readonly ani_xmz = this.btn_xmz.add(new HeroFigure({ x: 92, y: 122, scale: 0.52 }));
  readonly img_xmzlvbg = this.btn_xmz.add(
    new Picture('tongyong/medallion_red.png', { depth: 1, x: 18, y: -4, width: 46, anchor: 0.5 }),
  );
  readonly lab_xmzlv = this.btn_xmz.add(
    new Label('1', { ...LOOK.amount, depth: 1, x: 18, y: -5, width: 30, align: 'center', anchor: 0.5 }),
  );
  readonly img_xmzState = this.btn_xmz.add(new Picture('tongyong/xiaodi2.png', BUBBLE));
  readonly lab_state = this.btn_xmz.add(new Label('', { ...LOOK.scene, ...BUBBLE, align: 'center' }));

  /**
   * The labels, bar and buttons below are added to this picture; their coordinates count from its
   * corner, and moving `CARD` moves them all.
   */
  private readonly card = this.add(new Picture('tongyong/lacquer.png', CARD));
  readonly lab_name = this.card.add(new Label('', { ...LOOK.name, x: 22, y: 8, width: 250, height: 48 }));
  /**
   * Anchored at its right edge, so a longer level grows to the left and still ends near the right
   * end of the bar below, which reaches 22 + 348 = 370.
   */
  readonly lab_lv = this.card.add(new Label('', { ...LOOK.menu, color: COLOR.gold, x: 368, y: 34, anchor: [1, 0.5] }));
  readonly pro_exp = this.card.add(new Bar('green', { x: 22, y: 58, width: 348, height: 24 }));
  readonly lab_fight = this.card.add(new Label('', { ...LOOK.light, x: 24, y: 86, width: 200, height: 32 }));
  readonly lab_count = this.card.add(new Label('', { ...LOOK.light, x: 368, y: 102, anchor: [1, 0.5] }));
  readonly btn_manager = this.card.add(cardButton('guanli', texts.TEXT_GANG_MAIN_BTN_MANAGE, 426));
  readonly btn_shop = this.card.add(cardButton('shangdian', texts.TEXT_GANG_MAIN_BTN_SHOP, 516));
  readonly circleEffect = this.btn_shop.add(new CircleEffectLayer(38, 38, 1.2));
  readonly img_ad = this.card.add(new Picture('tongyong/card.png', { x: 16, y: 122, width: 540, height: 58 }));
  /**
   * The width of 508 leaves the same margin of 16 on both sides of the 540 wide plate.
   */
  readonly lab_ad = this.img_ad.add(
    new Label('', { ...LOOK.body, size: 19, x: 16, width: 508, height: 58, wrap: true, valign: 'middle' }),
  );

  /** All else is in the player's own record. */
  protected override get details() {
    return [this.img_xmzlvbg, this.lab_xmzlv, this.img_xmzState, this.lab_state];
  }

  protected showCard(gang: GangRecord, grade: GradeRow) {
    // The defaults cover fields that the record may lack; `level`, `count` and `totalfight` have
    // none and are expected to be there.
    const { flag = 0, simplename = '', name = '', level, count, exp = 0, totalfight, ad = '' } = gang;
    this.img_flag.show({ flag, simplename });
    this.lab_name.text = name;
    this.lab_lv.text = level + TEXT_LEVEL;
    // The bar and its caption show the same share: 250 of 1000 gives "25.00%". A grade whose `exp`
    // is 0 would mean dividing by zero, so it takes the other branch and shows an empty bar with
    // "0%".
    if (grade.exp > 0) this.pro_exp.show(exp, grade.exp, `${((100 * exp) / grade.exp).toFixed(2)}%`);
    else this.pro_exp.show(0, 1, '0%');
    this.lab_fight.text = TEXT_SETTING_8 + formatNum(totalfight, 1);
    // The count comes from the alliance, the number of seats from its grade, so `grade` must be
    // the row for this alliance's level.
    this.lab_count.text = `${texts.TEXT_GANG_SELECT_LAB_5}${count}/${grade.numbermax}`;
    // An empty notice counts as none: it is replaced by a stock text, and the faint colour tells
    // that text from a real notice.
    this.lab_ad.text = ad || texts.TEXT_GANG_MG_INFO21;
    this.lab_ad.color = ad ? COLOR.text : COLOR.faint;
  }
}
