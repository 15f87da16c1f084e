/*
 * Connects the game to the page's mqq SDK and launch data for sharing, desktop shortcuts, payment
 * and web pages. prepare installs the page hooks on which a top-up relies, and start registers the
 * menu handlers before it calls ready. A purchase goes from pay through purchaseOf to wanbaPay.
 * When the balance is too low, topUp keeps it in wanbaPayOption until the success hook posts it
 * again or the failure or close hook drops it.
 */
import { ajax } from '@/core/ajax';
import { GameConfig } from '@/core/config';
import { feedback } from '@/core/feedback';
import { format } from '@/core/format';
import { settings } from '@/core/settings';
import { TEXT_SHARE_MSG } from '@/core/texts';
import { gameData } from '@/session/gameData';
import type { ChargeRow } from '@/shop/tables';
import { claimShareGift, confirmShortcut } from '../gifts';
import type { Adapter } from '../host';
import { attemptPayment } from '../paying';
import { page, type WanbaShared } from '../platforms';
import { currentRole } from '../role';
import { COINS_PER_YUAN, SERVICE_PATH, WANBA_BALANCE_TOO_LOW } from '../services';
import * as texts from '../texts';
import { logged, sharePicture } from './common';

const WECHAT_SHARE_TYPES = [0, 1, 2, 3];
/** The newer top-up dialog would lie hidden below anything higher. */
const TOP_UP_DIALOG_Z = 2000;

const toast = (text: string) => feedback.showTipLayer(text);
/**
 * Without mqq the answer is false and not an error, so prepare can ask although only start checks
 * that the SDK is there.
 */
const canIShow = (feature: string) => Boolean(page.mqq?.data.canIShow(feature));

function launchData() {
  // Without launch data platform becomes NaN, which equals no number: a test for 1 fails and a
  // test for "not 2" holds.
  const { qua, platform, channel } = page.OPEN_DATA ?? {};
  return { app: qua?.app, platform: Number(platform), channel };
}

/** Whoever opens it names the sharer as the one who invited him. */
function shareAddress() {
  // The inviter must stand before the fragment, or it would become part of it. For user id 42,
  // "page?a=1#top" becomes "page?a=1&fuid=42#top", and "page" becomes "page?fuid=42". Before a
  // role is known nothing is added.
  const [address = '', ...fragment] = (page.OPEN_DATA.shareurl || location.href).split('#');
  const userId = gameData.player.userId.get();
  const inviter = userId ? `${address.includes('?') ? '&' : '?'}fuid=${userId}` : '';
  return [address + inviter, ...fragment].join('#');
}

/**
 * Built anew for each share, because the user id in the address may not be known yet when start
 * registers the handler.
 */
const shareMessage = () => ({
  title: texts.TEXT_SHARE_TITLE,
  desc: TEXT_SHARE_MSG,
  share_url: shareAddress(),
  image_url: sharePicture('wanba'),
});

/**
 * The code comes under either of two names. A missing result claims nothing.
 */
const SDKShareBack: WanbaShared = (result) => {
  if (result?.retCode === 0 || result?.code === 0) claimShareGift();
};

function addShare() {
  const answerMenu = (done: WanbaShared) =>
    page.mqq.invoke('ui', 'setOnShareHandler', (share_type: number) =>
      page.mqq.ui.shareMessage({ ...shareMessage(), share_type, back: true }, done),
    );
  if (launchData().app !== 'WX') return answerMenu(SDKShareBack);
  for (const type of WECHAT_SHARE_TYPES) answerMenu(logged(`share ${type} answered`));
}

function requestShortcut(url: string | undefined) {
  page.mqq.ui.addShortcut({
    action: 'web',
    title: texts.TEXT_SHARE_TITLE,
    icon: sharePicture('wanba'),
    url,
    callback: (outcome) => (outcome?.result === 0 ? confirmShortcut() : toast(texts.TEXT_SHORTCUT_FAILED)),
  });
}

function addShortCut() {
  // The address is read when the menu entry is used, not when the handler is registered.
  const handler = page.mqq.callback(() => requestShortcut(page.OPEN_DATA.jumpurl || location.href), false, true);
  page.mqq.invoke('ui', 'setOnAddShortcutHandler', handler);
}

/**
 * adcpid is indexed by platform, counted from 1: platform "2" takes adcpid[1]. A platform that is
 * no number, or has no entry, gives item 0.
 */
