/*
 * Shows the gift pack of one VIP level as a row with its badge, contents, struck-out original
 * price, price in diamonds and a button. `show` fills the same parts anew from the given table
 * row.
 */
import { format, formatNum } from '@/core/format';
import type { VipRow } from '@/core/playerTables';
import { TEXT_ACTION_GROW_GM, TEXT_ACTION_VIP_YGM } from '@/core/texts';
import { Picture } from '@/engine';
import { vipGiftOf } from '@/shop/vip/levels';
import { TEXT_ACTION_VIPGIFT_BASE, TEXT_VIP_GIFT } from '@/shop/vip/texts';
import { getVipSkin } from '@/ui/kit/badges';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { DiamondPrice, StruckLabel } from '../prices';
import { PackRow } from '../rows';

export class VipGiftRow extends PackRow {
  readonly fot_vip = this.add(new Picture('', { x: 18, y: 27, anchor: [0, 0.5] }));
  readonly lab_price = this.add(new StruckLabel('', { ...LOOK.note, x: this.width - 22, y: 27, anchor: [1, 0.5] }));
  readonly price = this.add(new DiamondPrice({ x: this.buttonPlace.x, y: 74 }));
  readonly btn_buy = this.add(new TextButton('', 'gold', { ...this.buttonPlace, y: 124 }));

  /**
   * The inherited name label is moved right to make room for the badge that starts at x 18.
   */
  constructor(width: number) {
    super(width);
    this.lab_name.x = 100;
    this.lab_name.color = COLOR.cinnabar;
  }

  /**
   * `isBought` chooses the button's words, while `buy` decides whether there is an action; without
   * either, the row keeps the unsold wording but has no handler.
   */
  show(row: VipRow, isBought: boolean, buy?: () => void) {
    this.showPack(TEXT_VIP_GIFT, vipGiftOf(row), Boolean(buy));
    this.fot_vip.skin = getVipSkin(row.viplv);
    this.lab_price.show(format(TEXT_ACTION_VIPGIFT_BASE, row.originalprice));
    this.price.show(formatNum(row.spend));
    this.btn_buy.offer(isBought ? TEXT_ACTION_VIP_YGM : TEXT_ACTION_GROW_GM, 'gold', buy, 'once');
  }
}
