import { rewardsOf } from '@/core/rewards';
import { Box, Label } from '@/engine';
import { LOOK } from '@/ui/kit/looks';
import { OwnLine, type OwnPlace } from '@/ui/kit/Ranking';
import { RankRewardList } from '@/ui/kit/RankRewardList';
import type { RankRewardRow } from './tables';

/** The window of the lists that lie behind the arena and the tournament, its tabs, and the page below them. */
export const SHEET = { x: 16, y: 170, width: 608, height: 830 };
export const TABS = { x: 54, y: 218, width: 372, height: 56 };
export const PAGE = { x: 40, y: 274, width: 560, height: 696 };

const FOOT = 100;

/** What each band of places is paid, when, and where the player stands. */
export class RankRewards extends Box {
  readonly lst_rank = this.add(new RankRewardList({ width: this.width, height: this.height - FOOT, named: 69 }));
  readonly lab_tip = this.add(new Label('', { ...LOOK.value, x: this.width / 2, y: this.height - 78, anchor: 0.5 }));
  readonly ownLine = this.add(new OwnLine({ y: this.height - 56 }));

  constructor(
    private readonly rows: readonly RankRewardRow[],
    tip: string,
    place = PAGE,
  ) {
    super(place);
    this.lab_tip.text = tip;
    this.show(undefined);
  }

  show(own: OwnPlace | undefined) {
    const bands = this.rows.map((row) => ({ first: row.rankingmin, last: row.rankingmax, rewards: rewardsOf(row) }));
    this.lst_rank.show(bands, own?.rank);
    this.ownLine.show(own);
  }
}
