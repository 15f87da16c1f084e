/*
 * Lists the affixes in the bag and offers one action for the selected one. Depending on the mode
 * that action writes it into a slot of the given book or decomposes it. The list is asked for on
 * opening; writing closes the popup, while decomposing stays and rebuilds the list from the reply.
 * Requests name an affix by its place, so the places on screen must match the server's latest
 * list.
 */
import { EMPTY_CHEST } from '@/bag/art';
import { says } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { type DetailAction, DetailPanel } from '@/ui/kit/DetailPanel';
import { Picker } from '@/ui/kit/Picker';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_WordBag } from '@/ui/screens';
import { affixOf, REFUSED } from './blocks';
import { type Book, CMD_AFFIX_BAG, CMD_AFFIX_DECOMPOSE, CMD_AFFIX_WRITE, EVERY_BOOK } from './messages';
import { CZBB_BAG_TYPE } from './rules';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    WordBagLayer: WordBagLayer;
  }
}

/** Equal affixes differ only in their place in the server's list, by which requests name them. */
interface Listed {
  id: number;
  index: number;
}

/**
 * Refusals that writing and decomposing have in common; a wrong book can only come up in writing.
 */
const NOT_DONE = { ...REFUSED, locked: says(texts.TEXT_CGYX_AFFIX_MSG4), noItems: says(texts.TEXT_CGYX_LV_MSG5) };
/**
 * Below the panel the list is 972 - 414 = 558 high; without the panel it starts at the top and has
 * 972 - 190 = 782.
 */
const GRID = { x: 40, width: 560, top: 190, belowPanel: 414, bottom: 972 };

export class WordBagLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/bt_cizhuibeibao.png' }));
  readonly img_gem = this.add(new DetailPanel({ x: GRID.x, y: GRID.top, visible: false }));
  readonly list_array = this.add(
    new Picker<Listed>({
      x: GRID.x,
      y: GRID.belowPanel,
      width: GRID.width,
      height: GRID.bottom - GRID.belowPanel,
      columns: 6,
      face: ({ id }) => affixOf(id),
      // The id would not do as a key, since two equal affixes would then count as one entry.
      key: ({ index }) => index,
    }),
  );

  /**
   * When decomposing, the book serves just to choose the first selection, and the slot is not
   * used.
   */
  override init(mode: CZBB_BAG_TYPE, book: Book, slot = 0) {
    const writes = mode === CZBB_BAG_TYPE.TYPE_EQUIP;
    const actionFor = ({ index }: Listed): DetailAction =>
      writes
        ? { name: 'btn_equip', text: texts.TEXT_CGYX_INFO10, run: () => this.write(book, slot, index), stake: 'once' }
        : {
            name: 'btn_decompose',
            text: texts.TEXT_CGYX_INFO21,
            tone: 'red',
            run: () => this.decompose(index),
            stake: 'once',
          };
    this.list_array.lab_none.img_none.skin = EMPTY_CHEST;
    // Set before the request, because the answer selects an entry and its panel has to be filled
    // then. Without an entry nothing is drawn; list hides the panel when the bag is empty.
    this.list_array.onSelect = (entry) =>
      entry && this.img_gem.show(affixOf(entry.id), { actions: [actionFor(entry)], item: entry });
    this.ask(
      CMD_AFFIX_BAG,
      { book: writes ? book.id : EVERY_BOOK },
      {
        ...REFUSED,
        done: ({ affixes }) => {
          this.list(affixes);
          // Comes after the list is filled, as there is nothing to select before. It looks for an
          // affix the book already has: with 23201, 23101, 23101 and a book holding 23101, place 1
          // is chosen.
          this.list_array.select(({ id }) => book.content.includes(id));
        },
      },
    );
  }

  private list(affixes: readonly number[]) {
    this.img_gem.visible = affixes.length > 0;
    this.list_array.y = this.img_gem.visible ? GRID.belowPanel : GRID.top;
    this.list_array.height = GRID.bottom - this.list_array.y;
    // Places are numbered afresh each time. Once place 1 of three is gone, the former place 2 is
    // 1, and a request with the old number would name the wrong affix.
    this.list_array.show(affixes.map((id, index) => ({ id, index })));
  }

  private write({ id }: Book, slot: number, index: number) {
    this.ask(
      CMD_AFFIX_WRITE,
      { book: id, slot, index },
      { ...NOT_DONE, done: () => this.close(), wrongBook: says(texts.TEXT_CGYX_AFFIX_MSG6) },
    );
  }

  private decompose(index: number) {
    this.ask(
      CMD_AFFIX_DECOMPOSE,
      { index },
      {
        ...NOT_DONE,
        // The reply carries the affixes that are left, so the bag need not be asked for again.
        done: ({ rewards, affixes }) => {
          showRewardLayer(rewards);
          this.list(affixes);
        },
      },
    );
  }
}
screen(UI_Name_WordBag, WordBagLayer);
