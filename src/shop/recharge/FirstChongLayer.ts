/*
 * Offers the first recharge: a hero and equipment to be had as gifts, and below them the packs
 * that can be paid for. A tap on a card runs through `choose`, which may first put the recommended
 * pack forward, and ends in `SDKPay`. The screen does not close on the tap but on a delivery, and
 * then only if `hasRecharged()` confirms it. Gifts and packs come from the first-charge table,
 * prices and diamonds from the charge rows it points to.
 */
import { CMD_SHOP_PAY } from '@/channels/messages';
import { GameConfig } from '@/core/config';
import { ITEM_TYPE } from '@/core/enums';
import { format, formatRich } from '@/core/format';
import { shouchongzhanlitisheng } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { Box, Digits, Label, List, Picture } from '@/engine';
import { gameData } from '@/session';
import { hasRecharged } from '@/session/bought';
import { autoLayer } from '@/ui/autoLayers';
import { showPromptBoard } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { WellList } from '@/ui/kit/WellList';
import { RewardCell } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_FirstChong, type View } from '@/ui/screens';
import { SHOP_ART } from '../art';
import { SDKPay } from '../purchase';
import { type ChargeRow, chargeRow } from '../tables';
import { TEXT_CHONGZHI_PRICE } from '../texts';
import { vipLevelAt } from '../vip/levels';
import { firstRechargeDiamonds } from './packs';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    FirstChongLayer: FirstChongLayer;
  }
}

/**
 * The id of a charge row, not of a first-charge row: it is looked up with `chargeRow` and compared
 * with `pack.id`.
 */
const RECOMMENDED = 90015;

/** Any other pack first suggests the recommended one, for as long as the offer stands. */
function choose(offer: View, pack: ChargeRow) {
  const best = chargeRow(RECOMMENDED);
  // No prompt comes up if the recommended pack has no row or is the very one that was tapped; the
  // payment starts at once.
  if (!best || best.id === pack.id) return SDKPay(pack);
  // The level the player would reach, as a pack's price in money is added to the VIP experience
  // one for one: 20 now and a price of 98 look up the level at 118.
  const vipLevel = vipLevelAt(gameData.game.playerVipExp.get() + best.money);
  const prompt = showPromptBoard(
    formatRich(texts.TEXT_CHONGZHI_FIRST1, best.money, firstRechargeDiamonds(best), vipLevel),
    {
      okText: texts.TEXT_CHONGZHI_FIRST2,
      // Both answers lead to a payment: this one for the recommended pack, the cancel button for
      // the pack that was tapped.
      onOk: () => SDKPay(best),
      cancelText: texts.TEXT_CHONGZHI_FIRST3,
      onCancel: () => SDKPay(pack),
    },
  );
  prompt.SetEx();
  // Leaves the closing of the prompt to the offer screen, as a prompt that outlived it could still
  // start a first-recharge payment.
  offer.own(() => prompt.close());
}

class PackCard extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly img_icon = this.add(new Picture('', { x: 58, y: 64, width: 96, height: 96, anchor: 0.5 }));
  readonly lab_name = this.add(
    new Label('', {
      ...LOOK.heading,
      size: 24,
      color: COLOR.cinnabar,
      x: 182,
      y: 32,
      width: 148,
      anchor: 0.5,
      align: 'center',
    }),
  );
  readonly btn_buy = this.add(new TextButton('', 'red', { x: 182, y: 84, width: 136, height: 56 }));

  /**
   * `pack` is null when the first-charge table names a charge row that does not exist. The card
   * then keeps its place in the list, with no name and a grey button that does nothing.
   */
  show(pack: ChargeRow | null, index: number, buy: (pack: ChargeRow) => void) {
    const isBest = pack?.id === RECOMMENDED;
    this.img_bg.skin = cardSkin(isBest);
    // Cards 0 to 3 take pictures 3, 5, 7 and 9. The cap keeps later cards on 9, since the path
    // leaves room for a single digit.
    this.img_icon.skin = `chongzhi/UI_yuanbao_00${Math.min(9, 2 * index + 3)}.png`;
    // Names all the diamonds, not just the bonus: 60 of the pack's own and a `frgive` of 60 make
    // 240.
    this.lab_name.text = pack ? format(texts.TEXT_CHONGZHI_DIAMOND, firstRechargeDiamonds(pack)) : '';
    if (pack)
      this.btn_buy.offer(format(TEXT_CHONGZHI_PRICE, pack.money), isBest ? 'gold' : 'red', () => buy(pack), 'once');
    else this.btn_buy.offer('', 'grey');
  }
}

