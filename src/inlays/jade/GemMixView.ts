/*
 * Lays out the jade combining dialog: a scene with four input cells around one result, a row of
 * tabs, a list of recipes and two buttons. Selection, counts and requests are left to the
 * subclass, which fills the cells through their `show` methods. The fields build on each other in
 * the order they are written: the scene comes before what is added to it, and the animation comes
 * after the cells it moves. The subclass raises the shield and plays the animation.
 */
import { RING_OF_LIGHT } from '@/bag/art';
import { jadeFace } from '@/bag/panels';
import { Scene } from '@/bag/Scene';
import { jadeEffect, jadeReward } from '@/core/bag/jade';
import type { JadeRow } from '@/core/bag/tables';
import { Box, Ease, Label, Picture, Timeline } from '@/engine';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { COLOR, LOOK } from '@/ui/kit/looks';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { addRedDot } from '@/ui/kit/redDot';
import { TabBar } from '@/ui/kit/TabBar';
import { WellList } from '@/ui/kit/WellList';
import { describeReward } from '@/ui/rewards';
import { Dialog } from '@/ui/screens';
import { JADE_WORKSHOP } from '../art';
import { TurningRing } from '../TurningRing';
import * as texts from './texts';

/**
 * Shared by the ring, the result cell and the lights, and the point the inputs fly to, so moving
 * it moves the whole figure.
 */
const MIDDLE = { x: 280, y: 166, anchor: 0.5 };
/** From the middle: above, right, below, left. */
const INPUTS = [
  [0, -116],
  [136, 0],
  [0, 116],
  [-136, 0],
] as const;
/**
 * Coordinates within the scene, which is 376 high, so this line of text sits 30 above its foot.
 */
const NEED = { ...LOOK.scene, size: 22, y: 346, anchor: [0, 0.5] } as const;

class RecipeCell extends Box {
  /**
   * Taken from the box's own size, which the list decides through the width it hands to the cell's
   * factory.
   */
  private readonly whole = { width: this.width, height: this.height };
  /**
   * The text starts at 67, right of the 52 wide icon that begins at 9, and `width - 73` leaves 6
   * free at the right edge.
   */
  private readonly words = { size: 16, bold: true, x: 67, width: this.width - 73, height: 24 };
  readonly img_bg = this.add(new Picture('', this.whole));
  readonly cell = this.add(new OwnedCell({ x: 9, y: 13, size: 52 }));
  readonly lab_name = this.add(new Label('', { ...this.words, y: 14 }));
  readonly lab_info = this.add(new Label('', { ...this.words, color: COLOR.cream, y: 40 }));
  readonly img_red = addRedDot(this, { x: this.width - 11, y: 11 });

  /**
   * Called again for each redraw, so it sets both looks of the background and of the selection
   * instead of only switching them on.
   */
  show(product: JadeRow, isSelected: boolean) {
    this.img_bg.skin = isSelected ? 'tongyong/lacquer.png' : 'tongyong/xiaodi2.png';
    this.cell.selected = isSelected;
    this.cell.show(jadeFace(product.id));
    this.lab_name.text = product.name;
    // The colour comes from the jade described as a reward; cream stands in when there is no
    // description.
    this.lab_name.color = describeReward(jadeReward(product.id))?.color ?? COLOR.cream;
    this.lab_info.text = jadeEffect(product);
  }
}

