/*
 * Lays out the summon dialog and paints it from a tab, the counters and the discount flag. It
 * sends no requests: a subclass wires the buttons and calls `showTab` whenever one of those inputs
 * changes. The upper half is the common draw for tickets, the lower half the special draws for
 * diamonds with the line about the guarantee. Both tabs share the same widgets, so each repaint
 * must set everything that differs between them.
 */
import { format } from '@/core/format';
import { baodikapinzhi } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { diamonds, itemsOf } from '@/core/rewards';
import { TEXT_SUMMON_lab_1 } from '@/core/texts';
import { Box, Button, Label, Picture, type Placement } from '@/engine';
import { getDiamondNum } from '@/session';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton, type Tone } from '@/ui/kit/buttons';
import { Purse } from '@/ui/kit/ExchangeList';
import { LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { StackedButton } from '@/ui/kit/StackedButton';
import { TabBar } from '@/ui/kit/TabBar';
import { describeReward } from '@/ui/rewards';
import { Ceremony } from '@/ui/rewards/Ceremony';
import { Dialog } from '@/ui/screens';
import { HERO_SCENES } from './art';
import {
  COMMON_QUALITIES,
  drawsToGuarantee,
  EQUIPMENT,
  HEROES,
  SPECIAL_QUALITIES,
  specialPrice,
  TENFOLD,
} from './draws';
import type { SummonInfo } from './messages';
import * as texts from './texts';

/**
 * The order is the tab index, shared by the tab bar, its red points and the tab that `init` is
 * given. In `scenes` the first painting lies behind the common draw and the second behind the
 * special one.
 */
export const TABS = [
  {
    family: HEROES,
    name: texts.TEXT_SUMMON_TAB1,
    animation: res.Ani.effect.ani_summon0,
    scenes: HERO_SCENES,
    yields: texts.TEXT_SUMMON_TIP1,
    kind: texts.TEXT_SUMMON_TIP1_EX,
    guarantee: texts.TEXT_SUMMON_TIP1_2,
    draw: texts.TEXT_SUMMON_SUMMON,
    free: texts.TEXT_SUMMON_SUMMONFREE,
  },
  {
    family: EQUIPMENT,
    name: texts.TEXT_SUMMON_TAB2,
    animation: res.Ani.effect.ani_summon1,
    scenes: ['res/ui/zhaohuan_zhuangbei1.png', 'res/ui/zhaohuan_zhuangbei2.png'],
    yields: texts.TEXT_SUMMON_TIP2_1,
    kind: texts.TEXT_SUMMON_TIP2_1_EX,
    guarantee: texts.TEXT_SUMMON_TIP2_2,
    draw: texts.TEXT_SUMMON_FIND,
    free: texts.TEXT_SUMMON_FINDFREE,
  },
] as const;
type Tab = (typeof TABS)[number];

/**
 * The room each quality mark takes along the line.
 */
const CHIP = 30;
const LINE_X = 446;

/** Words, the marks of some qualities, and more words; x and y are its centre. */
class QualityLine extends Box {
  readonly lab_before = this.add(new Label('', { ...LOOK.scene, size: 19, anchor: [0, 0.5] }));
  readonly lab_after = this.add(new Label('', { ...LOOK.scene, size: 19, anchor: [0, 0.5] }));
  private readonly chips = this.add(new Box());

  constructor(qualities: readonly number[], place: Placement) {
    super(place);
    for (const [index, quality] of qualities.entries()) {
      // Marks are placed by their centres, with 3 of margin before the first: four marks stand at
      // 18, 48, 78 and 108.
      this.chips.add(new Picture(`shangcheng/pinzhi_${quality}.png`, { x: (index + 0.5) * CHIP + 3, anchor: 0.5 }));
    }
    // Set by hand from the number of marks, with 3 of margin at both ends: four marks give 126.
    // `show` needs this width to place the words.
    this.chips.width = qualities.length * CHIP + 6;
  }

  /**
   * Lays the three parts end to end around x = 0. Both texts must be set before anything is
   * measured. With words 60 and 80 wide and marks of 126, the line is 266 wide: it starts at -133,
   * the marks at -73 and the last words at 53.
   */
  show(before: string, after: string) {
    const { lab_before, chips, lab_after } = this;
    lab_before.text = before;
    lab_after.text = after;
    lab_before.x = -(lab_before.textWidth + chips.width + lab_after.textWidth) / 2;
    chips.x = lab_before.x + lab_before.textWidth;
    lab_after.x = chips.x + chips.width;
  }
}

/**
 * A draw paid with diamonds; both buttons share one height and size, so only tone and x differ.
 */
class SpecialButton extends StackedButton {
  readonly img_red = addRedDot(this);
  readonly img_discount = this.add(
    new Picture('tongyong/xianshi8zhe.png', { x: 22, y: -10, width: 50, angle: -12, anchor: 0.5 }),
  );

  constructor(tone: Tone, x: number) {
    super(tone, { x, y: 814, width: 168, height: 80, look: { size: 25 } });
  }

  /**
   * An undefined price means a free draw: no price is passed on and the red dot appears. The
   * discount badge follows its own flag, so it can show on a free draw too.
   */
  show(text: string, price: number | undefined, isDiscounted: boolean) {
    this.text = text;
    this.showPrice(price === undefined ? undefined : diamonds(price), getDiamondNum());
    this.img_red.visible = price === undefined;
    this.img_discount.visible = isDiscounted;
  }
}

const previewButton = (y: number) =>
  new TextButton(texts.TEXT_SUMMON_PREVIEW, 'blue', { x: 115, y, width: 104, height: 48 });

/** The guide points at the tabs, the draws and the cross, so they must stay where they are. */
export class SummonView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 11, y: 182, width: 618, height: 724, title: 'word/bt_zhaohuan.png', plaque: 'medium' }),
  );
  readonly btn_close = this.board.btn_close;
  readonly tab_select = this.add(
    new TabBar(
      TABS.map(({ name }) => name),
      { x: 68, y: 258, width: 302 },
    ),
  );
  readonly btn_beilv = this.add(new Button('tongyong/help.png', { x: 538, y: 280 }));

  readonly img_normalbg = this.add(new Picture('', { x: 40, y: 308, width: 560, height: 254 }));
  readonly btn_preview = this.add(previewButton(358));
  readonly commonYield = this.add(new QualityLine(COMMON_QUALITIES, { x: LINE_X, y: 424 }));
  readonly tickets = this.add(new Purse({ x: 286, y: 497, width: 108 }));
  readonly btn_summon = this.add(
    new TextButton('', 'green', { x: 487, y: 497, width: 168, height: 68, look: { size: 26 } }),
  );
  private readonly ticketDot = addRedDot(this.btn_summon);
  /** Without a ticket the button leads to where there are some. */
  readonly lab_obtain = this.add(new Label('', { ...LOOK.scene, size: 17, x: 487, y: 546, anchor: 0.5 }));

  readonly img_specialbg = this.add(new Picture('', { x: 40, y: 570, width: 560, height: 306 }));
  readonly btn_preview2 = this.add(previewButton(637));
  readonly specialYield = this.add(new QualityLine(SPECIAL_QUALITIES, { x: LINE_X, y: 686 }));
  /**
   * The guaranteed quality is read once, when the view is built; only the words around it change
   * later.
   */
  readonly guarantee = this.add(new QualityLine([baodikapinzhi()], { x: LINE_X, y: 728 }));
  readonly btn_battleArray = this.add(
    new TextButton(TEXT_SUMMON_lab_1, 'blue', { x: 124, y: 823, width: 136, height: 56, look: { size: 23 } }),
  );
  readonly btn_summon1 = this.add(new SpecialButton('red', 307));
  readonly btn_summon10 = this.add(new SpecialButton('gold', 487));

  readonly ceremony = this.add(new Ceremony());

  /** How many tickets there are, and whether a draw is free, or cheaper today. */
  protected override get details() {
    // Of the tenfold button only the icon and the price are listed, since its caption depends on
    // the tab alone.
    const { tickets, guarantee, btn_summon, btn_summon1, btn_summon10 } = this;
    return [tickets.lab_num, guarantee, btn_summon, btn_summon1, btn_summon10.img_icon, btn_summon10.fot_price];
  }

  /** Before the counters have come, nothing is marked as free. */
  protected showTab(tab: Tab, info: SummonInfo | undefined, isDiscounted: boolean) {
    const { key, ticket } = tab.family;
    // Stays undefined until the counters come, so the lines below can tell "not known yet" from
    // "none left".
    const tickets = info?.[`${key}item`];
    const isFree = info?.[`${key}free`] === 0;
    [this.img_normalbg.skin, this.img_specialbg.skin] = tab.scenes;
    this.commonYield.show(tab.yields, tab.kind);
    this.specialYield.show(tab.yields, tab.kind);
    // Counts down in tens: 0 draws made leave 10, 7 leave 3, and 10 leave 10 again. Without
    // counters it reads as 10.
    this.guarantee.show(format(tab.guarantee, drawsToGuarantee(info?.[`${key}times`] ?? 0)), tab.kind);
    this.tickets.show(itemsOf(ticket, tickets ?? 0));
    // Names the number a tap would draw: 3 tickets give 3, 25 give 10. While the tickets are
    // unknown it says 10.
    this.btn_summon.text = format(tab.draw, Math.min(TENFOLD, tickets ?? TENFOLD));
    this.ticketDot.visible = Boolean(tickets);
    // Only a known 0 brings up the hint, so it does not flash before the counters arrive.
    this.lab_obtain.visible = tickets === 0;
    // Just the ticket's name is wanted here, so the amount of 0 has no effect on the wording;
    // without a description the name is left empty.
    this.lab_obtain.text = format(texts.TEXT_SUMMON_OBTAIN, describeReward(itemsOf(ticket, 0))?.name ?? '');
    // A free draw passes no price, which is what makes the button show its dot.
    if (isFree) this.btn_summon1.show(tab.free, undefined, isDiscounted);
    else this.btn_summon1.show(format(tab.draw, 1), specialPrice(1, isDiscounted), isDiscounted);
    this.btn_summon10.show(format(tab.draw, TENFOLD), specialPrice(TENFOLD, isDiscounted), isDiscounted);
    // Every tab is checked, not just the one on show, so the player sees that the other has
    // tickets or a free draw waiting. Without counters all dots are off.
    this.tab_select.showRedPoints(
      TABS.map(({ family }) => Boolean(info && (info[`${family.key}item`] > 0 || info[`${family.key}free`] === 0))),
    );
  }
}
