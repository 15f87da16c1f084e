/** The two pages that work on one of the six books: its repair and its affixes. */
import { CMD_BAG_ITEM_COUNT } from '@/core/bag/messages';
import { format, formatNum } from '@/core/format';
import { MAIN, STATISTICS } from '@/core/heroes/statisticTable';
import { itemsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label, List, Picture } from '@/engine';
import { TipRedPoints } from '@/session';
import { IN_BACKGROUND, renew } from '@/session/line';
import { getIsRedByKey } from '@/session/redPoints';
import type { State } from '@/session/state';
import { says, showError } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardCell, showTipGoLayer } from '@/ui/rewards';
import { UI_Name_Word, View } from '@/ui/screens';
import { TSZF_BOOK_ICON } from './art';
import { BookStage, REFUSED, SlotList } from './blocks';
import { CMD_SEAL_UPGRADE, REPAIR } from './messages';
import { bookBonus, bookExperience } from './rules';
import { heavenlyBooks } from './state';
import { bookRows } from './tables';
import * as texts from './texts';

/**
 * Six cells of 118 with five gaps of 4 make exactly 728, so the whole shelf is in sight.
 */
const SHELF = { x: 40, y: 190, width: 124, height: 728, gapY: 4 };
const CELL = { width: SHELF.width, height: 118 };
/**
 * Starts 8 to the right of the shelf's edge at 164 and ends at 600.
 */
const PANEL = { x: 172, width: 428 };
const BUTTON = { y: 887, height: 60 };

class BookCell extends Box {
  readonly img_bg = this.add(new Picture('', CELL));
  readonly img_icon = this.add(new Picture('', { x: CELL.width / 2, y: 47, width: 80, height: 80, anchor: 0.5 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.scene, x: CELL.width / 2, y: 99, anchor: 0.5 }));
  readonly img_select = this.add(new Picture('tongyong/selection.png', CELL));
  readonly img_red = addRedDot(this, { x: CELL.width - 14, y: 14 });

  show(index: number, name: string, isSelected: boolean, isRed: boolean) {
    this.img_bg.skin = isSelected ? 'tongyong/lacquer.png' : 'tongyong/xiaodi2.png';
    this.img_icon.skin = TSZF_BOOK_ICON[index] ?? '';
    this.lab_name.text = name;
    this.lab_name.color = isSelected ? COLOR.gold : COLOR.muted;
    this.img_select.visible = isSelected;
    this.img_red.visible = isRed;
  }
}

/**
 * Shelf and stage that both pages share. Its constructor runs before the fields of a subclass
 * exist, so the watchers set up here may use nothing but what this class itself declares.
 */
abstract class BookPage extends View {
  readonly list_array = this.add(new List(() => new BookCell(CELL), SHELF));
  readonly stage = this.add(new BookStage({ x: PANEL.x, y: SHELF.y }));

  /** `bookSelect` is the frame's, so that the choice outlives the page. */
  constructor(
    protected readonly bookSelect: State<number>,
    red: TIP_TYPE,
  ) {
    super();
    // Choosing a book changes the shared state, which refills the shelf and moves the highlight;
    // the tap itself draws nothing.
    this.watchAll([bookSelect, TipRedPoints], () =>
      this.list_array.fill(bookRows(), (cell, { id, name }, index) => {
        cell.show(index, name, index === bookSelect.get(), getIsRedByKey(red, 'value', id));
        cell.onTap(() => bookSelect.set(index));
      }),
    );
    // A book's progress affects the stage but not the shelf, so the shelf is not watched against
    // it.
    this.watchAll([bookSelect, heavenlyBooks], () => this.stage.show(bookSelect.get(), this.book));
  }

  /**
   * Undefined when the choice lies outside the table, which callers have to allow for.
   */
  protected get row() {
    return bookRows()[this.bookSelect.get()];
  }

  /**
   * Looked up by the row's id, not by its place. It is undefined until the server has told of the
   * book.
   */
  protected get book() {
    return this.row && heavenlyBooks.get()[this.row.id];
  }
}

/**
 * Repairs the chosen book with its pages. Level and experience come from the shared state, while
 * the number of pages is asked for separately, on each new choice and after each repair.
 */
export class RepairPage extends BookPage {
  readonly img_zf = this.add(new Picture('tongyong/xiaodi2.png', { ...PANEL, y: 526, height: 136 }));
  readonly cell = this.img_zf.add(new RewardCell({ x: 18, y: 25, size: 86 }));
  readonly lab_info1 = this.img_zf.add(new Label(texts.TEXT_CGYX_INFO1, { ...LOOK.light, x: 120, y: 16, height: 28 }));
  readonly prg_repair = this.img_zf.add(new Bar('gold', { x: 120, y: 53, width: 290, height: 26 }));
  readonly lab_patchname = this.img_zf.add(new Label('', { ...LOOK.lightNote, size: 20, x: 120, y: 90, height: 30 }));
  /**
   * Has no x of its own, because showPages sets it right behind the name.
   */
  readonly lab_patchnum = this.img_zf.add(new Label('', { ...LOOK.light, color: COLOR.gold, y: 90, height: 30 }));
  readonly list_property = this.add(new ChangeLines({ ...PANEL, y: 668, lines: MAIN.length }));
  readonly btn_repair = this.add(new TextButton(texts.TEXT_CGYX_INFO11, 'blue', { ...BUTTON, x: 272, width: 180 }));
  readonly btn_allrepair = this.add(new TextButton(texts.TEXT_CGYX_INFO12, 'gold', { ...BUTTON, x: 486, width: 208 }));
  /**
   * Drops the answer to the latest count question; unset before the first one.
   */
  private stopCounting?: () => void;
  /** All pages may have gone, and the last count still shows. */
  private isCountOutdated = () => false;

