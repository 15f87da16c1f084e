/*
 * Asks for the star ranking when opened and shows the entries together with the player's own place
 * and stars. The ranking is filled only by a `done` reply; a plain failure is passed over, and a
 * level that is too low closes the dialog.
 */
import { silent } from '@/core/net';
import { Board, backdrop } from '@/ui/kit/Board';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { Dialog, screen, UI_Name_ZsfbRank } from '@/ui/screens';
import { PRA_EXP_TYPE } from '../hub/tables';
import { TrialRanking } from '../TrialRanking';
import { TEXT_ZSFB_RANK_LAB_1 } from '../texts';
import { CMD_ZSFB_RANK } from './messages';

declare module '@/ui/screens' {
  interface Screens {
    ZsfbRankLayer: ZsfbRankLayer;
  }
}

const starsText = (stars: number) => `★ ${stars}`;

/** Who has won the most stars. */
export class ZsfbRankLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 170, width: 608, height: 830, title: 'word/paihangbangzi.png' }));
  readonly ranking = this.add(new TrialRanking(PRA_EXP_TYPE.TYPE_正史副本, { x: 40, y: 222, width: 560, height: 750 }));

  override init() {
    this.ask(
      CMD_ZSFB_RANK,
      {},
      {
        // Each entry keeps its fields and gains a ready-made `value`, so 12 stars become "★ 12".
        // The player's `place` is passed on unchanged, even when it is -1.
        done: ({ entries, place, stars }) =>
          this.ranking.show(
            entries.map((entry) => ({ ...entry, value: starsText(entry.star) })),
            { rank: place, value: starsText(stars), label: `${TEXT_ZSFB_RANK_LAB_1} ` },
          ),
        failed: silent,
        levelTooLow: closing(this, REFUSAL.levelTooLow),
      },
    );
  }
}

screen(UI_Name_ZsfbRank, ZsfbRankLayer);
