import { SELECT_EQUIP_PATH, SELECT_HERO_PATH } from '@/ui/displayConstants';
import { Board, backdrop } from '@/ui/kit/Board';
import { type DetailAction, DetailPanel } from '@/ui/kit/DetailPanel';
import { Picker } from '@/ui/kit/Picker';
import type { PageRequest } from '@/ui/kit/pagedList';
import { Dialog } from '@/ui/screens';
import { BAGLAYER_TYPE, type Material } from './entries';
import { detailsOf, faceOf } from './panels';
import { Shelf } from './Shelf';

/** The window in which a hero or a piece is chosen. The guide points at its second cell and at its last button. */
export abstract class PickerView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 176, width: 608, height: 716 }));
  readonly btn_close = this.board.btn_close;
  readonly list_bag = this.add(
    new Picker<Material>({ x: 40, y: 226, width: 560, height: 404, face: faceOf, key: (it) => it.uniqueid }),
  );
  readonly lay_detail = this.add(new DetailPanel({ x: 40, y: 640, actionsAt: 'right' }));
  private readonly shelf = new Shelf(this, this.list_bag, this.lay_detail);

  /** The buttons below the selected entry. */
  protected abstract actionsFor(entry: Material): DetailAction[];

  /** Shows a listing page by page, and keeps it true while its entries grow. */
  protected list(kind: BAGLAYER_TYPE, fetch: (page: PageRequest<Material>) => void) {
    this.board.title = kind === BAGLAYER_TYPE.TYPE_HERO ? SELECT_HERO_PATH : SELECT_EQUIP_PATH;
    this.list_bag.onSelect = (entry) =>
      this.lay_detail.show(entry && faceOf(entry), entry && { ...detailsOf(entry), actions: this.actionsFor(entry) });
    return this.shelf.list(fetch);
  }
}
