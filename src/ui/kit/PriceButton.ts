import { ITEM_TYPE } from '@/core/enums';
import { formatNum } from '@/core/format';
import { currencyCounter, type Reward } from '@/core/session';
import { type ButtonOptions, Digits, Picture } from '@/engine';
import { NORMAL_NUM } from '../displayConstants';
import { describeReward, setFotColor } from '../rewards';
import { TextButton, type Tone } from './buttons';

const ICON = 34;
const MARGIN = 16;

/** A button that says what it costs: its words, the currency's icon and the price, red when it cannot be paid. */
export class PriceButton extends TextButton {
  readonly img_icon = this.add(new Picture('', { y: this.height / 2, width: ICON, height: ICON, anchor: [0, 0.5] }));
  readonly fot_price: Digits;

  constructor(text: string, tone: Tone, options: ButtonOptions = {}) {
    super(text, tone, { width: 224, ...options });
    this.lab_text.restyle({ align: 'left' });
    this.lab_text.x = MARGIN + 8;
    this.img_icon.x = this.lab_text.x + this.lab_text.textWidth + 8;
    const x = this.img_icon.x + ICON + 4;
    const place = { x, y: this.height / 2, width: this.width - MARGIN - x, height: 30, anchor: [0, 0.5] } as const;
    this.fot_price = this.add(new Digits(NORMAL_NUM, place));
  }

  /** A number is a price in diamonds. For an item, say how many the player has. */
  showPrice(price: Reward | number, owned?: number) {
    const cost = typeof price === 'number' ? { type: ITEM_TYPE.TYPE_DIAMOND, id: -1, num: price } : price;
    this.img_icon.skin = describeReward(cost)?.icon ?? '';
    this.fot_price.value = formatNum(cost.num);
    setFotColor(this.fot_price, cost.num, owned ?? currencyCounter(cost.type)?.get() ?? 0);
  }
}
