/*
 * Carries the behaviour that the stage popups share. `init` wires the buttons, hands the current
 * stage to `showStage`, and watches the wave step so that `updateUI` can refresh the count, the
 * button and the tip. `sendFight` passes the request to the running `Campaign`. Subclasses provide
 * the controls as fields, which exist by the time `init` runs.
 */
import type { StageRow } from '@/core/stages';
import { type Box, type Button, type Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { showError, showTipLayer } from '@/ui/feedback';
import { backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { COLOR } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import {
  Dialog,
  layerIsInStage,
  UI_Name_CityDetail,
  UI_Name_CityMap,
  UI_Name_CityMapBig,
  UI_Name_EnemyDetail,
} from '@/ui/screens';
import { behindStagePanel } from '../art';
import { Campaign } from '../Campaign';
import { isRealmWon, type WaveProgress, waveProgress } from '../state';
import { TEXT_CITY_1_TIP, TEXT_FIGHT_UNDER_WAY } from '../texts';

/**
 * Places in `TEXT_CITY_1_TIP`, whose order has to match.
 */
const [REACHED, NOT_REACHED] = [0, 1] as const;

/** They all show the stage that is about to be fought, and have no more to say once it is. */
export function closeStageSheets() {
  for (const name of [UI_Name_EnemyDetail, UI_Name_CityDetail, UI_Name_CityMap, UI_Name_CityMapBig] as const) {
    layerIsInStage(name)?.close();
  }
}

/** What the two stage panels and the stage detail have in common: they count the waves and start the stage fight. */
export abstract class StageSheet extends Dialog {
  /**
   * Base fields are set up before those of a subclass, so the backdrop lies beneath the rest of
   * the sheet.
   */
  override readonly imgbg = this.add(backdrop());
  abstract readonly btn_close: Button;
  abstract readonly btn_fight: Button;
  abstract readonly btn_detail: Button;
  readonly lab_tip?: Label;

  protected get callsToFight(): Box[] {
    return [this.btn_fight];
  }

  protected abstract showStage(stage: StageRow): void;
  protected abstract showProgress(progress: WaveProgress): void;

  override init() {
    btnAddClick(this.btn_fight, () => this.sendFight(), 'again');
    btnAddClick(this.btn_detail, () => this.openDetail());
    const stage = gameData.map.curMapData.get();
    if (stage) {
      this.showStage(stage);
      this.prefetch(behindStagePanel(stage));
    }
    this.watch(gameData.map.curStep, () => this.updateUI());
    if (!isRealmWon()) return;
    const { x, y } = this.btn_fight;
    // The stamp takes the fight button's place, and the controls that call to a fight are hidden.
    this.add(new Picture('word/yigongzhan.png', { name: 'img_taken', x, y, anchor: 0.5 }));
    for (const control of this.callsToFight) control.visible = false;
  }

  sendFight() {
    // A missing campaign also fails this test, so the lines below can rely on `running`.
    if (Campaign.running?.phase !== 'idle') return showTipLayer(TEXT_FIGHT_UNDER_WAY);
    if (!waveProgress().isReached) return showTipLayer(TEXT_CITY_1_TIP[NOT_REACHED]);
    // The sheets close once the request is sent; a refusal shows its error instead and leaves them
    // open.
    Campaign.running.requestStageFight({ sent: closeStageSheets, refused: showError });
  }

  /**
   * The stage detail overrides this, since it would otherwise open itself.
   */
  protected openDetail() {
    popUp(UI_Name_CityDetail);
  }

  private updateUI() {
    const progress = waveProgress();
    this.btn_fight.grey = !progress.isReached;
    this.showProgress(progress);
    if (!this.lab_tip) return;
    const verdict = progress.isReached ? REACHED : NOT_REACHED;
    this.lab_tip.text = TEXT_CITY_1_TIP[verdict];
    this.lab_tip.restyle({ color: progress.isReached ? COLOR.jade : COLOR.alarm });
  }
}
