/*
 * Lists the packs of a flash sale with their discount, price and required VIP level, and buys one
 * on request. The rows come from flashPacks, the dates and purchases from flashSale, and the right
 * to buy from the player's VIP level. A change in the sale or the level runs draw, which works out
 * the state of each pack and hands it to its card. Buying sends just the pack's id, and a card's
 * button changes on the next draw.
 */
import { format } from '@/core/format';
import { TEXT_CHONGZHI_SWKF, TEXT_CHONGZHI_YJGM } from '@/core/texts';
import { formatUnixtimestamp } from '@/core/timeFormat';
import { Box, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { type CommodityRow, goodsOf } from '@/shop/commodities';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { WellList } from '@/ui/kit/WellList';
import { GAINED, RewardStrip, showBuyDiamond } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_ActionXsqg } from '@/ui/screens';
import { ACTIVITY_ATLAS } from '../frame/tabs';
import { DiamondPrice, StruckLabel } from '../prices';
import { PAINTING } from './art';
import { CMD_ACT_PREEMPTIVE_BUY, FLASH_SALE_INFO, NOT_BOUGHT } from './messages';
import { flashPacks } from './rules';
import { flashSale } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    ActionXsqgLayer: ActXsqgLayer;
  }
}

const DATE = { ...LOOK.scene, size: 18, x: 22 };
/**
 * The words are taken by position, so the order inside TEXT_XSQG_INFO2 decides which state each
 * one stands for.
 */
const [BUY, BOUGHT, UNAVAILABLE] = texts.TEXT_XSQG_INFO2;

class PackCard extends Box {
  /**
   * Field initialisers run in order, so this must stay above the ribbon and the label that spread
   * it.
   */
  private readonly middle = { x: this.width / 2, anchor: 0.5 };
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly img_ribbon = this.add(
    new Picture('tongyong/hd_xiushi1.png', { ...this.middle, y: 30, width: 210, height: 36 }),
  );
  readonly lab_vip = this.add(new Label('', { ...LOOK.scene, ...this.middle, y: 29 }));
  readonly list_reward = this.add(new RewardStrip({ x: 12, y: 44, width: this.width - 24, caption: 'tagged' }));
  readonly img_discount = this.add(
    new Picture('activities/discount.png', { x: this.width - 32, y: 36, anchor: 0.5, angle: 12 }),
  );
  readonly lab_discount = this.img_discount.add(new Label('', { ...LOOK.amount, x: 32, y: 32, anchor: 0.5 }));
  readonly lab_basenum = this.add(new StruckLabel('', { ...LOOK.note, x: 20, y: 188, anchor: [0, 0.5] }));
  readonly price = this.add(new DiamondPrice({ x: this.width - 70, y: 188 }));
  readonly btn_get = this.add(new TextButton('', 'gold', { x: this.width / 2, y: 233, width: 170, height: 56 }));

  show(vip: number, bundle: CommodityRow, isLit: boolean) {
    // The price in tenths of the original, rounded up to one decimal so that the badge does not
    // promise too much. A cost of 333 against 1000 gives 33.3, then 34, then 3.4. A cost of 999
    // against 1000 gives 10, which counts as no discount and hides the badge.
    const tenths = Math.ceil((100 * bundle.costnum) / bundle.original) / 10;
    this.img_bg.skin = cardSkin(isLit);
    this.lab_vip.text = format(texts.TEXT_XSQG_INFO5, vip);
    this.list_reward.show(goodsOf(bundle));
    this.img_discount.visible = tenths < 10;
    this.lab_discount.text = tenths < 10 ? format(texts.TEXT_XSQG_SHARE, tenths) : '';
    this.lab_basenum.show(texts.TEXT_XSQG_INFO6 + bundle.original);
    this.price.show(bundle.costnum);
  }
}

/** The flash sale. */
class ActXsqgLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/xianshiqianggou.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_banner = this.add(new Picture(PAINTING.flashSale, { x: 44, y: 184 }));
  readonly lab_info1 = this.img_banner.add(
    new Label(texts.TEXT_XSQG_INFO1, { ...LOOK.menu, size: 36, color: COLOR.gold, x: 22, y: 32 }),
  );
  readonly lab_begin = this.img_banner.add(new Label('', { ...DATE, y: 110 }));
  readonly lab_end = this.img_banner.add(new Label('', { ...DATE, y: 142 }));
  readonly list_array = this.add(
    new WellList((width) => new PackCard({ width, height: 274 }), {
      x: 44,
      y: 384,
      width: 552,
      height: 586,
      columns: 2,
    }),
  );

  /**
   * The dates and the buttons are worded from the sale. The cells are read on each call, so the
   * buttons are those of the list as it stands then.
   */
  protected override get details() {
    return [this.lab_begin, this.lab_end, ...this.list_array.list.cells.map(({ btn_get }) => btn_get)];
  }

  override init() {
    this.watchAll([flashSale, gameData.game.playerVipLv], () => this.draw());
    this.keepAskingFor(FLASH_SALE_INFO, {}, { failed: showError });
  }

  /**
   * This also copes with a sale that is not known yet: the date labels then keep their headings
   * with nothing after them.
   */
  private draw() {
    const sale = flashSale.get();
    this.lab_begin.text = texts.TEXT_XSQG_INFO3 + (sale ? formatUnixtimestamp(sale.start) : '');
    this.lab_end.text = texts.TEXT_XSQG_INFO4 + (sale ? formatUnixtimestamp(sale.end) : '');
    this.list_array.fill(flashPacks(), (card, { id, condition, bundle }) => {
      // Before the sale is known, each pack counts as not bought, so the VIP level alone decides.
      // Once it is known, a pack without an entry stays undefined, which makes it unavailable.
      const buytime = sale ? sale.array?.find((entry) => entry.id === id)?.buytime : NOT_BOUGHT;
      // The level is tested before the purchase. With a condition of 3, a player at level 5 sees
      // BUY or BOUGHT according to buytime, while one at level 2 sees UNAVAILABLE even for a pack
      // already bought.
      const isOffered = buytime !== undefined && gameData.game.playerVipLv.get() >= condition;
      const canBuy = isOffered && buytime === NOT_BOUGHT;
      card.show(condition, bundle, canBuy);
      // Only a pack that can be bought gets a handler; the other two states pass undefined.
      card.btn_get.offer(
        canBuy ? BUY : isOffered ? BOUGHT : UNAVAILABLE,
        'gold',
        canBuy ? () => this.buy(id) : undefined,
        'once',
      );
    });
  }

  private buy(id: number) {
    // GAINED is spread first, so an outcome named below wins over one of the same name in it.
    this.ask(
      CMD_ACT_PREEMPTIVE_BUY,
      { id },
      {
        ...GAINED,
        bought: says(TEXT_CHONGZHI_YJGM),
        closed: says(TEXT_CHONGZHI_SWKF),
        unavailable: says(texts.TEXT_XSQG_MSG5),
        noDiamonds: showBuyDiamond,
      },
    );
  }
}
screen(UI_Name_ActionXsqg, ActXsqgLayer);
firstArt(UI_Name_ActionXsqg, () => [ACTIVITY_ATLAS, PAINTING.flashSale]);
