import { host } from '@/channels/host';
import { CMD_SHOP_PAY } from '@/channels/messages';
import { TEXT_CHONGZHI_SWKF, TEXT_CHONGZHI_YJGM } from '@/core/texts';
import { listen } from '@/session/line';
import { assertPaymentDeclared } from '@/session/line/dispatch';
import { says } from '@/ui/feedback';
import { GAINED } from '@/ui/rewards';
import type { ChargeRow } from './tables';

/**
 * Starts every purchase for real money. Totals, rewards and refusals are seen to; a screen that wants to close on the
 * delivery listens to `CMD_SHOP_PAY`.
 */
export function SDKPay(product: ChargeRow) {
  assertPaymentDeclared();
  host.pay(product);
}

listen(CMD_SHOP_PAY, {
  ...GAINED,
  bought: says(TEXT_CHONGZHI_YJGM),
  closed: says(TEXT_CHONGZHI_SWKF),
});
