/*
 * Shows the privileges and the gift of one VIP level at a time. The chosen level is held in page:
 * the arrow buttons change it, showPage redraws what depends on the level alone, and showBuyButton
 * redraws what also depends on the player and on the gifts bought. The server's answer arrives
 * through vipGifts, which is shared for the login, so a purchase made here refreshes the button by
 * the same way.
 */
import { GameConfig } from '@/core/config';
import { format } from '@/core/format';
import { TEXT_ACTION_VIP_YGM, TEXT_SHOP_BUY } from '@/core/texts';
import { Box, Button, Digits, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { state } from '@/session/state';
import { showError } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { MoreBelow } from '@/ui/kit/MoreBelow';
import { openGameChongZhi } from '@/ui/kit/navigation';
import { PriceButton } from '@/ui/kit/PriceButton';
import { WellList } from '@/ui/kit/WellList';
import { RewardStrip } from '@/ui/rewards';
import { screen, UI_Name_VipInfo } from '@/ui/screens';
import { VIP_BUTTON, VIP_DIGITS, VipFrame } from '../recharge/VipFrame';
import { buyVipGift } from './actions';
import { firstVipPage, privilegesOf, topVipLevel, vipGiftOf, vipRow } from './levels';
import { VIP_GIFT_INFO } from './messages';
import { vipGifts } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    VipInfoLayer: VipInfoLayer;
  }
}

const PAGER_Y = 356;

/** A VIP level and a word, together centred on x. */
class LevelHeading extends Box {
  readonly fot_vip = this.add(new Digits(VIP_DIGITS, { height: 40, anchor: [0, 0.5] }));
  readonly lab_word = this.add(new Label('', { ...LOOK.name, size: 32, anchor: [0, 0.5] }));

  /**
   * Both parts are anchored at their left edge, so their widths are added and half is taken to the
   * left. With 80 for the level and 40 for the word they start at -60 and 20. The contents must be
   * set before they are measured.
   */
  show(level: number, word: string) {
    this.fot_vip.value = `vip${level}`;
    this.lab_word.text = word;
    this.fot_vip.x = -(this.fot_vip.width + this.lab_word.textWidth) / 2;
    this.lab_word.x = this.fot_vip.x + this.fot_vip.width;
  }
}

class PrivilegeLine extends Box {
  /**
   * The label ends 28 short of the line's right edge, which leaves room for the arrow after a long
   * text.
   */
  readonly lab_info = this.add(
    new Label('', { ...LOOK.value, size: 19, x: 8, width: this.width - 36, height: this.height }),
  );
  readonly img_rise = this.add(
    new Picture('tongyong/xiaojiantou_lv.png', { y: this.height / 2, height: 14, anchor: 0.5, angle: -90 }),
  );

  show(text: string, isImproved: boolean) {
    this.lab_info.text = text;
    this.lab_info.color = isImproved ? COLOR.gain : COLOR.text;
    this.img_rise.visible = isImproved;
    // Follows the measured text, so it has to come after the text is set.
    this.img_rise.x = this.lab_info.x + this.lab_info.textWidth + 14;
  }
}

/**
 * The side is the edge that stays at x: 0 lets the digits grow to the right and 1 to the left,
 * away from the arrow button next to them in both cases.
 */
const neighbour = (x: number, side: 0 | 1) =>
  new Digits(VIP_DIGITS, { x, y: PAGER_Y, height: 28, anchor: [side, 0.5] });