  constructor(bookSelect: State<number>) {
    super(bookSelect, TIP_TYPE.TYPE_TSZF);
    btnAddClick(this.btn_repair, () => this.repair(REPAIR.once), 'again');
    btnAddClick(this.btn_allrepair, () => this.repair(REPAIR.all), 'once');
    this.watch(bookSelect, () => {
      // Called without a number first, so that the count of the book before vanishes at once and
      // does not stand beside the new name until the answer comes.
      this.showPages();
      this.askCount();
    });
    this.watchAll([bookSelect, heavenlyBooks], () => this.draw());
  }

  private draw() {
    const { row, book } = this;
    // Without a record there is no progress to show, so both panels go and the method stops.
    this.img_zf.visible = this.list_property.visible = book !== undefined;
    if (!row || !book) return;
    const now = bookBonus(row, book.level);
    // At the highest level there is no next one, and the lines get just the present values.
    const after = book.level < row.alllv ? bookBonus(row, book.level + 1) : undefined;
    // Experience is measured against what the present level takes; the second book at level 11
    // with none reads 0/192.
    this.prg_repair.show(book.exp, bookExperience(row, book.level));
    this.list_property.show(
      MAIN.map((key) => ({
        name: `${STATISTICS[key].name}:`,
        now: now[key],
        after: after?.[key],
      })),
    );
  }

  private askCount() {
    if (!this.row) return;
    // The reply does not say which item it counts, so only the latest question may be heard.
    this.stopCounting?.();
    // The choice may change before an answer arrives. If 7 comes for the first book after the
    // second was chosen, it is ignored, and the 9 that follows is shown.
    this.stopCounting = this.ask(
      CMD_BAG_ITEM_COUNT,
      { unused: 0, id: this.row.itemid },
      { done: ({ count }) => this.showPages(count), failed: showError },
      IN_BACKGROUND,
    );
  }

  /**
   * Leaving `num` out means not yet known and blanks the label, whereas a count of 0 is shown as a
   * number.
   */
  private showPages(num?: number) {
    if (!this.row) return;
    const pages = itemsOf(this.row.itemid, num ?? 0);
    // The cell's own number is emptied because the label beside the name shows the count.
    this.cell.show(pages).fot_num.value = '';
    this.cell.onTap(() => showTipGoLayer(pages));
    this.lab_patchname.text = format(texts.TEXT_CGYX_INFO2, this.row.name);
    // The name must already be set, since its measured width decides where the number starts.
    this.lab_patchnum.x = this.lab_patchname.x + this.lab_patchname.textWidth;
    this.lab_patchnum.text = num === undefined ? '' : formatNum(num);
  }

  private repair(mode: number) {
    // After a repair with all pages the guard drops further taps for as long as the count is still
    // due.
    if (!this.row || this.isCountOutdated()) return;
    // Remembered before the request, so that the answer can tell a rise in level from mere
    // experience.
    const level = this.book?.level;
    this.ask(
      CMD_SEAL_UPGRADE,
      { book: this.row.id, mode },
      {
        ...REFUSED,
        done: () => {
          // renew gives back a function that tells whether the new count is still awaited, and
          // after a repair with all pages it becomes the guard that the next tap asks.
          const isCountDue = renew(() => this.askCount());
          // A single page leaves enough for the next.
          if (mode === REPAIR.all) this.isCountOutdated = isCountDue;
          this.stage.book.leap();
          // The book is read again here and compared with the level from before, so the flash
          // marks a new level while the leap marks every success.
          if (this.book?.level !== level) this.stage.ani_up.goOff();
        },
        limit: says(texts.TEXT_CGYX_LV_MSG4),
        noItems: says(texts.TEXT_CGYX_LV_MSG5),
      },
    );
  }
}

/**
 * Shows the chosen book's slots for reading; changes are made in the popup that the button opens.
 */
export class AffixPage extends BookPage {
  readonly list_write = this.add(new SlotList({ ...PANEL, y: 526, height: 322 }));
  readonly btn_write = this.add(new TextButton(texts.TEXT_CGYX_INFO13, 'gold', { ...BUTTON, x: 386, width: 224 }));

  constructor(bookSelect: State<number>) {
    super(bookSelect, TIP_TYPE.TYPE_TSCZ);
    btnAddClick(this.btn_write, () => {
      // Without a record of the book the tap does nothing, because the popup cannot open without
      // one.
      if (this.book) popUp(UI_Name_Word, this.book);
    });
    // No handler is passed, so taps on the slots have no effect here. Watching the books brings in
    // what was written in the popup.
    this.watchAll([bookSelect, heavenlyBooks], () => this.list_write.showBook(this.book, texts.TEXT_CGYX_INFO7));
  }
}
