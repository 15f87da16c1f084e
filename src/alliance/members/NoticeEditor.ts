/*
 * Edits the alliance's notice in a small window, starting from the notice passed in or, without
 * one, from a standing text. A refused text shows its message and leaves the window open, so what
 * was typed is not lost.
 */
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { View } from '@/ui/screens';
import { CMD_GANG_CHANGE_AD, LONGEST } from '../messages';
import { addField, WORDING_REFUSED } from '../parts';
import * as texts from '../texts';

/** It covers the management screen until the notice is saved, or its cross destroys it. */
export class NoticeEditor extends View {
  readonly img_dim = this.add(backdrop(0.6));
  private readonly board = this.add(
    new Board({ x: 60, y: 380, width: 520, height: 340, title: 'word/lm_gonggao.png' }),
  );
  /**
   * The cross belongs to the board, so the board must be declared first.
   */
  readonly btn_cancel = this.board.btn_close;
  readonly tei_setting = addField(this, {
    x: 100,
    y: 442,
    width: 440,
    height: 146,
    wrap: true,
    maxLength: LONGEST.notice,
    prompt: texts.TEXT_GANG_MG_INFO23,
  });
  readonly btn_save = this.add(new TextButton(texts.TEXT_GANG_MG_INFO22, 'gold', { x: 320, y: 644, width: 220 }));

  constructor(notice?: string) {
    super({ name: 'img_setting' });
    this.tei_setting.text = notice || texts.TEXT_GANG_MG_INFO24;
    btnAddClick(this.btn_cancel, () => this.destroy());
    btnAddClick(
      this.btn_save,
      () => {
        // Each line break becomes one space, so the notice goes out as a single line of unchanged
        // length.
        const text = this.tei_setting.text.replaceAll('\n', ' ');
        this.ask(CMD_GANG_CHANGE_AD, { text }, { ...WORDING_REFUSED, done: () => this.destroy() });
      },
      'once',
    );
  }
}
