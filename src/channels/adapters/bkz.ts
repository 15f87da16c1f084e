/*
 * Logs a player in by having a web service check the token in urlArray, and hands payment, sharing
 * and verification to page.BKZ_SDK. The callbacks for shares and finished payments are registered
 * once in start, so pay and share pass none of their own. New roles go to a second service in a
 * signed query, whose outcome is only logged.
 */
import { getTimeNow } from '@/core/clock';
import { feedback } from '@/core/feedback';
import { hex_md5 } from '@/core/md5';
import { settings } from '@/core/settings';
import { reloadGame } from '@/session/line/connection';
import { claimShareGift, confirmGift } from '../gifts';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { type ChannelLoginData, page, reloadPage } from '../platforms';
import type { Role } from '../role';
import { SERVICE_PATH } from '../services';
import { sdk, urlArray } from '../state';
import { SDK_GIFT_TYPE } from '../tables';
import { TEXT_CHANNEL_LOGIN_FAILED, TEXT_CHANNEL_TOKEN_UNCHECKED, TEXT_PAY_DONE } from '../texts';
import { logged } from './common';

const FORBIDDEN = 403;
const { bkzGameId, bkzStatisticsSecret } = settings.partners;

/** The values are written as they come: they are escaped already, and signed that way. */
async function get(address: string, query: Record<string, unknown>) {
  const pairs = Object.entries(query).map(([name, value]) => `${name}=${value}`);
  const response = await fetch(`${address}?${pairs.join('&')}`);
  // fetch resolves even on a 404 or 500, so this throw is what makes such a status a failure for
  // the callers.
  if (!response.ok) throw new Error(`Status ${response.status}`);
  return response.text();
}

/**
 * Network errors, bad statuses and unreadable JSON all end as undefined, which logIn tells apart
 * from a refusal that the service did send.
 */
function checkUserToken(): Promise<ChannelLoginData | undefined> {
  const query = { cmd: 'checkUserToken', userToken: urlArray.token ?? '', gameid: bkzGameId };
  return get(settings.services.bkzLogin + SERVICE_PATH.bkzLogin, query)
    .then(JSON.parse)
    .catch(() => undefined);
}

function reportNewRole({ name, serverId }: Role) {
  if (!bkzStatisticsSecret) return;
  const openId = String(sdk.DataJson.uid);
  const playerName = encodeURIComponent(name);
  const time = getTimeNow();
  const signed = { gameId: bkzGameId, openId, playerName, secret: bkzStatisticsSecret, serverId, time };
  // Fields are joined in the order they are written above, with nothing between them, as in
  // gameId=7openId=u1playerName=Ann, so reordering them changes the signature. The secret is
  // signed but not sent. openId is signed raw and escaped only for the query.
  const sign = hex_md5(Object.entries(signed).reduce((text, [field, value]) => `${text}${field}=${value}`, ''));
  get(settings.services.bkzStatistics + SERVICE_PATH.bkzStatistics, {
    cmd: 'getCreateRoleInfo',
    openId: encodeURIComponent(openId),
    time,
    gameId: bkzGameId,
    serverId,
    playerName,
    sign,
  }).then(logged('statistics taken'), logged('statistics not taken'));
}

export const bkz: Adapter = {
  start(ready) {
    page.BKZ_SDK.config(bkzGameId, claimShareGift, () => feedback.showTipLayer(TEXT_PAY_DONE));
    ready();
  },

  async logIn() {
    const user = await checkUserToken();
    if (!user) return void reloadGame(TEXT_CHANNEL_TOKEN_UNCHECKED);
    if (Number(user.error) === FORBIDDEN || !user.uid) return void reloadGame(TEXT_CHANNEL_LOGIN_FAILED);
    // Login does not wait for this answer, so IsBindPhone may be set later. A missing answer or an
    // error of 0 is stored as 2.
    page.BKZ_SDK.checkBindPhone((answer) => {
      sdk.IsBindPhone = answer?.error || 2;
    });
    return user;
  },

  logOut() {
    page.BKZ_SDK.logout();
    reloadPage();
  },

  pay: byOrder((order) => page.BKZ_SDK.pay(JSON.parse(order))),
  share: () => page.BKZ_SDK.showShare(),
  describeShare: {
    parameters: (parameters) => page.BKZ_SDK.shareParams(parameters),
    message: (description) => page.BKZ_SDK.shareDesc(description),
  },
  follow: () => page.sdk.showFocus(),

  verify: () =>
    page.BKZ_SDK.verify((result) => {
      // Without a result the earlier IsVerify stands.
      if (!result) return;
      sdk.IsVerify = Number(result.error) !== 1;
      if (sdk.IsVerify) confirmGift(SDK_GIFT_TYPE.TYPE_认证);
    }),

  reports: { createRole: reportNewRole },
};