export class VipInfoLayer extends VipFrame {
  readonly btn_chongzhi = this.add(new TextButton(texts.TEXT_VIP_RECHARGE, 'red', VIP_BUTTON));
  readonly img_ribbon = this.add(
    new Picture('tongyong/hd_xiushi1.png', { x: 320, y: PAGER_Y, width: 264, height: 50, anchor: 0.5 }),
  );
  readonly fot_vip2 = this.add(new LevelHeading({ x: 320, y: PAGER_Y - 1 }));
  readonly btn_lastvip = this.add(new Button('tongyong/arrow_left.png', { x: 68, y: PAGER_Y }));
  readonly btn_nextvip = this.add(new Button('tongyong/xiaojiantou.png', { x: 572, y: PAGER_Y }));
  readonly fot_lastvip = this.add(neighbour(100, 0));
  readonly fot_nextvip = this.add(neighbour(538, 1));
  readonly list_info = this.add(
    new WellList((width) => new PrivilegeLine({ width, height: 33 }), {
      x: 40,
      y: 390,
      width: 560,
      height: 218,
      columns: 2,
      gapX: 0,
      gapY: 0,
    }),
  );
  readonly img_arrow = this.add(new MoreBelow(this.list_info.list, { x: 320, y: 624 }));
  private readonly gift = this.add(new Picture('shangcheng/gift_plate.png', { x: 40, y: 644 }));
  readonly fot_vip3 = this.gift.add(new LevelHeading({ x: 280, y: 32 }));
  readonly list_reward = this.gift.add(new RewardStrip({ x: 16, y: 52, width: 528, caption: 'plain', gap: 44 }));
  readonly lab_baseprice = this.gift.add(
    new Label('', { ...LOOK.light, color: COLOR.muted, x: 150, y: 226, anchor: 0.5 }),
  );
  /**
   * The width is a placeholder until showPage has measured the price that is struck out.
   */
  private readonly strike = this.gift.add(
    new Picture('tongyong/white.png', { x: 150, y: 227, height: 2, width: 1, anchor: 0.5 }),
  );
  readonly btn_buy = this.gift.add(new PriceButton(TEXT_SHOP_BUY, 'gold', { x: 386, y: 226, width: 236, height: 58 }));
  /**
   * Starts at the level after the player's own, except close to the top, where it starts at his
   * own.
   */
  private readonly page = state(firstVipPage(gameData.game.playerVipLv.get()));

  protected override get details() {
    return [this.btn_buy];
  }

  override init() {
    const { page } = this;
    this.showFrame('word/bt_guibintequan.png', texts.TEXT_VIP_TIP);
    this.strike.tint = COLOR.loss;
    btnAddClick(this.btn_chongzhi, openGameChongZhi);
    this.btn_chongzhi.visible = GameConfig.isCanPay;
    // Neither button checks the range. It holds because showPage hides this one at level 0 and the
    // other at the top level.
    btnAddClick(this.btn_lastvip, () => page.set(page.get() - 1));
    btnAddClick(this.btn_nextvip, () => page.set(page.get() + 1));
    // Watched apart from the rest, so that a change of diamonds or gifts doesn't fill the list
    // again.
    this.watch(page, (level) => this.showPage(level));
    // The diamonds are not read in showBuyButton itself, but a change of them has the price shown
    // anew.
    this.watchAll([page, vipGifts, gameData.game.playerVipLv, gameData.game.diamondNum], () =>
      this.showBuyButton(page.get()),
    );
    // Success needs no handler here: the reply is stored in vipGifts, which is watched above.
    this.keepAskingFor(VIP_GIFT_INFO, {}, { failed: showError });
  }

  private showPage(level: number) {
    this.btn_lastvip.visible = this.fot_lastvip.visible = level > 0;
    this.btn_nextvip.visible = this.fot_nextvip.visible = level < topVipLevel();
    // At level 0 this reads vip-1, and at the top the next one names a level without a row. Both
    // are hidden at that moment.
    this.fot_lastvip.value = `vip${level - 1}`;
    this.fot_nextvip.value = `vip${level + 1}`;
    this.fot_vip2.show(level, texts.TEXT_VIP_PRIVILEGES);
    this.fot_vip3.show(level, texts.TEXT_VIP_GIFT);
    this.list_info.fill(privilegesOf(level), (line, { text, isImproved }) => line.show(text, isImproved));
    const row = vipRow(level);
    // Without a row there is no gift to show, and the strip and the price keep what they had.
    if (!row) return;
    this.list_reward.show(vipGiftOf(row));
    this.lab_baseprice.text = format(texts.TEXT_ACTION_VIPGIFT_BASE, row.originalprice);
    // The line sticks out by 4 on either side of the text.
    this.strike.width = this.lab_baseprice.textWidth + 8;
  }

  /** Until the server has told what is bought, it is left to judge. */
  private showBuyButton(level: number) {
    const bought = vipGifts.get();
    // For a player of level 3, the unbought gift of level 2 can be bought and that of level 4
    // can't. Before the answer both get an action, and the server may still refuse.
    const isOffered = !bought || (!bought[level] && level <= gameData.game.playerVipLv.get());
    const text = bought?.[level] ? TEXT_ACTION_VIP_YGM : TEXT_SHOP_BUY;
    // A gift beyond the player's level keeps the word for buying but gets no action, while one
    // already bought changes its word too.
    this.btn_buy.offer(text, 'gold', isOffered ? () => buyVipGift(this, level) : undefined);
    this.btn_buy.showPrice(vipRow(level)?.spend ?? 0);
  }
}

screen(UI_Name_VipInfo, VipInfoLayer);
