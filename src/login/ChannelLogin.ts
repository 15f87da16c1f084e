import { guarded } from '@/channels/guarded';
import { host } from '@/channels/host';
import { type ChannelLoginData, page, parseAnswer, reloadPage } from '@/channels/platforms';
import { SDKLogIn } from '@/channels/sdk';
import { sdk } from '@/channels/state';
import { TEXT_CHANNEL_LOGIN_FAILED, TEXT_SDK_LOGIN_FAILED, TEXT_SDK_NOT_STARTED } from '@/channels/texts';
import {
  APP_CHANNELS,
  CHANNEL_iOS_vz,
  CHANNEL_VELMORAN,
  CHANNEL_VZ,
  CHANNEL_WANBA,
  CHANNEL_WX,
  CUR_CHANNEL,
  CUR_CHANNEL2,
  isChannel,
  SDK_VERSION,
} from '@/core/channels';
import { GameConfig } from '@/core/config';
import { promptSpan } from '@/core/markup';
import { pageFlags } from '@/core/pageFlags';
import { settings } from '@/core/settings';
import { curLanguage } from '@/core/texts';
import { clock } from '@/engine';
import {
  closeWaitingLayer,
  type PromptBoardLayer,
  showPromptBoard,
  showTipLayer,
  showWaitingLayer,
} from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { logInAccount } from './entry';
import type { LoginView } from './LoginView';
import { ACCOUNT_TYPE } from './messages';
import { canKeepPasswords, loadUserData, type SavedAccount, saveUserData } from './savedAccount';
import * as texts from './texts';

const POLL_MS = 500;
const POLLS_BEFORE_BUTTON = 10;
const SDK_WAIT_MS = 1000;
/** How long a platform may say nothing before the player is offered a way on. */
const PATIENCE_MS = 30_000;
const NATIVE_ANSWER_MS = 3000;
const REVIEW_CHANNEL = 'iosps';

const isAppChannel = isChannel(...APP_CHANNELS);
/** A guest never sees his password: where it cannot be kept, he would lose his account with the page. */
const refusesGuests = isChannel(CHANNEL_VZ) && !canKeepPasswords;
/** The maker's iOS edition has no login of its own. */
const usesAccountBox = GameConfig.isUseAccount || isChannel(CHANNEL_iOS_vz) || refusesGuests;
const keepsAccount = isAppChannel || isChannel(CHANNEL_VZ, CHANNEL_iOS_vz);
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

/** Finds out who the player is, in the way of the channel, and logs that account in. It ends with its view. */
export class ChannelLogin {
  private channel2 = CUR_CHANNEL2;
  private saved: SavedAccount = { userName: '', passWord: '' };
  private loginCount = 0;
  private sdkWaits = 0;
  private notStarted: PromptBoardLayer | undefined;
  /** The channel has said who the player is: a late answer to an earlier try changes nothing. */
  private isKnown = false;

  constructor(
    private readonly view: LoginView,
    private readonly onLoggedIn: () => void,
  ) {
    view.own(() => clock.clearAll(this));
    btnAddClick(view.btn_go, () => this.sendLoginAccount(), 'nothing');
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
    if (keepsAccount) this.saved = await loadUserData();
    if (this.view.destroyed) return;
    if (host.askProfile) await this.authorise();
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
    const user = await host.askProfile?.().catch(() => console.warn('The profile was not given'));
    if (this.view.destroyed) return;
    // The platform's button must be there for another tap. The pause is for a host that refuses without one.
    if (!user) return clock.once(this, POLL_MS, this.authorise);
    btn_auth.visible = false;
    sdk.DataJson = { ...user };
    this.checkServer();
  }

