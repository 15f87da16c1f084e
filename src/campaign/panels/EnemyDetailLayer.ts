/*
 * Shows the strengths of the current stage's general: his figure and banner, his position, a line
 * on his damage type, and four bars. It reads the session's stage once in `init` and does not
 * watch it, so an open popup keeps the figures it started with. The pieces come from `parts`, and
 * their `value` order decides which bar gets which number.
 */
import { FrameAnimation, Label, Picture } from '@/engine';
import { gameData } from '@/session';
import { POSITION_SKIN } from '@/ui/displayConstants';
import { Board, backdrop, leavesDialog } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { showHeroAni } from '@/ui/kit/HeroFigure';
import { LOOK } from '@/ui/kit/looks';
import { Dialog, screen, UI_Name_EnemyDetail } from '@/ui/screens';
import { TEXT_BUTTON_OK } from '@/ui/texts';
import { TEXT_ENEMY_DETAIL_LAB1 } from '../texts';
import { FULL_BAR, MountedPainting, NameFlag, StatRow } from './parts';

declare module '@/ui/screens' {
  interface Screens {
    EnemyDetailLayer: EnemyDetailLayer;
  }
}

/** The row of each of a stage's four figures: life stands second. */
const ROWS = [0, 2, 3, 1];

/** The strengths of the current stage's general. */
export class EnemyDetailLayer extends Dialog {
  override readonly imgbg = this.add(backdrop());
  private readonly board = this.add(
    new Board({ x: 22, y: 206, width: 596, height: 716, title: 'word/dijiangxiangqing.png' }),
  );
  readonly btn_close = this.board.btn_close;
  private readonly gate = this.add(new MountedPainting('res/ui/dijiangbg.png', { x: 60, y: 262 })).canvas;
  readonly ani_hero = this.gate.add(new FrameAnimation('', { x: 290, y: 278, scale: 1.4, play: false }));
  private readonly flag = this.gate.add(new NameFlag({ x: 80, y: 8 }));
  readonly lab_name = this.flag.lab_name;
  readonly lab_weizhi = this.gate.add(new Picture('', { x: 462, y: 30, scale: 1.2, anchor: 0.5 }));
  readonly img_sol = this.add(new Picture('tongyong/hongdi.png', { x: 55, y: 576, width: 530, height: 44 }));
  readonly lab_sol = this.add(new Label('', { ...LOOK.plaque, size: 23, x: 320, y: 598, anchor: 0.5 }));
  private readonly card = this.add(new Picture('tongyong/card.png', { x: 55, y: 628, width: 530, height: 176 }));
  /**
   * `index` follows the stage's `value` and `row` the place on the card: life has index 3 but row
   * 1, so its y is 16 + 38 = 54.
   */
  readonly stats = ROWS.map((row, index) =>
    this.card.add(new StatRow(index, LOOK.row, { x: 34, y: 16 + row * 38, width: 462 })),
  );
  readonly btn_close2 = this.add(leavesDialog(new TextButton(TEXT_BUTTON_OK, 'gold', { x: 320, y: 852 })));

  override init() {
    const stage = gameData.map.curMapData.get();
    // With no current stage the popup still opens, with its fields left blank.
    if (!stage) return;
    // A value of 7500 fills three quarters of its bar, and a missing one leaves it at 0.
    for (const [index, { bar }] of this.stats.entries()) bar.value = (stage.value[index] ?? 0) / FULL_BAR;
    const general = showHeroAni(stage.main, this);
    // The bars are filled before this check because they need the stage alone, not the general's
    // row.
    if (!general) return;
    this.flag.show(general);
    // A position without a picture gives an empty skin.
    this.lab_weizhi.skin = POSITION_SKIN[general.position] ?? '';
    this.lab_sol.text = TEXT_ENEMY_DETAIL_LAB1[general.dpstype] ?? '';
  }
}

screen(UI_Name_EnemyDetail, EnemyDetailLayer);
