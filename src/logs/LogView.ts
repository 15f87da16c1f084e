import { formatUnixtimestamp } from '@/core/timeFormat';
import { Box, Label, List, Picture, RichText } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { EmptyNotice } from '@/ui/kit/EmptyNotice';
import { farHills } from '@/ui/kit/farHills';
import { COLOR, LOOK } from '@/ui/kit/looks';
import type { PagedList, PageRequest } from '@/ui/kit/pagedList';
import { scrolledPages } from '@/ui/kit/scrolledPages';
import { Dialog } from '@/ui/screens';
import { LOG_MAX, type LogLine } from './messages';

const WELL = { x: 52, y: 250, width: 536, height: 646 };
const LIST = { x: WELL.x + 6, y: WELL.y + 6, width: WELL.width - 12, height: WELL.height - 12, padding: 4, gapY: 4 };

class LogRow extends Box {
  readonly img_mailBg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly img_hills = this.add(farHills(this));
  readonly img_time = this.add(new Picture('tongyong/tag.png', { x: 16, y: 10, width: 204, height: 26 }));
  readonly lab_time = this.add(
    new Label('', { ...LOOK.lightNote, color: COLOR.cream, x: 16, y: 10, width: 204, height: 26, align: 'center' }),
  );
  readonly html_des = this.add(
    new RichText('', {
      size: 20,
      color: '#6c4543',
      x: 20,
      y: 38,
      width: this.width - 40,
      height: 56,
      valign: 'middle',
    }),
  );

  show({ time, text }: LogLine) {
    this.lab_time.text = formatUnixtimestamp(time);
    this.html_des.html = text;
  }
}

/** A window of dated lines that come page by page. For another title, set `board.title`. */
export class LogView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 20, y: 196, width: 600, height: 734, title: 'word/rizhi.png' }));
  readonly img_reward = this.add(new Picture('tongyong/well.png', WELL));
  readonly list_array = this.add(new List(() => new LogRow({ width: LIST.width - 8, height: 102 }), LIST));
  readonly lab_nodata = this.add(new EmptyNotice(this.list_array));

  /** Asks for the first page now, and for the next whenever the player reaches the end. */
  protected showPages(empty: string, fetch: (request: PageRequest<LogLine>) => void, pageSize = LOG_MAX) {
    this.lab_nodata.text = empty;
    const pages: PagedList<LogLine> = scrolledPages(this.list_array, {
      pageSize,
      fetch,
      changed: (lines) => {
        this.list_array.fill(lines, (row, line) => row.show(line));
        this.lab_nodata.visible = pages.isEmpty;
      },
    });
    pages.more();
  }
}
