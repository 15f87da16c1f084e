/*
 * Shows the result of a daily gift that has already been answered: a line for the outcome, the
 * rewards of its package and a hint about tomorrow. It sends no claim itself, and its button only
 * leaves the dialog.
 */
import { packageRewards } from '@/core/rewards';
import { Label } from '@/engine';
import { leavesDialog } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { screen, UI_Name_GiftGet } from '@/ui/screens';
import { TEXT_BUTTON_OK } from '@/ui/texts';
import type { ChannelGiftRow } from '../tables';
import { giftArt } from './art';
import { GiftBoard, MIDDLE } from './GiftBoard';
import { TEXT_DAILY_GIFT_RESULT, TEXT_DAILY_GIFT_TITLE, TEXT_DAILY_GIFT_TOMORROW } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    GiftGetLayer: GiftGetLayer;
  }
}

/** What came of the daily gift with which the platform's gift centre has opened the game. */
export class GiftGetLayer extends GiftBoard {
  readonly lab_1 = this.addLine('');
  readonly lst_item = this.addRewards();
  readonly lab_2 = this.board.add(
    new Label(TEXT_DAILY_GIFT_TOMORROW, { ...LOOK.body, x: MIDDLE, y: this.footerY + 26, anchor: 0.5 }),
  );
  readonly btn_ok = this.board.add(
    leavesDialog(new TextButton(TEXT_BUTTON_OK, 'gold', { x: MIDDLE, y: this.footerY + 84, width: 220 })),
  );

  constructor() {
    // With the default 64 for words, footerY is 290 + 64 + 152 = 506 and the board is 658 high.
    // The hint at 532 and the button at 590 fit into the footer of 152.
    super({ title: TEXT_DAILY_GIFT_TITLE, banner: giftArt('daily'), footer: 152 });
  }

  override init(outcome: keyof typeof TEXT_DAILY_GIFT_RESULT, row: ChannelGiftRow) {
    this.lab_1.text = TEXT_DAILY_GIFT_RESULT[outcome];
    // The rewards come from the row's package, so they show for each outcome alike.
    this.lst_item.show(packageRewards(row.packid));
  }
}

screen(UI_Name_GiftGet, GiftGetLayer);
