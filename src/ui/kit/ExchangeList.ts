/*
 * Lists what a shop offers, one row for each exchange, and shows in a purse what the player owns.
 * ExchangeList binds each offer to the caller's callback and leaves the rows to WellList; a row
 * works out how many exchanges are left and from that sets the count, its colour and the button.
 * The purse stands apart from the list and is given its amount by the caller.
 */
import { formatNum } from '@/core/format';
import type { Reward } from '@/core/rewards';
import { Box, Label, Picture, type Placement } from '@/engine';
import { describeReward, RewardCell, RewardLine } from '../rewards';
import { TextButton } from './buttons';
import { COLOR, LOOK } from './looks';
import { NameTag } from './NameTag';
import { TEXT_EXCHANGE, TEXT_EXCHANGES_LEFT } from './texts';
import { WellList, type WellListOptions } from './WellList';

export interface Exchange {
  goods: Reward;
  costs: readonly Reward[];
  /** Without a limit it can be had for ever. */
  limit?: number;
  used?: number;
  /** In place of "次数：left/limit". */
  limitText?: string;
  /** On the button, in place of "兑换". */
  verb?: string;
}

const WORDS_X = 128;
const BUTTON_ROOM = 156;
const DESCRIPTION = { size: 17, lines: 2 };

class ExchangeRow extends Box {
  /**
   * At a width of 540 the words get 250, and the button is centred at 458.
   */
  private readonly room = this.width - WORDS_X - BUTTON_ROOM - 6;
  private readonly buttonX = this.width - BUTTON_ROOM / 2 - 4;
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly cell = this.add(new RewardCell({ x: 18, y: 22, size: 96 }));
  readonly nameTag = this.add(new NameTag({ x: WORDS_X, y: 14, width: this.room, height: 30 }));
  readonly lab_info = this.add(
    new Label('', {
      ...LOOK.note,
      size: DESCRIPTION.size,
      x: WORDS_X,
      y: 48,
      width: this.room,
      height: 42,
      wrap: true,
    }),
  );
  readonly lst_cost = this.add(
    new RewardLine({ x: WORDS_X, y: 111, width: this.room, look: LOOK.row, words: (amount) => formatNum(amount) }),
  );
  readonly btn_get = this.add(new TextButton('', 'gold', { x: this.buttonX, y: 58, width: 128, height: 56 }));
  readonly lab_limit = this.add(
    new Label('', { ...LOOK.note, bold: true, x: this.buttonX, y: 110, width: 136, align: 'center', anchor: 0.5 }),
  );

  constructor(place: Placement = {}) {
    super({ width: 540, height: 140, ...place });
  }

  /** At the limit the button is grey. Whether the player can pay is the server's to say. */
  show({ goods, costs, limit, used = 0, limitText, verb = TEXT_EXCHANGE }: Exchange, exchange: () => void) {
    // No limit gives Infinity, which keeps the button open. A used count above the limit gives 0,
    // not a negative number.
    const left = Math.max(0, (limit ?? Infinity) - used);
    this.cell.show(goods);
    this.describe(this.nameTag.show(goods)?.description ?? '');
    // Costs of type 0 or below are empty places and are dropped.
    this.lst_cost.show(costs.filter(({ type }) => type > 0));
    // A limit of 5 with 3 used reads 2/5. An empty limitText also replaces the count, as only
    // undefined or null falls through.
    this.lab_limit.text = limitText ?? (limit === undefined ? '' : `${TEXT_EXCHANGES_LEFT}${left}/${limit}`);
    this.lab_limit.color = left > 0 ? COLOR.faint : COLOR.loss;
    this.btn_get.offer(verb, 'gold', left > 0 ? exchange : undefined, 'once');
  }

  /** The tooltip has the whole of it. */
  private describe(text: string) {
    // Reckons each character as wide as the font size, and keeps one spare on each line. A room of
    // 250 gives 2 * (14 - 1) = 26, so a text of 27 characters is cut to 26 and an ellipsis.
    const fits = DESCRIPTION.lines * (Math.floor(this.room / DESCRIPTION.size) - 1);
    this.lab_info.text = text.length > fits ? `${text.slice(0, fits)}…` : text;
  }
}

export class ExchangeList extends WellList<ExchangeRow> {
  constructor(options: WellListOptions) {
    super((width) => new ExchangeRow({ width }), options);
  }

  /**
   * Generic, so the callback gets back the caller's own offer with whatever further fields it has,
   * such as an id to send.
   */
  show<Offer extends Exchange>(offers: readonly Offer[] | undefined, exchange: (offer: Offer) => void) {
    this.fill(offers, (row, offer) => row.show(offer, () => exchange(offer)));
  }
}

/** How much the player has of what a shop takes; x and y are its left edge and its middle. */
export class Purse extends Picture {
  /**
   * At the default height of 38 the icon of 46 stands out by 4 above and below.
   */
  readonly img_icon = this.add(new Picture('', { x: 20, y: this.height / 2, width: 46, height: 46, anchor: 0.5 }));
  readonly lab_num = this.add(
    new Label('', { ...LOOK.light, x: 48, width: this.width - 64, height: this.height, align: 'right' }),
  );

  constructor(place: Placement = {}) {
    super('tongyong/xiaodi2.png', { width: 168, height: 38, anchor: [0, 0.5], ...place });
  }

  /**
   * Writes the amount once and follows no counter, so call it again after the player has paid.
   */
  show(owned: Reward) {
    this.img_icon.skin = describeReward(owned)?.icon ?? '';
    this.lab_num.text = formatNum(owned.num);
  }
}
