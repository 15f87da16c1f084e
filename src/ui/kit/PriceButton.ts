import { ITEM_TYPE } from '@/core/enums';
import { formatNum } from '@/core/format';
import { amountOf, type Reward } from '@/core/rewards';
import { Box, type ButtonOptions, Digits, Picture } from '@/engine';
import { currencyCounter } from '@/session';
import { NORMAL_NUM } from '../displayConstants';
import { describeReward, setFotColor } from '../rewards';
import { TextButton, type Tone } from './buttons';

const ICON = 34;
const GAP = 6;
const MARGIN = 18;

/** A button that says what it costs: its words, the currency's icon and the price, red when it cannot be paid. */
export class PriceButton extends TextButton {
  private readonly line = this.add(new Box({ x: this.width / 2, y: this.height / 2 }));
  readonly img_icon = this.line.add(new Picture('', { width: ICON, height: ICON, anchor: [0, 0.5] }));
  readonly fot_price = this.line.add(new Digits(NORMAL_NUM, { height: 30, anchor: [0, 0.5] }));
  protected override readonly ownStake = 'once';
  /** For a price that is to be read to the last digit. */
  isExact = false;

  constructor(text: string, tone: Tone, options: ButtonOptions = {}) {
    super(text, tone, { width: 224, ...options });
    this.line.add(this.lab_text).restyle({ align: 'left' });
    this.lab_text.y = -this.height / 2;
    this.centreLine();
  }

  /** A number is a price in diamonds. For an item, say how many the player has. */
  showPrice(price: Reward | number, owned?: number) {
    const cost = typeof price === 'number' ? amountOf(ITEM_TYPE.TYPE_DIAMOND, price) : price;
    this.img_icon.skin = describeReward(cost)?.icon ?? '';
    this.fot_price.value = this.isExact ? cost.num : formatNum(cost.num);
    setFotColor(this.fot_price, cost.num, owned ?? currencyCounter(cost.type)?.get() ?? 0);
    this.centreLine();
  }

  /** Its words alone, for as long as it costs nothing. */
  showFree() {
    this.img_icon.skin = this.fot_price.value = '';
    this.centreLine();
  }

  private centreLine() {
    const { lab_text, img_icon, fot_price } = this;
    const length = lab_text.textWidth + (img_icon.skin ? GAP + ICON + GAP + fot_price.width : 0);
    lab_text.x = -length / 2;
    img_icon.x = lab_text.x + lab_text.textWidth + GAP;
    fot_price.x = img_icon.x + ICON + GAP;
    this.line.scale.set(Math.min(1, (this.width - 2 * MARGIN) / length));
  }
}
