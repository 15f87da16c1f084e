/*
 * Sends a player's bug report or suggestion as a message that gets no reply. Two check boxes work
 * as a single choice, and the text is kept in a draft outside the dialog, so it outlives a
 * closing. Sending checks for empty text, hands the message over, and clears the draft, thanks the
 * player and closes if there is a game line to carry it.
 */
import { Box, Picture, TextInput } from '@/engine';
import { webManager } from '@/session/line/connection';
import { roleState } from '@/session/state';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { LOOK } from '@/ui/kit/looks';
import { Dialog, firstArt, screen, UI_Name_FEEDBACK } from '@/ui/screens';
import { LETTER } from '../art';
import { CMD_SETTING_QUESTION } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    FeedBackLayer: FeedBackLayer;
  }
}

/** A cut line, or a tap beside the letter, must not cost what has been written. */
const draft = roleState(() => '');

export class FeedBackLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 30, y: 270, width: 580, height: 570, title: 'word/jianyifankui.png' }));
  readonly tab_sel = this.add(new Box({ y: 350 }));
  readonly img_paper = this.add(new Picture('tongyong/card.png', { x: 60, y: 390, width: 520, height: 330 }));
  readonly img_letter = this.add(new Picture(LETTER, { x: 560, y: 706, width: 130, anchor: 1, alpha: 0.3 }));
  readonly tit_text = this.add(
    new TextInput({
      ...LOOK.body,
      size: 22,
      x: 82,
      y: 410,
      width: 476,
      height: 290,
      wrap: true,
      prompt: texts.TEXT_FEEDBACK_1,
    }),
  );
  readonly btn_send = this.add(new TextButton(texts.TEXT_FEEDBACK_FASONG, 'gold', { x: 320, y: 770, width: 200 }));
  /**
   * The index serves three ends: the box's name, its place (x 130 for 0, 360 for 1) and the kind
   * that is sent.
   */
  private readonly kinds = [texts.TEXT_FEEDBACK_LAB_1, texts.TEXT_FEEDBACK_LAB_2].map((text, kind) =>
    this.tab_sel.add(new CheckBox(text, { name: String(kind), look: LOOK.row, x: 130 + kind * 230 })),
  );

  override init() {
    // A change to either box sets both, so tapping the one already ticked ticks it again and does
    // not leave the choice empty.
    for (const [kind, box] of this.kinds.entries()) box.onChange = () => this.choose(kind);
    this.choose(0);
    this.tit_text.keepIn(draft);
    btnAddClick(this.btn_send, () => this.send(), 'once');
  }

  private choose(chosen: number) {
    for (const [kind, box] of this.kinds.entries()) box.selected = kind === chosen;
  }

  private send() {
    const { text } = this.tit_text;
    if (text === '') return showTipLayer(texts.TEXT_FEEDBACK_ERR1);
    // Since init ticks the first box and choose keeps one ticked, findIndex gives 0 or 1 here, not
    // -1.
    this.ask(CMD_SETTING_QUESTION, { kind: this.kinds.findIndex(({ selected }) => selected), text });
    // No answer will come; without a line it has not even been queued.
    if (webManager?.kind !== 'game') return;
    draft.set('');
    showTipLayer(texts.TEXT_FEEDBACK_SUC);
    this.close();
  }
}

screen(UI_Name_FEEDBACK, FeedBackLayer);
firstArt(UI_Name_FEEDBACK, () => [LETTER]);
