/** The blocks that the screens about one hero share. */
import { format, percent } from '@/core/format';
import type { HeroRecord, Statistics } from '@/core/heroes/records';
import { statisticName } from '@/core/heroes/statisticTable';
import { gameLog } from '@/core/log';
import { TEXT_ROLE_CHAKAN, TEXT_ROLE_JIBAN, TEXT_ROLE_SHUXING } from '@/core/texts';
import { Box, Label, List, Picture, type Placement } from '@/engine';
import { btnAddClick, TextButton } from '@/ui/kit/buttons';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { popUp } from '@/ui/kit/navigation';
import { WellList } from '@/ui/kit/WellList';
import { RewardCell } from '@/ui/rewards';
import { UI_Name_RoleJinBan } from '@/ui/screens';
import { type Fetter, type FetteredHero, fettersOf } from './fetters';
import { baseFigures, type Figure } from './statistics';
import { TEXT_ROLE_NO_FETTERS, TEXT_ROLE_TRIGGER } from './texts';

/**
 * Width and height are required here because the blocks below divide them to size their cells.
 */
type Sized = Placement & { width: number; height: number };

const ACTIVE_COLOR = '#ec5901';
const PADDING = 16;
const HEADING_ROOM = 52;

/**
 * `place` is spread last, so a caller can override the default position inside a card, or any
 * other placement value.
 */
export const cardHeading = (text: string, place: Placement = {}) =>
  new Label(text, { ...LOOK.heading, size: 24, color: COLOR.cinnabar, x: PADDING, y: 10, height: 34, ...place });

/** A card of silk with its heading. */
export class TitledCard extends Picture {
  readonly lab_title: Label;

  constructor(title: string, place: Sized) {
    super('tongyong/card.png', place);
    // The heading is added after `super`, which places the background first and so keeps it behind
    // the text.
    this.lab_title = this.add(cardHeading(title));
  }

  /** What the heading leaves. */
  get body() {
    // Leaves the padding on the left but 6 less on the right. A card of 560 × 238 gives a body of
    // 534 × 176 starting at (16, 52).
    return {
      x: PADDING,
      y: HEADING_ROOM,
      width: this.width - 2 * PADDING + 6,
      height: this.height - HEADING_ROOM - 10,
    };
  }
}

class FigureCell extends Box {
  readonly lab_name = this.add(new Label('', { ...LOOK.value, size: 19, color: COLOR.faint, height: this.height }));
  readonly lab_text = this.add(new Label('', { ...LOOK.value, size: 19, width: this.width, height: this.height }));

  /**
   * The name must be set first, because the value starts where its text ends. With a name 100 wide
   * ending in a full-width colon the value begins at 92, otherwise at 104; in a cell 178 wide the
   * first case leaves it 178 - 92 - 2 = 84.
   */
  show([name, value]: Figure) {
    this.lab_name.text = name;
    // A full-width colon brings more room than a line can spare.
    this.lab_text.x = this.lab_name.textWidth + (name.endsWith('：') ? -8 : 4);
    this.lab_text.width = this.width - this.lab_text.x - 2;
    this.lab_text.text = value;
  }
}

/** Names and values, filled row by row. */
export class FigureGrid extends List<FigureCell> {
  override draggable = false;

  /**
   * `columns` and `rows` are taken out of the placement to size the cells: 534 × 66 with three
   * columns and two rows gives 178 × 33. The rows only set the height and do not limit how many
   * figures are filled in.
   */
  constructor({ columns, rows, ...place }: Sized & { columns: number; rows: number }) {
    super(() => new FigureCell({ width: place.width / columns, height: place.height / rows }), { ...place, columns });
  }

  show(figures: readonly Figure[]) {
    this.fill(figures, (cell, figure) => cell.show(figure));
  }
}

/** Level, troop and the four statistics. */
export class StatisticsCard extends TitledCard {
  readonly list_figures = this.add(new FigureGrid({ ...this.body, columns: 2, rows: 3 }));

  /**
   * The size is a default that `place` may override; the grid's initialiser runs after `super`, so
   * it measures the final card.
   */
  constructor(place: Placement = {}) {
    super(TEXT_ROLE_SHUXING, { width: 304, height: 172, ...place });
  }

  show(hero: Pick<HeroRecord, 'heroid' | 'lv'>, totals: Statistics) {
    const { level, troop, atk, hp, def, res } = baseFigures(hero, totals);
    this.list_figures.show([level, troop, atk, hp, def, res]);
  }
}