  private checkServer() {
    const { img_account, tit_account, tit_pwd } = this.view;
    if (!keepsAccount) {
      showWaitingLayer();
      this.waitForLogin();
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

  private waitForLogin() {
    if (page.isSDKinit) {
      closeWaitingLayer();
      this.notStarted?.close();
      return void this.logInToChannel();
    }
    clock.once(this, SDK_WAIT_MS, this.waitForLogin);
    if (++this.sdkWaits !== PATIENCE_MS / SDK_WAIT_MS) return;
    closeWaitingLayer();
    this.notStarted = showPromptBoard(promptSpan(TEXT_SDK_NOT_STARTED), { buttons: 1, stays: true, onOk: reloadPage });
  }

  private async logInToChannel() {
    this.view.btn_auth.visible = false;
    this.isKnown = false;
    clock.once(this, PATIENCE_MS, this.offerAnotherTry);
    const data = await SDKLogIn();
    if (this.view.destroyed || this.isKnown) return;
    clock.clear(this, this.offerAnotherTry);
    if (data === 'ended') return;
    if (data === 'failed') {
      const retry = { buttons: 1, okText: texts.TEXT_LOADING_RETRY, onOk: () => void this.logInToChannel() } as const;
      return void showPromptBoard(promptSpan(TEXT_CHANNEL_LOGIN_FAILED), retry);
    }
    this.isKnown = true;
    this.view.btn_auth.visible = false;
    sdk.DataJson = data;
    if (isChannel(CHANNEL_WANBA)) this.view.tit_account.text = this.view.tit_pwd.text = data.openid ?? '';
    this.sendLoginAccount();
  }

  /** Where there is no account box, nothing else on the screen would lead on. */
  private offerAnotherTry() {
    const { btn_auth, img_account, img_login } = this.view;
    if (img_account.visible || img_login.visible) return;
    btn_auth.text = texts.TEXT_LOGIN_AUTHOR2;
    btn_auth.visible = true;
    btnAddClick(btn_auth, () => this.tryAgain(), 'nothing');
  }

  private tryAgain() {
    if (!keepsAccount) return void this.logInToChannel();
    this.view.btn_auth.visible = false;
    if (isAppChannel) this.rongheLogin();
    this.sendLoginAccount();
  }

  private rongheLogin() {
    this.loginCount = 0;
    this.view.btn_auth.visible = false;
    if (!isReviewLogin) guarded(TEXT_SDK_LOGIN_FAILED, () => host.shell?.logIn());
  }

  /** A shell that fails or keeps silent has no user yet. */
  private askNativeUser() {
    return new Promise<NativeUser>((resolve) => {
      const nobody = () => resolve({});
      clock.once(this, NATIVE_ANSWER_MS, nobody);
      host.shell?.getUserData().then((text) => resolve(parseAnswer(text)), nobody);
    });
  }

  /** The native login tells nobody when it is done. */
  private async pollNativeUser() {
    const { btn_auth } = this.view;
    if (!btn_auth.visible) this.loginCount++;
    if (this.loginCount < POLLS_BEFORE_BUTTON) showWaitingLayer(true);
    const user = await this.askNativeUser();
    if (this.view.destroyed) return;

    const isLoggedIn = this.noteNativeUser(user);
    btn_auth.visible = !isLoggedIn && this.loginCount >= POLLS_BEFORE_BUTTON;
    if (isLoggedIn || btn_auth.visible) closeWaitingLayer();
    if (isLoggedIn) this.send();
    else clock.once(this, POLL_MS, this.pollNativeUser);
  }

  /** Tells whether there is one. */
  private noteNativeUser(user: NativeUser) {
    this.channel2 = user.channel ?? this.channel2;
    if (isChannel(CHANNEL_VELMORAN) && user.ext !== undefined) sdk.DataJson.ext = user.ext;
    Object.assign(sdk.DataJson, 'uid' in user ? user : {}, { uid: user.userId, key: user.userKey });
    return Boolean(user.userId);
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
    const onSuccess = ({ userName, passWord }: SavedAccount) => {
      clock.clear(this, this.offerAnotherTry);
      this.saved = { userName, passWord };
      if (keepsAccount) void saveUserData(this.saved);
      this.onLoggedIn();
    };
    clock.once(this, PATIENCE_MS, this.offerAnotherTry);
    logInAccount(request, onSuccess, {
      onRefused: () => this.offerAnotherTry(),
      askChannel: account || isReviewLogin ? undefined : () => this.askChannelAgain(),
    });
  }

  /** The channel's new word on the player who is logged in already; nothing when it has none. */
  private async askChannelAgain() {
    const data = await (isAppChannel ? this.nativeData() : SDKLogIn());
    if (data === 'failed') showTipLayer(TEXT_CHANNEL_LOGIN_FAILED);
    if (typeof data === 'string') return undefined;
    sdk.DataJson = data;
    return data;
  }

  private async nativeData() {
    return this.noteNativeUser(await this.askNativeUser()) ? sdk.DataJson : 'failed';
  }
}
