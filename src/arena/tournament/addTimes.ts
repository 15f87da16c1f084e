/*
 * Two dialogs that sell extra attempts, one for each tournament stage. Each hands the shared
 * purchase dialog an offer: the stage's stored attempts, a reader that turns them into limits, a
 * price formula and a purchase action. A successful reply is stored by the handlers in state.ts,
 * so these classes only pick the command and the words for its refusals.
 */
import { sehnweichanggoumaicishuhaufei, yongwuchanggoumaicishuhaufei } from '@/core/formulas/limits';
import { TEXT_ARENA_SUC, TEXT_PDPL_ERROR_1, TEXT_PDPL_ERROR_4 } from '@/core/texts';
import { says } from '@/ui/feedback';
import { BuyAttemptsDialog } from '@/ui/kit/BuyAttemptsDialog';
import { COMMON_REFUSALS } from '@/ui/rewards';
import { screen, UI_Name_SwdkAddTimes, UI_Name_YwdjAddTimes } from '@/ui/screens';
import { CMD_SW_BUYTIMES, CMD_WF_BRAVE_BUYTIMES } from './messages';
import { attemptsOf, mightFights, valourFights } from './state';

declare module '@/ui/screens' {
  interface Screens {
    YwdjAddTimesLayer: YwdjAddTimesLayer;
    SwdkAddTimesLayer: SwdkAddTimesLayer;
  }
}

const ANSWERS = {
  ...COMMON_REFUSALS,
  done: says(TEXT_ARENA_SUC),
  limit: says(TEXT_PDPL_ERROR_1),
};

export class YwdjAddTimesLayer extends BuyAttemptsDialog {
  override init() {
    this.offer({
      state: valourFights.state,
      attempts: (record) => attemptsOf(valourFights, false, record),
      priceOf: yongwuchanggoumaicishuhaufei,
      // `full` is added here because the might purchase has no such outcome.
      buy: (count) => this.ask(CMD_WF_BRAVE_BUYTIMES, { count }, { ...ANSWERS, full: says(TEXT_PDPL_ERROR_4) }),
    });
  }
}

export class SwdkAddTimesLayer extends BuyAttemptsDialog {
  /** With `sweep` it counts the fights to sweep. */
  override init(sweep?: (count: number) => void) {
    // Passing a callback is what makes this a sweep: the chosen count goes to it, and no purchase
    // is sent from here.
    const isSweep = sweep !== undefined;
    this.offer({
      state: mightFights.state,
      attempts: (record) => attemptsOf(mightFights, isSweep, record),
      priceOf: sehnweichanggoumaicishuhaufei,
      buy: sweep ?? ((count) => this.ask(CMD_SW_BUYTIMES, { count }, ANSWERS)),
      isSweep,
    });
  }
}

screen(UI_Name_YwdjAddTimes, YwdjAddTimesLayer);
screen(UI_Name_SwdkAddTimes, SwdkAddTimesLayer);
