/*
 * Shows the stages of one chapter and carries out what their rows ask for: a fight, a sweep or a
 * chest. The rows are given this screen as their StageActions, so a tap comes back here with its
 * stage. Fights and sweeps go through withAttempt, which uses an attempt that is left or else
 * offers to buy one. Answers with new counts are not drawn by the request that brought them; they
 * change trialInfo, and the watch set up in init draws again.
 */
import { KRUV_WAVES } from '@/battle/constants';
import { expectFight } from '@/battle/host/expectFight';
import { foesOf } from '@/battle/unitRows';
import { GameConfig } from '@/core/config';
import { format, formatRich } from '@/core/format';
import { fubengoumaicishuhuafei, fubenmianfeicishu } from '@/core/formulas/limits';
import { fought } from '@/core/net';
import { random } from '@/core/numbers';
import { TEXT_KRUV_FIGHT_ERROR_9 } from '@/core/texts';
import { Label } from '@/engine';
import { gameData } from '@/session';
import { renew } from '@/session/line';
import { askHolding } from '@/ui/askHolding';
import { showPromptBoard, showTipLayer } from '@/ui/feedback';
import { AttemptsRow } from '@/ui/kit/AttemptsRow';
import { backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { openGameChongZhi, popUp } from '@/ui/kit/navigation';
import { WellList } from '@/ui/kit/WellList';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_KRUV_FIGHT, UI_Name_KRUV_LIST, UI_Name_KRUV_SWEEP } from '@/ui/screens';
import { cardBoard, TrialCard } from '../TrialCard';
import * as texts from '../texts';
import { chapterFace } from './chapterFace';
import type { FoughtWave } from './KruvFightLayer';
import {
  about,
  CMD_KRUV_FIGHT,
  EVERYTHING,
  TRIAL_BUY,
  TRIAL_BUY_AND_SWEEP,
  TRIAL_CHEST,
  TRIAL_INFO,
  TRIAL_SWEEP,
} from './messages';
import { TRIAL_REFUSALS, WAVE_REFUSALS } from './refusals';
import { chapterOf, wavesCleared, wavesOf } from './rules';
import { type StageActions, StageRow } from './StageRow';
import { attemptsOf, trialInfo } from './state';
import type { TrialStageRow } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    KruvListLayer: KruvListLayer;
  }
}

/**
 * The number in the name is a multiple of 11, so a random 2 gives suijiwan22.
 */
const anyRoad = () => `res/maps/suijiwan${11 * random(1, 3)}.png`;

/** The five stages of a chapter. */
export class KruvListLayer extends Dialog implements StageActions {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(cardBoard('word/laotuanzhanyi1.png'));
  readonly card = this.add(new TrialCard({ x: 50, y: 178 }));
  readonly lst_items = this.add(
    new WellList((width) => new StageRow(width), { x: 42, y: 338, width: 556, height: 573, gapY: 2 }),
  );
  readonly attempts = this.add(
    new AttemptsRow({
      x: 44,
      y: 917,
      width: 330,
      height: 64,
      label: texts.TEXT_KRUV_LIST_LAB_1,
      buy: () => this.buy(),
    }),
  );
  readonly lab_2 = this.card.add(
    new Label('', { ...LOOK.scene, size: 18, color: '#e9cf9a', x: 26, y: 125, anchor: [0, 0.5] }),
  );
  readonly btn_charge = this.add(new TextButton(texts.TEXT_KRUV_LIST_BTN_1, 'red', { x: 512, y: 949, height: 58 }));
  /**
   * The chapter's number, not a position in a list: a first stage with id 301 makes it 3. The
   * attempt counts are looked up by it, so init sets it before the watch that draws them.
   */
  private index = 0;
  /** The ground of the next fight, chosen early enough to be fetched. */
  private road = anyRoad();
  /**
   * Answers false until a fight has been left; from then on it is the function that renew
   * returned.
   */
  private isInfoDue = () => false;

  override init(stages: readonly [TrialStageRow, ...TrialStageRow[]]) {
    this.index = chapterOf(stages[0]);
    this.card.show(chapterFace(stages[0]));
    this.btn_charge.visible = GameConfig.isCanPay;
    btnAddClick(this.btn_charge, openGameChongZhi);
    this.watchAll([trialInfo, gameData.game.playerLv, gameData.game.playerVipLv], () => this.draw(stages));
    this.keepAsking(() => this.askInfo());
  }

