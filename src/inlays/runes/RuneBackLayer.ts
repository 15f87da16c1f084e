/*
 * Shows what a rune loses and returns when its last advance is undone, and sends the request. The
 * page watches the rune itself, so after a successful step the two cards, the changes and the
 * refund are redrawn for the next one. The answer only has to show the refund and decide whether
 * to close. The price is watched apart from the rune.
 */
import { runeFace } from '@/bag/panels';
import { Scene } from '@/bag/Scene';
import type { RuneEntry } from '@/core/bag/entries';
import { demotionRefund, type Rune } from '@/core/bag/runes';
import { lingfutuihuqhuafei } from '@/core/formulas/growth';
import { Box, Picture } from '@/engine';
import { gameData } from '@/session';
import { says } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { RefundRow } from '@/ui/kit/CostRow';
import { advanceMark } from '@/ui/kit/grades';
import { NameTag } from '@/ui/kit/NameTag';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { PriceButton } from '@/ui/kit/PriceButton';
import { COMMON_REFUSALS, showFloatRewardLayer } from '@/ui/rewards';
import { Dialog, screen, UI_Name_RuneBack } from '@/ui/screens';
import { RUNE_RETREAT } from '../art';
import { runeSubject } from '../state';
import { runeChanges } from './culture';
import { CMD_RUNE_BACK } from './messages';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RuneBackLayer: RuneBackLayer;
  }
}

/**
 * Both children are centred on the card's own x, so the card is placed by its middle: 140 for the
 * rune now, 420 for the rune after.
 */
class RuneCard extends Box {
  readonly cell = this.add(new OwnedCell({ y: 96, size: 112, anchor: 0.5 }));
  readonly nameTag = this.add(new NameTag({ y: 224, width: 220, anchor: 0.5 }));

  /**
   * Takes any `Rune`, not only an owned entry, because the right-hand card shows a rune that is
   * merely calculated.
   */
  show(rune: Rune) {
    this.cell.show(runeFace(rune));
    this.nameTag.show(runeFace(rune), advanceMark(rune.adv));
  }
}

/** Undoes a rune's last advance, and closes with its first. */
export class RuneBackLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 250, width: 608, height: 644, title: texts.TEXT_RUNE_BACK_INFO1 }));
  readonly btn_close = this.board.btn_close;
  private readonly scene = this.add(new Scene(RUNE_RETREAT, { y: 298, height: 256 }));
  readonly img_equip1 = this.scene.add(new RuneCard({ x: 140 }));
  readonly img_equip2 = this.scene.add(new RuneCard({ x: 420 }));
  readonly img_arrow = this.scene.add(
    new Picture('tongyong/xiaojiantou_hong.png', { x: 280, y: 96, height: 46, anchor: 0.5 }),
  );
  readonly changes = this.add(new ChangeLines({ x: 40, y: 562, lines: 1, falls: true }));
  readonly list_back = this.add(new RefundRow({ x: 40, y: 636, title: texts.TEXT_RUNE_BACK_INFO3 }));
  readonly btn_back = this.add(new PriceButton(texts.TEXT_RUNE_BACK_INFO2, 'red', { x: 320, y: 825 }));

  /**
   * `record` identifies the rune for the whole life of the dialog; its `adv` may grow old, so
   * drawing uses the watched rune.
   */
  override init(record: RuneEntry) {
    btnAddClick(this.btn_back, () => this.buttonBack(record));
    // Watches the diamonds so that the price is shown anew whenever their number changes, even if
    // the rune does not.
    this.watch(gameData.game.diamondNum, () => this.btn_back.showPrice(lingfutuihuqhuafei()));
    this.watch(runeSubject(this, record), (rune) => {
      // At advance 0 there is no step below to show. The last picture stays for the moment until
      // the dialog closes.
      if (rune.adv <= 0) return;
      // A copy, because the watched rune must keep its own value: advance 3 is compared with a
      // preview at 2.
      const after = { ...rune, adv: rune.adv - 1 };
      this.img_equip1.show(rune);
      this.img_equip2.show(after);
      this.changes.show(runeChanges(rune, after));
      // Takes the rune before the step, since the refund belongs to the advance that is being
      // undone.
      this.list_back.show(demotionRefund(rune));
    });
  }

  /**
   * Only the id is sent, so a record that has aged since `init` does no harm here.
   */
  private buttonBack({ uniqueid }: RuneEntry) {
    this.ask(
      CMD_RUNE_BACK,
      { uniqueid },
      {
        done: ({ record, refund }) => {
          showFloatRewardLayer(refund);
          // `record` is the rune after the step. From 2 to 1 the dialog stays open for another;
          // from 1 to 0 it closes.
          if (record.adv <= 0) this.close();
        },
        ...COMMON_REFUSALS,
        lowest: says(texts.TEXT_RUNE_BACK_MSG3),
      },
    );
  }
}
screen(UI_Name_RuneBack, RuneBackLayer);
