/*
 * Shows two rankings, alliances and players, in tabs that load on demand. A tab's fetch leaves its
 * callback in waiting and asks the server; the reply is turned into standings and handed to the
 * callback filed under the type that the reply names. standingsOf adds places and rewards to the
 * rows that rowsOf has brought into one shape.
 */
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TEXT_ARENA_CURRANK, TEXT_CHAT_SERVER, TEXT_YWDJ_LAB_1 } from '@/core/texts';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import type { Ranked } from '@/ui/kit/Ranking';
import { type RankingTab, RankingTabs, type Standings } from '@/ui/kit/RankingTabs';
import { Dialog, screen, UI_Name_NewGangBattleRank } from '@/ui/screens';
import { ABOVE } from './art';
import { CMD_NEW_GANG_BATTLE_RANK, NEW_GANGBATTLE_RANK_TYPE, type SeasonRanking } from './messages';
import { flagOf, withServer } from './parts';
import { TEXT_NEW_GANGBATTLE_TAB_LABS } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    NewGangBattleRankLayer: NewGangBattleRankLayer;
  }
}

const { TYPE_GANG, TYPE_PLAYER } = NEW_GANGBATTLE_RANK_TYPE;
const PRIZES = {
  [TYPE_GANG]: res.Json.JSON_newunionastriderankreward,
  [TYPE_PLAYER]: res.Json.JSON_newunionastrideepersonalreward,
};

/**
 * Brings both kinds of reply into one row shape. Checking type also narrows ranks, so the alliance
 * fields are read in the first branch only. The place is left out because it follows from the
 * order.
 */
function rowsOf(ranking: SeasonRanking): Omit<Ranked, 'rank'>[] {
  if (ranking.type === TYPE_GANG) {
    return ranking.ranks.map((row) => ({
      name: row.sid + TEXT_CHAT_SERVER + row.name,
      alliance: flagOf(row),
      note: TEXT_YWDJ_LAB_1 + row.score,
    }));
  }
  // pinfo is spread first so that the name with the server replaces the bare one.
  return ranking.ranks.map(({ sid, uname, pinfo, score }) => ({
    ...pinfo,
    name: withServer(sid, pinfo.name),
    note: `${uname} ${TEXT_YWDJ_LAB_1}${score}`,
  }));
}

/**
 * Places come from the order of the reply, so index 0 is place 1 and is looked up as ranking 1 in
 * the table of its type. A place beyond the table's last one has no rewards; the tests expect this
 * from the 21st alliance on.
 */
function standingsOf(ranking: SeasonRanking): Standings {
  const prizeOf = (rank: number) => rewardsOf(getJsonDataById(PRIZES[ranking.type], 'ranking', rank));
  return {
    entries: rowsOf(ranking).map((row, index) => ({ ...row, rank: index + 1, rewards: prizeOf(index + 1) })),
    own: { rank: ranking.you, label: TEXT_ARENA_CURRANK },
  };
}

/** The season's alliances and players, each with what the place will be paid. */
export class NewGangBattleRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...ABOVE, title: 'word/paihangbangzi.png' }));
  /**
   * Built before waiting is initialised. The tabs' fetch functions use that field, so none may run
   * until construction is over, which is why the first tab is selected in init.
   */
  readonly tabs = this.add(
    new RankingTabs([this.tabOf(TYPE_GANG), this.tabOf(TYPE_PLAYER)], { x: 40, y: 174, width: 560, height: 814 }),
  );
  /** By type: a reply belongs to the tab that it names, whichever asked. */
  private readonly waiting: ((standings: Standings) => void)[] = [];

  override init() {
    this.tabs.tab_rank.select(TYPE_GANG);
  }

  /**
   * A second fetch of the same type replaces the earlier callback, so the latest one receives
   * whichever reply comes in.
   */
  private tabOf(type: SeasonRanking['type']): RankingTab {
    const fetch: RankingTab['fetch'] = (arrived) => {
      this.waiting[type] = arrived;
      this.ask(
        CMD_NEW_GANG_BATTLE_RANK,
        { type },
        { failed: showError, done: ({ ranking }) => this.waiting[ranking.type]?.(standingsOf(ranking)) },
      );
    };
    return { label: TEXT_NEW_GANGBATTLE_TAB_LABS[type], fetch };
  }
}

screen(UI_Name_NewGangBattleRank, NewGangBattleRankLayer);
