/*
 * Shows what a piece loses by going back one refining step, and what is paid back for it, then
 * sends the request. The window works on a live subject: whenever the record changes, the forge,
 * the change lines and the refund are drawn anew for the next step back. So one opening can serve
 * several steps in a row, until `steppedBack` finds none left.
 */
import { wuqituihuqhuafei } from '@/core/formulas/growth';
import type { EquipRecord } from '@/core/heroes/records';
import { TEXT_ROLE_TUIHUA } from '@/core/texts';
import { LVDOWN_EQUIP, OPERATION } from '@/growth/messages';
import { NOT_LOWERED } from '@/growth/refusals';
import { gameData } from '@/session';
import { showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { RefundRow } from '@/ui/kit/CostRow';
import { PriceButton } from '@/ui/kit/PriceButton';
import { showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_BagBack } from '@/ui/screens';
import { refineChanges } from './changes';
import { Forge } from './Forge';
import { refineRefund, steppedBack } from './rules';
import { type PieceSubject, pieceSubject } from './subject';
import { TEXT_EQUIP_THCG, TEXT_EQUIP_THFH, TEXT_EQUIP_ZBTH } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BagBackLayer: BagBackLayer;
  }
}

/** Undoes the last refining, and closes with the first. */
export class BagBackLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 230, width: 608, height: 694, title: TEXT_EQUIP_ZBTH }));
  readonly btn_close = this.board.btn_close;
  readonly forge = this.add(new Forge({ y: 278, falls: true }));
  readonly changes = this.add(new ChangeLines({ x: 40, y: 556, lines: 2, falls: true }));
  readonly list_reward = this.add(new RefundRow({ x: 40, y: 668, title: TEXT_EQUIP_THFH }));
  readonly btn_back = this.add(new PriceButton(TEXT_ROLE_TUIHUA, 'red', { x: 320, y: 856 }));

  override init(record: EquipRecord) {
    const subject = pieceSubject(this, record);
    btnAddClick(this.btn_back, () => this.buttonBack(subject));
    // The price takes nothing from the piece. It is tied to the diamonds, so that the button is
    // drawn again when the balance changes.
    this.watch(gameData.game.diamondNum, () => this.btn_back.showPrice(wuqituihuqhuafei()));
    this.watch(subject, (piece) => {
      const after = steppedBack(piece);
      // With no earlier step left, the last drawing stays as it is; closing is left to the answer
      // in `buttonBack`.
      if (!after) return;
      this.forge.show(piece, after);
      this.changes.show(refineChanges(piece, after));
      this.list_reward.show(refineRefund(piece));
    });
  }

  private buttonBack(subject: PieceSubject) {
    // The id is read at the tap, and the record again in the answer, so both follow the subject
    // and not the record given to `init`.
    this.ask(
      LVDOWN_EQUIP,
      { uniqueid: subject.get().uniqueid, operation: OPERATION.advance },
      {
        ...NOT_LOWERED,
        done: ({ refund }) => {
          showTipLayer(TEXT_EQUIP_THCG);
          showFloatRewardLayer(refund ?? null);
          // Counts on the subject holding the lowered record by now; with the old one the window
          // would stay open after the last step.
          if (!steppedBack(subject.get())) this.close();
        },
      },
    );
  }
}
screen(UI_Name_BagBack, BagBackLayer);