  challenge(stage: TrialStageRow) {
    const show = (first: FoughtWave) => {
      const onLeave = () => {
        this.isInfoDue = renew(() => this.askInfo());
      };
      // The road is handed over before another is picked, so the fight gets the same ground that
      // draw has announced to expectFight.
      popUp(UI_Name_KRUV_FIGHT, first, stage, this.road, onLeave);
      this.road = anyRoad();
    };
    this.withAttempt((buys) => {
      // A challenge starts at wave 0. The fight screen asks for the later waves with buys 0, so a
      // purchase is made with the first wave or not at all.
      const request = { buys: Number(buys), id: stage.id, wave: 0 };
      askHolding(this, CMD_KRUV_FIGHT, request, { ...WAVE_REFUSALS, ...fought(show) });
    });
  }

  sweep(stage: TrialStageRow) {
    this.withAttempt((buys) =>
      this.ask(buys ? TRIAL_BUY_AND_SWEEP : TRIAL_SWEEP, about(stage.id), {
        ...TRIAL_REFUSALS,
        // The changed counts need no care here, as state.ts takes the info out of the same answer.
        done: ({ rewards }) => popUp(UI_Name_KRUV_SWEEP, rewards, stage),
      }),
    );
  }

  openChest({ id }: TrialStageRow) {
    this.ask(TRIAL_CHEST, about(id), { ...TRIAL_REFUSALS, done: ({ rewards }) => showRewardLayer(rewards) });
  }

  private askInfo() {
    this.ask(TRIAL_INFO, EVERYTHING, TRIAL_REFUSALS);
  }

  private draw(stages: readonly TrialStageRow[]) {
    const { left, limit } = attemptsOf(this.index);
    this.attempts.show({ left, most: fubenmianfeicishu(this.index) });
    this.lab_2.text = format(texts.TEXT_KRUV_LIST_LAB_2, gameData.game.playerVipLv.get(), limit);
    this.lst_items.fill(stages, (row, stage) => row.show(stage, this));
    // The first stage with waves still to win is the one to prepare for, and its opening wave is
    // enough, since the fight screen announces the others. When all are cleared nothing is
    // prepared.
    const next = stages.find(({ id }) => wavesCleared(trialInfo.get(), id) < KRUV_WAVES);
    if (next) expectFight(this, wavesOf(next).slice(0, 1).flatMap(foesOf), this.road);
  }

  private buy() {
    // A purchase is for the whole chapter, so the target is the chapter's number and not a stage's
    // id.
    this.offerAttempt(texts.TEXT_KRUV_LIST_ERROR_1, () => this.ask(TRIAL_BUY, about(this.index), TRIAL_REFUSALS));
  }

  private withAttempt(use: (buys: boolean) => void) {
    // A fight's answer carries rewards but no trial info, so the counts held here can be behind
    // after one. When this answers true the tap is dropped before they are read.
    if (this.isInfoDue()) return;
    if (attemptsOf(this.index).left > 0) use(false);
    else this.offerAttempt(TEXT_KRUV_FIGHT_ERROR_9, () => use(true));
  }

  private offerAttempt(soldOut: string, onOk: () => void) {
    const { buyable } = attemptsOf(this.index);
    // attemptsOf holds buyable at 0 or above, so testing for equality is enough.
    if (buyable === 0) return showTipLayer(soldOut);
    const { TEXT_KRUV_LIST_1, TEXT_KRUV_LIST_2, TEXT_KRUV_LIST_3, TEXT_KRUV_LIST_4, TEXT_KRUV_LIST_5 } = texts;
    const wording = TEXT_KRUV_LIST_1 + TEXT_KRUV_LIST_2 + TEXT_KRUV_LIST_3 + TEXT_KRUV_LIST_4 + TEXT_KRUV_LIST_5;
    showPromptBoard(formatRich(wording, fubengoumaicishuhuafei(), buyable), { onOk });
  }
}

screen(UI_Name_KRUV_LIST, KruvListLayer);
