/** What the seal's pages and the affix screens are made of. */
import { ITEM_TYPE } from '@/core/enums';
import { TEXT_DJLB_INFO8 } from '@/core/texts';
import { Box, Ease, Label, List, Picture, type Placement, Timeline, tweenFrom } from '@/engine';
import { LIGHT } from '@/growth/art';
import { Flash } from '@/growth/blocks/Flash';
import { says, showError } from '@/ui/feedback';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { describeReward } from '@/ui/rewards';
import { LARGE_BOOK, STUDY } from './art';
import type { Book } from './messages';
import { chapterOf } from './rules';
import { affixRow, bookRows, slotLevels } from './tables';
import { TEXT_CGYX_INFO6 } from './texts';

/** What every command of the seal may answer. */
export const REFUSED = { failed: showError, levelTooLow: says(TEXT_DJLB_INFO8) };

/**
 * Dresses an affix id as an item, so that cells, panels and the colour lookup for rewards can take
 * it like any other. The count is always one and therefore hidden.
 */
export const affixOf = (id: number) => ({ type: ITEM_TYPE.TYPE_词缀, id, num: 1, hidesCount: true });

/** A thing that floats before slowly turning rays; x and y are its centre. */
export class Floating extends Box {
  readonly img_rays: Picture;
  /**
   * This field is set up before the constructor body adds the rays, so without the depth the rays
   * would lie over the icon.
   */
  readonly img_icon = this.add(new Picture('', { anchor: 0.5, depth: 1 }));

  /**
   * `glory` is the width of the rays; the icon keeps its own size.
   */
  constructor(glory: number, place: Placement) {
    super(place);
    this.img_rays = this.add(new Picture('res/ui/rays.png', { width: glory, anchor: 0.5 }));
    // A full turn ends where it began, so the loop shows no jump.
    new Timeline(this, 1).track(this.img_rays, { angle: { 0: 0, 40: 360 } }).play({ loop: true });
    // Starts and ends at 0 for the same reason, rising to -7 and sinking to 5 between.
    new Timeline(this, 4)
      .track(this.img_icon, { y: { 0: 0, 2: -5, 4: -7, 6: -5, 10: 3, 12: 5, 14: 3, 16: 0 } })
      .play({ loop: true });
  }

  /**
   * The tween runs from 1.25 to the scale the icon has at the call. Setting it to 1 first keeps a
   * second leap during the first from ending at a size in between.
   */
  leap() {
    this.img_icon.scale.set(1);
    tweenFrom(this.img_icon, { scale: 1.25 }, 320, { ease: Ease.circOut });
  }
}

/** The chosen book above its desk, with its name and its chapter. */
export class BookStage extends Box {
  /**
   * The fields below measure from this box's width and height, which the constructor hands to
   * super before any of them is set up.
   */
  readonly img_bg = this.add(new Picture(STUDY));
  readonly book = this.add(new Floating(280, { x: this.width / 2, y: 146 }));
  readonly ani_up = this.add(new Flash(LIGHT.skill, { x: this.width / 2, y: 146, scale: 1.4 }));
  readonly lab_bookname = this.add(new Label('', { ...LOOK.name, x: this.width / 2, y: 36, anchor: 0.5 }));
  readonly lab_bookinfo = this.add(
    new Label('', { ...LOOK.menu, size: 28, x: this.width / 2, y: this.height - 30, anchor: 0.5 }),
  );

  constructor(place: Placement) {
    super({ width: 428, height: 330, ...place });
  }

  /**
   * Picture and name go by the place and show even without a book; just the chapter needs the
   * record.
   */
  show(index: number, book?: Book) {
    this.book.img_icon.skin = LARGE_BOOK[index] ?? '';
    this.lab_bookname.text = bookRows()[index]?.name ?? '';
    this.lab_bookinfo.text = book ? chapterOf(book.level) : '';
  }
}

class SlotRow extends Box {
  readonly img_bg = this.add(new Picture('tongyong/xiaodi2.png', { width: this.width, height: this.height }));
  readonly cell = this.add(new OwnedCell({ x: 14, y: 8, size: this.height - 16 }));
  readonly lab_name = this.add(new Label('', { ...LOOK.light, x: this.height + 10, height: this.height }));
  readonly lab_info = this.add(
    new Label('', {
      ...LOOK.lightNote,
      color: COLOR.gold,
      x: this.width - 18,
      width: 196,
      height: this.height,
      align: 'right',
      anchor: [1, 0],
    }),
  );

  /** `lockedUntil` is the level that will open it. */
  show(affix: number | undefined, vacant: string, lockedUntil?: number) {
    // A locked slot drops its affix here, so whatever it might hold is not shown. The test is for
    // undefined rather than for a falsy value, so a level of 0 would still count as a lock.
    const row = lockedUntil === undefined ? affixRow(affix) : null;
    this.img_bg.skin = lockedUntil === undefined ? 'tongyong/xiaodi2.png' : 'tongyong/well.png';
    this.lab_info.text = row?.describe ?? '';
    if (row) this.cell.show(affixOf(row.id));
    else this.cell.showVacant(lockedUntil !== undefined);
    // Three texts: the chapter that opens a locked slot, the affix's name in its reward colour, or
    // the vacant text when there is no affix to show.
    const [text, color] =
      lockedUntil !== undefined
        ? [chapterOf(lockedUntil) + TEXT_CGYX_INFO6, COLOR.faint]
        : [row?.name ?? vacant, (row && describeReward(affixOf(row.id))?.color) ?? COLOR.jade];
    this.lab_name.text = text;
    this.lab_name.color = color;
  }
}

const SLOTS_IN_SIGHT = 5;
const GAP = 4;

/** The affix slots of a book. */
export class SlotList extends List<SlotRow> {
  /**
   * The gap is added once before dividing because five rows have just four gaps between them. A
   * height of 481 gives (481 + 4) / 5 - 4 = 93 a row, and 5 * 93 + 4 * 4 is 481 again.
   */
  constructor(place: Placement & { width: number; height: number }) {
    const row = { width: place.width, height: (place.height + GAP) / SLOTS_IN_SIGHT - GAP };
    super(() => new SlotRow(row), { ...place, gapY: GAP });
  }

  /** `vacant` is what an empty slot says; `choose` hears of a tap on an open one. */
  showBook(book: Book | undefined, vacant: string, choose?: (slot: number) => void) {
    // The table decides how many slots there are, not the book's content, so empty and locked ones
    // get a row too. Without a book the list is empty.
    this.fill(book ? slotLevels(book.id) : [], (row, level, slot) => {
      const isOpen = (book?.level ?? 0) >= level;
      row.show(book?.content[slot], vacant, isOpen ? undefined : level);
      // Passing undefined takes away a handler that the row may have from an earlier fill, when it
      // stood for an open slot.
      row.onTap(isOpen && choose ? () => choose(slot) : undefined);
    });
  }
}
