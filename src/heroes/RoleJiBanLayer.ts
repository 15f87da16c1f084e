/*
 * Fills three blocks about one hero: his fetters, two grids of figures and his troop. All of it
 * happens in `init`, which stops early when data is lacking: without a known hero the screen keeps
 * only its headings, and without a troop just the last block stays empty. The totals are computed
 * here and turned into labelled figures by the helpers in `statistics`.
 */
import type { HeroRecord } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { FrameAnimation, Label, Picture } from '@/engine';
import { CountHeroData } from '@/session/lineUp';
import { Board, backdrop } from '@/ui/kit/Board';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_RoleJinBan } from '@/ui/screens';
import { cardHeading, FetterGrid, FigureGrid, TitledCard } from './cards';
import { baseFigures, secondaryFigures, troopOf } from './statistics';
import { TEXT_ROLE_JCSX, TEXT_ROLE_WJJB, TEXT_ROLE_XDBZ } from './texts';

declare module '@/ui/screens' {
  interface Screens {
    RoleJiBanLayer: RoleJiBanLayer;
  }
}

/**
 * The most fetters the grid shows without dragging; a fifth makes it draggable.
 */
const FIXED_FETTERS = 4;
/** The feet of a file of soldiers, the farthest first. */
const SOLDIERS = [
  { x: 62, y: 118, scale: 0.5 },
  { x: 178, y: 118, scale: 0.5 },
  { x: 118, y: 144, scale: 0.62 },
];

/** A hero's fetters, all his figures and his troop. */
export class RoleJiBanLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'zhenrong/bt_jiban.png' }));
  readonly btn_close = this.board.btn_close;
  readonly lab_wujiangjiban = this.add(cardHeading(TEXT_ROLE_WJJB, { x: 56, y: 182 }));
  readonly list_jiban = this.add(new FetterGrid({ x: 40, y: 220, width: 560, height: 338 }));
  private readonly figures = this.add(new TitledCard(TEXT_ROLE_JCSX, { x: 40, y: 566, width: 560, height: 238 }));
  /**
   * `y` and `height` must come after the spread to override the card's body. The grid ends at 48 +
   * 66 = 114, just above the rule at 119.
   */
  readonly list_base = this.figures.add(
    new FigureGrid({ ...this.figures.body, y: 48, height: 66, columns: 3, rows: 2 }),
  );
  readonly img_rule = this.figures.add(new Picture('tongyong/divider.png', { x: 16, y: 119, width: 528, height: 2 }));
  /**
   * Three rows in 99 give 33 each, the same as the two rows in 66 above the rule.
   */
  readonly list_fushuxing = this.figures.add(
    new FigureGrid({ ...this.figures.body, y: 126, height: 99, columns: 3, rows: 3 }),
  );
  private readonly troop = this.add(new Picture('res/ui/bingzhongtu.png', { x: 40, y: 812, width: 560, height: 158 }));
  readonly lab_armtag = this.troop.add(cardHeading(TEXT_ROLE_XDBZ, { x: 244, y: 32 }));
  readonly lab_arm = this.troop.add(new Label('', { ...LOOK.name, size: 32, x: 360, y: 26, width: 184, height: 46 }));
  readonly lab_arminfo = this.troop.add(
    new Label('', { size: 19, color: COLOR.cream, x: 244, y: 80, width: 306, wrap: true, leading: 5 }),
  );

  override init(hero?: HeroRecord) {
    this.lab_armtag.color = COLOR.muted;
    if (!hero || !heroRow(hero.heroid)) return;
    this.list_jiban.show(hero, FIXED_FETTERS);
    const { level, atk, hp, def, res, damage } = baseFigures(hero, CountHeroData(hero, false));
    // The grid fills by rows of three, so this order puts level, attack and hit points on the
    // first line and the other three on the second.
    this.list_base.show([level, atk, hp, damage, def, res]);
    this.list_fushuxing.show(secondaryFigures(hero));

    const troop = troopOf(hero.heroid);
    if (!troop) return;
    this.lab_arm.text = troop.name;
    this.lab_arminfo.text = troop.describe;
    // Added in array order, so the nearer, larger soldier is drawn over the two behind him.
    for (const place of SOLDIERS) this.troop.add(new FrameAnimation(troop.animation, { ...place, play: 'ani_stand' }));
  }
}

screen(UI_Name_RoleJinBan, RoleJiBanLayer);
