import { host } from '@/channels/host';
import { CHANNEL_HAIWAI, CHANNEL_TAMO4, isChannel } from '@/core/channels';
import { pageFlags } from '@/core/pageFlags';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { clock } from '@/engine';
import { gameData } from '@/session';
import { isOrderInDoubt } from '@/session/doubt';
import { IN_BACKGROUND } from '@/session/line';
import { announcedLevel } from '@/session/unlocks';
import { FIRST_GREETING, nowNextLayer, showAutoLayer } from '@/ui/autoLayers';
import { showVipUp } from '@/ui/celebrations/LevelUpLayer';
import { isWaiting, showError, showPromptBoard } from '@/ui/feedback';
import { btnAddClick } from '@/ui/kit/buttons';
import { goTo } from '@/ui/kit/navigation';
import { inTheWayOf } from '@/ui/precedence';
import {
  closeAllDialogs,
  type Guide,
  layerIsInStage,
  UI_Name_ChangeNameNew,
  UI_Name_FreeVip,
  UI_Name_LevelUp,
  UI_Name_newGuide,
  UI_Name_QQLive,
  UI_Name_Summon,
} from '@/ui/screens';
import { isComing } from '@/ui/turns';
import type { GuideRow } from '../tables';
import { GuideView } from './GuideView';
import { CMD_GUIDE, GUIDE_OP, type GuideRecord } from './messages';
import { endAfter, FIRST_POSITION, nextPosition, resumePosition, stepAt, substepOf } from './position';
import {
  isAwaited,
  isDraw,
  isDrawPlaying,
  isDrawRevealed,
  isFight,
  isSynthesisPlaying,
  passTapOn,
  performAction,
} from './script';
import { isGuideComplete } from './state';
import { showGameGuide } from './stories';
import { TEXT_GUIDE_INFO102 } from './texts';

const CLOSING_STORY = 1033;
/** These are first shown as a fight begins, and again after it. */
const WITHOUT_STORY = [400, 600, 1300, 1600];
/** What the player's last step has brought him is still on its way, or on show. */
const isSuccessShown = () => isWaiting() || isComing('level') || inTheWayOf('lesson') !== undefined;
/** A new level is celebrated, or is about to be: the finger would lie over it. */
const isLevelShown = () =>
  layerIsInStage(UI_Name_LevelUp) !== null || (isComing('level') && inTheWayOf('level') === undefined);
const LONGEST_SUCCESS_MS = 8000;
const FIRST_RETRY_MS = 3000;
const LONGEST_RETRY_MS = 30_000;

/** The beginner's guide, and the player's progress through it and the first-visit stories, which the server keeps. */
export class BeginnersGuide extends GuideView implements Guide {
  newTaskID = -1;
  info?: GuideRecord;
  curData?: GuideRow;
  /** Told or waiting for their turn. */
  private readonly askedStories = new Set<number>();
  private isTelling = false;
  /** The position before whose story the player has had time to see his success. */
  private celebratedAt = -1;
  private retryMs = FIRST_RETRY_MS;

  /** @param onLoadedAsOver for a player who is past the guide when he enters */
  constructor(private readonly onLoadedAsOver: () => void) {
    super();
    isGuideComplete.set(false);
    this.img_bg.onTap(() => this.ClickBG());
    this.img_click.onTap(() => this.isPointing && this.ClickFinger(), 'nothing');
    btnAddClick(this.img_jump, () => this.JumpTeach());
    this.watch(gameData.map.battlePlay, () => this.changePveBtnState());
    this.load();
  }

  get isComplete() {
    return this.info && isGuideComplete.get();
  }

  showFirstEnter(name: string) {
    const { info } = this;
    const kind = getJsonDataById(res.Json.JSON_Coordinate, 'linktype', name)?.scenarioid;
    if (kind === undefined || !info || info.openui.includes(kind) || this.askedStories.has(kind)) return;
    this.askedStories.add(kind);
    showGameGuide(kind, undefined, {
      isToldOnce: true,
      onOpen: () => {
        info.openui.push(kind);
        this.SaveData();
      },
    });
  }

  private get isRunning() {
    return this.curData !== undefined && !this.isComplete;
  }

  Show() {
    if (this.isRunning) this.showStep();
  }

  /** While something plays there is no finger, though taps are still caught. */
  Hide() {
    if (this.isRunning) this.takeFingerAway();
  }

  ClickFinger() {
    const position = this.newTaskID;
    if (!this.info || !this.isRunning || !performAction(position)) return;
    const story = layerIsInStage(UI_Name_newGuide);
    if (!story) return this.goOnFrom(position);
    // Only after it is the stage fight sent. Who reloads the page meanwhile still has it before him.
    this.Hide();
    story.waiting.push(() => this.goOnFrom(position));
  }

  private goOnFrom(position: number) {
    if (isDraw(position) && isDrawPlaying()) return this.awaitDraw(position);
    this.advanceFrom(position);
    if (!this.isRunning) return;
    if (isFight(position) && isWaiting()) this.awaitFight();
    else if (isSynthesisPlaying()) this.Hide();
    else this.showStep();
  }

  private advanceFrom(position: number) {
    if (!this.info) return;
    this.newTaskID = nextPosition(position, this.info.newtaskid);
    this.CountData();
    this.SaveGuildData();
  }

  ClickBG() {
    if (!this.info) return;
    passTapOn();
    if (pageFlags.showQuan || !(isChannel(CHANNEL_TAMO4) || isChannel(CHANNEL_HAIWAI))) this.showSpotlight();
  }

  JumpTeach() {
    if (this.isRunning) showPromptBoard(TEXT_GUIDE_INFO102, { onOk: () => this.jumpComplete() });
  }

