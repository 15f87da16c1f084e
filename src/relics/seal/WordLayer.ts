/*
 * Shows the affixes of one book, slot by slot, with up to two lines of what they add up to. It
 * opens with the book it is given and then follows the shared state, so an affix written in the
 * bag popup shows up here without a call between the two. An open slot leads to the bag for
 * writing into that slot, the button to the bag for decomposing.
 */
import { TEXT_RUNE_INFO1 } from '@/core/texts';
import { Label, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { Dialog, screen, UI_Name_Word, UI_Name_WordBag } from '@/ui/screens';
import { LARGE_BOOK, STUDY } from './art';
import { Floating, SlotList } from './blocks';
import type { Book } from './messages';
import { affixSums, CZBB_BAG_TYPE, sumText } from './rules';
import { heavenlyBooks } from './state';
import { bookRows } from './tables';
import { TEXT_CGYX_INFO9, TEXT_CGYX_INFO16 } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    WordLayer: WordLayer;
  }
}

const WORDS_X = 28;
/**
 * Shared by the picture and the panel beside it, so that both end at 394, just above the slots at
 * 402.
 */
const HEAD = { y: 190, height: 204 };

/** The affixes written in one book, and what they come to. */
export class WordLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/bt_cizhui.png' }));
  readonly img_study = this.add(new Picture(STUDY, { x: 40, ...HEAD }));
  readonly book = this.img_study.add(new Floating(280, { x: 132, y: 100, scale: 0.76 }));
  readonly img_info = this.add(new Picture('tongyong/lacquer.png', { x: 311, width: 289, ...HEAD }));
  readonly lab_bookname = this.img_info.add(new Label('', { ...LOOK.name, x: WORDS_X, y: 18 }));
  readonly lab_title = this.img_info.add(
    new Label(TEXT_RUNE_INFO1, { ...LOOK.lightNote, size: 20, x: WORDS_X, y: 76 }),
  );
  readonly lab_property1 = this.img_info.add(new Label('', { ...LOOK.menu, color: COLOR.gold, x: WORDS_X, y: 110 }));
  readonly lab_property2 = this.img_info.add(new Label('', { ...LOOK.menu, color: COLOR.gold, x: WORDS_X, y: 148 }));
  readonly list_array = this.add(new SlotList({ x: 40, y: 402, width: 560, height: 481 }));
  readonly btn_bag = this.add(new TextButton(TEXT_CGYX_INFO16, 'gold', { x: 320, y: 934, width: 224 }));
  /**
   * The latest known record of the book, passed on to the bag. It is unset until init, which has
   * to fill it before it starts to watch.
   */
  private info!: Book;

  override init(book: Book) {
    // A book that is not in the table gives -1, and picture and name then stay blank.
    const index = bookRows().findIndex(({ id }) => id === book.id);
    this.info = book;
    this.book.img_icon.skin = LARGE_BOOK[index] ?? '';
    this.lab_bookname.text = bookRows()[index]?.name ?? '';
    btnAddClick(this.btn_bag, () => this.openBag(CZBB_BAG_TYPE.TYPE_DECOMPOSE));
    // The state may not hold this book, for instance before the seal's data has come; then the
    // record given on opening is kept.
    this.watch(heavenlyBooks, (books) => this.draw(books[book.id] ?? this.info));
  }

  private draw(book: Book) {
    // Kinds beyond the second are not shown, and a line without a sum is emptied. For example, the
    // affixes 23101, 123102, 23102 and 404 come to a critical rate of +0.5% and an attack of +40.
    const [first = '', second = ''] = affixSums(book).map(([type, sum]) => sumText(type, sum));
    // Kept up to date so that the bag gets the present content, from which it makes its first
    // selection.
    this.info = book;
    this.lab_property1.text = first;
    this.lab_property2.text = second;
    this.list_array.showBook(book, TEXT_CGYX_INFO9, (slot) => this.openBag(CZBB_BAG_TYPE.TYPE_EQUIP, slot));
  }

  /**
   * Decomposing concerns no slot, so the button leaves it out and the bag falls back to its
   * default.
   */
  private openBag(mode: CZBB_BAG_TYPE, slot?: number) {
    popUp(UI_Name_WordBag, mode, this.info, slot);
  }
}
screen(UI_Name_Word, WordLayer);
