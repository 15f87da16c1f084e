/*
 * Lists the season's milestones with their rewards and lets the player claim those his points have
 * reached. `init` drops the claims known so far, watches claims and season record together, and
 * then asks for the claims. Either of the two changing redraws the whole list, so claiming has no
 * redraw of its own. A second layer shows only the backdrop and the board.
 */
import { format } from '@/core/format';
import { res } from '@/core/res';
import { claimState, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import * as common from '@/core/texts';
import { Digits, Label } from '@/engine';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { GoalList } from '@/ui/kit/GoalList';
import { LOOK } from '@/ui/kit/looks';
import { closing } from '@/ui/kit/refusals';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_NewGangBattleIntegral, UI_Name_NewGangBattleReward } from '@/ui/screens';
import { ABOVE, PAINTING } from './art';
import { CMD_NEW_GANG_BATTLE_REWARD, CMD_NEW_GANG_BATTLE_REWARDINFO } from './messages';
import { claimedMilestones, seasonRecord } from './state';
import {
  TEXT_NEW_GANGBATTLE_INTEGARL_ERROR,
  TEXT_NEW_GANGBATTLE_INTEGARL_LAB_1,
  TEXT_NEW_GANGBATTLE_INTEGARL_MARKS,
} from './texts';

declare module '@/ui/screens' {
  interface Screens {
    NewGangBattleIntegralLayer: NewGangBattleIntegralLayer;
    NewGangBattleRewardLayer: NewGangBattleRewardLayer;
  }
}

const WORDS = { claimable: common.TEXT_VERIFY_TEXT2, ...TEXT_NEW_GANGBATTLE_INTEGARL_MARKS };

class SpoilsView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...ABOVE, title: 'word/kfz_jifenjiangli.png', painting: PAINTING.spoils }));
}

/** The milestones of the season's points. */
export class NewGangBattleIntegralLayer extends SpoilsView {
  readonly lab_1 = this.add(new Label(common.TEXT_BWDH_LAB_1, { ...LOOK.name, x: 170, y: 214, anchor: 0.5 }));
  readonly fot_jifen = this.add(new Digits('res/huangshuzi.png', { x: 170, y: 270, height: 56, anchor: 0.5 }));
  readonly lst_item = this.add(new GoalList({ x: 40, y: 336, width: 560, height: 652, words: WORDS }));
  /**
   * Shared by the question for the claims and by the claiming itself, so both treat a failure or a
   * closed season alike.
   */
  private readonly refusals = { failed: showError, closed: closing(this, says(common.TEXT_ZHXY_ERROR_1)) };

  override init(jifen = 0) {
    // Comes before the watching, so that the first drawing does not offer buttons based on old
    // claims.
    this.forget(claimedMilestones);
    this.watchAll([claimedMilestones, seasonRecord], () =>
      this.updateUI(seasonRecord.get()?.player.score ?? jifen, claimedMilestones.get()),
    );
    this.keepAskingFor(CMD_NEW_GANG_BATTLE_REWARDINFO, {}, this.refusals);
  }

  /** Without an answer the goals have no buttons. */
  protected override get details() {
    return [];
  }

  private updateUI(jifen: number, claimed: readonly number[] | undefined) {
    this.fot_jifen.value = jifen;
    const goals = tableRows(res.Json.JSON_newunionastridereward).map((row) => ({
      id: row.id,
      text: format(TEXT_NEW_GANGBATTLE_INTEGARL_LAB_1, row.condition),
      rewards: rewardsOf(row),
      state: claimed && claimState(claimed.includes(row.id), jifen >= row.condition),
      progress: jifen,
      target: row.condition,
      progressText: `${jifen}/${row.condition}`,
    }));
    this.lst_item.show(goals, ({ id }) => this.getReward(id));
  }

  private getReward(id: number) {
    this.ask(
      CMD_NEW_GANG_BATTLE_REWARD,
      { id },
      {
        ...this.refusals,
        // Only displays what was won. The row changes once the watched claims do.
        done: ({ rewards }) => showRewardLayer(rewards),
        notYet: says(TEXT_NEW_GANGBATTLE_INTEGARL_ERROR),
        claimed: says(common.TEXT_GANG_BOSS_REWARD_ERROR_1),
      },
    );
  }
}

/** Nothing leads here, and it can only be closed. */
export class NewGangBattleRewardLayer extends SpoilsView {}

screen(UI_Name_NewGangBattleIntegral, NewGangBattleIntegralLayer);
screen(UI_Name_NewGangBattleReward, NewGangBattleRewardLayer);
