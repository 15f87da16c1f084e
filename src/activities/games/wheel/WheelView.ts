/*
 * Lays out the wheel's window and knows how a single cell lights up and fades. The ring of cells,
 * the disc, the chest and the buttons are built here without behaviour, and the subclass gives
 * them handlers and contents. Children are added in the order of the fields, so moving a field can
 * change what covers what.
 */
import { Box, Label, Picture, type Placement, stopTweens, tween } from '@/engine';
import { Bar } from '@/ui/kit/Bar';
import { Board, backdrop } from '@/ui/kit/Board';
import { scaleImg, TextButton } from '@/ui/kit/buttons';
import { CheckBox } from '@/ui/kit/CheckBox';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { PriceButton } from '@/ui/kit/PriceButton';
import { addRedDot } from '@/ui/kit/redDot';
import { RewardCell } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { GAME_WINDOW, TABLE } from '../art';
import { around, Bulbs } from '../Bulbs';
import * as texts from '../texts';

/**
 * Cell numbers, counted from 1, whose prizes shine.
 */
const CORNERS = [1, 4, 8, 11];
const MIDDLE = { x: 320, anchor: 0.5 };
/**
 * Longer than the light stays on a cell at full speed, so several cells are still fading behind
 * it.
 */
const AFTERGLOW_MS = 260;

class WheelCell extends Box {
  readonly img_bg = this.add(new Picture('youxi/cell_light.png', { anchor: 0.5, alpha: 0 }));
  readonly prize: RewardCell;
  /**
   * The prize is added in the constructor, after both pictures. Depth 1 lifts the frame above it,
   * while the light stays beneath.
   */
  readonly img_select = this.add(new Picture('youxi/cell_frame.png', { anchor: 0.5, visible: false, depth: 1 }));

  constructor(number: number, place: Placement) {
    super({ ...place, name: `img_${number}` });
    this.prize = this.add(new RewardCell({ anchor: 0.5, shining: CORNERS.includes(number) }));
  }

  /** The light dies away behind the frame, which gives a fast run its tail. */
  set lit(isLit: boolean) {
    this.img_select.visible = isLit;
    // Raised while lit, so that the growing frame is not cut off by a neighbouring cell.
    this.depth = isLit ? 1 : 0;
    // A cell can be lit again before its 260 ms of fading are over, and the old tween would go on
    // darkening it.
    stopTweens(this.img_bg);
    stopTweens(this.img_select);
    if (isLit) scaleImg(this.img_select, 1.06, 0.96);
    tween(this.img_bg, { alpha: isLit ? 1 : 0 }, isLit ? 0 : AFTERGLOW_MS);
    // Set directly as well, so the light is full in this very frame and does not wait for the
    // tween.
    if (isLit) this.img_bg.alpha = 1;
  }
}

/**
 * Base of the wheel's layer; it asks the server for nothing and reads no state.
 */
export class WheelView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(
    new Board({ ...GAME_WINDOW, title: 'youxi/title_wheel.png', painting: TABLE.wheel, help: true }),
  );
  readonly btn_close = this.board.btn_close;
  readonly btn_help = this.board.btn_help;
  readonly lab_time = this.add(new Label('', { ...LOOK.scene, ...MIDDLE, size: 18, color: COLOR.gold, y: 202 }));
  readonly bulbs = this.add(new Bulbs(around({ x: 57, y: 285, width: 526, height: 426 }, 16, 13)));
  /**
   * Has to stand before `cells`, whose initialiser already adds to it.
   */
  private readonly ring = this.add(new Box());
  /**
   * The order in which `around` yields the places is the path of the light, and `index + 1` is the
   * number by which prizes name a cell.
   */
  readonly cells = around({ x: 120, y: 348, width: 400, height: 300 }, 5, 4).map((place, index) =>
    this.ring.add(new WheelCell(index + 1, place)),
  );
  readonly img_disc = this.add(new Picture('youxi/disc.png', { ...MIDDLE, y: 474 }));
  /**
   * Added after the disc, so the chest lies on top of it and does not turn with it.
   */
  readonly btn_box = this.add(new Picture('youxi/chest.png', { ...MIDDLE, y: 472 }));
  readonly img_boxred = addRedDot(this.btn_box);
  readonly pro_box = this.add(new Bar('gold', { ...MIDDLE, y: 552, width: 240, height: 22 }));
  readonly lab_2 = this.add(new Label(texts.TEXT_HLZP_LAB_2, { ...LOOK.scene, ...MIDDLE, size: 18, y: 581 }));
  readonly btn_get = this.add(
    new PriceButton(texts.TEXT_HLZP_BTN_LAB, 'gold', { x: 320, y: 812, width: 240, height: 84 }),
  );
  readonly img_red2 = addRedDot(this.btn_get);
  readonly lab_free = this.add(new Label('', { ...LOOK.scene, ...MIDDLE, size: 22, y: 878 }));
  readonly check_skip = this.add(new CheckBox(texts.TEXT_HLZP_LAB_1, { x: 66, y: 940, look: LOOK.scene }));
  readonly btn_shop = this.add(new TextButton(texts.TEXT_ZHXY_BTN_LAB_2, 'red', { x: 500, y: 938, height: 56 }));
}
