/*
 * Registers the two popups in which a player claims the goals of a board game. Each picks its game
 * from the type number it is opened with, then watches that game's shared state and rebuilds its
 * rows on a change. The rows come from goals.ts, already ordered, and a tap on one sends its id
 * back through the claim callback given to showGoals.
 */
import { format } from '@/core/format';
import { TEXT_ZZLB_MSG3, TEXT_ZZLB_MSG4, TEXT_ZZLB_MSG5 } from '@/core/texts';
import { says } from '@/ui/feedback';
import { openGameChongZhi } from '@/ui/kit/navigation';
import { GAINED } from '@/ui/rewards';
import { screen, UI_Name_ActionChannel, UI_Name_ActionReward } from '@/ui/screens';
import { DICE_BOARD, WHACK } from '../rules';
import { stateOf } from '../state';
import * as texts from '../texts';
import { PrizeWindow } from '../windows';
import { DAILY_ID, milestonesOf, waysToTokens } from './goals';

/**
 * Merges both classes into the Screens interface, so that the type checker knows them by these
 * names.
 */
declare module '@/ui/screens' {
  interface Screens {
    _ActChannelLayer: _ActChannelLayer;
    _ActRewardLayer: _ActRewardLayer;
  }
}

/**
 * The daily claim has no notYet outcome, so its answers stand apart; the ladders add that one
 * below.
 */
const DAILY_ANSWERS = { ...GAINED, claimed: says(TEXT_ZZLB_MSG3), closed: says(TEXT_ZZLB_MSG4) };
const ANSWERS = { ...DAILY_ANSWERS, notYet: says(TEXT_ZZLB_MSG5) };

/**
 * The order of the list matters: claimable, claimed, then one text that serves both notYet and go.
 */
const wordsOf = ([claimable, claimed, other]: readonly string[]) => ({
  claimable,
  claimed,
  notYet: other,
  go: other,
});

/** The ways to more dice or coins. */
export class _ActChannelLayer extends PrizeWindow {
  protected override readonly words = wordsOf(texts.TEXT_FJTX_CHANNEL_BTN);

  override init(channelType: number = DICE_BOARD.channelType) {
    // A number other than the whack game's, known or not, ends up at the dice board.
    const game = channelType === WHACK.channelType ? WHACK : DICE_BOARD;
    const tip = game === WHACK ? texts.TEXT_QQL_CHANNEL_INFO1 : texts.TEXT_FJTX_CHANNEL_INFO1;
    this.board.title = 'word/huoqutujing.png';
    this.lab_tip.text = format(tip, game.freeDaily());
    const claim = ({ id }: { id: number }) =>
      id === DAILY_ID ? this.ask(game.claimDaily, {}, DAILY_ANSWERS) : this.ask(game.claimRecharge, { id }, ANSWERS);
    // Nothing is listed until the state is known. After a claim has changed it, the rows are
    // worked out anew and the claimed one moves to the end.
    this.watch(stateOf(game), (info) => info && this.showGoals(waysToTokens(game, info), claim, openGameChongZhi));
  }
}
screen(UI_Name_ActionChannel, _ActChannelLayer);

/** The prizes for steps or points. */
export class _ActRewardLayer extends PrizeWindow {
  protected override readonly words = wordsOf(texts.TEXT_FJTX_REWARD_BTN);

  override init(rewardType: number = DICE_BOARD.rewardType) {
    const game = rewardType === WHACK.rewardType ? WHACK : DICE_BOARD;
    this.board.title = game === WHACK ? 'word/jifenshangcheng.png' : 'word/shangdian.png';
    // The total in the tip and the rows depend on the same state, so they are redrawn together. A
    // missing total is shown as 0.
    this.watch(stateOf(game), (info) => {
      if (!info) return;
      this.lab_tip.text = (game === WHACK ? texts.TEXT_QQL_POINTS : texts.TEXT_FJTX_INFO3) + (info[game.progress] ?? 0);
      this.showGoals(milestonesOf(game, info), ({ id }) => this.ask(game.claimMilestone, { id }, ANSWERS));
    });
  }
}
screen(UI_Name_ActionReward, _ActRewardLayer);
