/*
 * Lays out the dialog for one city: its picture and name, a plate with the stakes, a middle panel,
 * the list of besiegers and a strip for actions at the foot. The widgets are built once as field
 * initialisers, mostly without data, and are filled later through the show methods and showCity,
 * so a new record changes texts and skins but not the layout. The middle panel and the foot strip
 * each have two alternatives on the same spot, and neither the layout nor showCity picks one of
 * them. Coordinates inside a panel, plate or row count from that parent's own corner.
 */
import { ITEM_TYPE } from '@/core/enums';
import { formatNum } from '@/core/format';
import { bestHeroOf } from '@/core/heroes/bestHero';
import { amountOf, packageRewards } from '@/core/rewards';
import { TEXT_LEVEL } from '@/core/texts';
import { Box, Label, Picture } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { HeroFigure } from '@/ui/kit/HeroFigure';
import { COLOR, cardSkin, LOOK } from '@/ui/kit/looks';
import { PlayerHead } from '@/ui/kit/PlayerHead';
import { PowerLine } from '@/ui/kit/PowerLine';
import { Place } from '@/ui/kit/Ranking';
import { WellList } from '@/ui/kit/WellList';
import { describeReward, RewardStrip } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { FIELD_PAINTING } from './art';
import { columnHeads, HEADS_HEIGHT } from './columnHeads';
import type { Besieger, CityRecord } from './messages';
import type { BloodCityRow } from './tables';
import * as texts from './texts';

/**
 * Runs from x 40 to 600, which leaves 24 on either side within the board, whose own edges are at
 * 16 and 624.
 */
const INSIDE = { x: 40, width: 560 };
const PANEL = { ...INSIDE, y: 358, height: 200 };
const SIEGE_Y = 624;
const ACTION_Y = 958;
/**
 * Column centres measured from a row's left edge. The rows begin RIM inside the well, so the
 * heads, which start at the well's edge, add RIM to each: the place column is 46 in a row and 56
 * in the heads. Moving a column here moves both together.
 */
const COLUMN = { place: 46, name: 182, damage: 356, share: 484 };
/** From the well's edge to its rows. */
const RIM = 10;
/**
 * Anchored at the left edge and the middle of the height, so longer texts grow to the right. The
 * const assertion keeps the anchor a pair; without it the type would widen to a list of any
 * length.
 */
const CAPTION = { ...LOOK.menu, color: COLOR.gold, y: 28, anchor: [0, 0.5] } as const;

class BesiegerRow extends Box {
  /**
   * Has to stand above the labels, because field initialisers run in order and the labels spread
   * it. Reading this.height works here since the base constructor has already run with the size
   * passed in.
   */
  private readonly cell = { ...LOOK.value, y: this.height / 2, align: 'center', anchor: 0.5 } as const;
  readonly img_bg = this.add(new Picture('', { width: this.width, height: this.height }));
  readonly place = this.add(new Place({ x: COLUMN.place, y: this.height / 2, scale: 0.78 }));
  readonly lab_gang = this.add(new Label('', { ...this.cell, x: COLUMN.name, width: 190 }));
  readonly lab_damage = this.add(new Label('', { ...this.cell, color: COLOR.cinnabar, x: COLUMN.damage, width: 140 }));
  readonly lab_per = this.add(new Label('', { ...this.cell, x: COLUMN.share, width: 90 }));

  /**
   * The rank comes from the caller because the record does not supply it here. The rate is printed
   * unscaled with a percent sign, so it has to arrive in percent: 12.5 reads "12.5%", while a
   * fraction of 0.125 would read "0.125%".
   */
  show({ name, hurt, rate }: Besieger, rank: number, isOwn: boolean) {
    this.img_bg.skin = cardSkin(isOwn);
    this.place.show(rank);
    this.lab_gang.text = name;
    this.lab_damage.text = formatNum(hurt);
    this.lab_per.text = `${rate}%`;
  }
}

/**
 * The strip of defenders is filled from outside, by showCity; the power line is not touched there
 * and has to be set separately. The strip is 552 wide at x 4, so it keeps a margin of 4 on both
 * sides of the 560 wide panel.
 */
