/*
 * Shows one mail in a window of its own: the text, the attachments if there are any, and a button
 * to delete it. The sizes that depend on the attachments are left open by the fields and set in
 * `init`, so the layout is complete only after that. Deleting is handed to the mailbox passed in;
 * the window sends no request itself.
 */
import { Label, Panel, Picture } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { RewardStrip } from '@/ui/rewards';
import { Dialog, firstArt, screen, UI_Name_MailReward } from '@/ui/screens';
import { LETTER } from '../art';
import type { MailRecord } from './messages';
import { TEXT_MAIL_ATTACHMENTS, TEXT_MAIL_DELETE } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    MailRewardLayer: MailRewardLayer;
  }
}

const PAPER = { x: 44, y: 292, width: 552, height: 290 };
const ATTACHMENTS = { x: 44, y: 592, width: 552, height: 190 };
const MARGIN = 28;

/** One mail, to be read. */
export class MailRewardLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 20, y: 244, width: 600, height: 648, title: 'word/youjianxiangqing.png' }));
  readonly img_textbg = this.add(new Picture('tongyong/card.png', PAPER));
  readonly img_letter = this.add(new Picture(LETTER, { x: 572, width: 130, anchor: 1, alpha: 0.3 }));
  readonly panel_text = this.add(
    new Panel({ x: PAPER.x + MARGIN, y: PAPER.y + MARGIN, width: PAPER.width - 2 * MARGIN }),
  );
  readonly lab_content = this.panel_text.put(
    new Label('', { ...LOOK.body, size: 23, width: this.panel_text.width, wrap: true, leading: 14 }),
  );
  readonly img_itembg = this.add(new Picture('tongyong/plate.png', ATTACHMENTS));
  readonly lab_attached = this.img_itembg.add(
    new Label(TEXT_MAIL_ATTACHMENTS, { ...LOOK.menu, color: COLOR.gold, x: ATTACHMENTS.width / 2, y: 28, anchor: 0.5 }),
  );
  readonly list_item = this.img_itembg.add(
    new RewardStrip({ x: 8, y: 44, width: ATTACHMENTS.width - 16, caption: 'plain' }),
  );
  readonly btn_delete = this.add(new TextButton(TEXT_MAIL_DELETE, 'red', { x: 320, y: 826, width: 200 }));

  override init(mailbox: { DeleteMail(id: number): void }, { id, text, reward }: MailRecord) {
    // The caption and the reward strip are children of this plate and vanish with it.
    this.img_itembg.visible = reward.length > 0;
    this.list_item.show(reward);
    // Without attachments the paper takes their place too: 592 + 190 - 292 = 490 instead of 290.
    // The letter's foot then stands at 768 instead of 568, and the text panel is 434 high instead
    // of 234.
    const height = this.img_itembg.visible ? PAPER.height : ATTACHMENTS.y + ATTACHMENTS.height - PAPER.y;
    this.lab_content.text = text;
    this.img_textbg.height = height;
    this.img_letter.y = PAPER.y + height - 14;
    this.panel_text.height = height - 2 * MARGIN;
    btnAddClick(
      this.btn_delete,
      () => {
        // The window closes without waiting for the answer. It is the mailbox that takes the mail
        // off its list or shows the error.
        mailbox.DeleteMail(id);
        this.close();
      },
      'once',
    );
  }
}

screen(UI_Name_MailReward, MailRewardLayer);
firstArt(UI_Name_MailReward, () => [LETTER]);
