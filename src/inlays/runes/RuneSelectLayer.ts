/*
 * Shows the runes that may be devoured and hands the chosen one back to the page that opened the
 * dialog. It sends no advance request itself: the choice goes through the opener's `FlushCost`,
 * and the opener pays with it later. Closing without the button leaves the opener's earlier choice
 * as it was.
 */
import { runeFace } from '@/bag/panels';
import type { RuneEntry } from '@/core/bag/entries';
import { RUNE_TAB_TYPE } from '@/core/bag/runes';
import { Label } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { Picker } from '@/ui/kit/Picker';
import { Dialog, screen, UI_Name_RuneSelect } from '@/ui/screens';
import { runeMaterialPages } from './culture';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RuneSelectLayer: RuneSelectLayer;
  }
}

/** Lets the player choose the rune that an advance devours. */
export class RuneSelectLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 240, width: 608, height: 710, title: texts.TEXT_RUNE_ADV_INFO7 }));
  readonly btn_close = this.board.btn_close;
  readonly lab_info1 = this.add(new Label(texts.TEXT_RUNE_ADV_INFO9, { ...LOOK.row, x: 52, y: 294 }));
  readonly list_bag = this.add(
    new Picker<RuneEntry>({
      x: 40,
      y: 334,
      width: 560,
      height: 504,
      columns: 4,
      named: true,
      face: runeFace,
      empty: texts.TEXT_RUNE_NO_PREY,
    }),
  );
  readonly btn_ok = this.add(new TextButton(texts.TEXT_RUNE_ADV_INFO8, 'gold', { x: 320, y: 882, width: 200 }));

  /**
   * Asks of the opener only a `FlushCost` method, so the dialog does not depend on the advance
   * page's class. `rune` is the one to be advanced.
   */
  override init(target: { FlushCost(prey: RuneEntry | undefined): void }, rune: RuneEntry) {
    // The same kind of material list from which the advance page takes its own suggestion.
    this.list_bag.showPages(runeMaterialPages(this, RUNE_TAB_TYPE.TYPE_ADV, rune));
    btnAddClick(this.btn_ok, () => {
      // Read at the tap, so the latest selection counts. If none is selected, undefined goes back
      // and empties the opener's cost cell.
      target.FlushCost(this.list_bag.selected);
      this.close();
    });
  }
}
screen(UI_Name_RuneSelect, RuneSelectLayer);
