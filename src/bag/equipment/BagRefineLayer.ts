/*
 * Refines a piece at the cost of either another piece or counted items, depending on the step it
 * has reached. Each change of the record runs through `draw`, which drops the chosen material and
 * redraws everything, and then `askMaterials` looks for what the new step takes. The answers end
 * in `drawCosts`, directly or by way of `FlushCost`, which the picker window calls as well.
 * `ButtonRefine` holds back while that search is due, so that no request goes out with a material
 * from the step before.
 */
import { BAGLAYER_TYPE, countOf, type ItemEntry, type Material, MIX_TYPE } from '@/core/bag/entries';
import { CMD_BAG_HERO_LVUP } from '@/core/bag/messages';
import { ITEM_TYPE } from '@/core/enums';
import type { EquipRecord } from '@/core/heroes/records';
import { NONE } from '@/core/numbers';
import * as shared from '@/core/texts';
import { Label } from '@/engine';
import { AdvanceTrack } from '@/growth/blocks/Passage';
import { LVUP_EQUIP, OPERATION } from '@/growth/messages';
import { NOT_RAISED, showMissing } from '@/growth/refusals';
import { renew } from '@/session/line';
import { says, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { askFirstMaterial, askItems } from '@/ui/kit/bagListings';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { type Cost, CostRow } from '@/ui/kit/CostRow';
import { LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { Dialog, layerIsInStage, screen, UI_Name_BagBack, UI_Name_BagRefine, UI_Name_RoleRefine } from '@/ui/screens';
import { pieceRow } from '../tables';
import { refineChanges } from './changes';
import { Forge, PieceLimit } from './Forge';
import { refineCosts, refined, steppedBack } from './rules';
import { type PieceSubject, pieceSubject } from './subject';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    BagRefineLayer: BagRefineLayer;
  }
}

const note = (y: number) => ({ ...LOOK.note, x: 320, y, anchor: 0.5 });

