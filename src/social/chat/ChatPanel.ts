import type { ChatRecord } from '@/core/records';
import { Panel } from '@/engine';
import { ChatCell } from './ChatCell';

const SCROLL_MS = 100;

/** The lines of one channel. A line keeps its cell for as long as it is listed, and only those in sight are drawn. */
export class ChatPanel extends Panel {
  private cells = new Map<ChatRecord, ChatCell>();
  private readonly spare: ChatCell[] = [];

  /** Ends at the newest line. */
  show(lines: readonly ChatRecord[]) {
    const before = this.cells;
    const listed = new Set(lines);
    for (const [line, cell] of before) if (!listed.has(line)) this.spare.push(cell);
    const kept = lines.flatMap((line) => before.get(line) ?? []).at(-1);
    const keptAt = (kept?.y ?? 0) - this.scrollY;

    this.cells = new Map(lines.map((line) => [line, before.get(line) ?? this.cellFor(line)]));
    let y = 0;
    for (const cell of this.cells.values()) {
      cell.y = y;
      y += cell.height;
    }
    for (const cell of this.spare) cell.visible = false;
    this.setContentSize(this.width, y);
    // What was in sight stays where it was, although the oldest lines have gone, and moves up from there.
    const glides = kept !== undefined && y - kept.y < this.height;
    if (glides) this.scrollTo({ y: kept.y - keptAt });
    this.scrollTo({ y }, glides ? SCROLL_MS : 0);
  }

  /** By its place from the oldest on, or from the newest with -1. */
  override find(name: string) {
    return /^-?\d+$/.test(name) ? [...this.cells.values()].at(Number(name)) : super.find(name);
  }

  private cellFor(line: ChatRecord) {
    const cell = this.spare.pop() ?? this.content.add(new ChatCell());
    cell.init(line);
    return cell;
  }

  protected override scrolled() {
    for (const cell of this.cells.values()) {
      cell.visible = cell.y + cell.height > this.scrollY && cell.y < this.scrollY + this.height;
    }
  }
}
