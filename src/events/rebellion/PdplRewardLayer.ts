/*
 * Shows the rebellion's rewards on three pages: by rank, by damage and by achievement. The rank
 * page is filled at once from the table and the held round, while the goals of the other two are
 * asked for when their tab is selected. The answered set keeps a tab from being asked again until
 * askAnew removes it. A claim brings a new standing, from which showGoals redraws the list
 * concerned.
 */
import { formatNum } from '@/core/format';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_ACTION_DWSY_CMD3 } from '@/core/texts';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label } from '@/engine';
import { TipRedPoints } from '@/session';
import { getIsRed, signs } from '@/session/redPoints';
import { says, showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { GoalList } from '@/ui/kit/GoalList';
import { LOOK } from '@/ui/kit/looks';
import { REFUSAL } from '@/ui/kit/refusals';
import { TabBar } from '@/ui/kit/TabBar';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_PDPL_Reward } from '@/ui/screens';
import { MailedRanks } from '../bosses/MailedRanks';
import { CMD_PDPL_REWARD_GET, CMD_PDPL_REWARD_INFO, EVERY_CLAIMABLE, PDPL_REWARD_TAB_TYPE } from './messages';
import { type GoalStanding, rebellionGoals } from './rules';
import { rebellion } from './state';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    PdplRewardLayer: PdplRewardLayer;
  }
}

/**
 * These numbers go to the server and are also compared with tab indices, so the titles and panels
 * must stand in the same order.
 */
const { TYPE_RANK, TYPE_DAMAGE, TYPE_GONGJI } = PDPL_REWARD_TAB_TYPE;
const PAGE = { x: 40, y: 280, width: 560, height: 690 };

export class PdplRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 176, width: 608, height: 822, title: 'word/jianglirizhi.png' }));
  readonly tab_rank = this.add(new TabBar(texts.TEXT_PDPL_REWARD_TITLES, { x: 52, y: PAGE.y - 50, width: 536 }));
  readonly panel_0 = this.add(new MailedRanks(PAGE));
  readonly panel_1 = this.add(new Box(PAGE));
  readonly lst_damage = this.panel_1.add(new GoalList({ width: PAGE.width, height: PAGE.height - 76, compact: true }));
  readonly lab_4 = this.panel_1.add(new Label('', { ...LOOK.row, x: 14, y: PAGE.height - 66, width: 340, height: 64 }));
  readonly btn_getAll = this.panel_1.add(
    new TextButton(texts.TEXT_PDPL_REWARD_LAB_5, 'gold', { x: 464, y: PAGE.height - 34, width: 180 }),
  );
  readonly panel_2 = this.add(new Box(PAGE));
  readonly lst_ach = this.panel_2.add(
    new GoalList({ width: PAGE.width, height: PAGE.height, compact: true, barWidth: 152 }),
  );
  /**
   * The rank tab counts as answered from the start, because it has no goals to ask for.
   */
  private readonly answered = new Set<number>([TYPE_RANK]);

  override init(tab: number = TYPE_RANK) {
    // Read once and not watched, so the page keeps the rank and damage held at opening. Without a
    // round the rank is -1.
    const { myrank = -1, mydamage } = rebellion.get() ?? {};
    const damage = texts.TEXT_PDPL_REWARD_LAB_2 + formatNum(mydamage);
    const bands = tableRows(res.Json.JSON_insurgencyReward).map((row) => ({
      first: row.rank,
      rewards: rewardsOf(row),
    }));
    this.panel_0.show(bands, { rank: myrank, label: texts.TEXT_PDPL_REWARD_LAB_1, value: damage });
    this.lab_4.text = damage;
    btnAddClick(this.btn_getAll, () => this.claim(TYPE_DAMAGE, EVERY_CLAIMABLE), 'nothing');
    this.tab_rank.panels = [this.panel_0, this.panel_1, this.panel_2];
    // Set before select picks the opening tab, so that this first choice cannot slip past the
    // handler.
    this.tab_rank.onSelect = (index) => this.askGoals(index);
    this.tab_rank.select(tab);
    const askAnew = () => {
      // Both goal pages lose their mark, but only the one on show is asked for now; the other
      // waits until it is selected. If the rank tab is on show, askGoals returns at once.
      for (const goals of [TYPE_DAMAGE, TYPE_GONGJI]) this.answered.delete(goals);
      this.askGoals(this.tab_rank.selectedIndex);
    };
    this.whenOutdated(askAnew, [signs(TIP_TYPE.TYPE_PDPL_DAMAGE, TIP_TYPE.TYPE_PDPL_ACH)]);
    this.watch(TipRedPoints, () => {
      // Listed in tab order; the rank page has nothing to claim here and so gets no dot.
      this.tab_rank.showRedPoints([false, getIsRed(TIP_TYPE.TYPE_PDPL_DAMAGE), getIsRed(TIP_TYPE.TYPE_PDPL_ACH)]);
    });
  }

  private askGoals(tab: number) {
    // Only an answer marks a tab, not the question, so after a failure selecting the tab again
    // repeats the request.
    if (this.answered.has(tab)) return;
    // The reply does not say which tab it is for, and another may be on show by then.
    this.ask(CMD_PDPL_REWARD_INFO, { tab }, { done: (standing) => this.showGoals(tab, standing), failed: showError });
  }

  private showGoals(tab: number, standing: GoalStanding) {
    this.answered.add(tab);
    const goals = rebellionGoals(tab, standing).map((goal) => {
      const { description, progress, target } = goal;
      // A goal with a description shows plain numbers, such as 3/10. One without is worded from
      // its target and shows a percentage, rounded down and capped: 150 of 400 gives 37%, and 500
      // of 400 gives 100%.
      return description
        ? { ...goal, text: description, progressText: `${formatNum(progress)}/${formatNum(target)}` }
        : {
            ...goal,
            text: `${texts.TEXT_PDPL_REWARD_LAB_3} ${formatNum(target)}`,
            progressText: `${Math.min(100, Math.floor((100 * progress) / target))}%`,
          };
    });
    // The tab is bound to the rows here, so a claim goes out for the list it stands in.
    (tab === TYPE_DAMAGE ? this.lst_damage : this.lst_ach).show(goals, ({ id }) => this.claim(tab, id));
  }

  /**
   * Serves single goals and the button for all of them, which passes EVERY_CLAIMABLE as the id.
   */
  private claim(tab: number, id: number) {
    this.ask(
      CMD_PDPL_REWARD_GET,
      { tab, id },
      {
        done: (reply) => {
          // Unlike the answer in askGoals, this one names its tab, so the list is chosen by the
          // reply. Any other tab leaves both lists as they are.
          if (reply.tab === TYPE_DAMAGE || reply.tab === TYPE_GONGJI) this.showGoals(reply.tab, reply);
          // A missing or empty list of rewards leads to a tip instead of an empty popup.
          if (reply.rewards?.length) showRewardLayer(reply.rewards);
          else showTipLayer(texts.TEXT_PDPL_REWARD_LAB_6);
        },
        notYet: REFUSAL.notYet,
        claimed: says(TEXT_ACTION_DWSY_CMD3),
        other: showError,
      },
    );
  }
}
screen(UI_Name_PDPL_Reward, PdplRewardLayer);
