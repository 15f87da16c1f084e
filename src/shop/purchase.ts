import { host } from '@/channels/host';
import { sdk } from '@/channels/sdk';
import {
  CHANNEL_iOS,
  CHANNEL_iOS_vz,
  CHANNEL_QQ,
  CHANNEL_VZ,
  CHANNEL_WX,
  CUR_CHANNEL,
  isChannel,
} from '@/core/channels';
import { GameConfig } from '@/core/config';
import { ask, listen } from '@/core/net';
import { TEXT_CHONGZHI_SWKF, TEXT_CHONGZHI_YJGM } from '@/core/texts';
import { showError, showTipLayer, toast } from '@/ui/feedback';
import { showRewardLayer } from '@/ui/rewards';
import { lastOrdered } from './delivery';
import { CMD_PAY_INFO, CMD_SHOP_PAY } from './messages';
import type { ChargeRow } from './tables';
import * as texts from './texts';

/**
 * Starts every purchase for real money. Totals, rewards and refusals are seen to; a screen that wants to close on the
 * delivery listens to `CMD_SHOP_PAY` and looks at `deliveredProduct`.
 */
export function SDKPay(product: ChargeRow) {
  if (!GameConfig.isCanPay && isChannel(CHANNEL_WX, CHANNEL_QQ)) return showTipLayer(texts.TEXT_PAY_UNSUPPORTED);
  lastOrdered.set(product);
  if (isChannel(CHANNEL_VZ)) return void ask(CMD_SHOP_PAY, { id: product.id });
  const channel = isChannel(CHANNEL_iOS, CHANNEL_iOS_vz) ? 'apple' : CUR_CHANNEL;
  ask(
    CMD_PAY_INFO,
    { id: product.id, channel, loginData: sdk.DataJson },
    {
      1: ({ order }) => void pay(product, order),
      2: toast(texts.TEXT_PAY_ORDER_FAILED),
      3: toast(texts.TEXT_PAY_ORDER_TIMEOUT),
    },
  );
}

async function pay({ id, money }: ChargeRow, order: string) {
  try {
    await host.pay(order, money);
  } catch {
    return showTipLayer(isChannel(CHANNEL_WX) ? texts.TEXT_PAY_FAILED_WX : texts.TEXT_PAY_FAILED);
  }
  // The other channels tell the game server themselves.
  if (isChannel(CHANNEL_WX)) ask(CMD_SHOP_PAY, { id, order });
}

listen(CMD_SHOP_PAY, {
  1: ({ rewards }) => showRewardLayer(rewards),
  2: showError,
  3: toast(TEXT_CHONGZHI_YJGM),
  4: toast(TEXT_CHONGZHI_SWKF),
});
