import { host } from '@/channels/host';
import { IN_BACKGROUND } from '@/core/net';
import { res } from '@/core/res';
import { gameData } from '@/core/session';
import { getJsonDataById } from '@/core/tables';
import { clock } from '@/engine';
import { nowNextLayer, showAutoLayer } from '@/ui/autoLayers';
import { showVipUp } from '@/ui/celebrations/LevelUpLayer';
import { showError } from '@/ui/feedback';
import { goTo } from '@/ui/kit/navigation';
import { type Guide, UI_Name_QQLive, UI_Name_ShortCut, UI_ZORDER, View } from '@/ui/screens';
import type { GuideRow } from '../tables';
import { CMD_GUIDE, GUIDE_OP, type GuideRecord } from './messages';
import { resumePosition, stepAt } from './position';
import { isGuideComplete } from './state';
import { showGameGuide } from './stories';

const CLOSING_STORY = 1033;
const FIRST_RETRY_MS = 3000;
const LONGEST_RETRY_MS = 30_000;

/** The player's progress through the beginner's guide and the first-visit stories, kept by the server. */
export class NewTaskExLayer extends View implements Guide {
  newTaskID = -1;
  info?: GuideRecord;
  curData?: GuideRow;
  /** Told or waiting for their turn. */
  private readonly askedStories = new Set<number>();
  private retryMs = FIRST_RETRY_MS;

  /** @param onLoadedAsOver for a player who is past the guide when he enters */
  constructor(private readonly onLoadedAsOver: () => void) {
    super({ visible: false, depth: UI_ZORDER.ZORDER_PromptUI + 1 });
    isGuideComplete.set(false);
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
      onOpen: () => {
        info.openui.push(kind);
        this.SaveData();
      },
    });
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
    if (!stepAt(this.newTaskID)) showGameGuide(CLOSING_STORY, () => this.CompleteTeach());
    this.SaveData();
  }

  SaveData() {
    if (this.info) this.ask(CMD_GUIDE, { op: GUIDE_OP.save, record: this.info }, { 2: showError }, IN_BACKGROUND);
  }

  /** Like saving, without a spinner: for this command it has no time-out, and one lost reply would block the game. */
  private load() {
    clock.once(this, this.retryMs, this.load);
    const isFirstTry = this.retryMs === FIRST_RETRY_MS;
    this.retryMs = Math.min(2 * this.retryMs, LONGEST_RETRY_MS);
    this.ask(
      CMD_GUIDE,
      { op: GUIDE_OP.load },
      { 1: (reply) => reply.op === GUIDE_OP.load && this.GetGuide(reply.record), 2: () => isFirstTry && showError() },
      IN_BACKGROUND,
    );
  }

  private GetGuide(record: Partial<GuideRecord>) {
    // A slow answer may be followed by the answer to its retry.
    if (this.info) return;
    clock.clear(this, this.load);
    this.info = { newtaskid: 0, openui: [], skip: 0, ...record };
    this.newTaskID = resumePosition(this.info.newtaskid) ?? -1;
    this.CountData();
    if (this.isComplete) this.onLoadedAsOver();
  }

  private CompleteTeach() {
    showVipUp();
    if (host.launchData().app === 'QQLive') return void goTo(UI_Name_QQLive, true);
    nowNextLayer.set(UI_Name_ShortCut);
    showAutoLayer();
  }
}
