/*
 * Takes the player from the channel's login to a server. Once ChannelLogin reports success,
 * onLoggedIn shows the server box with a default server and, the first time, the announcement.
 * setServer is the one way to choose a server, for the default and for the server list alike, and
 * may start a countdown. Countdown and start button both end in goGame, which waits until the game
 * is prepared and then hands the server's sid to enterServer. A place in the queue comes back
 * through queuePlace.
 */
import { page } from '@/channels/platforms';
import { mayChangeAccount, switchShellAccount } from '@/channels/sdk';
import { APP_CHANNELS, CHANNEL_DORUN, CHANNEL_iOS_QB, CHANNEL_QQ, CHANNEL_WANBA, isChannel } from '@/core/channels';
import { SECOND } from '@/core/clock';
import { GameConfig } from '@/core/config';
import { format, formatRich } from '@/core/format';
import { pageFlags } from '@/core/pageFlags';
import { FIRST_DIALOGS_ATLAS, res } from '@/core/res';
import { settings } from '@/core/settings';
import { clearRes, clock, load } from '@/engine';
import { AnnounceStr } from '@/session/gameData';
import { reloadGame, webManager } from '@/session/line/connection';
import { type PromptBoardLayer, showStagePrompt, showTipLayer } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import {
  createUIByName,
  layerIsInStage,
  STAGE_DEPTH,
  screen,
  UI_Name_ANNOUNCE,
  UI_Name_GameBase,
  UI_Name_LOGIN,
  UI_Name_SERVER,
  UI_SHOW_TYPE,
  UI_ZORDER,
} from '@/ui/screens';
import { vzSoundManager } from '@/ui/sound';
import { ChannelLogin, remembersPlayer } from './ChannelLogin';
import { enterServer, queuePlace, quitQueue } from './entry';
import { LoginView } from './LoginView';
import { SERVER_STATE, type ServerRecord } from './messages';
import { FINGER, GREETING_ART, preparedShare, prepareGame } from './preload';
import { showServer } from './serverState';
import { defaultServer, serverLists } from './servers';
import * as texts from './texts';

/** Whoever does nothing is taken into the game after so many seconds. */
const zidongjinruyouxi = () => 30;

const { TYPE_POPUP_TRUE, TYPE_SHOW } = UI_SHOW_TYPE;
const { ZORDER_SecondMenuUI } = UI_ZORDER;

declare module '@/ui/screens' {
  interface Screens {
    LoginLayer: LoginLayer;
  }
}

export class LoginLayer extends LoginView {
  private readonly login = new ChannelLogin(this, () => this.onLoggedIn());
  private server: ServerRecord | undefined;
  private secondsToEntry = 0;
  private showAnnounce = false;
  private stayQueen: PromptBoardLayer | undefined;
  /**
   * True while goGame waits in untilPrepared, so that further taps do not start a second wait.
   */
  private isPreparing = false;

  override init() {
    // While this is false, the account-switch hook that GameBaseLayer sets on the page has no
    // effect.
    page.switchAccount = false;
    if (isChannel(CHANNEL_QQ)) vzSoundManager.changeSound(1);
    vzSoundManager.playBGM(res.Sound.sound_login);
    this.ani1.play({ loop: true });
    this.lab_version.text = texts.TEXT_ERROR_GAMEVERSION + GameConfig.gameVersionPer + GameConfig.gameVersion;
    this.lab_res.text = texts.TEXT_ERROR_RESVERSION + GameConfig.resVersion;
    this.dressForChannel();

    this.img_server.onTap(() => createUIByName(UI_Name_SERVER, TYPE_POPUP_TRUE, ZORDER_SecondMenuUI, this));
    this.btn_start.onTap(() => void this.goGame(), 'nothing');
    btnAddClick(this.btn_ad, () => createUIByName(UI_Name_ANNOUNCE, TYPE_POPUP_TRUE, ZORDER_SecondMenuUI));
    btnAddClick(this.btn_switch, () => this.switchAccount());
    this.watch(queuePlace, (place) => this.showQueue(place));

    this.prefetch(GREETING_ART);
    this.own(() => clearRes(res.Atlas.atlas_login));
    void this.login.start();
  }

  setServer(server: ServerRecord) {
    this.server = server;
    showServer(this, server);
    // A server under maintenance can be chosen and shown, but it does not start the countdown.
    if (GameConfig.isAutoLogin && server.state !== SERVER_STATE.MAINTENANCE) this.autoLogin();
  }

  private dressForChannel() {
    if (isChannel(CHANNEL_iOS_QB, CHANNEL_DORUN)) {
      this.img_bg.skin = 'res/ios/bg.png';
      this.img_logo.skin = 'res/ios/logo1.png';
    } else if (isChannel(CHANNEL_WANBA, CHANNEL_QQ)) {
      this.img_bg.skin = res.PNG.PNG_LoadingBg;
      this.img_logo.skin = 'res/ios/logo2.png';
    }
    this.lab_tip.text = isChannel(CHANNEL_WANBA, CHANNEL_QQ) ? texts.TEXT_LOGIN_TIP2 : texts.TEXT_LOGIN_TIP;
    if (isChannel(CHANNEL_WANBA) && settings.providerLine) this.lab_tip.text += `\n\n${settings.providerLine}`;
    // This is only the state before the login; onLoggedIn may still show the button.
    this.btn_switch.visible = isChannel(...APP_CHANNELS) && !pageFlags.aaaaaaa && mayChangeAccount();
  }

