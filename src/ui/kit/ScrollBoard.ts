import { Panel, Picture, RichText } from '@/engine';
import { Dialog } from '../screens';
import { TEXT_BUTTON_OK } from '../texts';
import { Board, backdrop, leavesDialog } from './Board';
import { TextButton } from './buttons';
import { COLOR } from './looks';

const PANE = { x: 70, y: 282, width: 500, height: 520 };
const PADDING = 10;

/** A board with a long rich text to scroll through: the rules of a feature, the announcement. */
export class ScrollBoard extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 25, y: 208, width: 590, height: 710 }));
  readonly btn_close = this.board.btn_close;
  readonly img_plate = this.add(new Picture('tongyong/plate.png', { x: 52, y: 272, width: 536, height: 540 }));
  readonly panel_ad = this.add(new Panel(PANE));
  readonly html_text = this.panel_ad.put(new RichText('', { y: PADDING, width: PANE.width, color: COLOR.cream }));
  readonly btn_close2 = this.add(
    leavesDialog(new TextButton(TEXT_BUTTON_OK, 'gold', { x: 320, y: 854, width: 200, height: 60 })),
  );
  readonly lab_close = this.btn_close2.lab_text;

  protected fill(title: string, html: string) {
    this.board.title = title;
    this.html_text.html = html;
    this.html_text.height = this.html_text.textHeight + PADDING;
    this.panel_ad.refresh();
  }
}
