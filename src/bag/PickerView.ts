/*
 * Lays out a selection window, a paged grid above a detail panel, and leaves the buttons for the
 * chosen entry to its subclasses. A subclass calls `list`, which titles the board, ties the grid's
 * selection to the panel and hands the fetching to the shelf. Each selection then runs through
 * `faceOf` and `actionsFor`, so the panel shows picture, details and buttons of the same entry.
 */
import { BAGLAYER_TYPE, type JadeEntry, type Material, type RuneEntry } from '@/core/bag/entries';
import { SELECT_EQUIP_PATH, SELECT_HERO_PATH } from '@/ui/displayConstants';
import { Board, backdrop } from '@/ui/kit/Board';
import { type DetailAction, DetailPanel } from '@/ui/kit/DetailPanel';
import { type GridOptions, Picker } from '@/ui/kit/Picker';
import type { PageRequest } from '@/ui/kit/pagedList';
import { Dialog } from '@/ui/screens';
import { detailsOf, faceOf } from './panels';
import { Shelf } from './Shelf';

/**
 * A kind that is missing here falls back to `SELECT_EQUIP_PATH` in `list`.
 */
const TITLES: Partial<Record<BAGLAYER_TYPE, string>> = {
  [BAGLAYER_TYPE.TYPE_HERO]: SELECT_HERO_PATH,
  [BAGLAYER_TYPE.TYPE_RUNE]: 'word/lingfuxuanze.png',
  [BAGLAYER_TYPE.TYPE_GEM]: 'word/yushi.png',
};

/** The window in which something owned is chosen. The guide points at its second cell and at its last button. */
export abstract class PickerView<Entry extends Material | RuneEntry | JadeEntry = Material> extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 176, width: 608, height: 716 }));
  readonly btn_close = this.board.btn_close;
  readonly list_bag: Picker<Entry>;
  readonly lay_detail: DetailPanel;
  private readonly shelf: Shelf<Entry>;

  constructor({ columns, named = true }: Pick<GridOptions<Entry>, 'columns' | 'named'> = {}) {
    super();
    const grid = { x: 40, y: 226, width: 560, height: 404, columns, named };
    // The arrow calls `this.faceOf` late, so a subclass's override draws the cells as well as the
    // panel.
    this.list_bag = this.add(new Picker<Entry>({ ...grid, face: (it) => this.faceOf(it), key: (it) => it.uniqueid }));
    this.lay_detail = this.add(new DetailPanel({ x: 40, y: 640, actionsAt: 'right' }));
    this.shelf = new Shelf(this, this.list_bag, this.lay_detail);
  }

  /** The buttons below the selected entry. */
  protected abstract actionsFor(entry: Entry): DetailAction[];

  protected faceOf(entry: Entry) {
    return faceOf(entry);
  }

  /** Shows a listing page by page, and keeps it true while its entries grow. */
  protected list(kind: BAGLAYER_TYPE, fetch: (page: PageRequest<Entry>) => void, chooseFirst?: () => unknown) {
    this.board.title = TITLES[kind] ?? SELECT_EQUIP_PATH;
    // Set before the shelf begins to fetch, so that a choice made as the first page arrives
    // already reaches the panel. Without an entry both arguments are empty, and no buttons are
    // asked for.
    this.list_bag.onSelect = (entry) =>
      this.lay_detail.show(
        entry && this.faceOf(entry),
        entry && { ...detailsOf(entry), actions: this.actionsFor(entry) },
      );
    return this.shelf.list(fetch, chooseFirst);
  }
}
