/*
 * Shows the equipment of the hero in the line-up with the set bonus reached and the one after it,
 * and strengthens all the pieces at once for a quoted price. A tab switches between strengthening
 * and refining; it sets `kind`, and `draw` reads everything else from the hero. The price takes
 * its own path: `askQuote` sends for it, the listener in `init` stores it, and `drawPrice` shows
 * it beside the player's silver. `AutoStreng` sends that same price back, so it waits while a new
 * quote is due.
 */
import { format, formatNum } from '@/core/format';
import type { EquipRecord } from '@/core/heroes/records';
import { CountStrengLevel, EQUIPMAKE_TYPE, masterRow } from '@/core/heroes/statistics';
import { NONE, range } from '@/core/numbers';
import { silver } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { Box, Label, Picture, type Placement } from '@/engine';
import { LVUP_AUTO, LVUP_COST } from '@/growth/messages';
import { gameData, TipRedPoints } from '@/session';
import { renew } from '@/session/line';
import { roleLayerIndex } from '@/session/lineUp';
import { getIsRedEx } from '@/session/redPoints';
import { lineUpHero } from '@/session/subject';
import { showError, showTipLayer } from '@/ui/feedback';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { PowerLine } from '@/ui/kit/PowerLine';
import { TabBar } from '@/ui/kit/TabBar';
import { describeReward } from '@/ui/rewards';
import { Dialog, screen, UI_Name_BagRefine, UI_Name_BagStreng, UI_Name_RoleEquipStreng } from '@/ui/screens';
import { ARMOURY, FORGE_ART } from '../art';
import { Scene } from '../Scene';
import { GrowingCell } from './Forge';
import { NOT_STRENGTHENED } from './refusals';
import * as texts from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleEquipStrengLayer: RoleEquipStrengLayer;
  }
}

/**
 * All that differs between the two tabs. `noCondition` stands in for a row's `num` when a level
 * has no row, and has as many values as the wording of that kind is given: one for strengthening,
 * two for refining.
 */
const MASTERS = {
  [EQUIPMAKE_TYPE.TYPE_STRENG]: {
    title: 'word/zhuangbeiqianghua.png',
    reached: texts.TEXT_EQUIP_TITLE1,
    name: texts.TEXT_EQUIP_EQUIP1,
    condition: texts.TEXT_EQUIP_CONDITION1,
    noCondition: [0],
    screen: UI_Name_BagStreng,
  },
  [EQUIPMAKE_TYPE.TYPE_REFINE]: {
    title: 'word/zhuangbeijinglian.png',
    reached: texts.TEXT_EQUIP_TITLE2,
    name: texts.TEXT_EQUIP_EQUIP2,
    condition: texts.TEXT_EQUIP_CONDITION2,
    noCondition: [1, 0],
    screen: UI_Name_BagRefine,
  },
} as const;

/**
 * The keys are the columns read from a master's row. The order decides the place on the card, and
 * `show` finds each label by the same index.
 */
const BONUSES = [
  ['attack', texts.TEXT_EQUIP_INFO1],
  ['pdefense', texts.TEXT_EQUIP_INFO2],
  ['sefense', texts.TEXT_EQUIP_INFO3],
  ['life', texts.TEXT_EQUIP_INFO4],
] as const;

/** One level of a master: what it takes, and what it gives. */
class MasterCard extends Box {
  /**
   * Shared by both centred labels, so it must be declared before them. With the card's width of
   * 266 it puts them at 133, with 10 free on either side.
   */
  private readonly line = { x: this.width / 2, width: this.width - 20, align: 'center', anchor: 0.5 } as const;
  readonly img_bg = this.add(new Picture('tongyong/card.png', { width: this.width, height: this.height }));
  readonly lab_level = this.add(
    new Label('', { ...LOOK.heading, size: 24, color: COLOR.cinnabar, ...this.line, y: 28 }),
  );
  readonly lab_condition = this.add(new Label('', { ...LOOK.note, ...this.line, y: 57 }));
  private readonly bonuses: Label[];

  constructor(color: string, place: Placement) {
    super({ width: 266, height: 144, ...place });
    this.bonuses = BONUSES.map(([key], index) => {
      // Fills two columns row by row: index 0 is at 16, 78, index 1 at 138, 78, index 2 at 16, 106
      // and index 3 at 138, 106.
      const at = { x: 16 + (index % 2) * 122, y: 78 + (index >> 1) * 28, width: 116 };
      return this.add(new Label('', { ...LOOK.value, size: 18, color, name: `lab_${key}`, ...at }));
    });
  }

  show(kind: EQUIPMAKE_TYPE, level: number) {
    const { name, condition, noCondition } = MASTERS[kind];
    // There may be no row for the level. The card is still filled then, with the condition from
    // `noCondition` and each bonus as 0.
    const row = masterRow(kind, level);
    this.lab_level.text = format(name, level);
    this.lab_condition.text = format(condition, ...(row?.num ?? noCondition));
    for (const [index, [key, wording]] of BONUSES.entries()) {
      const label = this.bonuses[index];
      if (label) label.text = format(wording, formatNum(row?.[key] ?? 0));
    }
  }
}

