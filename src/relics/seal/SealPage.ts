/*
 * Shows one seal at a time with the books that count towards it, and lets the player activate the
 * one that is due. The chosen index, the books and the activated seals are watched together and
 * lead to a single draw, which sets everything that can change. Arrows just move the index, and an
 * activation just sends its request; the new look comes from the state that changes afterwards.
 */
import { format } from '@/core/format';
import { Box, Button, Label, Picture, RichText } from '@/engine';
import { Flash } from '@/growth/blocks/Flash';
import { state } from '@/session/state';
import { LOCK_PATH } from '@/ui/displayConstants';
import { says } from '@/ui/feedback';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { View } from '@/ui/screens';
import { AWAKENING, THRONE_HALL, TSZF_BOOK_ICON } from './art';
import { Floating, REFUSED } from './blocks';
import { type Book, CMD_SEAL_ACTIVATE } from './messages';
import { chapterOf, dueSealIndex, hasReached, meetsCondition } from './rules';
import { activatedSeals, heavenlyBooks } from './state';
import { bookRows, type SealRow, sealRows } from './tables';
import * as texts from './texts';

const SEAL = { x: 280, y: 270 };
/**
 * The order in the text table matters here: not active, ready to activate, active.
 */
const [INACTIVE, ACTIVATE, ACTIVE] = texts.TEXT_CGYX_INFO15;

/** One of the books that stand around the seal, lit once it has come far enough. */
class Witness extends Box {
  readonly img_bg = this.add(new Picture('', { anchor: 0.5 }));
  readonly img_icon = this.add(new Picture('', { width: 58, height: 58, anchor: 0.5 }));
  readonly lab_level = this.add(new Label('', { ...LOOK.amount, y: 50, anchor: 0.5 }));

  /**
   * Readiness is measured against the seal on show, so the same book can be lit for one seal and
   * dark for another.
   */
  show(index: number, book: Book | undefined, seal: SealRow) {
    const isReady = hasReached(book, seal);
    this.img_bg.skin = isReady ? 'tongyong/medallion_gold.png' : 'tongyong/medallion_dark.png';
    this.img_icon.skin = TSZF_BOOK_ICON[index] ?? '';
    this.img_icon.grey = !isReady;
    this.lab_level.text = book ? chapterOf(book.level) : '';
    this.lab_level.color = isReady ? COLOR.gold : COLOR.cream;
  }
}

/** Three on either side, on an arc. */
const witnessPlace = (index: number) => ({
  x: SEAL.x + (index < 3 ? -1 : 1) * (index % 3 === 1 ? 214 : 184),
  y: SEAL.y + ((index % 3) - 1) * 124 - 10,
});

export class SealPage extends View {
  /**
   * Fields are set up from top to bottom, so this picture has to come before everything that is
   * added to it.
   */
  readonly img_yx = this.add(new Picture(THRONE_HALL, { x: 40, y: 190, width: 560, height: 654 }));
  readonly seal = this.img_yx.add(new Floating(440, { x: SEAL.x, y: SEAL.y + 16 }));
  /**
   * The place decides position and icon, while the id finds the book in the state, so both are
   * kept. Place 0 stands at x 280 - 184 = 96, y 270 - 124 - 10 = 136; place 4 is the middle of the
   * right side at x 280 + 214 = 494, y 260.
   */
  private readonly witnesses = bookRows().map(({ id }, index) => ({
    id,
    witness: this.img_yx.add(new Witness(witnessPlace(index))),
  }));
  readonly lab_yxname = this.img_yx.add(new Label('', { ...LOOK.name, size: 52, x: SEAL.x, y: 62, anchor: 0.5 }));
  /**
   * The padlock and the text are its children, so hiding the strip hides them too.
   */
  readonly img_lock = this.img_yx.add(
    new Picture('tongyong/heidi1.png', { x: SEAL.x, y: 528, width: 520, height: 52, anchor: 0.5 }),
  );
  readonly img_padlock = this.img_lock.add(new Picture(LOCK_PATH, { x: 104, y: 26, height: 36, anchor: 0.5 }));
  readonly lab_lock = this.img_lock.add(new Label('', { ...LOOK.menu, x: 130, height: 52 }));
  readonly img_effect = this.img_yx.add(new Picture('tongyong/lacquer.png', { x: 70, y: 568, width: 420, height: 62 }));
  readonly html_yxinfo = this.img_effect.add(new RichText('', { x: 20, y: 19, width: 380, align: 'center' }));
  readonly ani_up = this.img_yx.add(new Flash(AWAKENING, { x: SEAL.x, y: SEAL.y + 110, scale: 1.25 }));
  readonly btn_activate = this.add(new TextButton('', 'gold', { x: 320, y: 886, width: 224, height: 60 }));
  readonly btn_left = this.add(new Button('tongyong/arrow_left.png', { x: 130, y: 886 }));
  readonly btn_right = this.add(new Button('tongyong/xiaojiantou.png', { x: 510, y: 886 }));
  private readonly sealIndex = state(0);

