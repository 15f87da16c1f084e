/*
 * Shows the treasures reached so far as niches in a cabinet. `init` gets the current treasure from
 * whoever opens the popup, takes the table rows up to its id and pads them with vacant niches.
 * Nothing is asked of the server here.
 */
import { Box, Label, List, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { MoreBelow } from '@/ui/kit/MoreBelow';
import { Dialog, firstArt, screen, UI_Name_ZhenBaoGe } from '@/ui/screens';
import { CABINET } from './art';
import type { Treasure } from './messages';
import { Showpiece } from './Showpiece';
import { type TreasureRow, treasureRows } from './tables';

declare module '@/ui/screens' {
  interface Screens {
    ZhenBaoGeLayer: ZhenBaoGeLayer;
  }
}

const ZB_MAX = 12;
const COLUMNS = 4;
const NICHE = { width: 134, height: 212 };

class Niche extends Box {
  readonly img_bg = this.add(new Picture('zhenbaoge/kan.png', NICHE));
  readonly dlg_show = this.add(new Showpiece({ x: NICHE.width / 2, y: 146, scale: 0.8 }));
  readonly img_vacant = this.add(
    new Picture('tongyong/suo1.png', { x: NICHE.width / 2, y: 96, anchor: 0.5, alpha: 0.45 }),
  );
  readonly lab_name = this.add(
    new Label('', { ...LOOK.menu, size: 22, color: COLOR.gold, x: NICHE.width / 2, y: 189, anchor: 0.5 }),
  );

  /**
   * Sets each part for both cases, so a niche may be filled again with another row or with none.
   */
  show(row?: TreasureRow) {
    this.dlg_show.visible = row !== undefined;
    this.img_vacant.visible = row === undefined;
    this.dlg_show.img_icon.skin = row?.res ?? '';
    this.lab_name.text = row?.name ?? '';
  }
}

/** The pavilion of the treasures that the player has reached. */
export class ZhenBaoGeLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/zhenbaoge.png', painting: CABINET }),
  );
  /**
   * Three shelves of four niches are in view, the twelve of `ZB_MAX`; further shelves are reached
   * by scrolling.
   */
  readonly list_array = this.add(
    new List(() => new Niche(NICHE), { x: 52, y: 300, width: 536, height: 3 * NICHE.height, columns: COLUMNS }),
  );
  readonly img_arrow = this.add(new MoreBelow(this.list_array, { x: 320, y: 960 }));

  override init({ id }: Treasure) {
    // Relies on ids that rise in the order in which treasures are reached. The current one is
    // included.
    const reached = treasureRows().filter((row) => row.id <= id);
    // Empty niches fill the cabinet, and its last shelf.
    const length = Math.max(ZB_MAX, Math.ceil(reached.length / COLUMNS) * COLUMNS);
    // Places beyond the reached rows get `undefined` and appear vacant: 5 reached make 12 niches,
    // 7 of them vacant, and 13 make 16.
    this.list_array.fill(
      Array.from({ length }, (_, index) => ({ row: reached[index] })),
      (niche, { row }) => niche.show(row),
    );
  }
}
screen(UI_Name_ZhenBaoGe, ZhenBaoGeLayer);
firstArt(UI_Name_ZhenBaoGe, () => [CABINET]);