export class FirstChongLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 150, width: 608, height: 850, title: 'word/bt_shouchong.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_scene = this.add(new Picture('res/ui/shouchong_bg.png', { x: 40, y: 196 }));
  /**
   * The negative horizontal scale mirrors the figure.
   */
  readonly ani_icon = this.add(new HeroFigure({ x: 160, y: 506, scale: [-1.6, 1.6] }));
  readonly lab_name = this.add(new Label(texts.TEXT_FIRSTCHONG_INFO2, { ...LOOK.name, x: 160, y: 554, anchor: 0.5 }));
  readonly lab_skill = this.add(new Label(texts.TEXT_FIRSTCHONG_INFO3, { ...LOOK.scene, x: 160, y: 588, anchor: 0.5 }));
  readonly list_equip = this.add(
    new List(() => new RewardCell({ size: 80, caption: 'plain', shining: true }), {
      x: 294,
      y: 352,
      width: 300,
      height: 250,
      columns: 3,
      gapX: 16,
      gapY: 6,
      padding: 10,
    }),
  );
  readonly img_power = this.add(new Picture('word/sczhuangbei.png', { x: 110, y: 606 }));
  readonly fot_power = this.img_power.add(
    new Digits('res/huangshuzi.png', {
      x: 300,
      y: 28,
      height: 46,
      anchor: [0, 0.5],
      value: `+${shouchongzhanlitisheng()}`,
    }),
  );
  readonly list_first = this.add(
    new WellList((width) => new PackCard({ width, height: 124 }), {
      x: 40,
      y: 660,
      width: 560,
      height: 274,
      columns: 2,
    }),
  );
  readonly lab_tip1 = this.add(
    new Label(texts.TEXT_FIRSTCHONG_INFO1, { ...LOOK.row, color: COLOR.cinnabar, x: 320, y: 955, anchor: 0.5 }),
  );

  override init() {
    const packs = tableRows(res.Json.JSON_ActFirstCharge);
    // Only the first row supplies the gifts on show; from the other rows just the `chargeid` is
    // used.
    const gifts = rewardsOf(packs[0]);
    // Without a hero among the gifts, id 0 is passed on.
    this.ani_icon.show(gifts.find(({ type }) => type === ITEM_TYPE.TYPE_HERO)?.id ?? 0);
    this.list_equip.fill(
      gifts.filter(({ type }) => type === ITEM_TYPE.TYPE_EQUIP),
      (cell, piece) => cell.show(piece),
    );
    // The position in the table also picks the card's ingot picture, so reordering the rows
    // changes which pack gets which.
    this.list_first.fill(packs, (card, { chargeid }, index) =>
      card.show(chargeRow(chargeid), index, (pack) => choose(this, pack)),
    );
    // Something else that was bought earlier may arrive at any time, and leaves the offer standing.
    this.listen(CMD_SHOP_PAY, { done: () => hasRecharged() && this.close() });
  }

  override onOpened() {
    this.ani_icon.perform('ani_skill');
  }
}

screen(UI_Name_FirstChong, FirstChongLayer);
firstArt(UI_Name_FirstChong, () => SHOP_ART);
// True until a recharge is known. Where `GameConfig.isCanPay` is false, `hasRecharged()` is not
// even asked.
autoLayer(UI_Name_FirstChong, () => !(GameConfig.isCanPay && hasRecharged()));
