import { format } from '@/core/format';
import type { VipRow } from '@/core/playerTables';
import { TEXT_ACTION_GROW_GM, TEXT_ACTION_VIP_YGM } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { vipGiftOf } from '@/shop/vip/levels';
import { TEXT_ACTION_VIPGIFT_BASE, TEXT_VIP_GIFT } from '@/shop/vip/texts';
import { getVipSkin } from '@/ui/kit/badges';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { DiamondPrice, StruckLabel } from '../prices';

export class VipGiftRow extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly fot_vip = this.add(new Picture('', { x: 18, y: 27, anchor: [0, 0.5] }));
  readonly lab_name = this.add(
    new Label(TEXT_VIP_GIFT, { ...LOOK.row, color: COLOR.cinnabar, x: 100, y: 27, anchor: [0, 0.5] }),
  );
  readonly lab_price = this.add(new StruckLabel('', { ...LOOK.note, x: this.width - 22, y: 27, anchor: [1, 0.5] }));
  readonly img_divider = this.add(
    new Picture('tongyong/divider.png', { x: 14, y: 46, width: this.width - 28, height: 2 }),
  );
  readonly list_vipreward = this.add(
    new RewardStrip({ x: 12, y: 45, width: this.width - 144, size: 72, caption: 'tagged', centred: false }),
  );
  readonly price = this.add(new DiamondPrice({ x: this.width - 74, y: 74 }));
  readonly btn_buy = this.add(new TextButton('', 'gold', { x: this.width - 74, y: 124, width: 116, height: 56 }));

  show(row: VipRow, isBought: boolean, buy?: () => void) {
    this.img_bg.skin = buy ? 'tongyong/card_lit.png' : 'tongyong/card.png';
    this.fot_vip.skin = getVipSkin(row.viplv);
    this.lab_price.show(format(TEXT_ACTION_VIPGIFT_BASE, row.originalprice));
    this.list_vipreward.show(vipGiftOf(row));
    this.price.show(row.spend);
    this.btn_buy.offer(isBought ? TEXT_ACTION_VIP_YGM : TEXT_ACTION_GROW_GM, 'gold', buy);
  }
}
