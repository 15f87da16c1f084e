import { host } from '@/channels/host';
import type { ChannelLoginData } from '@/channels/hostInterface';
import { SDKLogIn, sdk } from '@/channels/sdk';
import {
  APP_CHANNELS,
  CHANNEL_iOS_vz,
  CHANNEL_QQ,
  CHANNEL_VELMORAN,
  CHANNEL_VZ,
  CHANNEL_WANBA,
  CHANNEL_WX,
  CUR_CHANNEL,
  CUR_CHANNEL2,
  hostInfo,
  isChannel,
  SDK_VERSION,
} from '@/core/channels';
import { GameConfig } from '@/core/config';
import { pageFlags } from '@/core/pageFlags';
import { settings } from '@/core/settings';
import { curLanguage, TEXT_SHARE_MSG } from '@/core/texts';
import { clock } from '@/engine';
import { closeWaitingLayer, showTipLayer, showWaitingLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { logInAccount } from './entry';
import { callHost } from './hostCalls';
import type { LoginView } from './LoginView';
import { ACCOUNT_TYPE } from './messages';
import { loadUserData, type SavedAccount, saveUserData } from './savedAccount';
import * as texts from './texts';

const POLL_MS = 500;
const POLLS_BEFORE_BUTTON = 10;
const SDK_WAIT_MS = 1000;
const REVIEW_CHANNEL = 'iosps';

const isAppChannel = isChannel(...APP_CHANNELS);
/** This channel's SDK has no login at all. */
const usesAccountBox = GameConfig.isUseAccount || isChannel(CHANNEL_iOS_vz);
const keepsAccount = isAppChannel || isChannel(CHANNEL_VZ, CHANNEL_iOS_vz);
/** The server makes up the account, and its player never sees the password. */
const playsAsGuest = !usesAccountBox && isChannel(CHANNEL_VZ);
const { reviewAccount } = settings;
const isReviewLogin = Boolean(pageFlags.aaaaaaa && pageFlags.pszh && reviewAccount.id && reviewAccount.key);

/** The saved account skips the box at the start only: who comes back to the login wants to be somebody else. */
let isFirstLogin = true;

/** The saved account logs in past the box, so there must be a way back to it. */
export const remembersPlayer = usesAccountBox && isChannel(CHANNEL_VZ);

interface NativeUser extends ChannelLoginData {
  userId?: string;
  userKey?: string;
  channel?: string;
}

function parseNativeUser(text: string | undefined): NativeUser {
  try {
    return JSON.parse(text || '{}') ?? {};
  } catch {
    return {};
  }
}

/** Some hosts tell of a refusal by failing. */
async function askUserInfo() {
  try {
    return await host.miniGame.askUserInfo();
  } catch (error) {
    console.warn(`The profile was not given: ${error}`);
    return undefined;
  }
}

/** Finds out who the player is, in the way of the channel, and logs that account in. It ends with its view. */
export class ChannelLogin {
  private channel2 = CUR_CHANNEL2;
  private saved: SavedAccount = { userName: '', passWord: '' };
  private loginCount = 0;

  constructor(
    private readonly view: LoginView,
    private readonly onLoggedIn: () => void,
  ) {
    view.own(() => clock.clearAll(this));
    btnAddClick(view.btn_go, () => this.sendLoginAccount());
    view.tit_account.leadsTo(view.tit_pwd);
    view.tit_account.onChange = () => {
      // What is saved is the server's secret for one account; as a new account's password nobody could type it again.
      if (view.tit_pwd.text === this.saved.passWord) view.tit_pwd.text = '';
    };
    view.tit_pwd.onEnter = () => this.sendLoginAccount();
  }

  async start() {
    sdk.DataJson = {};
    if (isAppChannel) {
      this.view.btn_auth.text = texts.TEXT_LOGIN_AUTHOR2;
      btnAddClick(this.view.btn_auth, () => this.rongheLogin());
      this.rongheLogin();
    }
    if (keepsAccount) this.saved = await loadUserData(playsAsGuest);
    if (this.view.destroyed) return;
    if (isChannel(CHANNEL_WX, CHANNEL_QQ)) await this.authorise();
    else this.checkServer();
  }

  sendLoginAccount() {
    const { tit_account, tit_pwd } = this.view;
    if (usesAccountBox) {
      // A phone's keyboard puts a space after a word, which would silently open another account.
      const typed = { userName: tit_account.text.trim(), passWord: tit_pwd.text };
      if (typed.userName && typed.passWord) this.send(typed);
      else showTipLayer(texts.TEXT_LOGIN_INCOMPLETE);
    } else if (!isAppChannel) {
      this.send(isChannel(CHANNEL_VZ) ? this.saved : undefined);
    } else if (isReviewLogin) {
      sdk.DataJson = { uid: reviewAccount.id, key: reviewAccount.key };
      this.channel2 = REVIEW_CHANNEL;
      this.send();
    } else {
      void this.pollNativeUser();
    }
  }

  private async authorise() {
    const { btn_auth } = this.view;
    btn_auth.text = texts.TEXT_LOGIN_AUTHOR;
    btn_auth.visible = isChannel(CHANNEL_WX);
    const user = await askUserInfo();
    if (this.view.destroyed) return;
    // The platform's button must be there for another tap. The pause is for a host that refuses without one.
    if (!user) return clock.once(this, POLL_MS, this.authorise);
    btn_auth.visible = false;
    sdk.DataJson = { ...user };
    if (isChannel(CHANNEL_QQ)) {
      sdk.DataJson.pf = hostInfo.isIos;
      void callHost(texts.TEXT_SDK_LOGIN_FAILED, () => host.miniGame.setShareMessage(TEXT_SHARE_MSG));
    }
    this.checkServer();
  }

  private checkServer() {
    const { img_account, tit_account, tit_pwd } = this.view;
    if (!keepsAccount) {
      showWaitingLayer();
      void this.waitForLogin();
    } else if (usesAccountBox) {
      tit_account.text = this.saved.userName;
      tit_pwd.text = this.saved.passWord;
      img_account.visible = true;
      if (remembersPlayer && isFirstLogin && this.saved.userName && this.saved.passWord) this.send(this.saved);
      isFirstLogin = false;
    } else {
      this.sendLoginAccount();
    }
  }

  private async waitForLogin() {
    if (!sdk.isSDKinit) return clock.once(this, SDK_WAIT_MS, this.waitForLogin);
    closeWaitingLayer();
    const data = await callHost(texts.TEXT_SDK_LOGIN_FAILED, SDKLogIn);
    if (this.view.destroyed) return;
    if (!data) return this.offerAnotherTry(() => void this.waitForLogin());
    Object.assign(sdk.DataJson, data);
    if (isChannel(CHANNEL_WANBA)) this.view.tit_account.text = this.view.tit_pwd.text = data.openid ?? '';
    this.sendLoginAccount();
  }

  private offerAnotherTry(again: () => void) {
    const { btn_auth } = this.view;
    btn_auth.text = texts.TEXT_LOGIN_AUTHOR2;
    btn_auth.visible = true;
    btnAddClick(btn_auth, () => {
      btn_auth.visible = false;
      again();
    });
  }

  private rongheLogin() {
    this.loginCount = 0;
    this.view.btn_auth.visible = false;
    if (!isReviewLogin) void callHost(texts.TEXT_SDK_LOGIN_FAILED, () => host.app.login());
  }

  /** The native login tells nobody when it is done. */
  private async pollNativeUser() {
    const { btn_auth } = this.view;
    if (!btn_auth.visible) this.loginCount++;
    if (this.loginCount < POLLS_BEFORE_BUTTON) showWaitingLayer(true);
    const user = parseNativeUser(await host.app.getUserData().catch(() => ''));
    if (this.view.destroyed) return;

    this.channel2 = user.channel ?? this.channel2;
    if (isChannel(CHANNEL_VELMORAN) && user.ext !== undefined) sdk.DataJson.ext = user.ext;
    Object.assign(sdk.DataJson, 'uid' in user ? user : {}, { uid: user.userId, key: user.userKey });
    btn_auth.visible = !user.userId && this.loginCount >= POLLS_BEFORE_BUTTON;
    if (user.userId || btn_auth.visible) closeWaitingLayer();
    if (user.userId) this.send();
    else clock.once(this, POLL_MS, this.pollNativeUser);
  }

  /** An account that lacks its name or its password asks for a guest's; without any, the channel's data speaks. */
  private send(account?: SavedAccount) {
    const isGuest = account !== undefined && !(account.userName && account.passWord);
    const request = {
      language: curLanguage,
      accountType: isGuest ? ACCOUNT_TYPE.GUEST : ACCOUNT_TYPE.ACCOUNT,
      userName: account?.userName ?? '',
      passWord: account?.passWord ?? '',
      channel: CUR_CHANNEL,
      channel2: this.channel2,
      sdkVersion: SDK_VERSION,
      channelData: sdk.DataJson,
      inviteId: sdk.InviteId,
    };
    logInAccount(request, ({ userName, passWord }) => {
      this.saved = { userName, passWord };
      if (keepsAccount) void saveUserData(this.saved, playsAsGuest);
      this.onLoggedIn();
    });
  }
}