  private jumpComplete() {
    if (!this.info || !this.isRunning) return;
    this.newTaskID = endAfter(this.newTaskID);
    this.info.skip = 1;
    // Before the dialogs close: some of them would call the guide back.
    this.CountData();
    closeAllDialogs();
    this.SaveGuildData();
  }

  private changePveBtnState() {
    if (gameData.map.battlePlay.get()) this.Hide();
    else if (this.isFingerAway && this.visible && !isSynthesisPlaying()) this.Show();
  }

  /** Who has drawn nothing, because the draw was refused or lost, has it still before him. */
  private awaitDraw(position: number) {
    let hasDrawn = false;
    const look = () => {
      if (!hasDrawn && this.isRunning && isDrawRevealed()) {
        hasDrawn = true;
        this.advanceFrom(position);
      }
      if (isDrawPlaying()) return;
      clock.clear(this, look);
      // A request that was lost has closed the screen.
      if (!hasDrawn && this.isRunning && !layerIsInStage(UI_Name_Summon)) {
        this.newTaskID = resumePosition(position) ?? position;
      }
      this.Show();
    };
    this.Hide();
    clock.everyFrame(this, look);
  }

  /** The fight itself keeps the finger away until its end. */
  private awaitFight() {
    const look = () => {
      if (isWaiting()) return;
      clock.clear(this, look);
      if (!gameData.map.battlePlay.get()) this.Show();
    };
    this.Hide();
    clock.everyFrame(this, look);
  }

  private showStep() {
    const step = this.curData;
    if (!step) return;
    const at = (column: readonly number[]) => column[substepOf(this.newTaskID)] ?? 0;
    const story = WITHOUT_STORY.includes(this.newTaskID) ? 0 : at(step.scenarioid);
    this.SaveGuildData();
    if (story > 0 && this.celebratedAt !== this.newTaskID && isSuccessShown()) return this.awaitSuccess();
    this.visible = true;
    if (story > 0) this.tell(story);
    this.pointAt(
      { x: at(step.fingercoordinatex), y: at(step.fingercoordinatey) },
      { x: at(step.tipcoordinatex), y: at(step.tipcoordinatey) },
      step.tiptext[substepOf(this.newTaskID)] || '',
    );
  }

  /** A story would cover it. */
  private awaitSuccess() {
    const end = clock.now + LONGEST_SUCCESS_MS;
    this.celebratedAt = this.newTaskID;
    const look = () => {
      if (isSuccessShown() && clock.now < end) return;
      clock.clear(this, look);
      this.Show();
    };
    this.Hide();
    clock.everyFrame(this, look);
  }

  private tell(kind: number) {
    if (this.isTelling) return;
    this.isTelling = true;
    this.ani_finger.alpha = 0;
    showGameGuide(kind, () => {
      this.isTelling = false;
      this.ani_finger.alpha = 1;
    });
  }

  protected override isAwaited() {
    return this.isTelling || isLevelShown() || isAwaited(this.newTaskID);
  }

  /** Follows `newTaskID` to its step; beyond the last one the guide is over. */
  CountData() {
    if (this.newTaskID < 0) return;
    this.curData = stepAt(this.newTaskID);
    if (this.curData) return;
    this.visible = false;
    isGuideComplete.set(true);
  }

  /** Saves `newTaskID`, if the player has never come so far before. */
  SaveGuildData() {
    if (!this.info || this.newTaskID <= this.info.newtaskid) return;
    this.info.newtaskid = this.newTaskID;
    // What has unlocked during the guide is not announced afterwards.
    gameData.game.playerLastLv.set(gameData.game.playerLv.get());
    if (!stepAt(this.newTaskID)) showGameGuide(CLOSING_STORY, () => this.completeTeach());
    this.SaveData();
  }

  SaveData() {
    if (this.info) this.ask(CMD_GUIDE, { op: GUIDE_OP.save, record: this.info }, { failed: showError }, IN_BACKGROUND);
  }

  /** Like saving, without a spinner: for this command it has no time-out, and one lost reply would block the game. */
  private load() {
    clock.once(this, this.retryMs, this.load);
    const isFirstTry = this.retryMs === FIRST_RETRY_MS;
    this.retryMs = Math.min(2 * this.retryMs, LONGEST_RETRY_MS);
    this.ask(
      CMD_GUIDE,
      { op: GUIDE_OP.load },
      {
        done: (reply) => reply.op === GUIDE_OP.load && this.takeRecord(reply.record),
        failed: () => isFirstTry && showError(),
      },
      IN_BACKGROUND,
    );
  }

  private takeRecord(record: Partial<GuideRecord>) {
    // A slow answer may be followed by the answer to its retry.
    if (this.info) return;
    clock.clear(this, this.load);
    this.info = { newtaskid: 0, openui: [], skip: 0, ...record };
    this.newTaskID = resumePosition(record.newtaskid ?? FIRST_POSITION) ?? -1;
    this.CountData();
    // Nothing is announced until the guide ends, which may be on another device: a note that waits here would outlast it.
    this.watch(announcedLevel, () => this.isRunning && announcedLevel.set(undefined));
    this.img_jump.visible = this.img_jump2.visible = true;
    if (this.isComplete) this.onLoadedAsOver();
    // The gift that follows the naming calls the guide when it closes.
    else if (!layerIsInStage(UI_Name_ChangeNameNew) && !layerIsInStage(UI_Name_FreeVip)) this.Show();
  }

  private completeTeach() {
    // What a broken line has undone, the guide has had him do again.
    isOrderInDoubt.set(false);
    showVipUp();
    if (host.launchData().app === 'QQLive') return void goTo(UI_Name_QQLive, true);
    nowNextLayer.set(FIRST_GREETING);
    showAutoLayer();
  }
}