  private onLoggedIn() {
    // May be undefined. The box is shown all the same, and goGame then tells the player and sends
    // the account login again.
    const server = defaultServer(serverLists.get());
    this.img_account.visible = this.btn_auth.visible = false;
    this.img_login.visible = true;
    this.img_finger.source = FINGER;
    // Can only turn the button on: where dressForChannel has shown it, it stays.
    this.btn_switch.visible ||= remembersPlayer;
    if (server) this.setServer(server);
    if (!AnnounceStr.get() || this.showAnnounce) return;
    // Set before the load, not after it, so that a second login in the meantime does not open the
    // board twice.
    this.showAnnounce = true;
    // Who is known to his channel may be logged in before the board has come.
    void load([FIRST_DIALOGS_ATLAS]).then(() => this.destroyed || this.announce());
  }

  private announce() {
    // The player may have opened it himself while the login was on its way.
    layerIsInStage(UI_Name_ANNOUNCE)?.close();
    createUIByName(UI_Name_ANNOUNCE, TYPE_SHOW, ZORDER_SecondMenuUI);
  }

  private autoLogin() {
    // The visible strip doubles as the sign that a countdown is running. Choosing another server
    // after ten seconds therefore goes on from 20 and does not begin again at 30.
    if (this.img_auto.visible) return;
    this.img_auto.visible = true;
    this.secondsToEntry = zidongjinruyouxi();
    this.lab_1.text = `${this.secondsToEntry}s`;
    clock.loop(this, SECOND, this.updateLoginTime);
  }

  private updateLoginTime() {
    // The label starts at 30s and shows 29s after the first second; at 0 goGame itself stops the
    // loop.
    this.lab_1.text = `${--this.secondsToEntry}s`;
    if (this.secondsToEntry === 0) void this.goGame();
  }

  private async goGame() {
    // Comes before all the checks: even a tap that leads nowhere ends the countdown, which would
    // otherwise reach 0 and call goGame again.
    clock.clear(this, this.updateLoginTime);
    this.img_auto.visible = false;
    // Behind the restart prompt there is no line.
    if (!webManager?.kind) return;
    if (!this.server) {
      showTipLayer(texts.TEXT_LOGIN_START_ERR4);
      return this.login.sendLoginAccount();
    }
    if (this.isPreparing) return;
    // The features must be there to hear the pushes that follow the login record.
    const isReady = await this.untilPrepared();
    // Some browsers never fetch a script again that has failed once, so only a restart helps.
    if (!isReady) reloadGame();
    else if (!this.destroyed) enterServer(this.server.sid);
  }

  /** Who is faster than his line sees on the start button how far the game has come. He may still change his mind. */
  private async untilPrepared() {
    this.isPreparing = true;
    // The share is rounded down, so 0.999 shows as 99. The finger is hidden until the share is 1.
    const stop = this.watch(preparedShare, (share) => {
      this.img_finger.visible = share === 1;
      if (share < 1) this.btn_start.text = format(texts.TEXT_LOGIN_PREPARING, Math.floor(100 * share));
    });
    // What has failed while he was typing gets a second try.
    const isReady = (await prepareGame()) || (await prepareGame());
    this.isPreparing = false;
    // The layer may have been destroyed during the wait. Its parts are left alone then, and goGame
    // does not enter the server either.
    if (this.destroyed) return isReady;
    stop();
    this.img_finger.visible = true;
    this.btn_start.text = texts.TEXT_LOGIN_START;
    return isReady;
  }

  private showQueue(place: number | undefined) {
    // No place means that the player is not in the queue, so the prompt goes and the field is
    // emptied for the next time.
    if (place === undefined) {
      this.stayQueen?.destroy();
      this.stayQueen = undefined;
      return;
    }
    const options = { buttons: 1, okText: texts.TEXT_LOGIN_QUIT_QUEUE, onOk: quitQueue } as const;
    // Only the first place builds the prompt; when the place moves from 8 to 7, just its text is
    // written again.
    this.stayQueen ??= showStagePrompt('stayQueen', STAGE_DEPTH.queue, '', options);
    this.stayQueen.html_desc.html = formatRich(texts.TEXT_LOGIN_QUEUE, place);
  }

  private switchAccount() {
    if (isChannel(...APP_CHANNELS)) switchShellAccount();
    // This destroys the present layer and opens a new login screen, so nothing that uses this
    // layer may follow.
    layerIsInStage(UI_Name_GameBase)?.switchToLogin();
  }
}

screen(UI_Name_LOGIN, LoginLayer);
