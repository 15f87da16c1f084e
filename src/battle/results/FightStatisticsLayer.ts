/*
 * Lays the two sides of a fight next to each other and shows for each unit the damage dealt, the
 * damage taken and the healing. `init` hands the fight's script to `getArrayData` and fills one
 * list per side with the result; each row then draws its three tallies through `showTally`.
 * Headings, amounts and bars all take their place from `column`, which keeps them in line.
 * Positions down the screen are counted from `TOP`.
 */
import type { FightScript } from '@/core/fightScript';
import { formatNum } from '@/core/format';
import { heroRow } from '@/core/heroes/tables';
import { Box, Label, List, Picture } from '@/engine';
import { COLOR_FONT_ON_DARK } from '@/ui/displayConstants';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { closeHint } from '@/ui/kit/popupParts';
import { Dialog, screen, UI_Name_FightStatistics } from '@/ui/screens';
import { TEXT_ZDTJ_LAB_1, TEXT_ZDTJ_LAB_2, TEXT_ZDTJ_LAB_3, TEXT_ZDTJ_LAB_4, TEXT_ZDTJ_LAB_5 } from '../texts';
import { getArrayData, type StatisticsRow, type Tally } from './statistics';
import { UnitHead } from './UnitHead';

declare module '@/ui/screens' {
  interface Screens {
    FightStatistics: FightStatisticsLayer;
  }
}

const ROW = { width: 288, height: 120 };
const GAP = 6;
/**
 * The left row ends at 29 + 288 = 317, which leaves a gap of 6 before the right one.
 */
const SIDE_X = { left: 29, right: 323 };
/**
 * The board starts 52 above this, the captions 4 above, the headings 50 below and the lists 82
 * below, so the whole layout moves with this one number.
 */
const TOP = 190;
const ROWS = 6;
const NAME = { width: 206, height: 28 };
/** Of a tally in which a unit has no part. */
const NOTHING_ALPHA = 0.3;
const COLUMN_WIDTH = 89;
/**
 * The place of one of three columns, counted from the row's left edge: they start at 12, 101 and
 * 190, each 86 wide, so the last ends at 276 and stays inside the row's 288.
 */
const column = (index: number) => ({ x: 12 + index * COLUMN_WIDTH, width: COLUMN_WIDTH - 3, align: 'center' }) as const;

class Row extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', ROW));
  private readonly head = this.add(new UnitHead(50, { x: 12, y: 10 }));
  readonly img_head = this.head.img_head;
  private readonly tag = this.add(new Picture('tongyong/tag.png', { ...NAME, x: 70, y: 21 }));
  readonly lab_name = this.tag.add(new Label('', { ...NAME, ...LOOK.scene, size: 19, align: 'center' }));
  readonly lab_hurt = this.amount(0);
  readonly lab_behurt = this.amount(1);
  readonly lab_heal = this.amount(2);
  readonly pro_hp = this.bar(0, 'red');
  readonly pro_hp2 = this.bar(1, 'blue');
  readonly pro_hp3 = this.bar(2, 'green');
  /**
   * The bars' own labels under a second name. They are filled by `bar.show`, and the bars must be
   * declared before them.
   */
  readonly lab_pro1 = this.pro_hp.lab_text;
  readonly lab_pro2 = this.pro_hp2.lab_text;
  readonly lab_pro3 = this.pro_hp3.lab_text;

  constructor() {
    super(ROW);
  }

  /** Whoever has dealt the most of his side stands on a lit card. */
  show({ heroid, damage, behurt, heal }: StatisticsRow, isBest: boolean) {
    // The table may have no row for this id. The name is then empty and the colour that of quality
    // 0, or cream if there is none; the tallies are shown all the same.
    const hero = heroRow(heroid);
    this.img_bg.skin = cardSkin(isBest);
    this.head.show(hero);
    this.lab_name.text = hero?.name ?? '';
    this.lab_name.color = COLOR_FONT_ON_DARK[hero?.quality ?? 0] ?? COLOR.cream;
    showTally(damage, this.lab_hurt, this.pro_hp);
    showTally(behurt, this.lab_behurt, this.pro_hp2);
    showTally(heal, this.lab_heal, this.pro_hp3);
  }

  private amount(index: number) {
    return this.add(new Label('', { ...LOOK.value, ...column(index), size: 19, y: 61, height: 26 }));
  }

  private bar(index: number, tone: 'red' | 'blue' | 'green') {
    return this.add(new Bar(tone, { x: column(index).x, y: 89, width: column(index).width, height: 20 }));
  }
}

