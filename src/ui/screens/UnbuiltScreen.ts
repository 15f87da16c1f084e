import { Label } from '@/engine';
import { Board, backdrop } from '../kit/Board';
import { LOOK } from '../kit/looks';
import { TEXT_PROMPT_TITLE, TEXT_SCREEN_UNBUILT } from '../texts';
import { Dialog } from './Dialog';

/** Opens for a registered name that has no class yet, so that no button of the game is dead. */
export class UnbuiltScreen extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 70, y: 420, width: 500, height: 280, title: TEXT_PROMPT_TITLE }));
  readonly btn_close = this.board.btn_close;
  readonly lab_name = this.add(new Label('', { ...LOOK.heading, x: 110, y: 516, width: 420, align: 'center' }));
  readonly lab_note = this.add(
    new Label(TEXT_SCREEN_UNBUILT, { ...LOOK.note, size: 22, x: 110, y: 580, width: 420, align: 'center' }),
  );

  override init() {
    this.lab_name.text = this.name;
  }
}
