/*
 * Shows the rankings of alliances and players in two tabs, with the three leading alliances as
 * standards above them. KINDS holds the captions and the row conversion for each ranking, and
 * tabOf joins them to a request that RankingTabs can run. The alliance answer feeds both its tab
 * and the standards, so the standards change only when that ranking arrives. init selects the
 * first tab, which is the alliance ranking.
 */
import { formatNum } from '@/core/format';
import { TEXT_KFZB_INFO3, TEXT_LEVEL } from '@/core/texts';
import { Box, Label } from '@/engine';
import { showError } from '@/ui/feedback';
import { AllianceFlag } from '@/ui/kit/AllianceFlag';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { turningLight } from '@/ui/kit/popupParts';
import { Place, type Ranked } from '@/ui/kit/Ranking';
import { type RankingTab, RankingTabs } from '@/ui/kit/RankingTabs';
import { Dialog, screen, UI_Name_XMZ_Rank } from '@/ui/screens';
import { FIELD_PAINTING } from './art';
import { CMD_XMZ_CITY_RANK, type Placed, XMZ_RANK_TYPE } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    XMZRankLayer: XMZRankLayer;
  }
}

/**
 * Turns a missing flag or short name into 0 and an empty text, for the rows and the standards
 * alike.
 */
const bannerOf = ({ flag = 0, simplename = '' }: Placed) => ({ flag, simplename });

/** By the ranking's type. */
const KINDS = {
  [XMZ_RANK_TYPE.alliances]: {
    ownPlace: texts.TEXT_XMZ_REWARDLIST_LAB_24,
    ownValue: texts.TEXT_XMZ_REWARDLIST_LAB_25,
    // The entry is spread first, so that the fields after it win: value goes in as a number and
    // comes out as a text of two lines. A missing count is written as 0.
    rowOf: (entry: Placed): Ranked => ({
      ...entry,
      alliance: bannerOf(entry),
      note: `${entry.level}${TEXT_LEVEL}  ${texts.TEXT_XMZ_REWARDLIST_LAB_26}${entry.count ?? 0}`,
      value: `${texts.TEXT_XMZ_REWARDLIST_LAB_25}\n${entry.value}`,
    }),
  },
  [XMZ_RANK_TYPE.players]: {
    ownPlace: texts.TEXT_XMZ_REWARDLIST_LAB_34,
    ownValue: texts.TEXT_XMZ_REWARDLIST_LAB_35,
    // Works like the conversion above, but passes the value through formatNum and carries the VIP
    // level under the name that Ranked uses.
    rowOf: (entry: Placed): Ranked => ({
      ...entry,
      vip: entry.viplv,
      note: entry.level + TEXT_LEVEL,
      value: `${texts.TEXT_XMZ_RANK_DAMAGE}\n${formatNum(entry.value)}`,
    }),
  },
};

/** One of the three leading alliances, planted on the field. */
class Standard extends Box {
  /**
   * The box's origin is the middle of the name, so the flag and the place have negative y and
   * stand above it. The flag stays hidden until there is a leader to show.
   */
  readonly img_flag = this.add(new AllianceFlag({ y: -92, scale: 1.25, visible: false }));
  readonly place = this.add(new Place({ y: -38, scale: 0.7 }));
  readonly lab_name = this.add(
    new Label('', { ...LOOK.menu, color: COLOR.gold, width: 170, align: 'center', anchor: 0.5 }),
  );

  /**
   * A place without a leader keeps its number and gets the filler text, and its flag is hidden, so
   * nothing remains of an earlier leader.
   */
  show(rank: number, leader: Placed | undefined) {
    this.place.show(rank);
    this.img_flag.visible = leader !== undefined;
    if (leader) this.img_flag.show(bannerOf(leader));
    this.lab_name.text = leader?.name ?? TEXT_KFZB_INFO3;
  }
}

export class XMZRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 92, width: 608, height: 930, title: 'word/paihangbangzi.png', painting: FIELD_PAINTING }),
  );
  readonly ani_light = this.add(turningLight({ x: 320, y: 226, scale: 0.36 }));
  /**
   * The order is the rank: the larger one in the middle is first, the left one second and the
   * right one third. The answer is handed out by index, so reordering these would swap the places.
   */
  readonly standards = [
    { x: 320, y: 322, scale: 1.15 },
    { x: 140, y: 326, scale: 0.9 },
    { x: 500, y: 326, scale: 0.9 },
  ].map((place) => this.add(new Standard(place)));
  readonly rankings = this.add(
    new RankingTabs([this.tabOf(XMZ_RANK_TYPE.alliances), this.tabOf(XMZ_RANK_TYPE.players)], {
      x: 40,
      y: 358,
      width: 560,
      height: 636,
    }),
  );

  override init() {
    this.rankings.tab_rank.select(0);
  }

  /**
   * Called while the fields are still being set, which works because it only reads KINDS and
   * builds a closure. The request and the standards are touched later, when the tab fetches.
   */
  private tabOf(type: keyof typeof KINDS): RankingTab {
    const { ownPlace, ownValue, rowOf } = KINDS[type];
    const fetch: RankingTab['fetch'] = (arrived) =>
      this.ask(
        CMD_XMZ_CITY_RANK,
        { type },
        {
          done: (reply) => {
            // Narrows the reply to the kinds that carry places, which the next line reads.
            if (reply.type === XMZ_RANK_TYPE.cities) return;
            // An absent list gives no rows, and an absent own entry gives rank 0 and value 0.
            const { rank: entries = [], self = { rank: 0, value: 0 } } = reply.places;
            const own = { rank: self.rank, label: ownPlace, value: ownValue + formatNum(self.value) };
            arrived({ entries: entries.map(rowOf), own });
            if (type !== XMZ_RANK_TYPE.alliances) return;
            // Index 0 is rank 1. With only two alliances entries[2] is undefined, and the third
            // standard shows its vacant state.
            for (const [index, standard] of this.standards.entries()) standard.show(index + 1, entries[index]);
          },
          failed: showError,
        },
      );
    return { label: texts.TEXT_XMZ_REWARDLIST_TABS[type], fetch };
  }
}
screen(UI_Name_XMZ_Rank, XMZRankLayer);
