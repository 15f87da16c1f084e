/*
 * Sends the purchase of a level's gift and meets the refusals: two with a notice, a lack of
 * diamonds with the way to buy some.
 */
import { TEXT_ACTION_GROW_GET_INFO, TEXT_CHONGZHI_SWKF } from '@/core/texts';
import { says } from '@/ui/feedback';
import { GAINED, showBuyDiamond } from '@/ui/rewards';
import type { View } from '@/ui/screens';
import { CMD_ACT_VIP_SHOP_BUY } from './messages';

/** Whoever shows the gifts watches `vipGifts`. */
export function buyVipGift(asker: View, level: number) {
  // The three outcomes named after GAINED replace any of the same name in it.
  asker.ask(
    CMD_ACT_VIP_SHOP_BUY,
    { level },
    {
      ...GAINED,
      closed: says(TEXT_CHONGZHI_SWKF),
      unavailable: says(TEXT_ACTION_GROW_GET_INFO),
      noDiamonds: showBuyDiamond,
    },
  );
}