class Defenders extends Picture {
  readonly lab_4 = this.add(new Label(texts.TEXT_XMZ_CITYDETAIL_LAB_4, { ...CAPTION, x: 22 }));
  readonly fot_value = this.add(new PowerLine({ x: 420, y: 28, width: 240 }));
  readonly lst_npc = this.add(new RewardStrip({ x: 4, y: 42, width: 552, size: 68, caption: 'plain', tooltip: false }));
  readonly lab_5 = this.add(
    new Label(texts.TEXT_XMZ_CITYDETAIL_LAB_5, { ...LOOK.lightNote, x: 280, y: 174, anchor: 0.5 }),
  );
}

class Occupier extends Picture {
  private readonly line = { ...LOOK.light, x: 316, width: 228, anchor: [0, 0.5] } as const;
  /**
   * Added before the hero, so that the figure stands on the dais instead of being covered by it.
   */
  readonly img_dais = this.add(new Picture('tongyong/dais.png', { x: 108, y: 172, width: 160, anchor: 0.5 }));
  readonly img_hero = this.add(new HeroFigure({ x: 108, y: 170, scale: 0.9 }));
  readonly lab_6 = this.add(new Label(texts.TEXT_XMZ_CITYDETAIL_LAB_6, { ...CAPTION, x: 216 }));
  readonly img_head = this.add(new PlayerHead({ x: 258, y: 94 }));
  readonly lab_heroname = this.add(new Label('', { ...this.line, size: 23, color: COLOR.gold, y: 66 }));
  readonly lab_lv = this.add(new Label('', { ...this.line, y: 96 }));
  readonly lab_gang = this.add(new Label('', { ...this.line, y: 126 }));
  readonly fot_value2 = this.add(new PowerLine({ x: 372, y: 168, width: 300 }));

  /**
   * Reads the owner from the first entry of the array and ignores the rest. With a missing or
   * empty array the owner's fields are undefined: the name becomes empty and the level line is
   * blank, as it is for level 0, while the alliance line keeps its caption. The defaults replace
   * undefined only, not null.
   */
  show({ array, unionname = '', fight }: CityRecord) {
    const { ownername = '', ownerlevel, ownerviplv, ownerhead, ownerbesthero } = array?.[0] ?? {};
    this.img_hero.show(bestHeroOf(ownerbesthero).heroid);
    this.img_head.show(ownerhead, ownerviplv);
    this.lab_heroname.text = ownername;
    this.lab_lv.text = ownerlevel ? texts.TEXT_XMZ_CITYDETAIL_LAB_7 + ownerlevel + TEXT_LEVEL : '';
    this.lab_gang.text = texts.TEXT_XMZ_CITYDETAIL_LAB_8 + unionname;
    this.fot_value2.show(fight);
  }
}

