/*
 * Shows alliance rankings as tabs of one dialog. Each tab carries a fetch function that asks the
 * server for its own rank type; standingsOf then reshapes the answer into the entries, the
 * champion and the player's own line that the tab list expects. Opening the dialog selects the
 * first tab.
 */
import { formatNum } from '@/core/format';
import { CMD_RANK_INFO, RANK_TYPE, type RankInfo } from '@/social/messages';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { type RankingTab, RankingTabs, type Standings } from '@/ui/kit/RankingTabs';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { Dialog, screen, UI_Name_GangRank } from '@/ui/screens';
import type { GangRankEntry } from '../messages';
import { gradeRow } from '../tables';
import * as texts from '../texts';

declare module '@/ui/screens' {
  interface Screens {
    GangRankLayer: GangRankLayer;
  }
}

/**
 * A missing list counts as empty: there are then no entries and champion is undefined, while the
 * own line is still built from ranking.self.
 */
function standingsOf(ranking: RankInfo, label: string): Standings {
  const places = (ranking[20] ?? []) as unknown as GangRankEntry[];
  const entries = places.map(({ rank, value, unionobj: alliance }) => {
    const { name, ownname, count, level } = alliance;
    // The capacity comes from the grade row of the alliance's level. Without such a row the count
    // stands in for it, so 12 members read 12/12.
    const members = `${texts.TEXT_GANG_LIST_LAB_2}${count}/${gradeRow(level)?.numbermax ?? count}`;
    const note = `${texts.TEXT_GANG_LIST_LAB_1}${ownname} ${members}`;
    return { rank, name, alliance, note, value: formatNum(value, 1) };
  });
  const { rank, value } = ranking.self;
  const [first] = entries;
  // The champion is a copy of the first entry in the order received, since nothing is sorted here.
  const champion = first && { ...first, title: label, hero: 0 };
  return {
    entries,
    champion,
    own: { rank, label: `${texts.TEXT_GANG_LAB_3} `, value: `${label} ${formatNum(value, 1)}` },
  };
}

export class GangRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 186, width: 608, height: 800, title: 'word/lm_paihang.png' }));
  readonly tab_select = this.add(
    new RankingTabs(
      [
        this.tab(texts.TEXT_GANG_RANK_TAB_NAME[0], RANK_TYPE.TYPE_GANG_FIGHT),
        this.tab(texts.TEXT_GANG_RANK_TAB_NAME[1], RANK_TYPE.TYPE_GANG_LEVEL),
      ],
      { x: 40, y: 236, width: 560, height: 722, champion: true },
    ),
  );

  override init() {
    this.tab_select.tab_rank.select(0);
  }

  private tab(label: string, type: RANK_TYPE): RankingTab {
    return {
      label,
      fetch: (arrived) =>
        this.ask(
          CMD_RANK_INFO,
          { type },
          {
            done: ({ ranking }) => arrived(standingsOf(ranking, label)),
            failed: showError,
            levelTooLow: closing(this, REFUSAL.levelTooLow),
          },
        ),
    };
  }
}

screen(UI_Name_GangRank, GangRankLayer);