function purchaseOf({ adcpid, money }: ChargeRow) {
  const { openid = '', appid, openkey, pf, platform } = page.OPEN_DATA;
  const { userId, serverId } = currentRole();
  return {
    openid,
    appid,
    openkey,
    pf,
    itemid: adcpid[Number(platform) - 1] ?? 0,
    count: 1,
    userip: '127.0.0.1',
    zoneid: platform,
    roleid: userId,
    servid: serverId,
    cost: COINS_PER_YUAN * money,
  };
}

type Purchase = ReturnType<typeof purchaseOf>;

/** The purchase that waits for a top-up. It is posted once, however often the platform calls its hook. */
let wanbaPayOption: Purchase | undefined;

function topUp(purchase: Purchase) {
  wanbaPayOption = purchase;
  toast(texts.TEXT_PAY_BALANCE_TOO_LOW);
  // An element whose z-index is "auto" gives NaN and does not count as higher, nor does one at
  // exactly 2000.
  const isCovered = () =>
    [...document.querySelectorAll('*')].some((element) => Number(getComputedStyle(element).zIndex) > TOP_UP_DIALOG_Z);
  // The scan visits every element of the document, so it comes last and runs only where os is
  // "AND".
  const version = page.OPEN_DATA.qua?.os === 'AND' && !isCovered() ? { version: 'v2' } : {};
  page.popPayTips({ defaultScore: purchase.cost, appid: settings.partners.wanbaAppId, ...version });
}

function wanbaPay(purchase: Purchase) {
  // Cleared before the request goes out, so a second success hook finds nothing to post. If the
  // answer is again a balance too low, topUp sets it anew.
  wanbaPayOption = undefined;
  feedback.showWaitingLayer(false, false);
  void ajax({
    url: settings.services.wanbaPay + SERVICE_PATH.wanbaPay,
    type: 'POST',
    data: purchase,
    success: (text) =>
      attemptPayment(() => {
        // Closed before the answer is parsed, so that malformed text cannot leave the waiting
        // layer up.
        feedback.closeWaitingLayer();
        const { code, message } = JSON.parse(text);
        if (Number(code) === WANBA_BALANCE_TOO_LOW) topUp(purchase);
        else if (Number(code) !== 0) toast(message || texts.TEXT_PAY_FAILED);
      }),
    error: () => feedback.closeWaitingLayer(),
  });
}

function endTopUp(text: string) {
  // Without this, a later success hook would post a purchase whose top-up had failed or been
  // cancelled.
  wanbaPayOption = undefined;
  toast(text);
}

export const wanba: Adapter = {
  prepare() {
    page.__paySuccess = () => {
      toast(texts.TEXT_PAY_DONE);
      if (wanbaPayOption) wanbaPay(wanbaPayOption);
    };
    page.__payError = () => endTopUp(texts.TEXT_PAY_TOP_UP_FAILED);
    page.__payClose = () => endTopUp(texts.TEXT_PAY_CANCELLED);
    GameConfig.isCanPay = canIShow('pay');
    console.log(`canISpay==${GameConfig.isCanPay}`);
  },

  start(ready) {
    // ready is not called here, so whatever waits for it does not go on.
    if (!page.mqq) return alert(texts.TEXT_SDK_NOT_STARTED);
    addShare();
    addShortCut();
    ready();
  },

  async logIn() {
    if (!page.OPEN_DATA?.openid) throw new Error('No launch data');
    return page.OPEN_DATA;
  },

  pay: (product) => attemptPayment(() => wanbaPay(purchaseOf(product))),

  share() {
    if (launchData().app === 'PC') page.mqq.ui.shareMessage({ ...shareMessage(), share_type: 0 }, SDKShareBack);
    else page.mqq.ui.showShareMenu(shareMessage(), SDKShareBack);
  },

  addShortcut: () => requestShortcut(page.OPEN_DATA.jumpurl),
  // Where this is false, ShortCutLayer confirms the shortcut itself after a delay.
  reportsShortcut: () => launchData().platform !== 2,
  openPage: (url) => page.mqq.ui.openUrl({ url, target: 1, style: 1 }),
  launchData,
  canIShow,

  accountLines: () => ({
    service: format(texts.TEXT_SERVICE_LINE, settings.customerServiceQQ),
    account: format(
      texts.TEXT_GAME_ID_LINE,
      page.OPEN_DATA.openid ?? '',
      launchData().platform === 1 ? 'Android' : 'iOS',
    ),
  }),

  reports: { createRole: () => page.reportRegister(), enterGame: () => page.reportLogin() },
};
