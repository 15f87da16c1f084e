import { format } from '@/core/format';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { Board, backdrop } from '@/ui/kit/Board';
import { WellList } from '@/ui/kit/WellList';
import { Dialog, screen, UI_Name_GGZJ_Rank, UI_Name_GGZJ_Reward } from '@/ui/screens';
import { PRA_EXP_TYPE } from '../hub/tables';
import { RewardRow } from '../RewardRow';
import { TrialRanking } from '../TrialRanking';
import { TEXT_GGZJ_RANK_LAB } from '../texts';
import type { TowerRankEntry } from './messages';
import { milestoneRewardsAt } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    GgzjRankLayer: GgzjRankLayer;
    GgzjRewardLayer: GgzjRewardLayer;
  }
}

const BOARD = { x: 16, y: 170, width: 608, height: 810 };
const INSIDE = { x: 40, y: 222, width: 560, height: 730 };

/** Who has climbed highest. */
export class GgzjRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...BOARD, title: 'word/yingxiongbang.png' }));
  readonly ranking = this.add(new TrialRanking(PRA_EXP_TYPE.TYPE_过关斩将, { ...INSIDE, ownLine: false }));

  override init(entries: readonly TowerRankEntry[]) {
    this.ranking.show(entries.map((entry) => ({ ...entry, value: format(TEXT_GGZJ_RANK_LAB, entry.rec) })));
  }
}

/** What every fifth floor pays. */
export class GgzjRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ ...BOARD, title: 'word/diaoluochaxun.png' }));
  readonly lst_reward = this.add(new WellList((width) => new RewardRow(width, 'tagged'), INSIDE));

  override init() {
    this.lst_reward.fill(tableRows(res.Json.JSON_passreward), (row, { layer }) =>
      row.show(format(TEXT_GGZJ_RANK_LAB, layer), milestoneRewardsAt(layer)),
    );
  }
}

screen(UI_Name_GGZJ_Rank, GgzjRankLayer);
screen(UI_Name_GGZJ_Reward, GgzjRewardLayer);
