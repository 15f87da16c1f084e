/*
 * Puts an icon and a price, centred as a pair, under a button's words, and moves the words back to
 * the middle when there is no price.
 */
import type { Reward } from '@/core/rewards';
import { type ButtonOptions, Digits, Picture } from '@/engine';
import { NORMAL_NUM } from '../displayConstants';
import { DISPLAY_PATH, setFotColor } from '../rewards';
import { TextButton, type Tone } from './buttons';

const ICON = 28;

/** A narrow button whose price stands below its words. */
export class StackedButton extends TextButton {
  protected override readonly ownStake = 'once';
  private readonly priceLine = { y: this.height * 0.7, anchor: [0, 0.5] } as const;
  readonly img_icon = this.add(new Picture('', { ...this.priceLine, width: ICON, height: ICON }));
  readonly fot_price = this.add(new Digits(NORMAL_NUM, { ...this.priceLine, height: 28 }));

  constructor(tone: Tone, options: ButtonOptions) {
    super('', tone, { look: { size: 23 }, ...options });
  }

  /** Without a price the words have the whole button. */
  showPrice(price: Reward | undefined, owned: number) {
    const { img_icon, fot_price } = this;
    img_icon.visible = fot_price.visible = price !== undefined;
    // The words move up to make room: by 11.4 on a button 60 high.
    this.lab_text.y = price ? -this.height * 0.19 : 0;
    if (!price) return;
    img_icon.skin = DISPLAY_PATH[price.type] ?? '';
    fot_price.value = price.num;
    setFotColor(fot_price, price.num, owned);
    // The digits' width depends on their value, so this comes after the price is set. On a button
    // 120 wide with digits of 40, the icon starts at 26 and the price at 54.
    img_icon.x = (this.width - ICON - fot_price.width) / 2;
    fot_price.x = img_icon.x + ICON;
  }
}
