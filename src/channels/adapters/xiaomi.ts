/*
 * Hands start, login, logout and payment to ku_lo_sdk. Login fails without base data, and the
 * order text is parsed before payment.
 */
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { page } from '../platforms';

export const xiaomi: Adapter = {
  start: (ready) => page.ku_lo_sdk.ready({ zIndex: 9999, pin: 0 }, ready),
  async logIn() {
    const data = page.ku_lo_sdk.getBaseData();
    if (!data) throw new Error('No base data');
    return data;
  },
  logOut: () => page.ku_lo_sdk.reload(),
  pay: byOrder((order) => page.ku_lo_sdk.pay(JSON.parse(order))),
};
