/*
 * Builds the common frame of a boss window: a board with title and painting, and above it a scene
 * with the figure, a life bar and a line with caption and countdown. Field initialisers create the
 * scene, and the constructor body adds the board, which needs the title and painting. Subclasses
 * fill in the figure and name and drive the rest through the protected methods.
 */
import { Box, type Button, FrameAnimation, Label, Picture } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { btnAddClick } from '@/ui/kit/buttons';
import { Countdown } from '@/ui/kit/Countdown';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { showRules } from '@/ui/kit/navigation';
import { Dialog } from '@/ui/screens';

export const SCENE = { x: 34, y: 122, width: 572, height: 510 };
/** Within the scene. */
export const FEET = { x: SCENE.width / 2, y: 424 };
/**
 * Places for side buttons within the scene: 50 in from either edge, in three rows 114 apart, the
 * lowest level with the feet.
 */
export const SIDE = { left: 50, right: SCENE.width - 50, upper: 196, middle: 310, lower: 424 };
export const ACTION_Y = 470;
/** The silk below the scene, and the line at its foot. */
export const BELOW = { x: 40, y: SCENE.y + SCENE.height, width: 560, foot: 952 };

const LIFE = { x: 76, y: 52, width: 450, height: 34 };
const CLOCK = { y: 108, height: 32 };

/** The window of a boss whom the whole server fights: his scene, his life and the event's clock. */
export abstract class BossView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board: Board;
  readonly btn_close: Button;
  /**
   * Added before the board, which is created only in the constructor body; the scene has a depth
   * of its own and need not rely on that order.
   */
  readonly img_top = this.add(new Box({ ...SCENE, depth: 1 }));
  readonly img_ani = this.img_top.add(new Box(FEET));
  readonly ani_hero = this.img_ani.add(new FrameAnimation('', { scale: 1.65, play: false }));
  readonly img_clock = this.img_top.add(
    new Picture('tongyong/heidi1.png', { x: FEET.x, ...CLOCK, width: 420, anchor: 0.5 }),
  );
  readonly lab_4 = this.img_top.add(new Label('', { ...LOOK.scene, ...CLOCK, anchor: [0, 0.5] }));
  readonly lab_lasttime = this.img_top.add(
    new Countdown({ ...LOOK.scene, color: COLOR.gold, ...CLOCK, anchor: [0, 0.5] }),
  );
  readonly pro_hp = this.img_top.add(new Bar('red', LIFE));
  /**
   * Must stand before the two labels that use it, since fields are set in the order they are
   * written. Name and percentage share this one strip, the name on its left and the percentage on
   * its right.
   */
  private readonly onBar = { ...LOOK.scene, size: 21, width: LIFE.width - 44, height: LIFE.height, x: 26 };
  readonly lab_name = this.pro_hp.add(new Label('', this.onBar));
  readonly lab_percent = this.pro_hp.add(new Label('', { ...this.onBar, align: 'right' }));

  constructor(title: string, painting: string) {
    super();
    this.board = this.add(new Board({ x: 12, y: 100, width: 616, height: 920, title, painting, help: true }));
    this.btn_close = this.board.btn_close;
    this.img_top.add(new Picture('tongyong/mowangtoutu.png', { x: LIFE.x - 6, y: LIFE.y + 16, anchor: 0.5 }));
    // The bar is full until the first call of `showLife`.
    this.pro_hp.value = 1;
    btnAddClick(this.board.btn_help, () => showRules(this));
  }

  /**
   * Takes 0 to 100, while the bar takes 0 to 1: 37.5 fills 0.375 of it and reads "37.5%".
   */
  protected showLife(percent: number) {
    this.pro_hp.value = percent / 100;
    this.lab_percent.text = `${percent}%`;
  }

  /**
   * Both texts have to be set before centring, which measures them.
   */
  protected showClock(caption: string, until: number | undefined) {
    const { lab_4, lab_lasttime } = this;
    lab_4.text = caption;
    lab_lasttime.until = until;
    this.centreClock();
  }

  /**
   * Centres caption and countdown as one group around the feet. Widths of 120 and 80 with the gap
   * make 210, so the caption starts at 286 - 105 = 181 and the countdown at 311. Call it again
   * when either text changes its width.
   */
  protected centreClock() {
    const { lab_4, lab_lasttime } = this;
    const gap = 10;
    lab_4.x = FEET.x - (lab_4.textWidth + gap + lab_lasttime.textWidth) / 2;
    lab_lasttime.x = lab_4.x + lab_4.textWidth + gap;
  }
}
