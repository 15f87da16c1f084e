/*
 * Two ranking dialogs for the tournament. NumOneLayer gives each stage a tab with its last final
 * ranking and sets the winner apart on a card; YwSwRankLayer draws the current ranking of the one
 * stage it is opened for. Both ask for the same range of places and convert entrants through
 * entrants.ts. They differ in the command they send and in how they choose the champion.
 */
import { formatNum } from '@/core/format';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { ChampionCard } from '@/ui/kit/ChampionCard';
import { Ranking } from '@/ui/kit/Ranking';
import { type RankingTab, RankingTabs } from '@/ui/kit/RankingTabs';
import { closing } from '@/ui/kit/refusals';
import { Dialog, screen, UI_Name_Bzzs, UI_Name_YWSW_Rank } from '@/ui/screens';
import { PAGE, SHEET, TABS } from '../RankRewards';
import { championOf, rowOf, serverOf } from './entrants';
import { CMD_WF_RANK, CMD_WF_SW_RANK, PVPState, type StageList, type StageRanking, TOP_PLACES } from './messages';
import { noAnswer } from './refusals';
import { TEXT_BZSH_TAB_NAME, TEXT_YWSW_RANK_LAB_2, TEXT_YWSW_RANK_LAB_3 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    NumOneLayer: NumOneLayer;
    YwSwRankLayer: YwSwRankLayer;
  }
}

const { STATE_BRAVE_END, STATE_GOD_END } = PVPState;
/**
 * The page area begun at the height of the tab strip and made taller by it, so content may use the
 * strip's room as well.
 */
const BODY = { ...PAGE, y: TABS.y, height: PAGE.height + TABS.height };
/**
 * Height kept for the champion card. The list starts this much lower and is this much shorter, so
 * it still ends where BODY ends.
 */
const CARD_ROOM = 252;

/**
 * The index follows the order of TEXT_BZSH_TAB_NAME: valour first, then might.
 */
const stageName = (list: StageList) => TEXT_BZSH_TAB_NAME[list === STATE_BRAVE_END ? 0 : 1];

/** The overlords: how the two stages last ended. */
export class NumOneLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...SHEET, title: 'word/bt_ljbz.png' }));
  readonly stages = this.add(
    new RankingTabs([this.tabOf(STATE_BRAVE_END), this.tabOf(STATE_GOD_END)], {
      ...BODY,
      champion: true,
      ownLine: false,
    }),
  );

  override init() {
    this.stages.tab_rank.select(0);
  }

  /**
   * The request sits inside `fetch`, so building the tabs asks nothing; it is sent when
   * RankingTabs calls for the data.
   */
  private tabOf(list: StageList): RankingTab {
    const label = stageName(list);
    const fetch: RankingTab['fetch'] = (arrived) =>
      this.ask(
        CMD_WF_SW_RANK,
        { list, ...TOP_PLACES },
        {
          done({ ranking }) {
            // filter returns a new array, so pop leaves the reply whole for the second pass below.
            // Ranks 1, 2, 3 give a champion and two rows. Without a rank 1 the champion is
            // undefined.
            const first = ranking.rank.filter(({ rank }) => rank === 1).pop();
            arrived({
              champion: championOf(first, label),
              entries: ranking.rank.filter(({ rank }) => rank !== 1).map(rowOf),
            });
          },
          failed: showError,
          noAnswer: closing(this, noAnswer),
        },
      );
    return { label, fetch };
  }
}

/** How one stage stands now. */
export class YwSwRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...SHEET, title: 'word/paihangbangzi.png' }));
  readonly img_hero0 = this.add(new ChampionCard({ x: BODY.x, y: BODY.y, visible: false }));
  readonly ranking = this.add(new Ranking({ ...BODY, y: BODY.y + CARD_ROOM, height: BODY.height - CARD_ROOM }));

  override init(list: StageList = STATE_BRAVE_END) {
    const answers = { failed: showError, noAnswer: closing(this, noAnswer) };
    this.ask(CMD_WF_RANK, { list, ...TOP_PLACES }, { ...answers, done: ({ ranking }) => this.draw(list, ranking) });
  }

  /**
   * The champion is taken by position here, as the first entry, and also stays in the rows;
   * NumOneLayer goes by rank and leaves it out.
   */
  private draw(list: StageList, { self, rank }: StageRanking) {
    const points = (value: number) => (list === STATE_BRAVE_END ? TEXT_YWSW_RANK_LAB_3 + value : '');
    const rows = rank.map((entrant) => {
      const row = rowOf(entrant);
      // A valour row needs its value column for points, so the server moves into the note before
      // the fighting power. Might rows stay as rowOf made them.
      return list === STATE_BRAVE_END
        ? { ...row, note: `${serverOf(entrant)}  ${row.note}`, value: points(entrant.value) }
        : row;
    });
    // Without points the text would end in two spaces, which trim removes.
    const own = `${TEXT_YWSW_RANK_LAB_2}${formatNum(self.fight)}  ${points(self.value)}`.trim();
    // The card is created hidden, so nothing half filled shows before the reply.
    this.img_hero0.visible = true;
    this.img_hero0.show(championOf(rank[0], stageName(list)));
    this.ranking.show(rows, { rank: self.rank, value: own });
  }
}

screen(UI_Name_Bzzs, NumOneLayer);
screen(UI_Name_YWSW_Rank, YwSwRankLayer);
