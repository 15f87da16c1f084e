// What the places of a damage ranking earn.
import type { RankRewardRow } from '@/arena/tables';
import { formatNum } from '@/core/format';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_TFLB_LAB_5 } from '@/core/texts';
import { Box, Label, type Placement } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { LOOK } from '@/ui/kit/looks';
import { OwnLine, type OwnPlace } from '@/ui/kit/Ranking';
import { type RankBand, RankRewardList } from '@/ui/kit/RankRewardList';
import { Dialog, screen, UI_Name_BwzqReward, UI_Name_TflbReward } from '@/ui/screens';
import { brideContest } from './state';
import { bandsOfBride, killRewardsOf } from './tables';
import { TEXT_PDPL_REWARD_TIP } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TflbRewardLayer: TflbRewardLayer;
    BwzqRewardLayer: BwzqRewardLayer;
  }
}

/** The bands, the player's own line, and the note that it all comes by mail. */
export class MailedRanks extends Box {
  readonly lst_rank: RankRewardList;
  readonly ownLine = this.add(new OwnLine({ y: this.height - 92 }));
  readonly lab_7 = this.add(
    new Label(TEXT_PDPL_REWARD_TIP, {
      ...LOOK.note,
      size: 20,
      y: this.height - 32,
      width: 560,
      height: 32,
      align: 'center',
    }),
  );

  constructor({ tooltip, ...place }: Placement & { height: number; tooltip?: boolean }) {
    super({ width: 560, ...place });
    this.lst_rank = this.add(new RankRewardList({ width: 560, height: this.height - 100, named: 69, tooltip }));
  }

  show(bands: readonly RankBand[], own: OwnPlace) {
    this.lst_rank.show(bands, own.rank);
    this.ownLine.show(own);
  }
}

interface OwnDamage {
  rank: number;
  damage: number;
}

const bandOf = (row: RankRewardRow) => ({ first: row.rankingmin, last: row.rankingmax, rewards: rewardsOf(row) });

abstract class BossRewardView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 196, width: 608, height: 790, title: 'word/jiangli.png' }));

  protected showBands(bands: readonly RankBand[], own: OwnDamage | undefined, tooltip: boolean) {
    const panel = this.add(new MailedRanks({ name: 'panel_0', x: 40, y: 250, height: 708, tooltip }));
    panel.show(bands, { rank: own?.rank ?? -1, value: TEXT_TFLB_LAB_5 + formatNum(own?.damage) });
  }
}

/** Lü Bu's bands, unless the opener brings its own. */
export class TflbRewardLayer extends BossRewardView {
  override init({ bands, own }: { bands?: readonly RankRewardRow[]; own?: OwnDamage } = {}) {
    this.showBands((bands ?? tableRows(res.Json.JSON_tflbReward)).map(bandOf), own, false);
  }
}

export class BwzqRewardLayer extends BossRewardView {
  override init() {
    const { bride, own } = brideContest.get() ?? {};
    const bands = bandsOfBride(bride?.id).map((row) => ({ ...bandOf(row), forKill: killRewardsOf(row)[0] }));
    this.showBands(bands, own, true);
    // Each day has another bride, and so other rewards.
    this.watch(brideContest, (contest) => {
      if (bride && contest && contest.bride.id !== bride.id) this.close();
    });
  }
}

screen(UI_Name_TflbReward, TflbRewardLayer);
screen(UI_Name_BwzqReward, BwzqRewardLayer);
