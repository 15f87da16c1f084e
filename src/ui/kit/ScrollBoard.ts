/*
 * Shows a title and a rich text that scrolls on a dark scroll, with a close button on the board
 * and another below the text. The content comes in through `fill`, which is open to subclasses
 * only.
 */
import { Panel, RichText } from '@/engine';
import { Dialog } from '../screens';
import { TEXT_BUTTON_OK } from '../texts';
import { Board, backdrop, leavesDialog } from './Board';
import { TextButton } from './buttons';
import { COLOR } from './looks';
import { Scroll } from './Scroll';

const PADDING = 12;

/** A board with a long rich text to scroll through: the rules of a feature, the announcement. */
export class ScrollBoard extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 25, y: 208, width: 590, height: 710 }));
  readonly btn_close = this.board.btn_close;
  readonly scroll = this.add(new Scroll({ x: 48, y: 264, width: 544, height: 556, dark: true }));
  /**
   * The sheet is measured in the scroll's coordinates, so the panel must be the scroll's child.
   */
  readonly panel_ad = this.scroll.add(new Panel(this.scroll.sheet));
  readonly html_text = this.panel_ad.put(
    new RichText('', { x: PADDING, y: PADDING, width: this.panel_ad.width - 2 * PADDING, color: COLOR.cream }),
  );
  readonly btn_close2 = this.add(
    leavesDialog(new TextButton(TEXT_BUTTON_OK, 'gold', { x: 320, y: 856, width: 200, height: 60 })),
  );
  readonly lab_close = this.btn_close2.lab_text;

  protected fill(title: string, html: string) {
    this.board.title = title;
    this.html_text.html = html;
    // Measured only after the new html is in; the extra 12 keeps the last line off the lower edge.
    this.html_text.height = this.html_text.textHeight + PADDING;
    this.panel_ad.refresh();
  }
}
