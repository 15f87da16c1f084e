/*
 * Shows the reward of each finishing tier, one row per tier, for either contest. The rows come
 * from the contest's local prize table, so the window is filled in its constructor and asks the
 * server nothing. A subclass supplies only its contest and the number of rows in view, from which
 * the whole layout follows.
 */
import { rewardsOf } from '@/core/rewards';
import { Box, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { farHills } from '@/ui/kit/farHills';
import { cardSkin } from '@/ui/kit/looks';
import { WellList } from '@/ui/kit/WellList';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, screen, UI_Name_QFZBJiangLi, UI_Name_TXDYJiangLi } from '@/ui/screens';
import { TIER_BADGES } from './art';
import { footnote } from './parts';
import { ALL_SERVER, CHAMPIONSHIP, type Contest } from './rules';
import type { PrizeRow } from './tables';
import { TEXT_TXDY_JL_INFO1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    TXDYJiangLiLayer: TXDYJiangLiLayer;
    QFZBJiangLiLayer: QFZBJiangLiLayer;
  }
}

const ROW_HEIGHT = 140;

class TierRow extends Box {
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly img_hills = this.add(farHills(this));
  readonly img_rank = this.add(new Picture('', { x: 66, y: this.height / 2, width: 118, anchor: 0.5 }));
  readonly list_chargereward = this.add(
    new RewardStrip({ x: 122, y: 6, width: this.width - 126, size: 80, caption: 'tagged', centred: false }),
  );

  show(row: PrizeRow) {
    this.img_bg.skin = cardSkin(row.ranktype === 1);
    // Tiers count from 1 and the badges from 0; a tier without a badge gets an empty skin.
    this.img_rank.skin = TIER_BADGES[row.ranktype - 1] ?? '';
    this.list_chargereward.show(rewardsOf(row));
  }
}

/** What each finishing tier earns. */
abstract class Prizes extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly list_array: WellList<TierRow>;

  /** `rowsInView` ends in half a row where more follow. */
  constructor(contest: Contest, rowsInView: number) {
    super();
    // A row takes 146 with its gap. Four rows give 598, and 5.5 give 817.
    const height = rowsInView * (ROW_HEIGHT + 6) + 14;
    // Keeps the list centred on 560: a height of 598 starts it at 261, and the board, 50 higher,
    // at 211.
    const y = 560 - height / 2;
    this.add(new Board({ x: 16, y: y - 50, width: 608, height: height + 126, title: 'word/jiangli.png' }));
    this.list_array = this.add(
      new WellList((width) => new TierRow({ width, height: ROW_HEIGHT }), { x: 40, y, width: 560, height }),
    );
    // The note's usual place suits a full-size window, so it is moved to 26 below this list.
    this.add(footnote(TEXT_TXDY_JL_INFO1)).y = y + height + 26;
    this.list_array.fill(contest.prizes(), (cell, row) => cell.show(row));
  }
}

export class TXDYJiangLiLayer extends Prizes {
  constructor() {
    super(CHAMPIONSHIP, 4);
  }
}

export class QFZBJiangLiLayer extends Prizes {
  constructor() {
    super(ALL_SERVER, 5.5);
  }
}

screen(UI_Name_TXDYJiangLi, TXDYJiangLiLayer);
screen(UI_Name_QFZBJiangLi, QFZBJiangLiLayer);
