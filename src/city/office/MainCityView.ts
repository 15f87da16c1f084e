/*
 * Lays out the main city without any behaviour: a board with four buildings above, the current
 * office with its salary in the middle, and the next office with its conditions below.
 * `MainCityLayer` extends it, fills the parts through their `show` methods and binds the taps. The
 * fields are created in the order written, so a plate has to stand before what lies on it.
 * Renaming a field breaks the subclass and the tests that reach for it.
 */
import type { RankRow } from '@/core/playerTables';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { Box, Label, Picture, type Placement, type TextLook } from '@/engine';
import { OfficalLvSkin } from '@/ui/displayConstants';
import { Board, backdrop } from '@/ui/kit/Board';
import { Building } from '@/ui/kit/Building';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LimitCard } from '@/ui/kit/LimitCard';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardStrip } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { type Condition, getAttText } from './ladder';
import * as texts from './texts';

const PLACES = texts.TEXT_MAINCITY_PLACES;
const ROW = { width: 552, height: 52 };
/**
 * `as const` keeps 'center' as a literal type; as a plain string it would not fit the label's
 * alignment.
 */
const HEADER = { ...LOOK.plaque, size: 20, width: 124, height: 32, align: 'center' } as const;

/** An office's badge, its title and what it adds. */
class OfficeLine extends Box {
  readonly img_lv = this.add(new Picture('', { x: 40, y: 34, anchor: 0.5 }));
  readonly img_offical = this.add(new Picture('', { x: 84, y: 20, anchor: [0, 0.5] }));
  /**
   * Made in the constructor because its look comes in as a parameter: the current office and the
   * next one differ in it.
   */
  readonly lab_buf: Label;

  constructor(look: TextLook, place: Placement) {
    super(place);
    this.lab_buf = this.add(new Label('', { ...look, size: 18, x: 88, y: 42, width: 212, height: 24 }));
  }

  show(office: RankRow) {
    // An office level without a badge gives an empty skin, not undefined.
    this.img_lv.skin = OfficalLvSkin[office.level] ?? '';
    this.img_offical.skin = office.material;
    this.lab_buf.text = getAttText(office);
  }
}

/**
 * One condition for the promotion: its text on the left, the progress beside it, and at the right
 * end either a tick or a button that leads to the task.
 */
class ConditionRow extends Box {
  readonly img_line = this.add(new Picture('tongyong/divider.png', { x: 8, width: ROW.width - 16, height: 2 }));
  readonly lab_condition = this.add(new Label('', { ...LOOK.value, x: 20, width: 216, height: ROW.height }));
  /**
   * Starts where the text ends, at 20 + 216 = 236, so a change to either width has to move the
   * other.
   */
  readonly lab_com = this.add(new Label('', { ...LOOK.value, x: 236, width: 196, height: ROW.height, align: 'right' }));
  /**
   * Shares its centre with the button below; `show` makes exactly one of the two visible.
   */
  readonly img_done = this.add(new Picture('zhucheng/gou.png', { x: 492, y: ROW.height / 2, anchor: 0.5 }));
  readonly btn_com = this.add(
    new TextButton(texts.TEXT_MAINCITY_GO, 'red', { x: 492, y: ROW.height / 2, width: 88, height: 42 }),
  );

  /**
   * Sets everything that depends on the condition, so a row can be reused for another task or for
   * new progress without traces of the last.
   */
  show({ text, progress, isMet }: Condition, go: () => void) {
    this.lab_condition.text = text;
    this.lab_com.text = progress;
    this.lab_com.color = isMet ? COLOR.gain : COLOR.loss;
    this.img_done.visible = isMet;
    this.btn_com.visible = !isMet;
    // Bound at each call, because `go` belongs to the task passed in now.
    btnAddClick(this.btn_com, go);
  }
}