export class XMZCityDetailView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ x: 16, y: 92, width: 608, height: 930, title: 'word/xiangqing.png', painting: FIELD_PAINTING }),
  );
  /**
   * Anchored at the middle of its foot, so pictures of different heights all stand on y 320 and
   * grow upwards. The bar, which starts at 314, is added later and overlaps that foot slightly.
   */
  readonly img_city = this.add(new Picture('', { x: 166, y: 320, width: 186, anchor: [0.5, 1] }));
  readonly lab_name = this.add(new Label('', { ...LOOK.name, x: 146, y: 150, anchor: 0.5 }));
  readonly pro_city = this.add(new Bar('red', { x: 66, y: 314, width: 200, height: 26 }));

  /**
   * The plate is the parent of the stakes, so their positions are relative to it: x 18 inside it
   * is x 318 on the dialog.
   */
  private readonly stakes = this.add(
    new Picture('tongyong/plate_soft.png', { x: 300, y: 138, width: 292, height: 202 }),
  );
  readonly lab_1 = this.stakes.add(this.stake(texts.TEXT_XMZ_CITYDETAIL_LAB_1, 18, 26));
  readonly img_icon = this.stakes.add(new Picture('', { x: 138, y: 26, width: 34, height: 34, anchor: 0.5 }));
  readonly lab_reward = this.stakes.add(this.stake('', 160, 26, COLOR.gold));
  readonly lab_2 = this.stakes.add(this.stake(texts.TEXT_XMZ_CITYDETAIL_LAB_2, 18, 58));
  readonly lab_jifen = this.stakes.add(this.stake('', 122, 58, COLOR.gold));
  readonly lab_3 = this.stakes.add(this.stake(texts.TEXT_XMZ_CITYDETAIL_LAB_3, 18, 90));
  /** Who may claim it. */
  readonly lab_condition = this.stakes.add(
    new Label('', { size: 16, bold: true, x: 116, y: 90, width: 172, anchor: [0, 0.5] }),
  );
  readonly lst_reward = this.stakes.add(new RewardStrip({ x: 8, y: 106, width: 276, size: 80 }));

  /**
   * Shares its rectangle with the occupier's panel below. Both exist from the start, so whichever
   * should not be seen has to be hidden.
   */
  readonly img_npc = this.add(new Defenders('tongyong/lacquer.png', PANEL));
  readonly img_player = this.add(new Occupier('tongyong/lacquer.png', PANEL));

  readonly lab_9 = this.add(new Label(texts.TEXT_XMZ_CITYDETAIL_LAB_9, { ...LOOK.heading, x: 52, y: 564, height: 56 }));
  readonly btn_log = this.add(
    new TextButton(texts.TEXT_XMZ_CITYDETAIL_BTN_LAB_1, 'blue', { x: 522, y: 591, width: 152, height: 56 }),
  );
  readonly img_heads = this.add(
    columnHeads(
      [
        [texts.TEXT_XMZ_CITYDETAIL_LAB_10, RIM + COLUMN.place],
        [texts.TEXT_XMZ_CITYDETAIL_LAB_11, RIM + COLUMN.name],
        [texts.TEXT_XMZ_CITYDETAIL_LAB_12, RIM + COLUMN.damage],
        [texts.TEXT_XMZ_CITYDETAIL_LAB_13, RIM + COLUMN.share],
      ],
      { ...INSIDE, y: SIEGE_Y },
    ),
  );
  /**
   * Rows take the width the list hands them, not INSIDE.width, so they fit within the rim. Five
   * rows would need 5 * 52 + 4 * 2 = 268, more than the height of 256, so at most four are visible
   * whole.
   */
  readonly lst_item = this.add(
    new WellList((width) => new BesiegerRow({ width, height: 52 }), {
      ...INSIDE,
      y: SIEGE_Y + HEADS_HEIGHT + 2,
      height: 256,
      gapY: 2,
    }),
  );

  /**
   * Groups the two buttons, so one visibility switch covers both. They sit 120 to either side of x
   * 320, where the red band is centred at the same height.
   */
  readonly img_declare = this.add(new Box({ y: ACTION_Y }));
  readonly btn_fight2 = this.img_declare.add(
    new TextButton(texts.TEXT_XMZ_CITYDETAIL_BTN_LAB_3, 'red', { x: 200, width: 190 }),
  );
  readonly btn_fight = this.img_declare.add(
    new TextButton(texts.TEXT_XMZ_CITYDETAIL_BTN_LAB_2, 'gold', { x: 440, width: 190 }),
  );
  readonly img_zhanling = this.add(
    new Picture('tongyong/band_red.png', { x: 320, y: ACTION_Y, width: 420, height: 56, anchor: 0.5 }),
  );
  readonly lab_zhanling = this.img_zhanling.add(
    new Label(texts.TEXT_XMZ_CITYDETAIL_LAB_14, { ...LOOK.name, x: 210, y: 27, anchor: 0.5 }),
  );

  /**
   * A method rather than an arrow function in a field, since the initialisers above call it:
   * methods exist before any field is set, a field declared down here would not.
   */
  private stake(text: string, x: number, y: number, color: string = COLOR.cream) {
    return new Label(text, { ...LOOK.light, color, x, y, anchor: [0, 0.5] });
  }

  /**
   * Fills what depends on the table row alone; the besiegers and the occupier come from other
   * data. The challenge amount serves twice, for the icon of that reward and for the number beside
   * it, and the icon's skin is empty if no description is found. Defenders are listed front first:
   * front [3, 5] and after [8] give three heroes in the order 3, 5, 8, each with num 1.
   */
  protected showCity({ cityskin, name, integral, challenge, occupyreward, front, after }: BloodCityRow) {
    this.img_city.skin = cityskin;
    this.lab_name.text = name;
    this.img_icon.skin = describeReward(amountOf(ITEM_TYPE.TYPE_贡献, challenge))?.icon ?? '';
    this.lab_reward.text = challenge + texts.TEXT_XMZ_CITYDETAIL_LAB_111;
    this.lab_jifen.text = `+${integral}`;
    this.lst_reward.show(packageRewards(occupyreward));
    this.img_npc.lst_npc.show([...front, ...after].map((id) => ({ type: ITEM_TYPE.TYPE_HERO, id, num: 1 })));
  }
}
