/*
 * Turns a purchase into a platform payment, or refuses it with a toast. `byOrder` builds a pay
 * function that asks the server for an order, then hands it to the platform through
 * `attemptPayment`, which clears the waiting layers if that call throws.
 */
import { CUR_CHANNEL } from '@/core/channels';
import { feedback } from '@/core/feedback';
import { TEXT_PAY_UNSUPPORTED } from '@/core/texts';
import { ask } from '@/session/line';
import { assertPaymentDeclared } from '@/session/line/dispatch';
import type { ChargeRow } from '@/shop/tables';
import { guarded } from './guarded';
import { CMD_PAY_INFO } from './messages';
import { sdk } from './state';
import { TEXT_PAY_ORDER_FAILED, TEXT_PAY_ORDER_TIMEOUT, TEXT_SDK_PAY_FAILED } from './texts';

/** A payment that throws takes its spinner with it. */
export function attemptPayment(pay: () => unknown) {
  assertPaymentDeclared();
  // Only a synchronous throw counts as failure, since nothing here awaits a promise. After success
  // the layers stay open.
  if (guarded(TEXT_SDK_PAY_FAILED, pay)) return;
  feedback.closeWaitingLayer();
  feedback.closeBuyWaitingLayer();
}

/** The usual purchase: the game server writes an order, and the platform is handed it. */
export function byOrder(SDKPayInfoBack: (order: string, product: ChargeRow) => unknown, channel = CUR_CHANNEL) {
  // The channel is fixed when this function is built; the login data is read anew at each
  // purchase.
  return (product: ChargeRow) =>
    void ask(
      CMD_PAY_INFO,
      { id: product.id, channel, loginData: sdk.DataJson },
      {
        done: ({ order }) => attemptPayment(() => SDKPayInfoBack(order, product)),
        failed: () => feedback.showTipLayer(TEXT_PAY_ORDER_FAILED),
        noAnswer: () => feedback.showTipLayer(TEXT_PAY_ORDER_TIMEOUT),
      },
    );
}

export const refusePayment = () => feedback.showTipLayer(TEXT_PAY_UNSUPPORTED);
