/*
 * Shows the prizes a draw can yield as a grid of cells. The caller passes a draw kind, which
 * `prizesOf` turns into rewards, or a ready list, and both fill the same grid. Hero cells open the
 * book dialog when tapped; other prizes get no tap handler.
 */
import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { WellList } from '@/ui/kit/WellList';
import { RewardCell } from '@/ui/rewards';
import { Dialog, screen, UI_Name_BookInfo, UI_Name_Preview } from '@/ui/screens';
import { PREVIEW_TYPE, prizesOf } from './draws';
import { TEXT_SUMMON_PREVIEW1 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    PreviewLayer: PreviewLayer;
  }
}

const isHero = ({ type }: Reward) => type === ITEM_TYPE.TYPE_HERO;

export class PreviewLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 30, y: 196, width: 580, height: 752, title: 'word/yulan.png' }));
  readonly btn_close = this.board.btn_close;
  readonly img_title = this.add(new Picture('tongyong/hd_xiushi1.png', { x: 320, y: 270, anchor: 0.5 }));
  readonly lab_title = this.add(new Label(TEXT_SUMMON_PREVIEW1, { ...LOOK.plaque, x: 320, y: 269, anchor: 0.5 }));
  readonly list_rolelist = this.add(
    new WellList((width) => new RewardCell({ width, size: 92, caption: 'tagged', tooltip: false }), {
      x: 56,
      y: 302,
      width: 528,
      height: 614,
      columns: 4,
      gapY: 14,
      padding: 10,
    }),
  );

  /** A `PREVIEW_TYPE`, or the prizes themselves. */
  override init(shown: number | readonly Reward[] = PREVIEW_TYPE.TYPE_HERO) {
    // A number that matches no draw gives an empty list, so the grid is then empty.
    const prizes = typeof shown === 'number' ? prizesOf(shown) : shown;
    // The book gets the heroes alone, in grid order, beside the one that was tapped.
    const openCard = (hero: Reward) => popUp(UI_Name_BookInfo, prizes.filter(isHero), hero);
    this.list_rolelist.fill(prizes, (cell, prize) => {
      // Both cases are written out, so a cell filled again with another prize does not keep an
      // earlier hero's mirrored icon.
      cell.show(prize).img_icon.scaleX = isHero(prize) ? -1 : 1;
      cell.onTap(isHero(prize) ? () => openCard(prize) : undefined);
    });
  }
}

screen(UI_Name_Preview, PreviewLayer);
