/*
 * Draws the damage ranking of a boss fight: a header, a scrolling list of rows and a fixed line
 * with the player's own place, damage and share. Everything is laid out once from the given
 * height, and `show` then only replaces texts and rows. Header and rows use the same column
 * middles, so a change there moves both.
 */
import { formatNum } from '@/core/format';
import { TEXT_TFLB_LAB_5 } from '@/core/texts';
import { Box, Label, Picture, type Placement } from '@/engine';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { Place, placeText } from '@/ui/kit/Ranking';
import { TEXT_TFLB_LAB_3 } from '@/ui/kit/texts';
import { WellList } from '@/ui/kit/WellList';
import type { BossStanding } from './standing';
import { TEXT_DAMAGE_COLUMNS, TEXT_TFLB_LAB_6, TEXT_TFLB_LAB_TIP } from './texts';

const WIDTH = 560;
const HEADER = 38;
const OWN_LINE = 42;
/** The middles of place, name, damage and share within a row, which begins `RIM` from the edge. */
const COLUMNS = [46, 186, 352, 478] as const;
/**
 * Added to the header's columns only, because the rows lie that much further in: the first middle
 * is 46 within a row and 56 in the header.
 */
const RIM = 10;

class DamageRow extends Box {
  /**
   * Makes a label centred on its column. It has to come before the fields that call it; column 0
   * is left out because the place has a component of its own.
   */
  private readonly cell = (column: 1 | 2 | 3, width: number, color: string = COLOR.text) =>
    this.add(
      new Label('', { ...LOOK.row, size: 21, color, x: COLUMNS[column], y: 28, width, align: 'center', anchor: 0.5 }),
    );
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly place = this.add(new Place({ x: COLUMNS[0], y: 28, scale: 0.82 }));
  readonly lab_name = this.cell(1, 190);
  readonly lab_damage = this.cell(2, 130);
  readonly lab_percent = this.cell(3, 100, COLOR.cinnabar);

  show({ rank, name, damage, percent }: BossStanding['ranks'][number], isOwn: boolean) {
    this.img_bg.skin = cardSkin(isOwn);
    this.place.show(rank);
    this.lab_name.text = name;
    this.lab_damage.text = formatNum(damage);
    // The share arrives as a percentage and is shown as it is.
    this.lab_percent.text = `${percent}%`;
  }
}

/** Who has taken which share of a boss's life, with the player's own line below. */
export class DamageRanking extends Box {
  /**
   * For a height of 400 the list is 314 high and runs from 40 to 354, which leaves 4 above the
   * player's line at 358.
   */
  readonly lst_rank = this.add(
    new WellList((width) => new DamageRow({ width, height: 56 }), {
      y: HEADER + 2,
      width: WIDTH,
      height: this.height - HEADER - OWN_LINE - 6,
      gapY: 3,
      empty: TEXT_TFLB_LAB_TIP,
    }),
  );
  /**
   * Has to precede the three values below, which are added to it while the fields are being set.
   */
  private readonly ownLine = this.add(
    new Picture('tongyong/plate.png', { y: this.height - OWN_LINE, width: WIDTH, height: OWN_LINE }),
  );
  readonly lab_selfRank = this.ownValue(TEXT_TFLB_LAB_3, 18, 162);
  readonly lab_damage = this.ownValue(TEXT_TFLB_LAB_5, 196, 160);
  readonly lab_myper = this.ownValue(TEXT_TFLB_LAB_6, 370, 176);

  /**
   * The height is required, since the fields above compute their places from it before this
   * constructor's body runs.
   */
  constructor(place: Placement & { height: number }) {
    super({ width: WIDTH, ...place });
    const header = this.add(new Picture('tongyong/hongdi.png', { width: WIDTH, height: HEADER }));
    TEXT_DAMAGE_COLUMNS.forEach((text, column) => {
      header.add(new Label(text, { ...LOOK.light, x: RIM + (COLUMNS[column] ?? 0), y: HEADER / 2, anchor: 0.5 }));
    });
  }

  show(standing: Pick<BossStanding, 'ranks' | 'own'> | undefined) {
    const own = standing?.own;
    // The player's row is recognised by its rank, not by name. Without a standing, the list is
    // empty and the line below shows "--" and 0%.
    this.lst_rank.fill(standing?.ranks ?? [], (row, entry) => row.show(entry, entry.rank === own?.rank));
    this.lab_selfRank.text = own ? placeText(own.rank) : '--';
    this.lab_damage.text = formatNum(own?.damage);
    this.lab_myper.text = `${own?.percent ?? 0}%`;
  }

  /**
   * Puts the value right behind its caption, whatever the caption's length. A caption 70 wide at
   * 196 with room for 160 takes 76, so the value starts at 272 and has 84 left, ending at 356.
   */
  private ownValue(caption: string, x: number, room: number) {
    const line = { ...LOOK.light, size: 20, height: OWN_LINE };
    const taken = this.ownLine.add(new Label(caption, { ...line, x })).textWidth + 6;
    return this.ownLine.add(new Label('', { ...line, color: COLOR.gold, x: x + taken, width: room - taken }));
  }
}
