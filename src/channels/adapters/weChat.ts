/*
 * Runs the game inside the WeChat container: login, profile, sharing, updates and payment. A
 * payment becomes a claim, which is kept in owed and handed in to the game server with
 * CMD_SHOP_PAY. The server's answer either settles the claim or has its refusal noted. claimOwed
 * goes through the same handIn for claims left from earlier, so both ways treat an answer alike.
 */
import { feedback } from '@/core/feedback';
import { settings } from '@/core/settings';
import { TEXT_SHARE_MSG } from '@/core/texts';
import { isSessionLoaded } from '@/session/gameData';
import { ask } from '@/session/line';
import { claimShareGift } from '../gifts';
import type { Adapter } from '../host';
import { CMD_SHOP_PAY } from '../messages';
import { byOrder } from '../paying';
import { answerOf, page } from '../platforms';
import { currentRole } from '../role';
import { COINS_PER_YUAN } from '../services';
import { sdk } from '../state';
import * as texts from '../texts';
import { noteSystem, sharePicture, whereAllowed, wholeScreen } from './common';
import { owedPurchases } from './owed';

/** The container does not say whether a share went through. */
const SHARE_MS = 2000;

interface Claim {
  /**
   * The user and server ids joined, such as "42@7", so that the same user on another server counts
   * as another buyer.
   */
  buyer: string;
  id: number;
  order: string;
}

const owed = owedPurchases<Claim>('owedClaims');

function currentBuyer() {
  const { userId, serverId } = currentRole();
  return `${userId}@${serverId}`;
}

function handIn(claim: Claim) {
  const settle = () => owed.settle(claim);
  const request = { id: claim.id, order: claim.order };
  // A claim that was already bought is settled like a new one, since sending it again would bring
  // nothing more.
  ask(CMD_SHOP_PAY, request, { done: settle, bought: settle, other: () => owed.noteRefusal(claim) });
}

function offerShareMenu() {
  page.weChat.showShareMenu();
  page.weChat.onShareRequest(() => ({ title: TEXT_SHARE_MSG, imageUrl: sharePicture('share') }));
}

function watchForUpdates() {
  page.weChat.onUpdateReady(() =>
    page.weChat.showModal({
      title: texts.TEXT_UPDATE_TITLE,
      content: texts.TEXT_UPDATE_READY,
      success: ({ confirm }) => confirm && page.weChat.applyUpdate(),
    }),
  );
}

function initWx() {
  page.startEngineAdapter?.();
  // Each step has its own try, so one that throws is logged and the later ones still run.
  for (const step of [() => noteSystem(page.weChat.systemInfo()), offerShareMenu, watchForUpdates]) {
    try {
      step();
    } catch (error) {
      console.warn('WeChat:', error);
    }
  }
}

export const weChat: Adapter = {
  prepare: initWx,

  askProfile: () =>
    new Promise((resolve) => {
      const button = page.weChat.userInfoButton({ text: '', area: wholeScreen(), cornerRadius: 0 });
      button.onTap(({ userInfo }) => {
        // A tap without user info leaves the button up and the promise pending, so the player can
        // tap again.
        if (!userInfo) return;
        button.destroy();
        resolve(userInfo);
      });
    }),

  async logIn() {
    try {
      const { code } = await answerOf<{ code: string }>((answers) => page.weChat.login(answers));
      // The fresh code comes last and so replaces a code already in DataJson.
      return { ...sdk.DataJson, code };
    } catch (error) {
      feedback.showTipLayer(texts.TEXT_CHANNEL_LOGIN_FAILED_WX);
      throw error;
    }
  },

  logOut: () => page.weChat.exitMiniProgram(),

  pay: whereAllowed(
    byOrder((order, { id, money }) => {
      // Buyer and order are fixed before payment opens, so a change of role meanwhile cannot move
      // the claim to someone else. An order that is not valid JSON throws here, before payment
      // opens.
      const claim = { buyer: currentBuyer(), id, order: JSON.stringify(JSON.parse(order)) };
      feedback.showWaitingLayer(false, false);
      page.weChat.payMidas({
        mode: 'game',
        env: 0,
        offerId: settings.partners.wxOfferId,
        currency: 'CNY',
        platform: 'android',
        quantity: COINS_PER_YUAN * money,
        zone: '1',
        success() {
          feedback.closeWaitingLayer();
          // Kept before it is handed in, so that the settling finds the claim and a missing answer
          // does not lose it.
          owed.keep(claim);
          // A payment can outlast the session. The claim then waits for its buyer's next login.
          if (isSessionLoaded.get() && claim.buyer === currentBuyer()) handIn(claim);
        },
        fail() {
          feedback.closeWaitingLayer();
          feedback.showTipLayer(texts.TEXT_PAY_FAILED_WX);
        },
        complete: () => feedback.closeWaitingLayer(),
      });
    }),
  ),

  claimOwed() {
    // Claims of other roles stay in owed until their own buyer is the current one.
    const claims = owed.all().filter(({ buyer }) => buyer === currentBuyer());
    if (claims.length > 0) feedback.showTipLayer(texts.TEXT_PAY_RESUMED);
    claims.forEach(handIn);
  },

  share() {
    page.weChat.shareAppMessage({ title: TEXT_SHARE_MSG, imageUrl: 'res1/share.png' });
    setTimeout(claimShareGift, SHARE_MS);
  },
};
