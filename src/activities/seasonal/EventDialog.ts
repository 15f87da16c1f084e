import { CMD_ACT_OPEN } from '@/core/messages';
import { Board, backdrop } from '@/ui/kit/Board';
import { closing, REFUSAL } from '@/ui/kit/refusals';
import { Dialog } from '@/ui/screens';

/** The silk of an event's window. */
export const CONTENT = { x: 44, y: 184, width: 552, bottom: 970 };

/** The window of an event. It closes when the event does. */
export class EventDialog extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866 }));
  readonly btn_close = this.board.btn_close;

  constructor(activity: number, title: string) {
    super();
    this.board.title = title;
    // Each keeps to itself what it is told.
    this.forget();
    this.listen(CMD_ACT_OPEN, ({ type, open }) => {
      if (type === activity && !open) closing(this, REFUSAL.closed)();
    });
  }
}
