import { Box, List, Picture, type Placement } from '@/engine';
import { whenListed } from '../screens';
import { EmptyNotice } from './EmptyNotice';

export interface WellListOptions extends Placement {
  width: number;
  height: number;
  /** What it says when there is nothing; "暂无数据" unless given. */
  empty?: string;
  columns?: number;
  gapX?: number;
  gapY?: number;
  /** Around the cells, for what sticks out of them. */
  padding?: number;
}

const RIM = 6;
/** The landscape at the foot: its height, the bare silk around it, and the least scale at which it may stand. */
const FOOT = { height: 160, around: 24, smallest: 0.7 };

/** A list sunk into the silk, which says so when it is empty. */
export class WellList<Cell extends Box> extends Box {
  readonly img_well = this.add(new Picture('tongyong/well.png', { width: this.width, height: this.height }));
  /** Few rows leave the foot of a high list bare. */
  readonly img_foot = this.add(
    new Picture('tongyong/still_lake.png', { x: this.width / 2, anchor: [0.5, 1], alpha: 0.6, visible: false }),
  );
  readonly list: List<Cell>;
  readonly lab_none: EmptyNotice;
  private hasExpired = false;

  /** `makeCell` is told the width that one column has. */
  constructor(makeCell: (width: number) => Cell, options: WellListOptions) {
    super(options);
    const { empty, columns = 1, gapX = 6, gapY = 6, padding = 4 } = options;
    const inside = { x: RIM, y: RIM, width: this.width - 2 * RIM, height: this.height - 2 * RIM };
    const cellWidth = (inside.width - 2 * padding + gapX) / columns - gapX;
    this.list = this.add(new List(() => makeCell(cellWidth), { ...inside, columns, gapX, gapY, padding }));
    this.lab_none = this.add(new EmptyNotice(this.list, empty));
  }

  /** Nothing stands for an answer that has not come yet. */
  fill<Item>(items: readonly Item[] | undefined, draw: (cell: Cell, item: Item, index: number) => void) {
    if (!items) return this.expire();
    this.clearExpired();
    this.list.fill(items, draw);
    this.lab_none.visible = items.length === 0;
    this.layFoot();
  }

  /** What it shows, such as another tab's rows, stays in sight for as long as its successor is awaited. */
  expire() {
    this.hasExpired = true;
    whenListed(this, () => this.clearExpired());
  }

  /** Neither rows nor a notice: nothing is known. */
  protected clear() {
    this.list.fill([], () => {});
    // A finger may just have set it gliding.
    this.list.scrollToIndex(0);
    this.lab_none.visible = false;
    this.layFoot();
  }

  private clearExpired() {
    if (!this.hasExpired) return;
    this.hasExpired = false;
    this.clear();
  }

  override find(name: string) {
    return super.find(name) ?? this.list.find(name);
  }

  protected override resized() {
    this.img_well.height = this.height;
    this.list.height = this.height - 2 * RIM;
    this.lab_none.centreIn(this.list);
    this.layFoot();
  }

  private layFoot() {
    const room = this.list.height - this.list.contentHeight - FOOT.around;
    const scale = Math.min(1, room / FOOT.height);
    this.img_foot.visible = this.list.length > 0 && scale >= FOOT.smallest;
    this.img_foot.scale.set(scale);
    this.img_foot.y = this.height - FOOT.around / 2 - RIM;
  }
}
