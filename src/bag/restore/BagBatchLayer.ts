/*
 * Lets the player tick heroes or pieces of equipment, shows what restoring them costs and sends
 * the choice to the server. Selecting a tab empties the list and asks for its entries; each tick
 * then refreshes the price and the cells on the altar. A successful answer takes the restored
 * entries out of the list and shows the refund. The list and its ticks belong to the selected tab,
 * since the request names the kind by the tab's index.
 */
import type { Material } from '@/core/bag/entries';
import { range, sumOf } from '@/core/numbers';
import { Label } from '@/engine';
import { gameData } from '@/session';
import { ITEM_MAX } from '@/ui/displayConstants';
import { showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { TickPicker } from '@/ui/kit/Picker';
import { PriceButton } from '@/ui/kit/PriceButton';
import { TabBar } from '@/ui/kit/TabBar';
import { COMMON_REFUSALS, showRewardLayer } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_BagBatch } from '@/ui/screens';
import { ALTAR, EMPTY_CHEST } from '../art';
import { faceOf } from '../panels';
import { Scene } from '../Scene';
import * as texts from '../texts';
import { CMD_BAG_BATCH_BACK, CMD_BAG_BATCH_LIST, MOST_RESTORED, RESTORE_KIND } from './messages';
import { restorePrice } from './price';

/**
 * Adds the dialog to the shared table of screens, so that its name and type are known wherever
 * screens are opened by name.
 */
declare module '@/ui/screens' {
  interface Screens {
    BagBatchLayer: BagBatchLayer;
  }
}

/** All of them are cultivated, so none needs the tag that says so. */
const face = (entry: Material) => ({ ...faceOf(entry), tag: undefined });
/**
 * The middle of the board, which runs from 16 to 624.
 */
const centred = { x: 320, width: 540, align: 'center', anchor: 0.5 } as const;

/** Takes up to five heroes or pieces all the way back at once. */
export class BagBatchLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: texts.TEXT_BAG_BATCH }));
  readonly btn_close = this.board.btn_close;
  readonly altar = this.add(new Scene(ALTAR, { y: 186, height: 196 }));
  readonly lab_info1 = this.add(new Label(texts.TEXT_BAG_BATCH_INFO1, { ...LOOK.scene, ...centred, y: 358 }));
  /**
   * The range includes both ends, so 0 to 4 makes five cells, 102 apart: at x 34, 136, 238, 340
   * and 442.
   */
  private readonly chosen = range(0, MOST_RESTORED - 1).map((index) =>
    this.altar.add(new OwnedCell({ name: `img_chosen${index + 1}`, x: 34 + index * 102, y: 40 })),
  );
  readonly list_bag = this.add(
    new TickPicker<Material>({
      x: 40,
      y: 388,
      width: 560,
      height: 412,
      named: true,
      face,
      key: ({ uniqueid }) => uniqueid,
    }),
  );
  readonly lab_info2 = this.add(new Label(texts.TEXT_BAG_BATCH_INFO2, { ...LOOK.note, size: 20, ...centred, y: 822 }));
  readonly btn_back = this.add(new PriceButton(texts.TEXT_BAG_BATCH_INFO3, 'gold', { x: 320, y: 878 }));
  /**
   * The slice leaves out the first title of the bag's tabs. What remains must keep the order of
   * RESTORE_KIND, as the selected index is sent as the kind.
   */
  readonly tab_bag = this.add(
    new TabBar(texts.TEXT_BAG_TAB.slice(1, 3), { x: 320, y: 984, width: 360, height: 56, anchor: [0.5, 1] }),
  );
  /**
   * Undefined while the answer for a tab is awaited.
   */
  private entries?: readonly Material[];

  override init() {
    btnAddClick(this.btn_back, () => this.restore());
    this.list_bag.lab_none.img_none.skin = EMPTY_CHEST;
    this.list_bag.most = MOST_RESTORED;
    this.list_bag.onTick = () => this.showChoice();
    this.tab_bag.onSelect = (kind) => {
      // Drops the old entries and ticks before asking, so that nothing ticked under one tab can be
      // sent with the kind of the other.
      this.showEntries(undefined);
      this.ask(
        CMD_BAG_BATCH_LIST,
        { kind, start: 0, end: ITEM_MAX },
        { done: ({ entries }) => this.showEntries(entries), failed: showError },
        { fillsList: true },
      );
    };
    // Comes after the handlers are set, because selecting the tab is what asks for the first list.
    this.tab_bag.select(RESTORE_KIND.heroes);
    this.watch(gameData.game.diamondNum, () => this.showChoice());
  }

  private showEntries(entries: readonly Material[] | undefined) {
    this.entries = entries;
    this.list_bag.ticked = [];
    this.list_bag.show(entries);
  }

  private showChoice() {
    const { ticked } = this.list_bag;
    this.btn_back.showPrice(sumOf(ticked, restorePrice));
    // Goes through the cells and not the ticks: with two ticked, the last three cells get
    // undefined and lose both face and tap.
    for (const [index, cell] of this.chosen.entries()) {
      const entry = ticked[index];
      cell.show(entry && face(entry)).onTap(entry && (() => this.list_bag.untick([entry])));
    }
  }

  private restore() {
    // The ids go out in the order in which they were ticked.
    const uniqueids = this.list_bag.ticked.map(({ uniqueid }) => uniqueid);
    if (uniqueids.length === 0) return showTipLayer(texts.TEXT_BAG_BATCH_INFO4);
    this.ask(
      CMD_BAG_BATCH_BACK,
      { kind: this.tab_bag.selectedIndex, uniqueids },
      {
        // Entries are matched by uniqueid, and the answer may hold null in place of one, hence the
        // optional access. Showing the rest also clears the ticks.
        done: ({ restored, refund }) => {
          this.showEntries(this.entries?.filter((entry) => !restored.some((it) => it?.uniqueid === entry.uniqueid)));
          showRewardLayer(refund);
        },
        ...COMMON_REFUSALS,
      },
    );
  }
}
screen(UI_Name_BagBatch, BagBatchLayer);
firstArt(UI_Name_BagBatch, () => [ALTAR]);