/** The names of a hero's fetters, the active ones lit, and the button to their details. */
export class FetterCard extends TitledCard {
  /**
   * Has to stand before the list, whose factory spreads it. For the default card it is 108 wide,
   * and two of them with the gap of 4 fit the body's 224.
   */
  private readonly cell = { width: this.body.width / 2 - 4, height: this.body.height / 3 };
  readonly list_jiban = this.add(
    new List(() => new Label('', { ...LOOK.value, ...this.cell }), { ...this.body, columns: 2, gapX: 4 }),
  );
  readonly btn_look = this.add(
    new TextButton(TEXT_ROLE_CHAKAN, 'blue', { x: this.width - 56, y: 28, width: 92, height: 42 }),
  );

  constructor(place: Placement = {}) {
    super(TEXT_ROLE_JIBAN, { width: 250, height: 172, ...place });
  }

  show(hero: HeroRecord) {
    // Bound on each `show`, because the handler captures the hero whose details are to open.
    btnAddClick(this.btn_look, () => popUp(UI_Name_RoleJinBan, hero));
    this.list_jiban.fill(fettersOf(hero), (label, { name, isActive }) => {
      label.text = name;
      label.color = isActive ? ACTIVE_COLOR : COLOR.prompt;
    });
  }
}

/** Takes the colour out of a cell that has just been shown, or leaves it: for what the player does not have. */
export function greyOut(cell: RewardCell, isGrey: boolean) {
  // Set both ways, so a cell used again gets its colour back. The two skins below are only ever
  // replaced here, never restored: that is left to the cell's own `show`, which is why it has to
  // run first.
  cell.img_icon.grey = isGrey;
  if (!isGrey) return;
  cell.img_bg.skin = 'tongyong/cell_0.png';
  cell.img_circle.skin = 'tongyong/pz_bai.png';
}

class FetterCell extends Box {
  /**
   * The column to the right of the icon, which ends at 11 + 72 = 83. It and `middle` come first
   * because the initialisers below use them.
   */
  private readonly words = { x: 92, width: this.width - 100, height: 26 };
  private readonly middle = this.height / 2;
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly cell = this.add(new RewardCell({ x: 11, y: this.middle - 36, size: 72, tooltip: false, shining: false }));
  readonly lab_name = this.add(new Label('', { ...LOOK.row, size: 22, ...this.words, y: this.middle - 40 }));
  readonly lab_info = this.add(new Label('', { ...LOOK.value, size: 19, ...this.words, y: this.middle - 13 }));
  readonly lab_target = this.add(new Label('', { ...LOOK.note, ...this.words, y: this.middle + 12 }));

  /**
   * A fetter can lack its partner. The row is then still drawn, with an empty icon cell and no
   * condition text, and the gap is logged.
   */
  show({ name, type, percentage, partner, isActive }: Fetter) {
    this.img_bg.skin = cardSkin(isActive);
    this.lab_name.text = name;
    this.lab_name.color = isActive ? ACTIVE_COLOR : COLOR.prompt;
    this.lab_info.text = `${statisticName(type)}+${percent(percentage)}`;
    this.lab_info.color = isActive ? COLOR.gain : COLOR.faint;
    this.lab_target.text = partner ? format(TEXT_ROLE_TRIGGER, partner.name) : '';
    greyOut(this.cell.show(partner), !isActive);
    if (!partner) gameLog('不存在的羁绊对象');
  }
}

/** Every fetter of a hero with its effect and its partner; six are in sight. */
export class FetterGrid extends WellList<FetterCell> {
  constructor(place: Sized) {
    // Three rows share what is left after 32 is taken off: a grid 338 high gives cells of 102, one
    // 296 high gives 88.
    const height = (place.height - 32) / 3;
    super((width) => new FetterCell({ width, height }), { ...place, columns: 2, empty: TEXT_ROLE_NO_FETTERS });
  }

  /** With more fetters than `fixedUpTo`, the grid can be dragged. */
  show(hero: FetteredHero, fixedUpTo: number) {
    const fetters = fettersOf(hero);
    // Decided anew on each `show`, so a grid that could be dragged for one hero is fixed again for
    // a hero with fewer fetters.
    this.list.draggable = fetters.length > fixedUpTo;
    this.fill(fetters, (cell, fetter) => cell.show(fetter));
  }
}
