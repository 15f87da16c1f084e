/*
 * Lays out the world map screen without any behaviour: the scrolling map, a header with two purses
 * and the ranking, the player's plate with the reward box, the way back and the ribbon.
 * WorldMapLayer extends it, fills the labels and lists and binds the buttons. Parts nested in a
 * purse or the plate are also kept as fields here, so the subclass reaches them directly.
 */
import { Box, Button, Digits, Label, List, Picture, type Placement } from '@/engine';
import { NORMAL_NUM } from '@/ui/displayConstants';
import { backdrop, leavesDialog } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog } from '@/ui/screens';
import { Proclamation } from './March';
import { Realm } from './Realm';
import { StagePlate } from './StagePlate';
import { TEXT_WORLD_MAP_RANK } from './texts';

/** The map ends where the bottom menu begins. */
const MAP_TOP = 150;

class Purse extends Picture {
  readonly fot_amount = this.add(new Digits(NORMAL_NUM, { x: 32, y: 5, width: 88, height: 26, align: 'right' }));
  readonly img_add = this.add(new Button('tongyong/plus_small.png', { x: 136, y: 18 }));

  constructor(icon: string, place: Placement) {
    // Width and height come after the spread, so a placement cannot change the size of a purse.
    super('tongyong/plate.png', { ...place, width: 146, height: 36 });
    this.add(new Picture(icon, { x: 12, y: 17, width: 40, anchor: 0.5 }));
  }
}

/**
 * The name takes 0 to 124 and the stage, set to the right, 130 to 264, which is the full width of
 * the line.
 */
class RankLine extends Box {
  readonly lab_name = this.add(new Label('', { ...LOOK.light, size: 18, width: 124, height: 28 }));
  readonly lab_guanqia = this.add(new Label('', { ...LOOK.lightNote, x: 130, width: 134, height: 28, align: 'right' }));

  constructor() {
    super({ width: 264, height: 28 });
  }
}

export class WorldMapView extends Dialog {
  override readonly imgbg = this.add(backdrop(1));
  readonly panel_map = this.add(new Realm(MAP_TOP));
  readonly img_footer = this.add(new Picture('tongyong/bar_bottom.png', { y: 1136, anchor: [0, 1] }));

  readonly img_header = this.add(
    new Picture('tongyong/bar_top.png', { width: 640, height: MAP_TOP, takesInput: true }),
  );
  readonly img_title = this.add(new Picture('word/sanguoditu.png', { x: 170, y: 48, anchor: 0.5 }));
  private readonly silver = this.add(new Purse('tongyong/yinbi.png', { x: 16, y: 96 }));
  private readonly diamonds = this.add(new Purse('tongyong/yuanbao.png', { x: 180, y: 96 }));
  /**
   * The purses lend their parts under separate names. Mind the pairs: img_add2 belongs to the
   * silver, img_add to the diamonds, and WorldMapLayer sends each to a different screen.
   */
  readonly fot_silver = this.silver.fot_amount;
  readonly img_add2 = this.silver.img_add;
  readonly fot_diamond = this.diamonds.fot_amount;
  readonly img_add = this.diamonds.img_add;

  private readonly ranking = this.add(new Picture('tongyong/plate.png', { x: 340, y: 8, width: 292, height: 132 }));
  readonly lab_1 = this.ranking.add(
    new Label(TEXT_WORLD_MAP_RANK, { ...LOOK.menu, size: 22, color: COLOR.gold, x: 146, y: 21, anchor: 0.5 }),
  );
  readonly img_rule = this.ranking.add(new Picture('tongyong/divider.png', { x: 146, y: 39, width: 260, anchor: 0.5 }));
  /**
   * Three lines of 28 fill the height of 84 exactly, which matches the three entries that
   * showRanking passes.
   */
  readonly lst_rank = this.ranking.add(new List(() => new RankLine(), { x: 14, y: 41, width: 264, height: 84 }));

  /** Between the name of the southernmost province and the marquee. */
  readonly stagePlate = this.add(new StagePlate({ x: 8, y: 910, width: 546 }, 96));
  readonly img_box2 = this.stagePlate.add(
    new Picture('tongyong/hd_tequanbaoxiang.png', { x: 496, y: 38, anchor: 0.5, additive: true, visible: false }),
  );
  /**
   * The spare of 96 given to the plate makes room for this: the bar ends at 200 + 250 = 450, to
   * the left of the box's x of 496.
   */
  readonly img_box = this.stagePlate.add(new Button('tongyong/hd_tequanbaoxiang.png', { x: 496, y: 38, width: 72 }));
  readonly btn_close = this.add(leavesDialog(new Button('tongyong/fanhui.png', { x: 598, y: 949 })));
  /**
   * Its final y is set by WorldMapLayer.prepareMarch, depending on where the march begins.
   */
  readonly ribbon = this.add(new Proclamation(0));

  constructor() {
    super({ anchor: 0.5 });
  }
}
