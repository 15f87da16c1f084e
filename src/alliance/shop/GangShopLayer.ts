/*
 * Sells alliance goods, with a second, cheaper offer for the leader. The layer supplies the table
 * rows, a panel for each row and the reason a row is locked; the panel shows prices for the chosen
 * count and sends the purchase. Both watch the alliance's data, so locks and buttons follow its
 * changes.
 */
import { format } from '@/core/format';
import { res } from '@/core/res';
import { getJsonRes } from '@/core/tables';
import { TEXT_CHONGZHI_SWKF, TEXT_SHOP_BUY } from '@/core/texts';
import { gameData } from '@/session';
import { GoodsPanel } from '@/shop/goods/GoodsPanel';
import { ShopView } from '@/shop/goods/ShopView';
import { priceOf } from '@/shop/goods/tabs';
import { says, showError } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { PriceButton } from '@/ui/kit/PriceButton';
import { showShortage } from '@/ui/kit/refusals';
import { screen, UI_Name_GangShop } from '@/ui/screens';
import { CMD_GANG_SHOP_BUY } from '../messages';
import { DISCOUNT, priceOfGoods } from '../rules';
import { isLeader, ownGang } from '../state';
import type { AllianceGoodsRow } from '../tables';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangShopLayer: GangShopLayer;
  }
}

const { gangInfo, gangOffical } = gameData.game;
const HALF = { y: 350, width: 228, height: 70 };

/** The leader has a second button, until he has made the day's discounted purchase. */
class AllianceGoodsPanel extends GoodsPanel {
  readonly btn_info_buy2 = this.board.add(new PriceButton(TEXT_SHOP_BUY, 'blue', { ...HALF, x: 142 }));
  readonly btn_info_buy3 = this.board.add(new PriceButton('', 'gold', { ...HALF, x: 378 }));

  /**
   * Exactly one form is visible at a time: the ordinary button, or the pair while the viewer leads
   * and dailybuy is not set. Both gangInfo and gangOffical are watched, since either can change
   * that.
   */
  override init() {
    this.btn_info_buy2.isExact = this.btn_info_buy3.isExact = true;
    btnAddClick(this.btn_info_buy2, () => this.buy());
    super.init();
    this.watchAll([gangInfo, gangOffical], () => {
      const hasDiscount = isLeader() && !gangInfo.get()?.dailybuy;
      this.btn_info_buy.visible = !hasDiscount;
      this.btn_info_buy2.visible = this.btn_info_buy3.visible = hasDiscount;
    });
  }

  protected override showPrice() {
    super.showPrice();
    const { row, stepper } = this;
    // Above ten pieces the discount button gets no action, while its price is still shown.
    const buy = stepper.count <= DISCOUNT.most ? () => this.buy(true) : undefined;
    this.btn_info_buy2.showPrice(priceOf(row, stepper.count));
    this.btn_info_buy3.offer(texts.TEXT_GANG_SHOP_BUY3, 'gold', buy);
    // priceOf gives the kind of currency and num is replaced by the reduced total, rounded down:
    // three pieces at 7 cost 21 × 80 / 100 = 16.8, so 16.
    this.btn_info_buy3.showPrice({ ...priceOf(row), num: priceOfGoods(row, stepper.count, true) });
  }

  /**
   * The flag defaults to false, so only the gold button asks for the discount; the server can
   * still refuse it as used or not allowed.
   */
  protected override buy(discounted = false) {
    this.ask(
      CMD_GANG_SHOP_BUY,
      { id: this.row.id, num: this.stepper.count, discounted },
      {
        done: ({ rewards }) => this.bought(rewards),
        failed: showError,
        locked: says(TEXT_CHONGZHI_SWKF),
        cannotPay: () => showShortage(priceOf(this.row)),
        noRight: says(texts.TEXT_GANG_SHOP_MSG5),
        limit: says(texts.TEXT_GANG_SHOP_MSG6),
        discountUsed: says(texts.TEXT_GANG_SHOP_MSG7),
      },
    );
  }
}

export class GangShopLayer extends ShopView<AllianceGoodsRow> {
  /** `page` is 0 for the goods sold for contribution, 1 for those sold for overlord tokens. */
  override init(page?: number) {
    super.init(page);
    this.board.title = 'word/lm_shangdian.png';
    // The locks depend on the alliance's grade, so the goods are drawn again when its data
    // changes.
    this.own(gangInfo.watch(() => this.showGoods()));
  }

  protected goods() {
    return getJsonRes(res.Json.JSON_UnionShop) ?? [];
  }

  protected panelFor(row: AllianceGoodsRow) {
    return new AllianceGoodsPanel(row);
  }

  /**
   * A grade equal to the condition is enough. Without an alliance the grade counts as 0, which
   * locks every row whose condition is 1 or more.
   */
  protected override lockOf({ condition }: AllianceGoodsRow) {
    return (ownGang()?.grade.grade ?? 0) < condition ? format(texts.TEXT_GANG_SHOP_INFO1, condition) : '';
  }
}

screen(UI_Name_GangShop, GangShopLayer);