/** Refines one piece, step by step and through the change of tier. */
export class BagRefineLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: texts.TEXT_EQUIP_ZBJL }));
  readonly btn_close = this.board.btn_close;
  readonly forge = this.add(new Forge({ y: 188 }));
  readonly btn_back = this.add(
    new TextButton(texts.TEXT_EQUIP_CHONGZHU, 'blue', { x: 320, y: 416, width: 112, height: 56 }),
  );
  readonly prg_adv = this.add(new AdvanceTrack({ x: 40, y: 491 }));
  readonly changes = this.add(
    new ChangeLines({ x: 40, y: 524, lines: 2, heads: [shared.TEXT_ROLE_SHUXING, texts.TEXT_EQUIP_JLJC] }),
  );
  readonly lab_tip = this.add(new Label(texts.TEXT_EQUIP_JLQSX, note(686)));
  readonly list_cost = this.add(new CostRow({ x: 40, y: 708, title: texts.TEXT_EQUIP_JLXH }));
  readonly lab_clicktip = this.add(new Label(shared.TEXT_EQUIP_CLICK, note(872)));
  readonly btn_refine = this.add(new TextButton(shared.TEXT_BAG_JINGLIAN, 'gold', { x: 320, y: 930, width: 224 }));
  readonly img_maxframe = this.add(new PieceLimit(texts.TEXT_EQUIP_MAX, { y: 524, height: 440 }));
  private subject!: PieceSubject;
  /**
   * The piece to be used up, if the step takes one. `draw` clears it at every change of the
   * record, since a successful refining has consumed it.
   */
  private material?: EquipRecord;
  /**
   * Undefined until the listing has arrived, which is not the same as an empty list: `drawCosts`
   * shows no item costs before that.
   */
  private items?: readonly ItemEntry[];
  /**
   * Says whether the materials still have to be asked for after a change. It starts as a plain no,
   * because `init` asks by itself, and `renew` supplies the real check later.
   */
  private isMaterialDue = () => false;

  protected override get details() {
    return [this.list_cost];
  }

  override init(record: EquipRecord) {
    this.subject = pieceSubject(this, record);
    btnAddClick(this.btn_refine, () => this.ButtonRefine(), 'once');
    btnAddClick(this.btn_back, () => this.buttonBack());
    // The picker's first page fills an empty slot too. Without a picker, it is an answer for the piece that was refined before.
    this.listen(CMD_BAG_HERO_LVUP, {
      done: ({ entries: [first] }) => {
        const isPicking = layerIsInStage(UI_Name_RoleRefine) !== null;
        if (isPicking && !this.material && first && 'equipid' in first) this.FlushCost(first);
      },
    });
    // Drawing comes first, as it forgets the old material. In the other order, a material that had
    // just been found could be wiped again.
    this.watch(this.subject, (piece, before) => {
      this.draw(piece);
      if (piece !== before) this.isMaterialDue = renew(() => this.askMaterials());
    });
    this.askMaterials();
  }

  /**
   * Also the way in for the picker window. An entry without `equipid` leaves the choice as it was,
   * and the costs are merely drawn again.
   */
  FlushCost(material: Material) {
    if ('equipid' in material) this.material = material;
    this.drawCosts();
  }

  ButtonRefine() {
    // After a change the material and the items may belong to the former step, so a tap does
    // nothing until they are renewed.
    if (this.isMaterialDue()) return;
    const piece = this.subject.get();
    // A missing piece is caught here, with its own hint. Steps that take no piece go through and
    // send `NONE` as the argument.
    if (refineCosts(piece).takesPiece && !this.material) return showTipLayer(texts.TEXT_EQUIP_QSCL);
    this.ask(
      LVUP_EQUIP,
      { uniqueid: piece.uniqueid, operation: OPERATION.advance, argument: this.material?.uniqueid ?? NONE },
      {
        ...NOT_RAISED,
        done: () => {
          showTipLayer(texts.TEXT_EQUIP_JLCG);
          this.forge.celebrate();
        },
        impossible: says(shared.TEXT_EQUIP_LVUP_INFO3),
        // The owned amount comes from the last listing; if none has arrived, it counts as 0.
        noItems: ({ missing }) => showMissing(missing, ({ id }) => countOf(this.items ?? [], id)),
      },
    );
  }

  private buttonBack() {
    const piece = this.subject.get();
    // The same test that `BagBackLayer` uses to close itself, so the window never opens on a piece
    // without a step back.
    if (steppedBack(piece)) popUp(UI_Name_BagBack, piece);
    else showTipLayer(shared.TEXT_ROLE_TUIHUATIP);
  }

  /**
   * At the limit `after` is undefined: the changes, the tip, the costs and the button vanish, and
   * the limit card takes their room. One value steers both, so they cannot show at once.
   */
  private draw(piece: EquipRecord) {
    const after = refined(piece);
    const row = pieceRow(piece);
    const { takesPiece } = refineCosts(piece);
    this.forge.show(piece, after);
    this.changes.show(refineChanges(piece, after));
    // The track ends in a picture only if the row named by `evolutionid` exists. Without a row for
    // the piece itself, the lookup falls back to `NONE`.
    this.prg_adv.showTowards(piece.adv, pieceRow({ equipid: row?.evolutionid ?? NONE }) ? 'word/zhuoyue.png' : '');
    for (const part of [this.changes, this.lab_tip, this.list_cost, this.btn_refine])
      part.visible = after !== undefined;
    this.img_maxframe.show(after ? undefined : piece);
    this.lab_clicktip.visible = takesPiece;
    this.material = undefined;
    this.drawCosts();
  }

  private askMaterials() {
    const piece = this.subject.get();
    // Three cases: a step that takes a piece looks for a first candidate, any other step loads the
    // items, and at the limit nothing is asked for.
    if (refineCosts(piece).takesPiece) {
      const query = { kind: MIX_TYPE.TYPE_EQUIP, quality: pieceRow(piece)?.quality ?? 0, except: [piece.uniqueid] };
      askFirstMaterial(this, query, (material) => {
        // By now the piece may be at another step, which takes cards instead.
        if (!this.material && this.subject.get() === piece) this.FlushCost(material);
      });
    } else if (refined(piece)) {
      askItems(this, (items) => {
        this.items = items;
        this.drawCosts();
      });
    }
  }

  private drawCosts() {
    const piece = this.subject.get();
    const { takesPiece, costs } = refineCosts(piece);
    // Only items get an owned amount from the listing; for costs of another type it stays
    // undefined.
    const shown = costs.map(
      (cost): Cost => ({
        ...cost,
        showsAll: takesPiece,
        owned: cost.type === ITEM_TYPE.TYPE_ITEM ? countOf(this.items ?? [], cost.id) : undefined,
      }),
    );
    // Reads the quality at the time of drawing, and shuts out the piece itself, which must not be
    // its own material.
    const choose = () =>
      popUp(UI_Name_RoleRefine, BAGLAYER_TYPE.TYPE_EQUIP, this, pieceRow(piece)?.quality, [piece.uniqueid]);
    this.lab_clicktip.onTap(choose);
    const material = { type: ITEM_TYPE.TYPE_EQUIP, id: this.material?.equipid ?? NONE, num: 1, choose };
    // The slot for the piece stands last and always needs one: it reads 1 owned once a material is
    // chosen and 0 before. For item costs the row stays empty until the listing is there, as each
    // amount would otherwise be counted against nothing.
    if (takesPiece) this.list_cost.show([...shown, { ...material, owned: this.material ? 1 : 0 }]);
    else this.list_cost.show(this.items ? shown : []);
  }
}
screen(UI_Name_BagRefine, BagRefineLayer);
