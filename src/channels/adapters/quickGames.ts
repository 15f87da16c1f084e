/*
 * Holds three adapters for hosts that share the page.quickGame interface but differ in login steps
 * and order format. answerOf turns calls that answer through callbacks into promises, so the
 * logins can be written as steps in sequence. All three run the engine adapter in prepare, if the
 * page has one.
 */
import { feedback } from '@/core/feedback';
import { reloadGame } from '@/session/line/connection';
import { confirmShortcut } from '../gifts';
import type { Adapter } from '../host';
import { byOrder } from '../paying';
import { answerOf, type ChannelLoginData, page } from '../platforms';
import { TEXT_CHANNEL_LOGIN_NEEDED, TEXT_CHANNEL_NO_PROFILE, TEXT_PAY_DONE, TEXT_PAY_FAILED } from '../texts';
import { logged, pick } from './common';

type Login = { data?: { appAccountId?: unknown; session?: unknown } };

const prepare = () => page.startEngineAdapter?.();
const logIn = () => answerOf<Login>((answers) => page.quickGame.login(answers));
/**
 * These two callbacks leave only a log line, so the player sees no tip from them.
 */
const ONLY_LOGGED = { success: logged('paid'), fail: logged('not paid') };

export const vivo: Adapter = {
  prepare,
  start(ready) {
    page.quickGame.onShow(() => page.resumeAudio());
    page.quickGame.onHide(() => page.pauseAudio());
    ready();
  },
  async logIn() {
    // The profile can be asked for only with the token from this first step. A failure in either
    // step rejects the login.
    const { accessToken } = await answerOf<{ accessToken: string }>((answers) =>
      page.quickGame.authorize({ type: 'token', ...answers }),
    );
    return answerOf<ChannelLoginData>((answers) => page.quickGame.getProfile({ token: accessToken, ...answers }));
  },
  logOut: () => page.quickGame.exitApplication(),
  pay: byOrder((orderInfo) => page.quickGame.pay({ orderInfo, ...ONLY_LOGGED })),
};

export const oppo: Adapter = {
  prepare,
  start(ready) {
    page.quickGame.setLoadingProgress({ progress: 0 });
    page.quickGame.loadingComplete();
    ready();
  },
  logIn,
  pay: byOrder((order) =>
    page.quickGame.pay({ ...pick(order, ['appId', 'token', 'timestamp', 'paySign', 'orderNo']), ...ONLY_LOGGED }),
  ),
};

export const xiaomiQuickGame: Adapter = {
  prepare,
  async logIn() {
    // Each failure becomes undefined here, so that the two steps can reload the game with
    // different texts.
    const login = await logIn().catch(() => undefined);
    if (!login) return void reloadGame(TEXT_CHANNEL_LOGIN_NEEDED);
    const profile = await answerOf<{ userInfo: ChannelLoginData }>((answers) =>
      page.quickGame.getUserInfo(answers),
    ).catch(() => undefined);
    if (!profile) return void reloadGame(TEXT_CHANNEL_NO_PROFILE);
    // appAccountId and session come from the login answer and are written last, so they win over
    // fields of the same name in the profile.
    return { ...profile.userInfo, appAccountId: login.data?.appAccountId, session: login.data?.session };
  },
  pay: byOrder((order) =>
    page.quickGame.pay({
      orderInfo: JSON.parse(order),
      success: () => feedback.showTipLayer(TEXT_PAY_DONE),
      fail: () => feedback.showTipLayer(TEXT_PAY_FAILED),
    }),
  ),
  addShortcut: () => page.quickGame.shortcut.install({ success: confirmShortcut }),
  reportsShortcut: () => true,
};
