/*
 * Serves the game inside page.qqGame, with login data, orders and shares going through a partner
 * module that is loaded on first use. prepare has to run first, because the profile request needs
 * the screen size and payment needs the platform that noteSystem records. logIn makes no request
 * of its own and returns what sdk.DataJson holds by then.
 */
import { hostInfo } from '@/core/channels';
import { getTimeNow, SECOND } from '@/core/clock';
import { feedback } from '@/core/feedback';
import { compareVersion } from '@/core/format';
import { TEXT_SHARE_MSG } from '@/core/texts';
import { claimShareGift, confirmShortcut } from '../gifts';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { page, type QezService } from '../platforms';
import { sdk } from '../state';
import { TEXT_PAY_FAILED_QQ, TEXT_QQ_TOO_OLD, TEXT_SHORTCUT_FAILED } from '../texts';
import { accountIdLine, logged, noteSystem, sharePicture, whereAllowed, wholeScreen } from './common';

const PARTNER_MODULE = 'js/sdk/vrksdk_v2.1.61';
const OLDEST_WITH_ACTIVITIES = '1.9.0';

let vrksdk: { getQez(): QezService } | undefined;

function service() {
  // The module is loaded once and kept, while getQez is asked again on each use.
  vrksdk ??= page.qqGame.loadModule(PARTNER_MODULE);
  return vrksdk.getQez();
}

const shareCard = () => ({ title: TEXT_SHARE_MSG, imageUrl: sharePicture('qq'), query: 'a=b' });

export const qq: Adapter = {
  prepare() {
    page.startEngineAdapter?.();
    noteSystem(page.qqGame.systemInfo());
  },

  askProfile: () =>
    new Promise((resolve, reject) =>
      service().getQezUserInfo('', wholeScreen(), false, ({ data }) => {
        if (!data?.user) return reject(new Error('refused'));
        // pf carries 'ios' or 'android', since isIos holds a string here and not a boolean.
        resolve({ ...data.user, pf: hostInfo.isIos });
        // This still runs before any code awaiting the profile, as promise continuations wait for
        // the current call to finish.
        service().onshare(shareCard());
      }),
    ),

  logIn: async () => sdk.DataJson,
  logOut: () => page.qqGame.exitMiniProgram(),

  pay: whereAllowed(
    byOrder((order) => {
      feedback.showWaitingLayer(false, false);
      service().submitOrder(JSON.parse(order), ({ code }) => {
        feedback.closeWaitingLayer();
        if (code === 0) feedback.showTipLayer(TEXT_PAY_FAILED_QQ);
      });
    }),
  ),

  share: () => service().share(shareCard(), ({ code }) => code === 1 && claimShareGift()),

  addShortcut: () =>
    page.qqGame.saveAppToDesktop({ success: confirmShortcut, fail: () => feedback.showTipLayer(TEXT_SHORTCUT_FAILED) }),
  reportsShortcut: () => true,

  openPage(url) {
    // The version is read at each opening, and only a comparison below zero stops the page from
    // opening.
    const isTooOld = compareVersion(page.qqGame.systemInfo().SDKVersion, OLDEST_WITH_ACTIVITIES) < 0;
    if (isTooOld) return feedback.showTipLayer(TEXT_QQ_TOO_OLD);
    page.qqGame.openActivity({ url, success: logged('activity opened'), fail: logged('activity not opened') });
  },

  accountLines: accountIdLine,

  reports: {
    createRole: (role) =>
      service().roleData(
        {
          role_id: role.userId,
          create_time: Math.floor(getTimeNow() / SECOND),
          type: 1,
          nickname: role.name,
          server_id: role.serverId,
          server_name: role.serverName,
        },
        logged('role data taken'),
      ),
  },
};
