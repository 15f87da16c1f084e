/*
 * Two reward dialogs for the tournament. YwRewardLayer has a tab of daily win goals that can be
 * claimed and a tab of weekly place rewards, both filled by one reply; SwdkRankRewardLayer shows
 * the might ladder's place rewards for a rank given by its opener. The goals are rebuilt from the
 * table on each draw, so a claim only needs the new claimed list and the win count already known.
 */
import { format } from '@/core/format';
import type { ReplyWith } from '@/core/net';
import { res } from '@/core/res';
import { claimState, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_FUNCTION_RECEIVE2, TEXT_FUNCTION_RECEIVE3, TEXT_QXZL_ERROR_5, TEXT_QXZL_ERROR_6 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { TipRedPoints } from '@/session';
import { getIsRed } from '@/session/redPoints';
import { says, showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { GoalList } from '@/ui/kit/GoalList';
import { closing } from '@/ui/kit/refusals';
import { TabBar } from '@/ui/kit/TabBar';
import { TEXT_TFLB_LAB_3 } from '@/ui/kit/texts';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_SwdkReward, UI_Name_YwReward } from '@/ui/screens';
import { PAGE, RankRewards, SHEET, TABS } from '../RankRewards';
import { CMD_WF_BRAVE_DAILYWIN, CMD_WF_BRAVE_DAILYWIN_REWARD } from './messages';
import { noAnswer } from './refusals';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    YwRewardLayer: YwRewardLayer;
    SwdkRankRewardLayer: SwdkRankRewardLayer;
  }
}

const WORDS = { claimable: TEXT_FUNCTION_RECEIVE2, claimed: TEXT_FUNCTION_RECEIVE3 };

/** What the valour duel pays: for the day's wins, and for the week's place. */
export class YwRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...SHEET, title: 'word/paihangbangzi.png' }));
  readonly tab_rank = this.add(new TabBar(texts.YW_RANK_TAB_LABS, TABS));
  readonly lst_reward = this.add(new GoalList({ ...PAGE, words: WORDS, compact: true }));
  readonly img_rank = this.add(new RankRewards(tableRows(res.Json.JSON_yongwurank), texts.TEXT_BWDH_RANK_REWARD_LAB2));

  override init() {
    // The panels follow the order of the tab labels, daily goals before places, and are set before
    // a tab is selected.
    this.tab_rank.panels = [this.lst_reward, this.img_rank];
    this.tab_rank.select(0);
    // One flag is passed, for the daily tab at index 0; the places have nothing to claim here.
    this.watch(TipRedPoints, () => this.tab_rank.showRedPoints([getIsRed(TIP_TYPE.TYPE_YW_RANK)]));
    // Shows the goals with no progress until the reply is in. It runs before the question is sent,
    // so it cannot overwrite an answer.
    this.draw(0, []);
    const answers = {
      done: ({ wins, claimed, rank }: ReplyWith<typeof CMD_WF_BRAVE_DAILYWIN, 'done'>) => {
        this.draw(wins, claimed);
        this.img_rank.show({ rank });
      },
      failed: showError,
      noAnswer: closing(this, noAnswer),
    };
    this.keepAskingFor(CMD_WF_BRAVE_DAILYWIN, {}, answers);
  }

  /**
   * Builds the whole list anew from the table, the win count and the claimed ids. With 3 wins, a
   * goal that needs 5 reads (3/5) and is not yet reached. The ids go through Number because
   * includes compares strictly, and a claimed "2" would not match row 2.
   */
  private draw(wins: number, claimed: readonly (number | string)[]) {
    const goals = tableRows(res.Json.JSON_yongwudaily).map((row) => ({
      id: row.id,
      text: format(texts.YW_RANK_LAB_1, row.condition),
      rewards: rewardsOf(row),
      state: claimState(claimed.map(Number).includes(row.id), wins >= row.condition),
      progress: wins,
      target: row.condition,
      progressText: `(${wins}/${row.condition})`,
    }));
    // Claimed goals sink to the end, and ids decide within each group: with goal 1 claimed, goals
    // 1, 2, 3 are listed as 2, 3, 1. The array is fresh from map, so sorting it in place leaves
    // the table rows in their order.
    goals.sort((a, b) => Number(a.state === 'claimed') - Number(b.state === 'claimed') || a.id - b.id);
    this.lst_reward.show(goals, ({ id }) => this.getReward(id, wins));
  }

  /**
   * `wins` is handed along from the draw that made the button, since the claim's reply does not
   * contain it.
   */
  private getReward(id: number, wins: number) {
    this.ask(
      CMD_WF_BRAVE_DAILYWIN_REWARD,
      { id },
      {
        // The reply's list replaces the old one, so the goal just claimed changes state and moves
        // down at once.
        done: ({ rewards, claimed }) => {
          showRewardLayer(rewards);
          this.draw(wins, claimed);
        },
        failed: showError,
        notYet: says(TEXT_QXZL_ERROR_5),
        claimed: says(TEXT_QXZL_ERROR_6),
      },
    );
  }
}

/** What the places of the divine-might ladder are paid. */
export class SwdkRankRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...SHEET, title: 'word/paimingjiangli.png' }));
  readonly img_rank = this.add(
    new RankRewards(tableRows(res.Json.JSON_shenwei), texts.TEXT_BWDH_RANK_REWARD_LAB1, {
      ...PAGE,
      y: TABS.y,
      height: PAGE.height + TABS.height,
    }),
  );

  /**
   * Opened without a rank it assumes -1, no place. For 0 the label is written after show, so that
   * show cannot write over it.
   */
  override init(rank = -1) {
    this.img_rank.show({ rank });
    // Only -1 is no place here.
    if (rank === 0) this.img_rank.ownLine.lab_selfRank.text = TEXT_TFLB_LAB_3 + rank;
  }
}

screen(UI_Name_YwReward, YwRewardLayer);
screen(UI_Name_SwdkReward, SwdkRankRewardLayer);
