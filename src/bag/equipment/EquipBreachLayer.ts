/*
 * Supplies the equipment side of two shared screens, one that raises the `awaken` level of a piece
 * and one that takes it back. The base classes get the kind, the wording and a `draw` method from
 * here, while the subject is bound through `bindTo` in the first screen. Each drawing compares the
 * piece with a copy one level higher or lower, and the forge and the change lines show the
 * difference. `BadgeTrack` adds the way through the levels as a row of badges on a bar.
 */
import { format } from '@/core/format';
import type { EquipRecord } from '@/core/heroes/records';
import { range } from '@/core/numbers';
import * as shared from '@/core/texts';
import { Box, Label, Picture, type Placement } from '@/engine';
import { AwakenScreen, ReversalScreen } from '@/growth/awaken/AwakenScreen';
import { BREAKTHROUGH } from '@/growth/awakening';
import { EQUIP_AWAKEN_LV } from '@/ui/displayConstants';
import { showTipLayer } from '@/ui/feedback';
import { Bar } from '@/ui/kit/Bar';
import { ChangeLines } from '@/ui/kit/ChangeLines';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { screen, UI_Name_EquipBreach, UI_Name_EquipBreachBack } from '@/ui/screens';
import { breachChanges } from './changes';
import { Forge, PieceLimit } from './Forge';
import { breachBonus } from './rules';
import { pieceSubject } from './subject';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    EquipBreachLayer: EquipBreachLayer;
    EquipBreachBackLayer: EquipBreachBackLayer;
  }
}

const LEVELS = 5;
/**
 * The distance between the middles of two neighbouring badges. Together with `LEVELS` it must
 * leave room within the track's width of 560.
 */
const PITCH = 106;

/** The five badges in a row, lit as far as the piece has come, each with its bonus. */
class BadgeTrack extends Box {
  readonly img_bg = this.add(new Picture('tongyong/xiaodi2.png', { width: this.width, height: this.height }));
  /**
   * Centres the row: four gaps of 106 make 424, and half of the remaining 136 gives 68, so the
   * badges stand at 68, 174, 280, 386 and 492. The bar and the steps below read this value, so it
   * has to be declared before them.
   */
  private readonly left = (this.width - (LEVELS - 1) * PITCH) / 2;
  readonly bar = this.add(new Bar('gold', { x: this.left, y: 42, width: (LEVELS - 1) * PITCH, height: 18 }));
  private readonly steps = range(1, LEVELS).map((level) => {
    const place = { x: this.left + (level - 1) * PITCH, anchor: 0.5 };
    const badge = this.add(new Picture(format(EQUIP_AWAKEN_LV, level), { ...place, y: 51, width: 52 }));
    return { level, badge, label: this.add(new Label('', { ...LOOK.light, ...place, y: 101 })) };
  });

  constructor(place: Placement) {
    super({ x: 40, width: 560, height: 132, ...place });
  }

  show(piece: EquipRecord) {
    const { awaken = 0 } = piece;
    // The bar runs from the first badge to the last, so level 1 is its start: level 3 fills (3 -
    // 1) / 4, or half, and level 5 all of it. Level 0 would give a negative value and is held at
    // 0.
    this.bar.value = Math.max(0, awaken - 1) / (LEVELS - 1);
    for (const { level, badge, label } of this.steps) {
      badge.grey = level > awaken;
      // Worked out for the level of the badge, not for that of the piece. The bonus is in
      // hundredths of a percent: 250 reads as +2.5%.
      label.text = `+${breachBonus({ ...piece, awaken: level }) / 100}%`;
      label.color = level > awaken ? COLOR.muted : COLOR.gold;
    }
  }
}

/**
 * Gives a copy and leaves the record alone. A missing `awaken` counts as 0, so one step up leads
 * to 1. It sets no bounds, which is why `EquipBreachLayer` asks for the next level only below the
 * limit.
 */
const atLevel = (piece: EquipRecord, step: number) => ({ ...piece, awaken: (piece.awaken ?? 0) + step });

/** Breaks a red piece through, level by level. */
export class EquipBreachLayer extends AwakenScreen<EquipRecord> {
  readonly forge = this.add(new Forge({ y: 188 }));
  readonly track = this.add(new BadgeTrack({ y: 469 }));
  readonly changes = this.add(
    new ChangeLines({ x: 40, y: 611, lines: 2, heads: [shared.TEXT_ROLE_SHUXING, texts.TEXT_EQUIP_BREACH_INFO1] }),
  );
  readonly img_maxframe = this.add(new PieceLimit(texts.TEXT_EQUIP_BREACH_INFO5, { y: 611, height: 295 }));
  protected readonly kind = BREAKTHROUGH;
  protected readonly words = {
    title: texts.TEXT_EQUIP_BREACH_TITLE,
    costs: texts.TEXT_EQUIP_BREACH_INFO2,
    button: texts.TEXT_EQUIP_BREACH_INFO3,
    noCopy: shared.TEXT_EQUIP_AWAKEN_UP_MSG3,
    notAllowed: shared.TEXT_EQUIP_AWAKEN_UP_MSG5,
    atLimit: shared.TEXT_EQUIP_AWAKEN_UP_MSG6,
  };
  /**
   * Remembers where the base class put the button, as `draw` moves it to the middle at the limit
   * and needs the way back.
   */
  private readonly besideButton = this.btn_back.x;

  override init(record: EquipRecord) {
    this.bindTo(pieceSubject(this, record));
  }

  protected draw(piece: EquipRecord, isAtLimit: boolean) {
    const after = isAtLimit ? undefined : atLevel(piece, 1);
    this.forge.show(piece, after);
    this.track.show(piece);
    this.changes.show(breachChanges(piece, after));
    // At the limit these two make room for the limit card, and the button for going back is left
    // alone in the middle.
    this.changes.visible = this.btn_waken.visible = !isAtLimit;
    this.img_maxframe.show(isAtLimit ? piece : undefined);
    this.btn_back.x = isAtLimit ? this.width / 2 : this.besideButton;
  }

  protected celebrate() {
    showTipLayer(shared.TEXT_EQUIP_AWAKEN_UP_MSG1);
    this.forge.celebrate();
  }

  protected openReversal() {
    // Hands over the subject and not the record of the moment, so the other screen can follow the
    // same piece through later changes.
    popUp(UI_Name_EquipBreachBack, this.subject);
  }
}
screen(UI_Name_EquipBreach, EquipBreachLayer);

export class EquipBreachBackLayer extends ReversalScreen<EquipRecord> {
  readonly forge = this.add(new Forge({ y: 278, falls: true }));
  readonly changes = this.add(new ChangeLines({ x: 40, y: 556, lines: 2, falls: true }));
  protected readonly kind = BREAKTHROUGH;

  constructor() {
    // The board and the refund list belong to the base class, so their wording can be replaced
    // only after this call.
    super();
    this.board.title = texts.TEXT_EQUIP_ZBTH;
    this.list_back.lab_title.text = texts.TEXT_EQUIP_THFH;
  }

  protected draw(piece: EquipRecord) {
    this.forge.show(piece, atLevel(piece, -1));
    this.changes.show(breachChanges(piece, atLevel(piece, -1)));
  }
}
screen(UI_Name_EquipBreachBack, EquipBreachBackLayer);
