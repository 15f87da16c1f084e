/*
 * Drives login, payment and the float window through page.HwFastappObject, which answers by
 * calling handlers set on it as properties. Each handler is therefore assigned before the call
 * that it answers. The outcome of the login is kept in isRefused, which the message listener from
 * start consults before it shows the window.
 */
import { feedback } from '@/core/feedback';
import { format } from '@/core/format';
import { gameLog } from '@/core/log';
import { settings } from '@/core/settings';
import { reloadGame } from '@/session/line/connection';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { type HwFastappObject, page } from '../platforms';
import { TEXT_CHANNEL_LOGIN_NEEDED_HUAWEI, TEXT_CHANNEL_LOGIN_REASON } from '../texts';

type LoginResult = Parameters<NonNullable<HwFastappObject['onGameLoginResult']>>[0];

const appid = settings.partners.HuaWeiAppId;
const APP = JSON.stringify({ appid });

/** The float window is not shown to a player whose login was refused. */
let isRefused = false;

export const huawei: Adapter = {
  start(ready) {
    page.system.onmessage = (message) => {
      if (message === 'showfloatwindow' && !isRefused) page.HwFastappObject.showFloatWindow(APP);
      if (message === 'hidefloatwindow') page.HwFastappObject.hideFloatWindow(APP);
    };
    ready();
  },

  async logIn() {
    const { code, data, gameUserData } = await new Promise<LoginResult>((resolve) => {
      // gameLogin returns nothing that is used here; the promise settles when the kit calls this
      // property.
      page.HwFastappObject.onGameLoginResult = resolve;
      page.HwFastappObject.gameLogin(JSON.stringify({ appid, forceLogin: '1' }));
    });
    // Number lets a code of "0" and of 0 both count as success.
    isRefused = Number(code) !== 0;
    if (isRefused) {
      feedback.showTipLayer(format(TEXT_CHANNEL_LOGIN_REASON, String(data), code));
      return void reloadGame(TEXT_CHANNEL_LOGIN_NEEDED_HUAWEI);
    }
    page.HwFastappObject.showFloatWindow(APP);
    if (!gameUserData?.gameAuthSign) throw new Error('The login is not signed');
    return gameUserData;
  },

  pay: byOrder((order) => {
    feedback.showWaitingLayer(false, false);
    // Each order replaces the handler of the one before. Any code closes the waiting layer, and
    // the code itself is only logged.
    page.HwFastappObject.onPayResult = ({ code }) => {
      feedback.closeWaitingLayer();
      gameLog(`channel: payment ended with ${code}`);
    };
    page.HwFastappObject.pay(order);
  }),
};
