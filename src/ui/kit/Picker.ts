import { clamp } from '@/core/numbers';
import { res } from '@/core/res';
import { TEXT_BAG_NONE } from '@/core/texts';
import type { Placement } from '@/engine';
import { ITEM_MAX } from '../displayConstants';
import { vzSoundManager } from '../sound';
import type { Face } from './faces';
import { MoreBelow } from './MoreBelow';
import { OwnedCell } from './OwnedCell';
import { PagedList, type PageRequest } from './pagedList';
import { WellList } from './WellList';

export interface GridOptions<Entry> extends Placement {
  width: number;
  height: number;
  face(entry: Entry): Face;
  /** What stays the same when an entry is replaced by its newer record, such as its `uniqueid`; else the entry itself. */
  key?(entry: Entry): unknown;
  empty?: string;
  /** Five unless given. */
  columns?: number;
  /** Each cell has its name below it. */
  named?: boolean;
}

/** A grid of what the player owns, filled by `show` or page by page. */
abstract class OwnedGrid<Entry> extends WellList<OwnedCell> {
  protected entries: readonly Entry[] = [];
  protected readonly keyOf: (entry: Entry) => unknown;
  private pages?: PagedList<Entry>;
  private readonly face: (entry: Entry) => Face;

  constructor({
    face,
    key = (entry) => entry,
    empty = TEXT_BAG_NONE,
    columns = 5,
    named,
    ...place
  }: GridOptions<Entry>) {
    const caption = named ? 'tagged' : 'none';
    super((size) => new OwnedCell({ size, caption }), {
      ...place,
      empty,
      columns,
      gapX: named ? 24 : 16,
      gapY: named ? 12 : 18,
      padding: 14,
    });
    // Three named rows fill a usual grid exactly.
    if (named) this.add(new MoreBelow(this.list, { x: this.width / 2, y: this.height - 3 }));
    this.face = face;
    this.keyOf = key;
  }

  /** Nothing stands for an answer that has not come yet. */
  show(entries: readonly Entry[] | undefined) {
    this.fill(entries, (cell, entry, index) => {
      this.mark(cell.show(this.face(entry)), entry, index);
      const tap = () => {
        vzSoundManager.playEffect(res.Sound.sound_btn);
        this.tapped(entry, index);
      };
      cell.onTap(tap);
    });
    if (entries) this.set(entries);
  }

  protected override clear() {
    super.clear();
    this.set([]);
  }

  private set(entries: readonly Entry[]) {
    this.entries = entries;
    this.changed();
  }

  /** Asks for the first page now, and for the next whenever the player nears the end or little is left. */
  showPages(fetch: (request: PageRequest<Entry>) => void) {
    const pages: PagedList<Entry> = new PagedList({
      pageSize: ITEM_MAX,
      fetch,
      changed: (entries) => {
        // The grid may have gone on to another list, such as another tab's.
        if (this.pages !== pages) return;
        this.show(pages.known);
        if (entries.length < ITEM_MAX) pages.more();
      },
    });
    this.pages = pages;
    this.list.onEnd = () => pages.more();
    pages.restart();
    return pages;
  }

  protected abstract mark(cell: OwnedCell, entry: Entry, index: number): void;
  protected abstract tapped(entry: Entry, index: number): void;
  protected abstract changed(): void;
}

/** One entry is selected: at first the first, and when that one goes, the one that takes its place. */
export class Picker<Entry> extends OwnedGrid<Entry> {
  /** Called whenever the selection or its record changes; with nothing when the grid has become empty. */
  onSelect?: (entry: Entry | undefined) => void;
  private current?: Entry;
  private index = 0;

  get selected() {
    return this.current;
  }

  get selectedIndex() {
    return this.current === undefined ? -1 : this.index;
  }

  /** Selects the first entry that fits, if one does, and brings it into sight. */
  select(fits: (entry: Entry, index: number) => boolean) {
    const index = this.entries.findIndex(fits);
    if (index < 0) return;
    this.selectAt(index);
    if (!this.list.cellAt(index)) this.list.scrollToIndex(index);
  }

  protected mark(cell: OwnedCell, _entry: Entry, index: number) {
    cell.selected = index === this.index;
  }

  protected tapped(_entry: Entry, index: number) {
    this.selectAt(index);
  }

  protected changed() {
    const { current, entries, keyOf } = this;
    const isIt = (entry?: Entry) => entry !== undefined && current !== undefined && keyOf(entry) === keyOf(current);
    // Of several equal entries, the very one stays selected.
    const kept = isIt(entries[this.index]) ? this.index : entries.findIndex(isIt);
    this.selectAt(kept < 0 ? clamp(this.index, 0, entries.length - 1) : kept);
  }

  private selectAt(index: number) {
    const entry = this.entries[index];
    if (index === this.index && entry === this.current) return;
    this.index = index;
    this.current = entry;
    this.list.redraw();
    this.onSelect?.(entry);
  }
}

/** Any number of entries are ticked. What leaves the grid loses its tick. */
export class TickPicker<Entry> extends OwnedGrid<Entry> {
  onTick?: (ticked: readonly Entry[]) => void;
  /** A tap on one more does nothing. */
  most = Infinity;
  private keys = new Set<unknown>();

  /** In the order in which they were ticked. */
  get ticked() {
    const byKey = new Map(this.entries.map((entry) => [this.keyOf(entry), entry]));
    return [...this.keys].flatMap((key) => byKey.get(key) ?? []);
  }
  set ticked(entries: readonly Entry[]) {
    this.keys = new Set(entries.map(this.keyOf));
    this.list.redraw();
    this.onTick?.(this.ticked);
  }

  /** Ticks the first so many that have no tick yet. Gives them, for a check box that is to `untick` them again. */
  tickMore(count: number, isAllowed: (entry: Entry) => boolean = () => true) {
    const added = this.entries.filter((entry) => !this.keys.has(this.keyOf(entry)) && isAllowed(entry)).slice(0, count);
    this.ticked = [...this.ticked, ...added];
    return added;
  }

  untick(entries: readonly Entry[]) {
    const gone = new Set(entries.map(this.keyOf));
    this.ticked = this.ticked.filter((entry) => !gone.has(this.keyOf(entry)));
  }

  protected mark(cell: OwnedCell, entry: Entry) {
    cell.ticked = this.keys.has(this.keyOf(entry));
  }

  protected tapped(entry: Entry) {
    if (this.keys.has(this.keyOf(entry))) this.untick([entry]);
    else if (this.keys.size < this.most) this.ticked = [...this.ticked, entry];
  }

  protected changed() {
    const left = this.ticked;
    if (left.length < this.keys.size) this.ticked = left;
  }
}
