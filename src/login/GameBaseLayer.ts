/*
 * Keeps one full-screen view at a time and swaps it between the login screen, the prologue and the
 * main scene. Its init does the wiring for the run first (feedback, level reports, account-switch
 * hooks, the socket line) and then opens the login. Each swap runs closeScenes, which stops popups
 * and curtain and destroys the old view, and then open, which builds the next. beginEntry is given
 * this object as its Scenes, so the entry flow can ask for these steps itself.
 */
import { guarded } from '@/channels/guarded';
import { host } from '@/channels/host';
import { page } from '@/channels/platforms';
import * as DataRecorder from '@/channels/reports';
import { SDKLogOut } from '@/channels/sdk';
import { TEXT_SDK_LISTEN_FAILED } from '@/channels/texts';
import { giveFeedbackThrough } from '@/core/feedback';
import { formatRich } from '@/core/format';
import { BR, promptSpan } from '@/core/markup';
import { borrow, stage } from '@/engine';
import { gameData, initGameData, isNewPlayer, isSessionLoaded } from '@/session/gameData';
import { createWebManager } from '@/session/line/connection';
import { MyResize } from '@/startup';
import * as popups from '@/ui/feedback';
import {
  createUIByName,
  layerIsInStage,
  STAGE_DEPTH,
  scene,
  screen,
  tearDownDialogs,
  UI_Name_Game,
  UI_Name_GameBase,
  UI_Name_GameGuide,
  UI_Name_LOGIN,
  UI_SHOW_TYPE,
  UI_ZORDER,
  View,
} from '@/ui/screens';
import { openSocket } from './browserSocket';
import { Curtain } from './Curtain';
import { beginEntry, type Scenes } from './entry';
import { LOADING_PICTURES } from './LoadingLayer';

const RESTART_PROMPT = 'closeWeb';

declare module '@/ui/screens' {
  interface Screens {
    GameBaseLayer: GameBaseLayer;
  }
}

/** The root of the whole run. Its one child is the login screen, the prologue or the main scene. */
export class GameBaseLayer extends View implements Scenes {
  private current: View | null = null;
  /**
   * Whether the view closed last was the login screen; the next curtain is told so.
   */
  private isAfterLogin = false;
  private curtain?: Curtain;
  /**
   * Give back the loading pictures, which are held while the login or the prologue is open.
   */
  private curtainArt: (() => void)[] = [];

  override init() {
    // The own showRestartPrompt stands after the spread, so it wins over one of the same name in
    // popups.
    giveFeedbackThrough({ ...popups, showRestartPrompt: (text) => this.showRestartPrompt(text) });
    this.own(gameData.game.playerLv.watch(() => isSessionLoaded.get() && DataRecorder.recodePlayerLevelUp()));
    this.listenForAccountSwitch();
    MyResize();
    createWebManager({ openSocket });
    this.switchToLogin();
  }

  /** Logs out, whatever was open: the line goes back to the login server. */
  switchToLogin() {
    this.closeScenes();
    initGameData();
    beginEntry(this);
    this.open(UI_Name_LOGIN);
    // The prompt stays open after its button is tapped, so it is closed here, once the login
    // screen is in place.
    this.restartPrompt?.closeDialog();
  }

  switchToGuide() {
    this.closeScenes();
    this.open(UI_Name_GameGuide);
  }

  switchToGame() {
    this.closeScenes();
    this.open(UI_Name_Game);
  }

  isPlaying() {
    return this.current !== null && this.current.name !== UI_Name_LOGIN;
  }

  onEntryGranted() {
    DataRecorder.recodeSelectServer();
  }

  closeScenes() {
    this.stopPlay();
    // Without a current view the old value stands. If the scenes are closed after the login and
    // switchToGame closes them again, it is still true.
    if (this.current) this.isAfterLogin = this.current.name === UI_Name_LOGIN;
    this.current?.destroy();
    this.current = null;
  }

  enterGame() {
    if (isNewPlayer.get() === 1) {
      DataRecorder.recodeNewPlayer();
      this.switchToGuide();
    } else {
      DataRecorder.recodeLoginGame();
      this.switchToGame();
    }
    host.claimOwed?.();
  }

  private open(name: typeof UI_Name_LOGIN | typeof UI_Name_Game | typeof UI_Name_GameGuide) {
    const view: View | null = createUIByName(name, UI_SHOW_TYPE.TYPE_NONE, UI_ZORDER.ZORDER_BaseUI);
    this.current = view;
    if (!view) return;
    this.add(view);
    if (name !== UI_Name_LOGIN) this.curtain = new Curtain(this.isAfterLogin, () => view.onOpened());
    // Behind all that the next scene asks for, a small device would unpack it last, and wait on black.
    const loans = name === UI_Name_Game ? [] : LOADING_PICTURES.map((path) => borrow(path, () => {}));
    // The new loans are taken before the old ones end, so from login to prologue the pictures are
    // never without a borrower. The main scene borrows none, and its list of loans is empty.
    for (const giveBack of this.curtainArt) giveBack();
    this.curtainArt = loans;
  }

  /** Popups that close by themselves would otherwise go on to the next, behind the restart prompt too. */
  private stopPlay() {
    this.curtain?.destroy();
    scene.gameLayer?.shutDown?.();
    layerIsInStage(UI_Name_GameGuide)?.shutDown();
    tearDownDialogs();
  }

  private get restartPrompt() {
    return stage.find(RESTART_PROMPT) as popups.PromptBoardLayer | undefined;
  }

  private showRestartPrompt(text: string) {
    // While one prompt is up, a further text is dropped and play is not stopped again.
    if (this.restartPrompt) return;
    this.stopPlay();
    const onOk = () => SDKLogOut(() => this.switchToLogin());
    popups.showStagePrompt(RESTART_PROMPT, STAGE_DEPTH.restart, formatRich(promptSpan('%s') + BR, text), {
      buttons: 1,
      stays: true,
      onOk,
    });
  }

  private listenForAccountSwitch() {
    // Does nothing unless page.switchAccount is set; LoginLayer sets it to false whenever it
    // opens.
    page.gameSwicthAccount = () => page.switchAccount && this.switchToLogin();
    page.checkSwitchAccount = ({ isSwitchAccount }) => isSwitchAccount && page.gameSwicthAccount?.();
    guarded(TEXT_SDK_LISTEN_FAILED, () => host.shell?.listenForAccountSwitch?.());
  }
}

screen(UI_Name_GameBase, GameBaseLayer);
