/*
 * Sells heroes for coupons. The number of coupons comes from the server, with the shop information
 * and again with each purchase, and every answer takes the same path: the purse and all rows are
 * redrawn from that number. Nothing is subtracted locally, so the display cannot drift from the
 * last answer. The offers themselves come from a local table, which lets the list appear before
 * the first answer.
 */
import { heroRow } from '@/core/heroes/tables';
import { silent } from '@/core/net';
import { res } from '@/core/res';
import { itemsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { Box, FrameAnimation, Label, Picture, RichText } from '@/engine';
import { COLOR_FONT_ON_DARK } from '@/ui/displayConstants';
import { says } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { Purse } from '@/ui/kit/ExchangeList';
import { LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { closing } from '@/ui/kit/refusals';
import { WellList } from '@/ui/kit/WellList';
import { showBuyDiamond, showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_BwzqShop } from '@/ui/screens';
import { OFFER_LIGHT } from './art';
import { CMD_BWZQ_SHOP, CMD_BWZQ_SHOPINFO } from './messages';
import { BRIDE_COUPON, type BrideOfferRow } from './tables';
import { TEXT_BWZQ_BTN_LAB_4, TEXT_BWZQ_ERROR_1, TEXT_BWZQ_ERROR_2 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BwzqShopLayer: BwzqShopLayer;
  }
}

const BEST_QUALITY = 6;
const NICHE = { x: 10, y: 10, width: 186, height: 188 };
/**
 * Starts 12 to the right of the niche, which ends at 196.
 */
const COLUMN = { x: 208, width: 318 };
const NAME = { x: COLUMN.x, y: 14, width: 132, height: 36 };

/**
 * One offer: the hero in a niche on the left, name, description and price button on the right.
 */
class OfferRow extends Box {
  /**
   * The size given to the constructor is already set here, because field initialisers run after
   * the base constructor.
   */
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly img_niche = this.add(new Picture('tongyong/lacquer.png', NICHE));
  readonly ani_effect = this.add(new FrameAnimation(OFFER_LIGHT, { x: 103, y: 104, play: false }));
  readonly ani_hero = this.add(new FrameAnimation('', { x: 103, y: 182, scale: 0.95, play: false }));
  readonly img_name = this.add(new Picture('tongyong/tag.png', NAME));
  readonly lab_name = this.add(new Label('', { ...LOOK.menu, ...NAME, align: 'center' }));
  readonly html_des2 = this.add(new RichText('', { ...COLUMN, y: 56 }));
  readonly btn_get = this.add(
    new PriceButton(TEXT_BWZQ_BTN_LAB_4[0], 'gold', { x: 430, y: 170, width: 190, height: 56 }),
  );

  /**
   * Runs again for the same row whenever the coupons change, so it has to set or hide every part
   * and may not count on a fresh row.
   */
  show({ shopid, des, costtype, costid, costnum }: BrideOfferRow, coupons: number, buy: () => void) {
    const hero = heroRow(shopid);
    this.html_des2.html = des;
    // When the id has no hero row, only the description remains. The hidden parts keep their
    // former contents, which the next offer with a hero overwrites.
    for (const part of [this.ani_effect, this.ani_hero, this.img_name, this.lab_name, this.btn_get])
      part.visible = Boolean(hero);
    if (!hero) return;
    this.lab_name.text = hero.name;
    // A quality without a colour of its own falls back to that of the menu look.
    this.lab_name.color = COLOR_FONT_ON_DARK[hero.quality] ?? LOOK.menu.color;
    // Only quality 6 gets `ani2`; every other one gets `ani1`.
    this.ani_effect.play(hero.quality === BEST_QUALITY ? 'ani2' : 'ani1', { loop: true });
    this.ani_hero.source = hero.animation;
    this.ani_hero.play('ani_stand', { loop: true });
    this.btn_get.showPrice({ type: costtype, id: costid, num: costnum }, coupons);
    // Set at each call, since the row may meanwhile stand for a different offer.
    btnAddClick(this.btn_get, buy, 'once');
  }
}

export class BwzqShopLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 176, width: 608, height: 830, title: 'word/duihuanshangdian.png' }));
  readonly lst_heros = this.add(
    new WellList((width) => new OfferRow({ width, height: 208 }), { x: 40, y: 228, width: 560, height: 696 }),
  );
  readonly img_show2 = this.add(new Purse({ x: 60, y: 954 }));

  /**
   * Gathered anew at each reading, so that it covers the cells which the list holds at that
   * moment.
   */
  protected override get details() {
    return [this.img_show2, ...this.lst_heros.list.cells.map(({ btn_get }) => btn_get)];
  }

  override init() {
    // Draws the offers with an empty purse right away; the answer to the request below fills in
    // the real number.
    this.showCoupons(0);
    this.keepAskingFor(
      CMD_BWZQ_SHOPINFO,
      {},
      { done: ({ coupons }) => this.showCoupons(coupons), noDiamonds: showBuyDiamond, failed: silent },
    );
  }

  private showCoupons(coupons: number) {
    const offers = tableRows(res.Json.JSON_rescuebossshop);
    this.img_show2.show(itemsOf(BRIDE_COUPON, coupons));
    // The closure keeps the offer's id, so a click buys what the row shows and not whatever stands
    // at its position in the table.
    this.lst_heros.fill(offers, (row, offer) => row.show(offer, coupons, () => this.buy(offer.id)));
  }

  private buy(id: number) {
    this.ask(
      CMD_BWZQ_SHOP,
      { id },
      {
        // Purse and prices are brought up to date first, so they are already right behind the
        // reward window.
        done: ({ coupons, rewards }) => {
          this.showCoupons(coupons);
          showRewardLayer(rewards, true);
        },
        failed: silent,
        noDiamonds: showBuyDiamond,
        closed: closing(this, says(TEXT_BWZQ_ERROR_1)),
        noItems: says(TEXT_BWZQ_ERROR_2),
      },
    );
  }
}
screen(UI_Name_BwzqShop, BwzqShopLayer);
