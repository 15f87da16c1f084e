import { formatUnixtimestamp } from '@/core/timeFormat';
import { Box, Label, List, Picture, RichText } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { EmptyNotice } from '@/ui/kit/EmptyNotice';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PagedList, type PageRequest } from '@/ui/kit/pagedList';
import { Scroll } from '@/ui/kit/Scroll';
import { Dialog } from '@/ui/screens';
import { LOG_MAX, type LogLine } from './messages';

const ROW_HEIGHT = 98;
const WORDS = { x: 40, margin: 50 };

/** An entry of the chronicle, tied to the cord that runs down its margin. */
class LogRow extends Box {
  readonly img_cord = this.add(
    new Picture('tongyong/white.png', { x: 18, width: 3, height: ROW_HEIGHT, anchor: [0.5, 0] }),
  );
  readonly img_knot = this.add(new Picture('tongyong/knot.png', { x: 18, y: 24, anchor: 0.5 }));
  readonly lab_time = this.add(new Label('', { ...LOOK.note, x: WORDS.x, y: 12, height: 24 }));
  readonly html_des = this.add(
    new RichText('', {
      size: 20,
      color: '#6c4543',
      x: WORDS.x,
      y: 36,
      width: this.width - WORDS.margin,
      height: 52,
      valign: 'middle',
    }),
  );
  readonly img_mailBg = this.add(
    new Picture('tongyong/divider.png', { x: WORDS.x, y: ROW_HEIGHT - 4, width: this.width - WORDS.margin }),
  );

  constructor(width: number) {
    super({ width, height: ROW_HEIGHT });
    this.img_cord.tint = COLOR.cinnabar;
  }

  show({ time, text }: LogLine) {
    this.lab_time.text = formatUnixtimestamp(time);
    this.html_des.html = text;
  }
}

/** A chronicle whose dated lines come page by page. For another title, set `board.title`. */
export class LogView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 196, width: 608, height: 734, title: 'word/rizhi.png' }));
  readonly scroll = this.add(new Scroll({ x: 42, y: 252, width: 556, height: 626 }));
  readonly list_array = this.scroll.add(new List(() => new LogRow(this.scroll.sheet.width), this.scroll.sheet));
  readonly lab_nodata = this.scroll.add(new EmptyNotice(this.list_array));

  /** Asks for the first page now, and for the next whenever the player reaches the end. */
  protected showPages(empty: string, fetch: (request: PageRequest<LogLine>) => void, pageSize = LOG_MAX) {
    this.lab_nodata.text = empty;
    const pages = new PagedList<LogLine>({
      pageSize,
      fetch,
      changed: (lines) => {
        this.list_array.fill(lines, (row, line) => row.show(line));
        this.lab_nodata.visible = pages.isEmpty;
        // An empty list has a picture of its own.
        this.scroll.img_painting.visible = lines.length > 0;
      },
    });
    this.list_array.onEnd = () => pages.more();
    pages.more();
  }
}