/**
 * `share` is a percentage and may come as text: "37.5" fills the bar to 37.5 of 100 and is written
 * on it as "37.5%". A tally of zero keeps its label and bar but dims both, so the columns stay
 * aligned.
 */
function showTally({ amount, share }: Tally, label: Label, bar: Bar) {
  label.text = formatNum(amount, 1);
  bar.show(Number(share), 100, `${share}%`);
  label.alpha = bar.alpha = amount > 0 ? 1 : NOTHING_ALPHA;
}

/** What each unit of a fight dealt, took and healed. */
class FightStatisticsLayer extends Dialog {
  override readonly imgbg = this.add(backdrop(0.8));
  private readonly board = this.add(
    new Board({ x: 2, y: TOP - 52, width: 636, height: 926, title: 'word/zhandoutongji.png' }),
  );
  readonly lab_3 = this.caption(TEXT_ZDTJ_LAB_3, SIDE_X.left, '#8fe3a0');
  readonly lab_6 = this.caption(TEXT_ZDTJ_LAB_4, SIDE_X.right, '#ff9a80');
  readonly lab_10 = this.heading(TEXT_ZDTJ_LAB_1, SIDE_X.left, 0);
  readonly lab_20 = this.heading(TEXT_ZDTJ_LAB_2, SIDE_X.left, 1);
  readonly lab_30 = this.heading(TEXT_ZDTJ_LAB_5, SIDE_X.left, 2);
  readonly lab_11 = this.heading(TEXT_ZDTJ_LAB_1, SIDE_X.right, 0);
  readonly lab_21 = this.heading(TEXT_ZDTJ_LAB_2, SIDE_X.right, 1);
  readonly lab_31 = this.heading(TEXT_ZDTJ_LAB_5, SIDE_X.right, 2);
  readonly lst_left = this.list(SIDE_X.left);
  readonly lst_right = this.list(SIDE_X.right);
  readonly lab_tip = this.add(closeHint(1092));

  override init(script?: FightScript) {
    // The opener may have no script to give. The screen then closes itself before anything is
    // wired or filled.
    if (!script) return this.close();
    this.closeOnTap();
    this.coverBottomMenu();
    // The board brings its own close button, which is hidden here since a tap closes the dialog.
    this.board.btn_close.visible = false;
    const { left, right } = getArrayData(script);
    // The lit card simply goes to the first row, so this relies on `getArrayData` putting the unit
    // with the most damage first on each side.
    this.lst_left.fill(left, (row, unit, index) => row.show(unit, index === 0));
    this.lst_right.fill(right, (row, unit, index) => row.show(unit, index === 0));
  }

  private caption(text: string, x: number, color: string) {
    const plate = this.add(new Picture('tongyong/xiaodi2.png', { x, y: TOP - 4, width: ROW.width, height: 46 }));
    return plate.add(new Label(text, { ...LOOK.menu, color, width: ROW.width, height: 46, align: 'center' }));
  }

  /**
   * `x` has to follow the spread of `place`, whose own `x` counts from the row and not from the
   * screen. The second heading on the right stands at 323 + 101 = 424.
   */
  private heading(text: string, left: number, index: number) {
    const place = column(index);
    return this.add(new Label(text, { ...LOOK.value, ...place, size: 18, x: left + place.x, y: TOP + 50, height: 26 }));
  }

  /**
   * Room for six rows with their gaps: 6 * (120 + 6) = 756.
   */
  private list(x: number) {
    const height = ROWS * (ROW.height + GAP);
    return this.add(new List(() => new Row(), { x, y: TOP + 82, width: ROW.width, height, gapY: GAP }));
  }
}

screen(UI_Name_FightStatistics, FightStatisticsLayer);
