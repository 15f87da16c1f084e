/*
 * Lists what each sweep of one stage has brought and lets the player sweep again. It opens with
 * rewards the caller already has; each further answer is appended to rewardArray and the list is
 * filled from that array again, oldest first. The sweep does not touch the counts itself: the same
 * answer updates trialInfo, and the watch then redraws the label and the price and binds the
 * button anew.
 */
import { format } from '@/core/format';
import { fubengoumaicishuhuafei } from '@/core/formulas/limits';
import type { Reward } from '@/core/rewards';
import { TEXT_KRUV_FIGHT_ERROR_9 } from '@/core/texts';
import { Ease, Label, tweenFrom } from '@/engine';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_KRUV_SWEEP } from '@/ui/screens';
import { RewardRow } from '../RewardRow';
import { TrialCard } from '../TrialCard';
import * as texts from '../texts';
import { chapterFace } from './chapterFace';
import { about, TRIAL_BUY_AND_SWEEP, TRIAL_SWEEP } from './messages';
import { TRIAL_REFUSALS } from './refusals';
import { chapterOf } from './rules';
import { attemptsOf, trialInfo } from './state';
import type { TrialStageRow } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    KruvSweepLayer: KruvSweepLayer;
  }
}

const SCROLL_MS = 200;

/** The sweeps of one stage, and the button for one more. */
export class KruvSweepLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 20, y: 210, width: 600, height: 724, title: 'word/dandousaodang.png' }));
  readonly card = this.add(new TrialCard({ x: 50, y: 262 }));
  readonly lst_items = this.add(
    new WellList((width) => new RewardRow(width, 'none'), { x: 48, y: 426, width: 544, height: 368 }),
  );
  readonly lab_lasttimes = this.add(new Label('', { ...LOOK.row, x: 64, y: 852, anchor: [0, 0.5] }));
  readonly btn_sweep = this.add(new PriceButton(texts.TEXT_KRUV_SWEEP_LAB_1, 'gold', { x: 470, y: 852 }));
  private readonly rewardArray: (readonly Reward[])[] = [];

  override init(rewards: readonly Reward[], stage: TrialStageRow) {
    this.card.show(chapterFace(stage));
    this.addReward(rewards);
    const sweep = () => this.sweep(stage);
    this.watch(trialInfo, () => {
      this.drawAttempts(chapterOf(stage));
      // The button is bound again with each change of the counts, because its last argument
      // depends on whether an attempt is left.
      btnAddClick(this.btn_sweep, sweep, attemptsOf(chapterOf(stage)).left > 0 ? 'again' : 'once');
    });
  }

  private drawAttempts(chapter: number) {
    const { left, buyable, limit } = attemptsOf(chapter);
    // With none left the label turns to what can still be bought: 2/5 when 2 of a limit of 5
    // remain.
    this.lab_lasttimes.text =
      left > 0 ? texts.TEXT_KRUV_SWEEP_LAB_3 + left : `${texts.TEXT_KRUV_SWEEP_LAB_4}${buyable}/${limit}`;
    if (left > 0) this.btn_sweep.showFree();
    else this.btn_sweep.showPrice(fubengoumaicishuhuafei());
  }

  private sweep(stage: TrialStageRow) {
    const { left, buyable } = attemptsOf(chapterOf(stage));
    if (left <= 0 && buyable === 0) return showTipLayer(TEXT_KRUV_FIGHT_ERROR_9);
    // Buying and sweeping are one request, so no purchase has to be answered before the sweep is
    // sent.
    const command = left > 0 ? TRIAL_SWEEP : TRIAL_BUY_AND_SWEEP;
    this.ask(command, about(stage.id), { ...TRIAL_REFUSALS, done: ({ rewards }) => this.addReward(rewards) });
  }

  private addReward(rewards: readonly Reward[]) {
    // push returns the new length, so the third sweep gets index 2.
    const newest = this.rewardArray.push(rewards) - 1;
    // Lets the entrance run once for each call of addReward, even if the list draws the newest row
    // again.
    let isFresh = true;
    this.lst_items.fill(this.rewardArray, (row, gained, index) => {
      row.show(format(texts.TEXT_KRUV_SWEEP_LAB_2, index + 1), gained);
      if (index !== newest || !isFresh) return;
      isFresh = false;
      // The row may have been left at another scale, and the growth from 0.3 is meant to end at
      // full size.
      row.lst_reward.scale.set(1);
      tweenFrom(row.lst_reward, { scale: 0.3 }, 300, { ease: Ease.backOut });
    });
    this.lst_items.list.scrollToIndex(newest, SCROLL_MS);
  }
}

screen(UI_Name_KRUV_SWEEP, KruvSweepLayer);
