/*
 * Sells goods for diamonds once the player has gathered enough stars. The dialog watches
 * `starShop` and the diamond count, and either change redraws purse, star total and list. A
 * purchase does not touch the list itself: its reply carries the new shop, which the dungeon's
 * state stores in `starShop`, and the watcher then redraws the rows.
 */
import { res } from '@/core/res';
import { diamonds } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_ACTION_VIP_YGM, TEXT_SHOP_BUY } from '@/core/texts';
import { Box, Digits, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { commodityRow, goodsOf } from '@/shop/commodities';
import { says } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { Purse } from '@/ui/kit/ExchangeList';
import { COLOR, cardSkin, LOOK, starSkin } from '@/ui/kit/looks';
import { NameTag } from '@/ui/kit/NameTag';
import { PriceButton } from '@/ui/kit/PriceButton';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { describeReward, GAINED, RewardCell, showBuyDiamond } from '@/ui/rewards';
import { Dialog, screen, UI_Name_ZsfbShop } from '@/ui/screens';
import { cardBoard } from '../TrialCard';
import * as texts from '../texts';
import { CMD_ZSFB_SHOP_BUY, DUNGEON_SHOP, type StarShop } from './messages';
import { starShop } from './state';
import type { StarShopRow } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    ZsfbShopLayer: ZsfbShopLayer;
  }
}

/**
 * A cell is filled again with each `fill`, possibly for another row, so `show` has to set every
 * part that varies.
 */
class GoodsRow extends Box {
  /**
   * `this.width` is usable here because field initialisers run after `super()` has set the size in
   * the constructor.
   */
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  private readonly head = this.add(new Picture('tongyong/lacquer.png', { x: 8, y: 8, width: 90, height: 96 }));
  readonly lab_1 = this.head.add(new Label(texts.TEXT_ZSFB_SHOP_LAB_3, { ...LOOK.light, x: 45, y: 28, anchor: 0.5 }));
  readonly img_star = this.head.add(new Picture('', { x: 24, y: 64, width: 26, anchor: 0.5 }));
  readonly lab_condition = this.head.add(
    new Label('', { ...LOOK.light, color: COLOR.gold, x: 38, y: 50, width: 42, height: 28, align: 'center' }),
  );
  readonly cell = this.add(new RewardCell({ x: 106, y: 14 }));
  readonly nameTag = this.add(new NameTag({ x: 198, y: 18, width: 168 }));
  readonly lab_pre = this.add(new Label('', { ...LOOK.note, x: 202, y: 62, height: 30 }));
  /**
   * The amount 0 has no meaning; only the icon of diamonds is taken.
   */
  readonly img_pre = this.add(
    new Picture(describeReward(diamonds(0))?.icon, { x: 257, y: 77, width: 24, anchor: 0.5 }),
  );
  readonly btn_buy = this.add(new PriceButton('', 'gold', { x: this.width - 92, y: 56, width: 168, height: 58 }));

  constructor(width: number) {
    super({ width, height: 112 });
  }

  /**
   * A missing `shops` list means that nothing has been bought.
   */
  show({ id, commodityid, condition }: StarShopRow, { shops, sumstar }: StarShop, buy: () => void) {
    const bundle = commodityRow(commodityid);
    // Only the first item of the bundle is shown. Without a bundle or an item, the name tag is
    // hidden and the price falls to 0.
    const [goods] = bundle ? goodsOf(bundle) : [];
    const isBought = shops?.includes(id) === true;
    // Just enough stars will do: with a condition of 30, a total of 30 puts the row on sale and 29
    // does not. A bought row is never on sale.
    const isOnSale = !isBought && sumstar >= condition;
    this.img_bg.skin = cardSkin(isOnSale);
    // Follows the stars alone, unlike the card, so the star of a bought row still counts as
    // reached.
    this.img_star.skin = starSkin(sumstar >= condition);
    this.lab_condition.text = condition;
    this.cell.show(goods);
    this.nameTag.visible = goods !== undefined;
    if (goods) this.nameTag.show(goods);
    this.lab_pre.text = texts.TEXT_ZSFB_SHOP_LAB_4 + (bundle?.original ?? '');
    // Without `buy` the button has no action. That covers bought rows and those short of stars,
    // though the latter keep the buying caption and their price.
    this.btn_buy.offer(isBought ? TEXT_ACTION_VIP_YGM : TEXT_SHOP_BUY, 'gold', isOnSale ? buy : undefined);
    if (isBought) this.btn_buy.showFree();
    else this.btn_buy.showPrice(bundle?.costnum ?? 0);
  }
}