export class GemMixView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly board = this.add(new Board({ x: 16, y: 140, width: 608, height: 866, title: 'word/yushihecheng.png' }));
  readonly btn_close = this.board.btn_close;
  private readonly scene = this.add(new Scene(JADE_WORKSHOP, { y: 190, height: 376 }));
  readonly img_ring = this.scene.add(new TurningRing({ ...MIDDLE, scale: 1.02, alpha: 0.7 }));
  /**
   * Offsets are added to the middle: index 1 becomes `img_mix2` at x 280 + 136 = 416, y 166. The
   * order also decides which cells fill first when fewer stones are held than needed.
   */
  readonly inputs = INPUTS.map(([x, y], index) =>
    this.scene.add(
      new OwnedCell({ ...MIDDLE, name: `img_mix${index + 1}`, x: MIDDLE.x + x, y: MIDDLE.y + y, size: 72 }),
    ),
  );
  readonly img_mix5 = this.scene.add(new OwnedCell({ ...MIDDLE, size: 100 }));
  readonly lab_info1 = this.scene.add(new Label(texts.TEXT_GEM_INFO12, { ...NEED, x: 160 }));
  /**
   * Empty here because its text depends on the chosen recipe; the same holds for the count beside
   * it.
   */
  readonly lab_info2 = this.scene.add(new Label('', { ...NEED, color: COLOR.gold, x: 214 }));
  readonly lab_mixnum = this.scene.add(new Label('', { ...NEED, x: 350 }));
  readonly tab_gem = this.add(new TabBar(texts.TEXT_GEM_TAB, { x: 44, y: 574, width: 552, height: 56, gap: 4 }));
  readonly list_gem = this.add(
    new WellList((width) => new RecipeCell({ width, height: 78 }), {
      x: 40,
      y: 630,
      width: 560,
      height: 270,
      columns: 3,
      gapX: 4,
      gapY: 6,
      padding: 5,
    }),
  );
  readonly btn_allmix = this.add(new TextButton(texts.TEXT_GEM_INFO11, 'blue', { x: 200, y: 942, width: 200 }));
  readonly btn_mix = this.add(new TextButton(texts.TEXT_GEM_INFO10, 'gold', { x: 440, y: 942, width: 200 }));
  /** Takes every tap while the stones melt. */
  protected readonly shield = this.add(
    new Box({ width: this.width, height: this.height, takesInput: true, visible: false }),
  );
  /**
   * Must stay below `inputs` and `img_mix5`, since `swirl` reads both while the fields are being
   * set up.
   */
  protected readonly ani1 = this.swirl();

  /** Two rings turn against each other, the four stones rush into the middle, and it flashes. */
  private swirl() {
    // Each light starts with alpha 0 and its track ends at 0, so nothing of it remains on the
    // scene between plays.
    const light = (skin: string) => this.scene.add(new Picture(skin, { ...MIDDLE, additive: true, alpha: 0 }));
    // Shared by both rings, so they fade in by key 8 and out from key 22 together, while their
    // angles run to 300 and -300.
    const alpha = { 0: 0, 8: 1, 22: 1, 30: 0 };
    const timeline = new Timeline(this, 48)
      .track(light(RING_OF_LIGHT), { alpha, angle: { 0: 0, 30: 300 }, scale: { 0: 1.5, 15: 0.9, 30: 1.5 } })
      .track(light(RING_OF_LIGHT), { alpha, angle: { 0: 0, 30: -300 }, scale: { 0: 1.1, 15: 0.6, 30: 1.1 } })
      .track(light('res/ui/rays.png'), { alpha: { 0: 0, 11: 0, 15: 1, 30: 0 }, scale: { 0: 0.2, 11: 0.2, 30: 0.7 } })
      .track(this.img_mix5, { scale: { 0: 1, 13: 1, 17: 1.35, 30: [1, Ease.circOut] } });
    // The start of each path is read from the cell itself, so a change to `INPUTS` needs no change
    // here.
    for (const cell of this.inputs) {
      // Reaches the middle at key 15, waits there until 29 and is home again at 30. The right-hand
      // cell goes from x 416 to 280 and back.
      const toMiddle = (from: number, to: number) => ({ 0: from, 15: to, 29: to, 30: from });
      // The cell is hidden from key 15 to 30, which covers the jump home between 29 and 30. Ending
      // at the starting values lets the animation be played again.
      timeline.track(cell, {
        x: toMiddle(cell.x, MIDDLE.x),
        y: toMiddle(cell.y, MIDDLE.y),
        visible: { 0: true, 15: false, 30: true },
      });
    }
    return timeline;
  }
}
