/*
 * Raises the level of a piece for silver, or sets it back against a refund. The drawing hangs on
 * two sources, the live record and the player's silver, and is done afresh when either changes;
 * the requests themselves only send ids and level counts and leave the new record to come in
 * through the subject. Closing the window has an effect outside it, because the quote for
 * strengthening the whole set depends on the levels changed here.
 */
import { formatRich } from '@/core/format';
import { chongzhuhuafei } from '@/core/formulas/growth';
import { type EquipRecord, LEVELS_AT_ONCE } from '@/core/heroes/records';
import { silver } from '@/core/rewards';
import { TEXT_ROLE_SHUXING, TEXT_ROLE_TUIHUA } from '@/core/texts';
import { Picture } from '@/engine';
import { LVDOWN_EQUIP, LVUP_COST, LVUP_EQUIP, OPERATION } from '@/growth/messages';
import { NOT_LOWERED } from '@/growth/refusals';
import { gameData } from '@/session';
import { ask, IN_BACKGROUND } from '@/session/line';
import { lineUpHero } from '@/session/subject';
import { showPromptBoard, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { PriceButton } from '@/ui/kit/PriceButton';
import { showRewardLayer } from '@/ui/rewards';
import { Dialog, layerIsInStage, screen, UI_Name_BagStreng, UI_Name_RoleEquipStreng } from '@/ui/screens';
import { strengthenChanges } from './changes';
import { Forge } from './Forge';
import { NOT_STRENGTHENED } from './refusals';
import { RECAST_PERCENT, strengthenLimit, strengthenPrice } from './rules';
import { pieceSubject } from './subject';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BagStrengLayer: BagStrengLayer;
  }
}

/**
 * The parts are joined without a separator and formatted as one text in `askToRecast`, so their
 * order is the order of the sentence.
 */
const RECAST_QUESTION = [
  texts.TEXT_EQUIP_QRCSINFO1,
  texts.TEXT_EQUIP_QRCSINFO2,
  texts.TEXT_EQUIP_QRCSINFO3,
  texts.TEXT_EQUIP_QRCSINFO4,
  texts.TEXT_EQUIP_QRCSINFO5,
  texts.TEXT_EQUIP_QRCSINFO6,
  texts.TEXT_EQUIP_QRCSINFO7,
].join('');

/** Strengthens one piece by one level or five, or recasts it to level 1. */
export class BagStrengLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 250, width: 608, height: 604, title: texts.TEXT_ROLE_ZBQH }));
  readonly btn_close = this.board.btn_close;
  readonly forge = this.add(new Forge({ y: 298 }));
  readonly btn_back = this.add(new TextButton(TEXT_ROLE_TUIHUA, 'blue', { x: 320, y: 526, width: 112, height: 56 }));
  readonly changes = this.add(
    new ChangeLines({ x: 40, y: 578, lines: 2, heads: [TEXT_ROLE_SHUXING, texts.TEXT_EQUIP_QHJC] }),
  );
  readonly btn_streng1 = this.add(new PriceButton(texts.TEXT_EQUIP_QHYC, 'green', { x: 181, y: 772, width: 268 }));
  readonly btn_streng5 = this.add(new PriceButton(texts.TEXT_EQUIP_QHWC, 'gold', { x: 459, y: 772, width: 268 }));
  readonly img_max = this.add(new Picture('word/yimanji.png', { x: 320, y: 772, anchor: 0.5 }));

  override init(record: EquipRecord) {
    const subject = pieceSubject(this, record);
    // One table pairs each button with its number of levels, for the taps as well as for the
    // prices, so the two cannot drift apart.
    const buttons = [
      [this.btn_streng1, 1],
      [this.btn_streng5, LEVELS_AT_ONCE],
    ] as const;
    for (const [button, levels] of buttons)
      btnAddClick(button, () => this.strengthen(record.uniqueid, levels), 'again');
    btnAddClick(this.btn_back, () => this.askToRecast(subject.get()));
    // The callback reads the subject itself, since a change of silver alone also brings it here.
    this.watchAll([subject, gameData.game.silverNum], () => {
      const piece = subject.get();
      // The limit is worked out from the piece. With a limit of 40, level 39 shows a preview of 40
      // and both buttons; level 40 shows the picture for the maximum and no preview.
      this.img_max.visible = piece.lv >= strengthenLimit(piece);
      const after = this.img_max.visible ? undefined : { ...piece, lv: piece.lv + 1 };
      this.forge.show(piece, after);
      this.changes.show(strengthenChanges(piece, after));
      for (const [button, levels] of buttons) {
        button.visible = !this.img_max.visible;
        // The price covers all the levels of the button, not one of them. It is set even while the
        // button is hidden.
        button.showPrice(silver(strengthenPrice(piece, levels)));
      }
    });
  }

  /** The price of the whole set is out of date by now. The master, if it lies beneath, asks for it itself, and waits. */
  override onClosed() {
    // Just one of the two asks: `renewQuote` also marks the master's old price as due, which a
    // bare request would not. Otherwise the request goes out through the free `ask`, not through
    // this window, which is closed by now.
    const master = layerIsInStage(UI_Name_RoleEquipStreng);
    if (master) master.renewQuote();
    else ask(LVUP_COST, { uniqueid: lineUpHero().get().uniqueid }, {}, IN_BACKGROUND);
  }

  /**
   * Both buttons send the same operation, and the argument tells them apart: it is the number of
   * levels to gain, not the level to reach.
   */
  private strengthen(uniqueid: number, levels: number) {
    const done = () => {
      showTipLayer(texts.TEXT_EQUIP_QHCG);
      this.forge.celebrate();
    };
    this.ask(LVUP_EQUIP, { uniqueid, operation: OPERATION.level, argument: levels }, { ...NOT_STRENGTHENED, done });
  }

  private askToRecast({ uniqueid, lv }: EquipRecord) {
    // A piece at level 1 has nothing to give back, so level 2 is the lowest that gets as far as
    // the question.
    if (lv <= 1) return showTipLayer(texts.TEXT_ROLE_CSTS);
    // Runs only once the player agrees. The id was taken from the record at the tap, so the
    // question and the request concern the same piece.
    const onOk = () =>
      this.ask(
        LVDOWN_EQUIP,
        { uniqueid, operation: OPERATION.level },
        {
          ...NOT_LOWERED,
          // An answer may come without a refund, and the reward window is then given null.
          done({ refund }) {
            showTipLayer(texts.TEXT_EQUIP_CZCG);
            showRewardLayer(refund ?? null);
          },
        },
      );
    showPromptBoard(formatRich(RECAST_QUESTION, chongzhuhuafei(), 1, RECAST_PERCENT), { onOk });
  }
}
screen(UI_Name_BagStreng, BagStrengLayer);
