import { type Align, Label, Picture, RichText } from '@/engine';
import { LOCK_PATH } from '../displayConstants';
import { Board, backdrop } from '../kit/Board';
import { btnAddClick, TextButton } from '../kit/buttons';
import { farHills } from '../kit/farHills';
import { LOOK } from '../kit/looks';
import { openAboveAll } from '../precedence';
import { Dialog, dialogLayer, isGuideRunning, openScreens, screen, showOnStage, UI_Name_PromptBoard } from '../screens';
import { TEXT_BUTTON_CANCEL, TEXT_BUTTON_OK, TEXT_PROMPT_TITLE } from '../texts';

export interface PromptOptions {
  /** 1 for the confirm button alone; else confirm and cancel. */
  buttons?: 1 | 2;
  onOk?: () => void;
  onCancel?: () => void;
  okText?: string;
  cancelText?: string;
  /** Its answer leads out of the game, which may take a while: the board stays, and whoever opened it closes it. */
  stays?: boolean;
  /** The icon of what is still locked. It stands above a short message. */
  lockedIcon?: string;
}

const CARD = { x: 58, y: 404, width: 524, height: 236 };
const MESSAGE = { x: 73, y: 430, width: 495, height: 184 };
const MEDALLION = { x: CARD.width / 2, y: 76, width: 116, anchor: 0.5 };
/** The message begins that much lower beneath a medallion. */
const MEDALLION_ROOM = 64;
const BUTTON = { y: 691, width: 164, height: 64 };

declare module '@/ui/screens' {
  interface Screens {
    PromptBoardLayer: PromptBoardLayer;
  }
}

export class PromptBoardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 24, y: 346, width: 592, height: 426, plaque: 'short' }));
  readonly lab_title = this.add(new Label(TEXT_PROMPT_TITLE, { ...LOOK.title, x: 320, y: 346, anchor: 0.5 }));
  readonly img_card = this.add(new Picture('tongyong/card.png', CARD));
  readonly img_hills = this.img_card.add(farHills(this.img_card));
  readonly html_desc = this.add(new RichText('', { ...LOOK.prompt, ...MESSAGE, align: 'center', valign: 'middle' }));
  readonly btn_no = this.add(new TextButton(TEXT_BUTTON_CANCEL, 'blue', { ...BUTTON, x: 187 }));
  readonly btn_ok = this.add(new TextButton(TEXT_BUTTON_OK, 'gold', { ...BUTTON, x: 459 }));
  readonly lab_no = this.btn_no.lab_text;
  readonly lab_ok = this.btn_ok.lab_text;
  readonly btn_close = this.board.btn_close;

  prompt(html: string, { buttons = 2, onOk, onCancel, okText, cancelText, stays, lockedIcon }: PromptOptions) {
    this.html_desc.html = html;
    if (lockedIcon) this.showLocked(lockedIcon);
    this.btn_close.visible = false;
    this.btn_no.visible = buttons !== 1;
    if (buttons === 1) this.btn_ok.x = this.width / 2;
    if (okText) this.btn_ok.text = okText;
    if (cancelText) this.btn_no.text = cancelText;
    btnAddClick(this.btn_ok, () => (stays ? this.leave(onOk) : this.answer(onOk)), onOk && 'once');
    btnAddClick(this.btn_no, () => this.answer(onCancel), onCancel && 'once');
    return this;
  }

  /** Adds a cross that closes without an answer, and sets the message to the left. */
  SetEx() {
    this.btn_close.visible = true;
    this.btn_close.position.set(605 - this.board.x, 363 - this.board.y);
    this.SetAlign('left');
  }

  SetAlign(align: Align) {
    this.html_desc.restyle({ align });
  }

  private showLocked(icon: string) {
    const medallion = this.img_card.add(new Picture('tongyong/mirror_dark.png', MEDALLION));
    medallion.add(new Picture(icon, { x: 58, y: 57, height: 74, anchor: 0.5 }));
    medallion.add(new Picture(LOCK_PATH, { x: 98, y: 94, width: 42, anchor: 0.5 }));
    this.html_desc.y += MEDALLION_ROOM;
  }

  private answer(callback?: () => void) {
    try {
      callback?.();
    } finally {
      this.closeDialog();
    }
  }

  private leave(callback?: () => void) {
    this.btn_ok.tone = 'grey';
    callback?.();
  }

  override closeDialog() {
    // The guide's finger is waiting right beneath.
    if (isGuideRunning() && !this.destroyed) dialogLayer.complete(this);
    else this.close();
  }
}

screen(UI_Name_PromptBoard, PromptBoardLayer);

/** Shows a message in markup. It replaces the last one, whose callbacks do not run. */
export function showPromptBoard(html: string, options: PromptOptions = {}): PromptBoardLayer {
  for (const old of openScreens()) {
    if (!(old instanceof PromptBoardLayer) || old.name !== UI_Name_PromptBoard) continue;
    // On the stage it must be gone at once, or the factory would refuse the new one.
    if (old.parent === dialogLayer) old.close();
    else dialogLayer.complete(old);
  }
  return (openAboveAll(UI_Name_PromptBoard) as PromptBoardLayer).prompt(html, options);
}

/** A board straight on the stage under a name of its own, which no other prompt replaces. */
export function showStagePrompt(name: string, depth: number, html: string, options: PromptOptions) {
  const board = new PromptBoardLayer().prompt(html, options);
  board.name = name;
  board.depth = depth;
  showOnStage(board);
  return board;
}
