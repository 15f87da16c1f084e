import { FightLayer } from '@/battle/FightLayer';
import { afterStageFight } from '@/campaign/art';
import { Campaign, type CampaignScene } from '@/campaign/Campaign';
import { NO_PACKAGE } from '@/campaign/defeat/offer';
import { PACKAGE_OFFER } from '@/campaign/messages';
import { closeStageSheets } from '@/campaign/panels/StageSheet';
import { Scenery } from '@/campaign/Scenery';
import { changeTypeOf } from '@/campaign/stages';
import { lastStageFight, noteTold, type StageFight, untoldStageFight } from '@/campaign/state';
import { GameConfig } from '@/core/config';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import type { StageRow } from '@/core/stages';
import { type Box, clock, DESIGN_WIDTH, foresee } from '@/engine';
import { MainMenuUI } from '@/hud/bars/MainMenuUI';
import { TopMenuUI } from '@/hud/bars/TopMenuUI';
import { CenterMenuUI } from '@/hud/centre/CenterMenuUI';
import { BeginnersGuide } from '@/hud/guide/BeginnersGuide';
import { showGameGuide } from '@/hud/guide/stories';
import { askChatHistory, gameData, hold, isInPlay, isNewPlayer } from '@/session';
import { hasRecharged } from '@/session/bought';
import { nameless } from '@/social/account/naming';
import { prefetchLeader } from '@/social/ranks/prefetchLeader';
import { HERO_SCENES } from '@/summon/art';
import { nowNextLayer, showAutoLayer } from '@/ui/autoLayers';
import { goTo, popUp } from '@/ui/kit/navigation';
import { LootLayer } from '@/ui/rewards';
import {
  createUIByName,
  layerIsInStage,
  scene,
  screen,
  showOnStage,
  UI_Name_ChangeMap,
  UI_Name_ChangeNameNew,
  UI_Name_Fail,
  UI_Name_FailPackage,
  UI_Name_FightEnemy,
  UI_Name_FightWin,
  UI_Name_FightWin2,
  UI_Name_Game,
  UI_Name_newGuide,
  UI_Name_OFFLINE,
  UI_Name_WorldMap,
  UI_SHOW_TYPE,
  UI_ZORDER,
  View,
} from '@/ui/screens';
import { whenSeen } from '@/ui/seen';
import { vzSoundManager } from '@/ui/sound';
import { openInTurn } from '@/ui/turns';
import { NEAR_THE_MAIN_SCREEN } from './art';
import { tellUntold } from './untold';

declare module '@/ui/screens' {
  interface Screens {
    GameLayer: GameLayer;
  }
}

const { map } = gameData;
const { TYPE_ADD_CHILD } = UI_SHOW_TYPE;
const CAPTURE_POPUP_DELAY_MS = 200;
/** Some buttons are gone during a stage fight. Auto battle leaves the player that long for them between two fights. */
const RESPITE_MS = 10_000;
/** Where the buttons down the right edge begin. They make way for a stage fight. */
const BUTTONS_X = 542;
/** Where the drawers' tabs at the left edge end. */
const TABS_END = { x: 68, y: 505 };

/** The main scene: the endless battle in its landscape, and the controls around it. */
export class GameLayer extends View implements CampaignScene {
  readonly scenery = this.add(new Scenery());
  private readonly campaign = new Campaign(this);
  readonly fightLayer = this.add(new FightLayer(this.campaign.fight));
  readonly centerUI = this.add(new CenterMenuUI());
  /** After the centre, which asks for the channel's gifts: the popups that follow the guide's answer need them. */
  readonly newTaskLay = new BeginnersGuide(() => this.checkOfflineReward());
  readonly topUI = this.add(new TopMenuUI());
  /** Like the guide it stands on the stage, above the dialogs. */
  readonly mainUI = new MainMenuUI();
  readonly floarArray = this.add(new LootLayer());
  private giveBackPopupArt?: () => void;
  private respiteEndsAt = 0;

  override init() {
    scene.gameLayer = this;
    scene.newTaskLay = this.newTaskLay;
    isInPlay.set(true);
    showOnStage(this.newTaskLay);
    showOnStage(this.mainUI);
    vzSoundManager.playBGM(res.Sound.sound_game);
    askChatHistory();
    this.changeMapData();
    this.fightLayer.speed = 0;
    this.fightLayer.painter.freeCorner = TABS_END;
    this.watch(map.battlePlay, (isFighting) => {
      this.fightLayer.painter.freeWidth = isFighting ? DESIGN_WIDTH : BUTTONS_X;
    });
    if (isNewPlayer.get() === 1) nameless.remember();
    isNewPlayer.set(0);
    if (nameless.isEntering()) createUIByName(UI_Name_ChangeNameNew, TYPE_ADD_CHILD, UI_ZORDER.ZORDER_PromptUI);
    else this.newTaskLay.Show();
  }

  override onOpened() {
    this.fightLayer.speed = 1;
    clock.everyFrame(this, this.mapMove);
    this.prefetch(HERO_SCENES);
    this.own(foresee(NEAR_THE_MAIN_SCREEN));
    prefetchLeader(this);
  }

  /** Stops the battle for good: from now on, nothing follows from a popup that closes. */
  shutDown() {
    this.campaign.stop();
    isInPlay.set(false);
    this.release();
  }

  /** Starts the popups that greet a player, once the guide is known to be over. */
  checkOfflineReward() {
    tellUntold();
    this.campaign.endUntoldFight();
    nowNextLayer.set(UI_Name_OFFLINE);
    // They would come in between the steps of a capture, which ends with them.
    if (this.campaign.phase !== 'capture') showAutoLayer();
  }