  constructor() {
    super();
    this.seal.img_icon.skin = 'yuxi/yuxi.png';
    // No limit is checked here: draw hides an arrow at its end of the table, which keeps the index
    // in range.
    btnAddClick(this.btn_left, () => this.sealIndex.update((index) => index - 1));
    btnAddClick(this.btn_right, () => this.sealIndex.update((index) => index + 1));
    // Goes to the next seal to be won whenever one is activated. With all of them active the due
    // index lies one past the table, and the minimum holds the page on the last seal. An empty
    // table gives -1, for which draw finds no row and returns.
    this.watch(activatedSeals, (ids) => this.sealIndex.set(Math.min(dueSealIndex(ids), sealRows().length - 1)));
    // The activated seals are watched here as well because the index may not move: when the last
    // seal is won, the button still has to change its caption.
    this.watchAll([this.sealIndex, heavenlyBooks, activatedSeals], () => this.draw(this.sealIndex.get()));
  }

  /** What goes by how far the books are. */
  get verdicts() {
    // Read by the frame for its details while this page is open.
    return [this.img_lock, this.btn_activate, ...this.witnesses.map(({ witness }) => witness)];
  }

  private draw(index: number) {
    const row = sealRows()[index];
    if (!row) return;
    const books = heavenlyBooks.get();
    const due = dueSealIndex(activatedSeals.get());
    const isMet = meetsCondition(books, row);
    this.lab_yxname.text = row.name;
    this.html_yxinfo.html = row.describe;
    this.lab_lock.text = format(texts.TEXT_CGYX_INFO8, chapterOf(row.condition));
    this.img_lock.visible = !isMet;
    // White leaves the picture's own colours as they are; the other tint dulls it.
    this.seal.img_icon.tint = isMet ? '#ffffff' : '#a89c98';
    this.seal.img_rays.visible = index < due;
    for (const [place, { id, witness }] of this.witnesses.entries()) witness.show(place, books[id], row);
    // Three cases: before the due index a seal is active, at the due index it can be activated if
    // its condition is met, and otherwise it is grey. At index 0 with none active, books at 39
    // leave the button grey and books at 40 offer it; once due is 1, the same seal reads as
    // active.
    if (index === due && isMet) this.btn_activate.offer(ACTIVATE, 'gold', () => this.activate(row), 'once');
    else this.btn_activate.offer(index < due ? ACTIVE : INACTIVE, 'grey');
    this.btn_left.visible = index > 0;
    this.btn_right.visible = index < sealRows().length - 1;
  }

  private activate({ id }: SealRow) {
    this.ask(
      CMD_SEAL_ACTIVATE,
      { seal: id },
      {
        ...REFUSED,
        // Plays the show and nothing more; caption and rays follow from the activated seals.
        done: () => {
          this.seal.leap();
          this.ani_up.goOff();
        },
        activeAlready: says(texts.TEXT_CGYX_ACTIVE_MSG4),
        notYet: says(texts.TEXT_CGYX_ACTIVE_MSG5),
      },
    );
  }
}