export class MainCityView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({
      x: 12,
      y: 146,
      width: 616,
      height: 872,
      title: 'word/zhucheng.png',
      painting: 'res/ui/zhucheng_bg.png',
    }),
  );
  readonly img_banner = this.add(new Picture('zhucheng/fan.png', { x: 78, y: 168 }));
  readonly lab_5 = this.add(
    new Label([...texts.TEXT_MAINCITY_LAB_5].join('\n'), {
      ...LOOK.menu,
      x: 101,
      y: 208,
      anchor: 0.5,
      align: 'center',
    }),
  );
  /**
   * The unlock given here is what the city checks on a tap. The recruiting house has none of its
   * own.
   */
  readonly btn_cgyx = this.add(
    new Building('zhucheng/gongdian.png', PLACES.seal, { x: 320, y: 404, unlock: FUNCTION_OPEN.TYPE_传国玉玺 }),
  );
  readonly btn_task = this.add(new Building('zhucheng/zhaoxianguan.png', PLACES.recruit, { x: 118, y: 446 }));
  readonly btn_collect = this.add(
    new Building('zhucheng/fuku.png', PLACES.levy, { x: 522, y: 446, unlock: FUNCTION_OPEN.TYPE_征收 }),
  );
  readonly btn_hb = this.add(
    new Building('zhucheng/bangting.png', PLACES.bounty, { x: 214, y: 560, unlock: FUNCTION_OPEN.TYPE_皇榜 }),
  );

  readonly img_office = this.add(new Picture('tongyong/lacquer.png', { x: 36, y: 578, width: 568, height: 92 }));
  /**
   * Begins 14 above the plate, at 564 against 578, so the heading sits across its upper edge.
   */
  readonly img_3 = this.add(new Picture('tongyong/hongdi.png', { x: 44, y: 564, width: 124, height: 32 }));
  readonly lab_3 = this.add(new Label(texts.TEXT_MAINCITY_LAB_3, { ...HEADER, x: 44, y: 564 }));
  readonly office = this.add(new OfficeLine(LOOK.light, { x: 46, y: 598 }));
  readonly lst_salary = this.add(new RewardStrip({ x: 430, y: 597, width: 150, size: 62 }));
  /**
   * Anchored in its middle so that the pulse grows evenly to all sides. The parts inside are
   * placed from its corner: x 66 is half of the width of 132.
   */
  readonly btn_money = this.add(new Box({ x: 505, y: 534, width: 132, height: 116, anchor: 0.5 }));
  readonly img_money = this.btn_money.add(new Picture('zhucheng/fenglu.png', { x: 66, y: 46, anchor: 0.5 }));
  readonly img_4 = this.btn_money.add(new Picture('tongyong/anniu1.png', { y: 74, width: 132, height: 44 }));
  readonly lab_4 = this.btn_money.add(
    new Label(texts.TEXT_MAINCITY_LAB_4, { ...LOOK.menu, size: 23, x: 66, y: 95, anchor: 0.5 }),
  );
  /**
   * Belongs to the button, so the dot moves and scales with it.
   */
  readonly img_red3 = addRedDot(this.btn_money, { y: 78 });

  readonly img_next = this.add(new Picture('tongyong/card.png', { x: 40, y: 688, width: 560, height: 306 }));
  /**
   * Covers the same stretch as the card before it, 306 high from 688, and takes its place once no
   * higher office is left.
   */
  readonly box_max = this.add(new LimitCard(texts.TEXT_MAINCITY_UPGRADE_ERROR1, { y: 688, height: 306 }));
  readonly img_1 = this.add(new Picture('tongyong/hongdi.png', { x: 44, y: 675, width: 124, height: 32 }));
  readonly lab_1 = this.add(new Label(texts.TEXT_MAINCITY_LAB_1, { ...HEADER, x: 44, y: 675 }));
  /**
   * The same line as for the current office, but in the colour of a gain, since it shows what a
   * promotion would bring.
   */
  readonly next = this.add(new OfficeLine({ ...LOOK.value, color: COLOR.gain }, { x: 46, y: 708 }));
  readonly btn_upgrage = this.add(
    new TextButton(texts.TEXT_MAINCITY_LAB_2, 'gold', { x: 508, y: 734, width: 152, height: 60 }),
  );
  readonly img_red4 = addRedDot(this.btn_upgrage);
  /**
   * Four rows, 52 apart: they start at 779, 831, 883 and 935, and the last ends at 987, just
   * inside the card that ends at 994. A fifth row would run over its edge.
   */
  readonly conditions = [0, 1, 2, 3].map((slot) =>
    this.add(new ConditionRow({ ...ROW, name: `condition${slot}`, x: 44, y: 779 + slot * ROW.height })),
  );
}