  override destroy() {
    this.campaign.stop();
    if (scene.gameLayer === this) {
      isInPlay.set(false);
      scene.gameLayer = scene.newTaskLay = undefined;
    }
    this.newTaskLay.destroy();
    this.mainUI.destroy();
    super.destroy();
  }

  isStoryOpen() {
    return layerIsInStage(UI_Name_newGuide) !== null;
  }

  tellStory(plotid: number, then: () => void) {
    showGameGuide(plotid, then);
  }

  afterRespite(goOn: () => void) {
    clock.once(this, Math.max(0, this.respiteEndsAt - clock.now), goOn);
  }

  showLoot(rewards: Reward[]) {
    this.floarArray.SetArray(rewards);
  }

  showStageFight(stage: StageRow) {
    closeStageSheets();
    this.giveBackPopupArt?.();
    this.giveBackPopupArt = this.prefetch(afterStageFight(stage));
    this.scenery.expectBossGround();
    vzSoundManager.playBGM(res.Sound.sound_boss);
  }

  changeBossMapFuc(ms: number) {
    this.scenery.changeBossMapFuc(ms);
  }

  whenFree(kind: 'story' | 'fight', goOn: () => void) {
    openInTurn(kind, goOn);
  }

  showBossCard(stage: StageRow, start: () => void) {
    const fight = lastStageFight.get();
    const introduce = () => {
      // It may have been skipped meanwhile.
      if (this.campaign.phase !== 'stageFight' || fight !== lastStageFight.get()) return;
      this.after(popUp(UI_Name_FightEnemy, stage), start);
    };
    openInTurn('bossCard', introduce);
  }

  showVictory(stage: StageRow) {
    this.returnToIdle();
    this.takeBreath();
    openInTurn('result', () => {
      const popup = popUp(UI_Name_FightWin2, stage);
      whenSeen(popup, () => noteTold(stage));
      this.after(popup, () => this.takeBreath());
    });
  }

  showDefeat({ lastMapData, isFirst, script }: StageFight) {
    this.returnToIdle();
    const hasPackage = lastMapData.failpackageid !== NO_PACKAGE;
    const offersPackage = hasPackage && isFirst !== PACKAGE_OFFER.bought;
    openInTurn('result', () => {
      const popup = popUp(UI_Name_Fail, { fightScript: script, offersPackage });
      whenSeen(popup, () => noteTold(lastMapData));
      if (hasPackage && isFirst === PACKAGE_OFFER.opens && GameConfig.isCanPay && hasRecharged()) {
        popUp(UI_Name_FailPackage);
      }
    });
  }

  /** The popup, the curtain, the world map; then the line marches on, the new income is told, and last a new level. */
  showCapture(stage: StageRow, marchOn: () => void) {
    vzSoundManager.playBGM(res.Sound.sound_game);
    this.newTaskLay.Hide();
    const opensAt = clock.now + CAPTURE_POPUP_DELAY_MS;
    const isDue = () => clock.now >= opensAt;
    openInTurn('result', () => this.presentCapture(stage, marchOn), isDue);
    // A new level follows the city.
    const letGo = this.own(hold());
    clock.once(this, CAPTURE_POPUP_DELAY_MS, letGo);
  }

  private presentCapture(stage: StageRow, marchOn: () => void) {
    const letGo = this.own(hold());
    const popup = untoldStageFight.get()?.isAnnounced ? null : popUp(UI_Name_FightWin, stage);
    whenSeen(popup, () => untoldStageFight.update((fight) => fight && { ...fight, isAnnounced: true }));
    this.after(popup, () => {
      this.changeToBlack(stage, () => {
        // Whoever leaves the map before the tribute does without it.
        noteTold(stage);
        marchOn();
        letGo();
        // After the new income, whose popup also calls the guide back.
        openInTurn('rest', () => {
          this.takeBreath();
          showAutoLayer();
        });
      });
    });
  }

  private takeBreath() {
    this.respiteEndsAt = clock.now + RESPITE_MS;
  }

  private changeToBlack(conquered: StageRow, afterWorldMap: () => void) {
    const { fight } = this.campaign;
    const next = map.curMapData.get() ?? conquered;
    fight.stopScript();
    fight.moveState(false);
    const showConquest = () => {
      if (this.campaign.phase === 'stopped') return;
      fight.clearLayer();
      this.changeMapData();
      this.after(goTo(UI_Name_WorldMap, conquered, changeTypeOf(conquered.city, next.city)), afterWorldMap);
    };
    // From the last city the march leads nowhere.
    if (next.city === conquered.city) showConquest();
    else createUIByName(UI_Name_ChangeMap, TYPE_ADD_CHILD, UI_ZORDER.ZORDER_ChangeMap, conquered, next, showConquest);
  }

  /** Goes on when a popup has gone, whatever closed it; but not once the game has been left. */
  private after(popup: Box | null, goOn: () => void) {
    const goOnInGame = () => this.campaign.phase !== 'stopped' && goOn();
    if (popup && !popup.destroyed) popup.once('destroyed', goOnInGame);
    else goOnInGame();
  }

  private returnToIdle() {
    vzSoundManager.playBGM(res.Sound.sound_game);
    this.scenery.updateMapSkin();
  }

  private changeMapData() {
    const stage = map.curMapData.get();
    if (stage) this.scenery.changeMapData(stage.map);
  }

  private mapMove(elapsed: number) {
    this.scenery.mapMove(elapsed, this.campaign.fight.isMoving);
  }
}

screen(UI_Name_Game, GameLayer);