/** Goods that stars unlock, each sold once. */
export class ZsfbShopLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(cardBoard(texts.TEXT_ZSFB_BTN_3));
  private readonly banner = this.add(new Picture('res/ui/ditu4.png', { x: 50, y: 180, width: 540, height: 156 }));
  readonly img_keeper = this.banner.add(
    new Picture('res/ui/zsfbtu.png', { x: 424, y: 154, height: 156, anchor: [0.5, 1] }),
  );
  readonly img_frame = this.banner.add(new Picture('lilian/card.png'));
  readonly lab_1 = this.banner.add(
    new Label(texts.TEXT_ZSFB_SHOP_LAB_1, { ...LOOK.menu, x: 26, y: 40, anchor: [0, 0.5] }),
  );
  readonly img_star = this.banner.add(new Picture('lilian/star.png', { x: 154, y: 38, width: 44, anchor: 0.5 }));
  readonly fot_mystar = this.banner.add(new Digits('res/huangshuzi.png', { x: 182, y: 40, anchor: [0, 0.5] }));
  readonly lab_2 = this.banner.add(
    new Label(texts.TEXT_ZSFB_SHOP_LAB_2, { ...LOOK.scene, x: 26, y: 82, anchor: [0, 0.5] }),
  );
  readonly purse = this.banner.add(new Purse({ x: 26, y: 122 }));
  readonly lst_item = this.add(
    new WellList((width) => new GoodsRow(width), { x: 42, y: 342, width: 556, height: 642 }),
  );

  override init() {
    // Diamonds are watched too, as they can change without any new shop data.
    this.watchAll([starShop, gameData.game.diamondNum], () => this.draw(starShop.get()));
    const refusals = { starsTooLow: says(texts.TEXT_ZSFB_ERROR_1), levelTooLow: closing(this, REFUSAL.levelTooLow) };
    this.keepAskingFor(DUNGEON_SHOP, { page: 1 }, refusals);
  }

  /**
   * Before the first shop arrives, the purse and a total of 0 are shown and the list is left as it
   * is.
   */
  private draw(shop: StarShop | undefined) {
    this.purse.show(diamonds(gameData.game.diamondNum.get()));
    this.fot_mystar.value = shop?.sumstar ?? 0;
    if (!shop) return;
    // Gives 0 for goods still to be had and 1 for bought ones, so the difference sorts the bought
    // ones to the end.
    const boughtLast = ({ id }: StarShopRow) => Number(shop.shops?.includes(id) ?? false);
    // Sorted as a copy, because `sort` works in place and would reorder the table's own rows.
    // Within each group fewer stars come first: open rows of 30 and 20 and a bought one of 10 end
    // up as 20, 30, 10.
    const rows = [...tableRows(res.Json.JSON_zsfbreshop)].sort(
      (a, b) => boughtLast(a) - boughtLast(b) || a.condition - b.condition,
    );
    this.lst_item.fill(rows, (cell, row) => cell.show(row, shop, () => this.buy(row)));
  }

  /**
   * Handles just the messages and gains. The price and stars are judged by the server, whose
   * refusals are answered here.
   */
  private buy({ id }: StarShopRow) {
    this.ask(
      CMD_ZSFB_SHOP_BUY,
      { id },
      {
        ...GAINED,
        noDiamonds: showBuyDiamond,
        starsTooLow: says(texts.TEXT_ZSFB_SHOP_ERROR1),
        limit: says(texts.TEXT_ZSFB_SHOP_ERROR2),
      },
    );
  }
}

screen(UI_Name_ZsfbShop, ZsfbShopLayer);
