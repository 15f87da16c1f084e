/** What the paid panels have in common. */

import { format } from '@/core/format';
import { type ClaimState, rewardsOf } from '@/core/rewards';
import type { RewardSlots } from '@/core/tables';
import { Box, Digits, Label, Picture, type Placement } from '@/engine';
import { SDKPay } from '@/shop/purchase';
import { TEXT_CHONGZHI_DIAMOND } from '@/shop/recharge/texts';
import type { ChargeRow } from '@/shop/tables';
import { TEXT_CHONGZHI_PRICE } from '@/shop/texts';
import { ClaimButton } from '@/ui/kit/ClaimButton';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardCell } from '@/ui/rewards';
import { CLAIM_WORDS } from '../rows';

const GOLD_DIGITS = 'res/huangshuzi1.png';
export const VIP_DIGITS = 'res/vip_shuzi.png';

/** The main button's place on a tall banner. */
export const BANNER_BUTTON = { x: 102, y: 188, width: 164, height: 58 };

/**
 * A missing product gives an empty text, so a label can be filled before its charge is known.
 */
export const priceOf = (product?: ChargeRow | null) => (product ? format(TEXT_CHONGZHI_PRICE, product.money) : '');

/**
 * Without a product a click does nothing.
 */
export function payFor(product?: ChargeRow | null) {
  if (product) SDKPay(product);
}

/**
 * The space on either side of the digits.
 */
const GAP = 5;

/** Words with a number in digits among them; y is the middle of the line. */
export class NumberLine extends Box {
  private readonly lab_before: Label;
  private readonly lab_after: Label;
  readonly fot_value: Digits;

  constructor({ sheet = GOLD_DIGITS, digits = 30, size = 19, ...place }: NumberLineOptions) {
    super(place);
    // All three parts hang by their left edge and vertical middle, so words of size 19 and digits
    // 30 high share one centre line.
    const middle = { anchor: [0, 0.5] } as const;
    this.lab_before = this.add(new Label('', { ...LOOK.scene, size, ...middle }));
    this.fot_value = this.add(new Digits(sheet, { height: digits, ...middle }));
    this.lab_after = this.add(new Label('', { ...LOOK.scene, size, ...middle }));
  }

  /**
   * Lays the parts out from left to right, so each text must be set before its width is read. With
   * words 40 wide and digits 60 wide, the digits start at 45 and the closing words at 110. Without
   * opening words the digits start at 0. Call it again for a new value, since setting the digits
   * alone would leave the closing words where they were.
   */
  show(before: string, value: number | string, after = '') {
    this.lab_before.text = before;
    this.fot_value.value = value;
    this.lab_after.text = after;
    this.fot_value.x = before ? this.lab_before.textWidth + GAP : 0;
    this.lab_after.x = this.fot_value.x + this.fot_value.width + GAP;
    this.width = this.lab_after.x + this.lab_after.textWidth;
  }
}

interface NumberLineOptions extends Placement {
  sheet?: string;
  /** The height of the digits, and the size of the words. */
  digits?: number;
  size?: number;
}

/** Someone's words on a framed card. */
export class Bubble extends Picture {
  readonly lab_text: Label;

  constructor(text: string, place: Placement & { width: number; height: number }) {
    super('tongyong/card_framed.png', place);
    // A margin of 20 on both sides: a card 300 wide leaves 260 for the words. The label takes the
    // full height so that its text centres on the card.
    const inside = { x: 20, width: this.width - 40, height: this.height };
    this.lab_text = this.add(new Label(text, { ...LOOK.toast, ...inside, wrap: true, valign: 'middle', leading: 4 }));
  }
}

/** Diamonds that fall due, at a level or on a day. */
export class PayoutRow extends Box {
  /**
   * These fields are set up after the constructor's super call, so the width and height of the row
   * are already known here.
   */
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly cell = this.add(new RewardCell({ x: 14, y: 11, size: 74 }));
  readonly img_hoard = this.add(new Picture('', { x: 346, y: 48, anchor: 0.5, scale: 0.9 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, color: COLOR.cinnabar, x: 102, y: 18 }));
  readonly lab_need = this.add(new Label('', { ...LOOK.note, bold: true, x: 102, y: 56 }));
  readonly btn_get = this.add(new ClaimButton({ x: this.width - 78, y: 48, height: 56, words: CLAIM_WORDS }));
  readonly img_red = addRedDot(this.btn_get);

  constructor(width: number) {
    super({ width, height: 96 });
  }

  /** `heap` is the size of the gold beside it, from 1 to 7. */
  show(row: RewardSlots, need: string, heap: number, state: ClaimState, claim: () => void) {
    // Only the first reward is shown. A row without one leaves the cell without a reward and names
    // 0 diamonds.
    const [reward] = rewardsOf(row);
    this.img_bg.skin = cardSkin(state === 'claimable');
    this.cell.show(reward);
    // Larger heaps share the last picture: 9 gives gold_7. There is no lower bound, so the caller
    // must start from 1.
    this.img_hoard.skin = `activities/gold_${Math.min(heap, 7)}.png`;
    this.img_hoard.grey = state === 'claimed';
    this.lab_name.text = format(TEXT_CHONGZHI_DIAMOND, reward?.num ?? 0);
    this.lab_need.text = need;
    // State and handler are passed on together at each call, so a row can be shown again after a
    // claim or for other data.
    this.btn_get.show(state, claim);
    this.img_red.visible = state === 'claimable';
  }
}