/** The six pieces of the hub's hero, with the bonuses for strengthening and refining them all. */
export class RoleEquipStrengLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866 }));
  readonly btn_close = this.board.btn_close;
  readonly armoury = this.add(new Scene(ARMOURY, { y: 188, height: 470 }));
  readonly figure = this.armoury.add(new HeroFigure({ x: 280, y: 356, scale: 1.55, playful: true }));
  readonly lab_title = this.armoury.add(new Label('', { ...LOOK.name, size: 30, x: 280, y: 40, anchor: 0.5 }));
  readonly power = this.armoury.add(new PowerLine({ x: 280, y: 408, width: 280 }));
  readonly lab_strengtip = this.armoury.add(
    new Label(texts.TEXT_EQUIP_TIP1, { ...LOOK.scene, size: 18, x: 280, y: 446, anchor: 0.5 }),
  );
  readonly slots = range(0, 5).map((index) => {
    // Even indexes go to the left of the figure and odd ones to the right, three rows deep. Index
    // 3 thus lies at 482, 234, in the second row on the right.
    const place = { x: index % 2 ? 482 : 78, y: 88 + (index >> 1) * 146, anchor: 0.5 };
    return this.armoury.add(new GrowingCell({ name: `img_slot${index + 1}`, size: 96, caption: 'tagged', ...place }));
  });
  readonly current = this.add(new MasterCard(COLOR.text, { y: 668 }));
  readonly next = this.add(new MasterCard(COLOR.gain, { x: 334, y: 668 }));
  readonly img_arrow = this.add(
    new Picture('tongyong/xiaojiantou_lv.png', { x: 320, y: 740, height: 26, anchor: 0.5 }),
  );
  readonly img_streng = this.add(new Box({ y: 868 }));
  readonly img_price = this.img_streng.add(
    new Picture('tongyong/tag.png', { x: 56, width: 276, height: 44, anchor: [0, 0.5] }),
  );
  readonly img_silver = this.img_streng.add(new Picture('', { x: 84, width: 36, height: 36, anchor: 0.5 }));
  readonly lab_costgold = this.img_streng.add(new Label('', { ...LOOK.light, x: 110, anchor: [0, 0.5] }));
  readonly lab_curgold = this.img_streng.add(new Label('', { ...LOOK.light, color: COLOR.yellow, anchor: [0, 0.5] }));
  readonly btn_autostreng = this.img_streng.add(new TextButton(texts.TEXT_EQUIP_YJQH, 'gold', { x: 472, width: 224 }));
  readonly lab_refinetip = this.add(
    new Label(texts.TEXT_EQUIP_TIP2, { ...LOOK.heading, color: COLOR.faint, x: 320, y: 868, anchor: 0.5 }),
  );
  readonly tab_title = this.add(
    new TabBar([texts.TEXT_EQUIP_QHDS, texts.TEXT_EQUIP_JLDS], {
      x: 320,
      y: 984,
      width: 360,
      height: 56,
      anchor: [0.5, 1],
    }),
  );
  /** Whether the server has quoted a price yet. */
  realCost = false;
  /**
   * Says whether the stored price is out of date and has to be asked for again. `renewQuote` puts
   * the check from `renew` in its place; until then there is nothing to hold back.
   */
  private isQuoteDue = () => false;
  /**
   * Means nothing before `realCost` is set, as its first 0 is not a quote. The two are changed
   * together in `init`.
   */
  private costNum = 0;
  private kind: EQUIPMAKE_TYPE = EQUIPMAKE_TYPE.TYPE_STRENG;
  private readonly hero = lineUpHero();

  protected override get details() {
    return [this.img_price, this.lab_costgold, this.lab_curgold];
  }

  override init() {
    // Takes the answer to any quote, whoever asked for it. A failed one, or one without a cost,
    // leaves the last price standing.
    const takeQuote = ({ outcome, cost }: { outcome: string; cost?: number }) => {
      if (outcome === 'failed' || cost === undefined) return;
      this.costNum = cost;
      this.realCost = true;
      this.drawPrice();
    };
    this.img_silver.skin = describeReward(silver(0))?.icon ?? '';
    btnAddClick(this.btn_autostreng, () => this.AutoStreng(), 'once');
    // The handler has to be in place before the first tab is selected, as it sets the title and
    // decides which of the lower parts are seen.
    this.tab_title.onSelect = (index) => this.onSelect(index);
    this.tab_title.select(0);
    this.own(this.hero.watch(() => this.draw()));
    this.watch(gameData.game.silverNum, () => this.drawPrice());
    this.watch(TipRedPoints, () =>
      this.tab_title.showRedPoints([getIsRedEx(TIP_TYPE.TYPE_EQUIP_LVUP, roleLayerIndex.get())]),
    );
    // The strengthening screen asks for a quote too, as it closes.
    this.listen(LVUP_COST, { other: takeQuote });
    // It is kept here alone.
    this.forget();
    // Sent after the listener is set up, so that the answer finds it.
    this.askQuote();
    this.prefetch(FORGE_ART);
  }

  onSelect(index: number) {
    this.kind = index === 0 ? EQUIPMAKE_TYPE.TYPE_STRENG : EQUIPMAKE_TYPE.TYPE_REFINE;
    this.board.title = MASTERS[this.kind].title;
    this.img_streng.visible = this.lab_strengtip.visible = index === 0;
    this.lab_refinetip.visible = index !== 0;
    this.draw();
  }

  OpenStreng(piece: EquipRecord | -1, kind: EQUIPMAKE_TYPE) {
    // An empty slot carries `NONE`, and a tap on it does nothing. Otherwise the kind picks the
    // screen to open.
    if (piece !== NONE) popUp(MASTERS[kind].screen, piece);
  }

  AutoStreng() {
    if (this.isQuoteDue()) return;
    // `equip` is kept from before the request, and `done` compares the new levels with it.
    const { uniqueid, equip = [] } = this.hero.get();
    // Each of the slots must hold a piece. A hero without an `equip` list counts as having them
    // all empty.
    if (this.slots.some((_, index) => (equip[index] ?? NONE) === NONE)) return showTipLayer(texts.TEXT_EQUIP_TIP3);
    // Too high for its field, a price arrives as a negative one.
    if (this.costNum < 0) return showError();
    const done = () => {
      // The hero is read afresh here, while `before` comes from the older list. A piece that went
      // from level 12 to 15 flashes, and one that stayed at 12 does not.
      for (const [index, piece] of this.hero.get().equip?.entries() ?? []) {
        const before = equip[index] ?? NONE;
        if (piece !== NONE && before !== NONE && piece.lv > before.lv) this.slots[index]?.celebrate();
      }
      this.figure.act();
      showTipLayer(texts.TEXT_EQUIP_QHCG);
      // The levels have risen, so the price just paid no longer fits the next round.
      this.renewQuote();
    };
    this.ask(LVUP_AUTO, { uniqueid, cost: this.costNum, argument: NONE }, { ...NOT_STRENGTHENED, done });
  }

  /**
   * Called from outside too: the strengthening screen uses it when it closes above this one. It
   * replaces the check that `AutoStreng` asks before it sends a price.
   */
  renewQuote() {
    this.isQuoteDue = renew(() => this.askQuote());
  }

  private askQuote() {
    this.ask(LVUP_COST, { uniqueid: this.hero.get().uniqueid });
  }

  private draw() {
    const { kind } = this;
    const { heroid, awaken, equip = [] } = this.hero.get();
    const level = CountStrengLevel(kind, equip);
    // The last level is known by the lack of a row for the one above it, so a longer table needs
    // no change here.
    const hasNext = masterRow(kind, level + 1) !== undefined;
    this.figure.show(heroid, awaken);
    this.power.show(this.hero.totals().power);
    this.lab_title.text = format(MASTERS[kind].reached, level);
    this.current.show(kind, level);
    // Alone, the card moves to the middle: 187 plus half its width of 266 is 320, the middle of
    // the board. With a next level it stands at the left, beside the other card.
    this.current.x = hasNext ? 40 : 187;
    this.next.show(kind, level + 1);
    this.next.visible = this.img_arrow.visible = hasNext;
    for (const [index, slot] of this.slots.entries()) {
      const piece = equip[index] ?? NONE;
      if (piece === NONE) slot.show();
      else slot.showPiece(piece);
      // Set again at each drawing, because the handler holds the piece and the kind that were
      // current when it was made.
      btnAddClick(slot, () => this.OpenStreng(piece, kind));
    }
  }

  private drawPrice() {
    const { costNum, realCost, lab_costgold, lab_curgold } = this;
    // Within this method the name means the player's amount and hides the imported `silver`, which
    // makes a reward.
    const silver = gameData.game.silverNum.get();
    // A dash stands for a price not yet quoted and for a negative one.
    lab_costgold.text = realCost && costNum >= 0 ? formatNum(costNum) : '-';
    // Exactly enough silver is no alarm: 1000 against a price of 1000 stays yellow, 999 does not.
    // A negative price needs its own test, as the silver is not below it.
    lab_costgold.color = silver < costNum || costNum < 0 ? COLOR.alarm : COLOR.yellow;
    lab_curgold.text = `/${formatNum(silver)}`;
    // Placed only after the price has its text, since the width depends on it: from 110, a price
    // 60 wide puts the owned amount at 170.
    lab_curgold.x = lab_costgold.x + lab_costgold.textWidth;
  }
}
screen(UI_Name_RoleEquipStreng, RoleEquipStrengLayer);
