/*
 * Shows what one step back would take from a soldier line and what it would return, and sends the
 * request for it. The line given to init only says which line is meant; drawing and the check
 * after a retreat look up its present record by type. An accepted retreat puts new lines into
 * soldierInfo, which redraws the dialog for the step below, so it can be used again and again
 * until no step is left.
 */
import { shibingtuijietuihuqhuafei } from '@/core/formulas/growth';
import type { SoldierLine } from '@/core/heroes/records';
import { TEXT_GEM_MSG4 } from '@/core/texts';
import { gameData } from '@/session';
import { says } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { RefundRow } from '@/ui/kit/CostRow';
import { PriceButton } from '@/ui/kit/PriceButton';
import { COMMON_REFUSALS, showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_CampBack } from '@/ui/screens';
import { StepLines, StepStage } from './blocks';
import { CMD_SOLDIER_MINUS_ADV } from './messages';
import { previousStep, retreatRefund } from './rules';
import { currentLine } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    CampBackLayer: CampBackLayer;
  }
}

/** Takes a line's advance back, step by step and job by job. */
export class CampBackLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/tuijie.png' }));
  readonly stage = this.add(new StepStage({ y: 196, falls: true }));
  readonly drops = this.add(new StepLines(texts.TEXT_CAMP_EX_INFO10, { x: 40, y: 588, width: 560 }));
  readonly list_array = this.add(new RefundRow({ x: 40, y: 718, title: texts.TEXT_CAMP_EX_INFO9 }));
  readonly btn_back = this.add(new PriceButton(texts.TEXT_CAMP_EX_INFO11, 'red', { x: 320, y: 922 }));

  override init(line: SoldierLine) {
    btnAddClick(this.btn_back, () => this.retreat(line));
    // The price formula takes no argument, so every step back costs the same and only a change of
    // diamonds calls for showing it again.
    this.watch(gameData.game.diamondNum, () => this.btn_back.showPrice(shibingtuijietuihuqhuafei()));
    this.watch(gameData.game.soldierInfo, () => this.draw(currentLine(line)));
  }

  private draw(line: SoldierLine) {
    const previous = previousStep(line);
    // At the lowest step there is nothing to compare; the last picture stays while retreat closes
    // the dialog.
    if (!previous) return;
    this.stage.showStep(line, previous);
    this.drops.showStep(line, previous, '-');
    // The refund goes by the step being left, not by the one reached: from +3 it is the return for
    // leaving +3.
    this.list_array.show(retreatRefund(line));
  }

  private retreat(line: SoldierLine) {
    this.ask(
      CMD_SOLDIER_MINUS_ADV,
      { type: line.type },
      {
        done: ({ rewards }) => {
          // This relies on soldierInfo already holding the lines of the answer; with the old
          // record the dialog would stay open one step too long.
          if (!previousStep(currentLine(line))) this.close();
          showFloatRewardLayer(rewards);
        },
        ...COMMON_REFUSALS,
        lowest: says(texts.TEXT_CAMP_ADVDOWN_MSG4),
        locked: says(TEXT_GEM_MSG4),
      },
    );
  }
}
screen(UI_Name_CampBack, CampBackLayer);
