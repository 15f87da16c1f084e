/*
 * Shows who dealt a boss the most damage, with the player's own row beneath, and on a second tab
 * the rewards for each rank. The rewards come from the tables and are there at once; the ranking
 * follows with the answer. `arrived` then fills the list and shows the rewards again, now with the
 * player's rank.
 */
import { formatNum } from '@/core/format';
import { documentIn } from '@/core/net';
import { TEXT_CHAT_SERVER, TEXT_TFLB_LAB_5 } from '@/core/texts';
import { Box } from '@/engine';
import { showError } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { type Ranked, Ranking, RankingRow } from '@/ui/kit/Ranking';
import { RankRewardList } from '@/ui/kit/RankRewardList';
import { TabBar } from '@/ui/kit/TabBar';
import { Dialog, screen, UI_Name_LSZC_Rank } from '@/ui/screens';
import { CMD_LSZC_BOSS_RANK, type DamageEntry } from './messages';
import { bandsOf } from './tables';
import { TEXT_LSZC_RANK_TAB_LABS } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    LszcRankLayer: LszcRankLayer;
  }
}

const PAGE = { x: 40, y: 270, width: 560, height: 696 };
/**
 * Kept free at the foot of the page: the list gets 696 - 104 = 592, and the own row starts at 600,
 * 8 below it.
 */
const OWN_ROW = 104;

/**
 * Turns an entry into a row. A missing rank becomes -1 and missing damage 0, so that someone who
 * has not fought can be shown as well.
 */
const rowOf = ({ rank = -1, name, sid, value = 0, vip, head }: DamageEntry): Ranked => ({
  rank,
  name,
  vip,
  head,
  note: sid + TEXT_CHAT_SERVER,
  value: TEXT_TFLB_LAB_5 + formatNum(value),
});

export class LszcRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 166, width: 608, height: 828, title: 'word/bt_shpaighang.png' }));
  readonly tab_sel = this.add(new TabBar(TEXT_LSZC_RANK_TAB_LABS, { x: 54, y: PAGE.y - 56, width: 360, height: 56 }));
  private readonly rankPage = this.add(new Box(PAGE));
  readonly ranking = this.rankPage.add(
    new Ranking({ width: PAGE.width, height: PAGE.height - OWN_ROW, ownLine: false }),
  );
  readonly img_myself = this.rankPage.add(new RankingRow({ x: 10, y: PAGE.height - OWN_ROW + 8, visible: false }));
  readonly lst_reward = this.add(new RankRewardList({ ...PAGE, named: 80, tooltip: false }));

  override init(bossId: number, week: number) {
    const bands = bandsOf(bossId, week);
    // Without a rank for now, so that the rewards can be read before the answer, or if it fails.
    this.lst_reward.show(bands);
    this.tab_sel.panels = [this.rankPage, this.lst_reward];
    this.tab_sel.select(0);

    const arrived = (entries: DamageEntry[] | undefined, self: DamageEntry | undefined) => {
      // Needs both the list and the own entry; if either is missing, the own row stays hidden and
      // no rank is passed to the rewards.
      const own = entries && self && rowOf(self);
      this.ranking.show(entries?.map(rowOf) ?? [], own);
      this.img_myself.visible = Boolean(own);
      if (own) this.img_myself.show({ ...own, isOwn: true });
      this.lst_reward.show(bands, own?.rank);
    };
    this.ask(
      CMD_LSZC_BOSS_RANK,
      { id: bossId },
      {
        // Each part may be absent and is then undefined. Without entries the list is shown empty.
        done: ({ ranking }) => arrived(documentIn(ranking[20], undefined), documentIn(ranking.self, undefined)),
        failed: showError,
      },
      { fillsList: true },
    );
  }
}
screen(UI_Name_LSZC_Rank, LszcRankLayer);
