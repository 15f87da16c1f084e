/*
 * Shows a shop's goods page by page and opens a panel for the one chosen. A subclass supplies the
 * rows and the panel; shopTabs picks a row for each tab, whose page and costtype decide which
 * goods fill the grid and which currency the purse shows. A tab is checked by admits against the
 * player's level, then showTab and showGoods draw it. A new level greys the tabs afresh, and a
 * change in the open tab's currency redraws the goods.
 */
import type { ITEM_TYPE } from '@/core/enums';
import { format, formatNum } from '@/core/format';
import { amountOf } from '@/core/rewards';
import { Box, Label, Panel, Picture } from '@/engine';
import { currencyCounters, gameData } from '@/session';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { Purse } from '@/ui/kit/ExchangeList';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { MoreBelow } from '@/ui/kit/MoreBelow';
import { TabBar } from '@/ui/kit/TabBar';
import { WellList } from '@/ui/kit/WellList';
import { DISPLAY_PATH, RewardCell } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { TEXT_ROLE_SKILLUNLOCK } from '@/ui/texts';
import type { GoodsRow } from '../tables';
import { type GoodsPanel, ownedCurrency } from './GoodsPanel';
import { goodsOf, isTabOpen, shopTabs } from './tabs';

/** The last tab in sight is cut, which tells that the strip goes on. */
const TAB_PITCH = 100;
const CELL = { height: 172, gap: 6 };
const PRICE = { icon: 32, y: 149 };

class GoodsCell extends Box {
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly img_frame = this.add(
    new RewardCell({ x: this.width / 2, y: 12, anchor: [0.5, 0], size: 90, caption: 'tagged', tooltip: false }),
  );
  readonly img_price = this.add(
    new Picture('', { y: PRICE.y, width: PRICE.icon, height: PRICE.icon, anchor: [0, 0.5] }),
  );
  readonly fot_price = this.add(new Label('', { ...LOOK.heading, size: 23, y: PRICE.y, anchor: [0, 0.5] }));
  readonly lab_lock = this.add(
    new Label('', { ...LOOK.value, size: 18, color: COLOR.loss, x: this.width / 2, y: PRICE.y, anchor: 0.5 }),
  );

  show(row: GoodsRow, lock: string, choose: () => void) {
    const { img_price, fot_price } = this;
    this.lab_lock.text = lock;
    // Lock and price stand at the same height, so only one of them may be visible.
    img_price.visible = fot_price.visible = !lock;
    this.img_frame.show(goodsOf(row));
    img_price.skin = DISPLAY_PATH[row.costtype] ?? '';
    fot_price.text = formatNum(row.costnum);
    fot_price.color = ownedCurrency(row.costtype) < row.costnum ? COLOR.loss : COLOR.text;
    // The text must be set before its width is read. In a cell 130 wide, a text of 40 puts the
    // icon at 27 and the price at 61.
    img_price.x = (this.width - PRICE.icon - fot_price.textWidth) / 2 - 2;
    fot_price.x = img_price.x + PRICE.icon + 2;
    btnAddClick(this, choose);
  }
}

/** Goods in a grid, with a tab for each currency. */
export abstract class ShopView<Row extends GoodsRow = GoodsRow> extends Dialog {
  /**
   * Calls goods() during construction, before a subclass has its own fields, so an override must
   * not rely on them. The tab strip below reads this field and has to come after it.
   */
  private readonly tabs = shopTabs(this.goods());
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 226, width: 608, height: 738, title: 'word/bt_shangcheng.png', plaque: 'medium' }),
  );
  readonly btn_close = this.board.btn_close;
  readonly img_show1 = this.add(new Purse({ x: 66, y: 286, width: 176 }));
  private readonly strip = this.add(new Panel({ x: 42, y: 314, width: 556, height: 50, direction: 'horizontal' }));
  /**
   * The 4 left off the width is the gap that would follow the last tab: three tabs take 3 * 96 and
   * two gaps of 4, which is 296.
   */
  readonly list_tab = this.strip.put(
    new TabBar(
      this.tabs.map(({ name }) => name),
      { width: TAB_PITCH * this.tabs.length - 4, gap: 4 },
    ),
  );
  readonly list_shop = this.add(
    new WellList((width) => new GoodsCell({ width, height: CELL.height, anchor: 0.5 }), {
      x: 38,
      y: 364,
      width: 564,
      height: 548,
      columns: 4,
      gapY: CELL.gap,
    }),
  );
  readonly img_arrow = this.add(new MoreBelow(this.list_shop.list, { x: 320, y: 926 }));

  /** `page` is the table's, less one. */
  override init(page?: number) {
    const { tabs, list_tab } = this;
    list_tab.mayChoose = (place) => this.admits(place);
    list_tab.onSelect = (place) => this.showTab(place);
    // A wanted page of 2 finds the tab whose row says 3. No match gives -1, and that, like a
    // refused tab, falls back to the first.
    const wanted = tabs.findIndex((tab) => tab.page - 1 === page);
    list_tab.select(wanted > 0 && this.admits(wanted) ? wanted : 0);

    this.own(gameData.game.playerLv.watch(() => this.showLocks()));
    this.showLocks();
    for (const { type, counter } of currencyCounters) {
      // The open tab is looked up when the change comes, so switching tabs needs no new watching.
      this.own(counter.watch(() => type === this.tab?.costtype && this.showGoods()));
    }
  }

  protected abstract goods(): readonly Row[];

  protected abstract panelFor(row: Row): GoodsPanel;

  /** Why these goods cannot be had yet, if so. */
  protected lockOf(_row: Row) {
    return '';
  }

  private choose(row: Row) {
    // The text of a lock both stops the purchase and serves as the tip.
    if (this.lockOf(row)) showTipLayer(this.lockOf(row));
    else this.add(this.panelFor(row)).init();
  }

  private get tab() {
    return this.tabs[this.list_tab.selectedIndex];
  }

  private admits(place: number) {
    const tab = this.tabs[place];
    // A place without a tab passes; only a tab known to be locked is refused, and the player is
    // told the level.
    if (!tab || isTabOpen(tab, gameData.game.playerLv.get())) return true;
    showTipLayer(format(TEXT_ROLE_SKILLUNLOCK, tab.conditionnum ?? 0));
    return false;
  }

  private showLocks() {
    for (const [place, button] of this.list_tab.tabs.entries()) {
      button.grey = !isTabOpen(this.tabs[place] as GoodsRow, gameData.game.playerLv.get());
    }
  }

  private showTab(place: number) {
    // Has to be read before showGoods fills the list: the first time the strip is given 0 to
    // scroll, later 250. Place 5 scrolls to 550 - 278 = 272, which centres its tab.
    const isFirst = this.list_shop.list.length === 0;
    this.strip.scrollTo({ x: (place + 0.5) * TAB_PITCH - this.strip.width / 2 }, isFirst ? 0 : 250);
    this.showGoods();
    this.list_shop.list.scrollTo({ y: 0 });
  }

  /**
   * It does not scroll by itself, because it also runs when currency changes; going back to the
   * top is left to showTab.
   */
  protected showGoods() {
    const { tab } = this;
    if (!tab) return;
    this.img_show1.show(amountOf(tab.costtype as ITEM_TYPE, ownedCurrency(tab.costtype)));
    // Prices are exact, so what there is to spend must be too.
    this.img_show1.lab_num.text = ownedCurrency(tab.costtype);
    const goods = this.goods().filter(({ page }) => page === tab.page);
    this.list_shop.fill(goods, (cell, row) => cell.show(row, this.lockOf(row), () => this.choose(row)));
  }
}
