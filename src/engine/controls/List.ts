import type { Box } from '../Box';
import { shownItems } from '../sight';
import { Scroller, type ScrollOptions } from './Scroller';

export interface ListOptions extends ScrollOptions {
  direction?: 'vertical' | 'horizontal';
  /** Cells side by side in a vertical list. */
  columns?: number;
  /** Cells above one another in a horizontal list, which fills column by column. */
  rows?: number;
  /** Space between cells; negative when they overlap. */
  gapX?: number;
  gapY?: number;
  /** Room between the list's edge and its cells, for their shadows and red dots. */
  padding?: number;
  /** Content that is narrower than the list stands in its middle. */
  centred?: boolean;
}

/** Rows or a grid of any length. Only the cells in sight exist; they are drawn anew as they are reused. */
export class List<Cell extends Box> extends Scroller {
  private readonly options: ListOptions;
  private readonly makeCell: () => Cell;
  private readonly shown = new Map<number, Cell>();
  private readonly spare: Cell[] = [];
  private cellSize?: { width: number; height: number };
  private count = 0;
  private draw?: (cell: Cell, index: number) => void;

  /** All cells have the size of the first. */
  constructor(makeCell: () => Cell, options: ListOptions) {
    super(options);
    this.makeCell = makeCell;
    this.options = options;
    this.content.sortableChildren = true;
  }

  get length() {
    return this.count;
  }

  /** Shows these items and keeps the scroll position. `draw` must set everything that differs between items. */
  fill<Item>(items: readonly Item[], draw: (cell: Cell, item: Item, index: number) => void) {
    this.count = items.length;
    this.draw = (cell, index) => {
      const item = items[index] as Item;
      // A record that has grown is another object, and yet the same thing.
      shownItems.set(cell, Object(item).id ?? item);
      draw(cell, item, index);
    };
    this.redraw();
  }

  redraw() {
    // Last in, first out: each cell returns to its index and finds most of its texts unchanged.
    for (const index of [...this.shown.keys()].sort((a, b) => b - a)) this.retire(index);
    if (this.count > 0 && !this.cellSize) {
      const first = this.content.add(this.makeCell());
      this.cellSize = { width: first.width * first.scale.x, height: first.height * first.scale.y };
      this.spare.push(first);
    }
    const { gapX = 0, gapY = 0, padding = 0 } = this.options;
    const lanes = Math.min(this.lanes, this.count);
    const steps = Math.ceil(this.count / this.lanes);
    const [columns, rows] = this.horizontal ? [steps, lanes] : [lanes, steps];
    this.setContentSize(
      Math.max(0, columns * this.pitch.x - gapX) + 2 * padding,
      Math.max(0, rows * this.pitch.y - gapY) + 2 * padding,
    );
    for (const cell of this.spare) cell.visible = false;
  }

  /** Those in sight. */
  get cells(): readonly Cell[] {
    return [...this.shown.values()];
  }

  /** The cell of an item, while it is in sight. */
  cellAt(index: number) {
    return this.shown.get(index);
  }

  override find(name: string) {
    return /^\d+$/.test(name) ? this.cellAt(Number(name)) : super.find(name);
  }

  scrollToIndex(index: number, ms = 0) {
    const axis = this.horizontal ? 'x' : 'y';
    this.scrollTo({ [axis]: Math.floor(index / this.lanes) * this.pitch[axis] }, ms);
  }

  private get horizontal() {
    return this.options.direction === 'horizontal';
  }

  private get lanes() {
    return (this.horizontal ? this.options.rows : this.options.columns) ?? 1;
  }

  private get pitch() {
    const { width = 0, height = 0 } = this.cellSize ?? {};
    return { x: width + (this.options.gapX ?? 0), y: height + (this.options.gapY ?? 0) };
  }

  protected override resized() {
    this.redraw();
  }

  private retire(index: number) {
    const cell = this.shown.get(index);
    if (cell) this.spare.push(cell);
    this.shown.delete(index);
  }

  protected scrolled() {
    if (!this.cellSize) return;
    const { lanes, pitch, horizontal } = this;
    const { padding = 0, centred } = this.options;
    const [from, sight, step, size] = horizontal
      ? [this.scrollX - padding, this.width, pitch.x, this.cellSize.width]
      : [this.scrollY - padding, this.height, pitch.y, this.cellSize.height];
    const first = Math.max(0, Math.floor((from - size) / step) + 1) * lanes;
    const sightEnd = Math.ceil((from + sight) / step) * lanes;
    const end = Math.min(this.count, sightEnd);
    for (const index of this.shown.keys()) if (index < first || index >= end) this.retire(index);

    const left = padding + (centred ? Math.max(0, this.width - this.content.width) / 2 : 0);
    for (let index = first; index < end; index++) {
      if (this.shown.has(index)) continue;
      const cell = this.spare.pop() ?? this.content.add(this.makeCell());
      const [lane, line] = [index % lanes, Math.floor(index / lanes)];
      const [column, row] = horizontal ? [line, lane] : [lane, line];
      cell.x = left + column * pitch.x + cell.pivot.x * cell.scale.x;
      cell.y = padding + row * pitch.y + cell.pivot.y * cell.scale.y;
      cell.depth = index;
      cell.visible = true;
      this.shown.set(index, cell);
      this.draw?.(cell, index);
    }
    // Beyond the edge a cell is not seen and soon used again. Hiding it would have PixiJS set up the whole list anew.
    for (const cell of this.spare) if (cell.depth >= first && cell.depth < sightEnd) cell.visible = false;
  }
}
