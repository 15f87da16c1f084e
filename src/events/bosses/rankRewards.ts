/*
 * Two dialogs that list the rewards for each band of ranks beside the player's own place. Their
 * shared base draws the board and the panel; the dialogs differ in where the bands come from. Lü
 * Bu's takes them from its opener or his table, the bride's from the contest held at that moment.
 * Both fill the panel once in init, so a later change of rank does not show until the dialog is
 * opened again.
 */
import type { RankRewardRow } from '@/arena/tables';
import { formatNum } from '@/core/format';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TEXT_TFLB_LAB_5 } from '@/core/texts';
import { Board, backdrop } from '@/ui/kit/Board';
import type { RankBand } from '@/ui/kit/RankRewardList';
import { Dialog, screen, UI_Name_BwzqReward, UI_Name_TflbReward } from '@/ui/screens';
import { MailedRanks } from './MailedRanks';
import { brideContest } from './state';
import { bandsOfBride, killRewardsOf } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    TflbRewardLayer: TflbRewardLayer;
    BwzqRewardLayer: BwzqRewardLayer;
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
    // Rank -1 stands for no place when the opener gave no damage.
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
    // The bride is fixed at the opening, as the one whose bands are listed. If no contest is
    // known, no band matches and the list is empty.
    const { bride, own } = brideContest.get() ?? {};
    const bands = bandsOfBride(bride?.id).map((row) => ({ ...bandOf(row), forKill: killRewardsOf(row)[0] }));
    this.showBands(bands, own, true);
    // Each day has another bride, and so other rewards.
    this.watch(brideContest, (contest) => {
      // A fresh standing of the same bride leaves the dialog open, and so does a contest that is
      // cleared.
      if (bride && contest && contest.bride.id !== bride.id) this.close();
    });
  }
}

screen(UI_Name_TflbReward, TflbRewardLayer);
screen(UI_Name_BwzqReward, BwzqRewardLayer);
