/*
 * Lets the player pick a quantity of one good and buy it. The row given at construction decides
 * what is shown, and init fills the fields and wires the buttons, so it has to run before the
 * panel is of use. The stepper holds the quantity: its changes and those of the currency redraw
 * the price, and buy sends it to the server. A successful answer shows the rewards and raises the
 * owned number without asking for it again.
 */
import { CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import { TEXT_SHOP_BUY, TEXT_SHOP_YONGYOU } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { currencyCounter } from '@/session';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { NameTag } from '@/ui/kit/NameTag';
import { PriceButton } from '@/ui/kit/PriceButton';
import { showShortage } from '@/ui/kit/refusals';
import { Stepper } from '@/ui/kit/Stepper';
import { RewardCell, showRewardLayer } from '@/ui/rewards';
import { View } from '@/ui/screens';
import type { GoodsRow } from '../tables';
import { CMD_SHOP_BUY } from './messages';
import { goodsOf, priceOf, steppedQuantity } from './tabs';
import { TEXT_SHOP_MSG4, TEXT_SHOP_TIP2 } from './texts';

/** No way to these is listed. */
const WITHOUT_SOURCES: number[] = [ITEM_TYPE.TYPE_勇武, ITEM_TYPE.TYPE_神威, ITEM_TYPE.TYPE_将缘];

/**
 * A type without a counter reads as 0, so callers need not handle it apart.
 */
export const ownedCurrency = (type: number) => currencyCounter(type)?.get() ?? 0;

/** One good, and how many of it to buy. It covers the shop until its cross destroys it. */
export class GoodsPanel extends View {
  readonly img_dim = this.add(backdrop(0.6));
  protected readonly board = this.add(new Board({ x: 60, y: 356, width: 520, height: 440 }));
  readonly btn_info_close = this.board.btn_close;
  readonly img_info_icon = this.board.add(new RewardCell({ x: 48, y: 52, size: 116, tooltip: false }));
  readonly lab_info_name = this.board.add(new NameTag({ x: 182, y: 50, width: 280 }));
  readonly lab_info_info = this.board.add(
    new Label('', { ...LOOK.body, size: 19, x: 184, y: 88, width: 296, height: 72, wrap: true, valign: 'middle' }),
  );
  readonly lab_info_yongyou = this.board.add(
    new Label(TEXT_SHOP_YONGYOU, { ...LOOK.value, color: COLOR.faint, x: 184, y: 176, anchor: [0, 0.5] }),
  );
  readonly fot_info_num = this.board.add(new Label('', { ...LOOK.row, x: 240, y: 176, anchor: [0, 0.5] }));
  readonly img_divider = this.board.add(
    new Picture('tongyong/divider.png', { x: 260, y: 206, width: 440, anchor: 0.5 }),
  );
  readonly stepper = this.board.add(new Stepper({ x: 260, y: 258 }));
  readonly btn_info_buy = this.board.add(
    new PriceButton(TEXT_SHOP_BUY, 'gold', { x: 260, y: 350, width: 280, height: 74 }),
  );
  /**
   * Undefined until the number is known, which for a bag item means until the server has answered.
   */
  private owned?: number;

  constructor(protected readonly row: GoodsRow) {
    super({ name: 'img_infobg' });
  }

  override init() {
    const { row, stepper } = this;
    this.img_info_icon.show(goodsOf(row));
    this.lab_info_info.text = this.lab_info_name.show(goodsOf(row))?.description ?? '';
    btnAddClick(this.btn_info_close, () => this.destroy());
    btnAddClick(this.btn_info_buy, () => this.buy());
    btnAddClick(stepper.btn_dec10, () => this.step(-10));
    btnAddClick(stepper.btn_dec, () => this.step(-1));
    btnAddClick(stepper.btn_add, () => this.step(1));
    btnAddClick(stepper.btn_add10, () => this.step(10));
    this.btn_info_buy.isExact = true;
    stepper.count = 1;
    stepper.onChange = () => this.showPrice();
    // A currency without a counter gives an empty list, and nothing is watched.
    this.watchAll([currencyCounter(row.costtype) ?? []].flat(), () => this.showPrice());

    // Currencies are counted in the session and can be shown at once; the number of a bag item has
    // to be asked for by its id.
    if (row.shoptype !== ITEM_TYPE.TYPE_ITEM) this.showOwned(ownedCurrency(row.shoptype));
    else
      this.ask(
        CMD_BAG_ITEM_COUNT,
        { unused: 0, id: row.shopid },
        { done: ({ count }) => this.showOwned(count), failed: showError },
      );
  }

  private step(by: number) {
    // Worked out at each press, so currency gained meanwhile counts: with 25 owned and a price of
    // 10, the limit passed on is 2.
    const affordable = Math.floor(ownedCurrency(this.row.costtype) / this.row.costnum);
    this.stepper.count = steppedQuantity(this.stepper.count, by, affordable);
  }

  protected showPrice() {
    this.btn_info_buy.showPrice(priceOf(this.row, this.stepper.count));
  }

  private showOwned(owned: number) {
    this.owned = owned;
    this.fot_info_num.text = owned;
  }

  protected buy() {
    // Serves the refusal only; the order below carries the row's id and the count, but no price.
    const price = priceOf(this.row);
    this.ask(
      CMD_SHOP_BUY,
      { id: this.row.id, num: this.stepper.count },
      {
        done: ({ rewards }) => this.bought(rewards),
        failed: showError,
        cannotPay: () => (WITHOUT_SOURCES.includes(price.type) ? showTipLayer(TEXT_SHOP_TIP2) : showShortage(price)),
        levelTooLow: says(TEXT_SHOP_MSG4),
      },
    );
  }

  protected bought(rewards: readonly Reward[]) {
    showRewardLayer(rewards);
    // While the number is unknown there is nothing to add to, and the sum would be NaN. With 12
    // owned and a first reward of 3 it shows 15; an empty list of rewards adds 0.
    if (this.owned !== undefined) this.showOwned(this.owned + (rewards[0]?.num ?? 0));
  }
}
