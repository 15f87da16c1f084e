/*
 * Lays out the synthesis screen and prepares its two animations, leaving all behaviour to the
 * subclass. Everything but the backdrop hangs in `img_bigframe`, so that input can be switched off
 * for the whole screen at once. Slots and lights share the furnace scene and its coordinates,
 * which lets the animation move the slots to the centre of the ring. The fields are built from top
 * to bottom, and the later ones use the earlier.
 */
import { range } from '@/core/numbers';
import { TEXT_FRIEND_ALLADD } from '@/core/texts';
import { Box, Button, Digits, Ease, Label, Picture, type Placement, Timeline } from '@/engine';
import { NORMAL_NUM } from '@/ui/displayConstants';
import { Board, backdrop } from '@/ui/kit/Board';
import { TextButton } from '@/ui/kit/buttons';
import { LOOK } from '@/ui/kit/looks';
import { OwnedCell } from '@/ui/kit/OwnedCell';
import { placeOnRing } from '@/ui/kit/ring';
import { TabBar } from '@/ui/kit/TabBar';
import { Dialog } from '@/ui/screens';
import { FURNACE, RING_OF_LIGHT } from '../art';
import { Scene } from '../Scene';
import { MATERIALS_PER_SYNTHESIS } from './rules';
import { TEXT_MIX_HC, TEXT_MIX_INFO10, TEXT_MIX_PLHC, TEXT_MIX_TAB } from './texts';

/** Within the scene. */
const RING = { x: 280, y: 262, radius: 180 };
const CELL = 96;
const AT_CENTRE = { x: RING.x, y: RING.y, anchor: 0.5 };
/**
 * Starts transparent: the lights of the synthesis exist from the beginning and show only while
 * their alpha is animated.
 */
const LIGHT = { ...AT_CENTRE, additive: true, alpha: 0, depth: 2 };

/** The first at the top, the others clockwise. */
const placeOf = (index: number) => placeOnRing(RING, index / MATERIALS_PER_SYNTHESIS);

/**
 * Anchored at its middle, so it sits centred on its place in the ring and shrinks towards its own
 * centre.
 */
class MixSlot extends Box {
  readonly img_frame = this.add(new OwnedCell({ size: CELL, x: CELL / 2, y: CELL / 2, anchor: 0.5 }));
  readonly img_delete = this.add(new Button('tongyong/xxx.png', { x: CELL - 2, y: 2, scale: 0.72 }));

  constructor(place: Placement) {
    super({ width: CELL, height: CELL, anchor: 0.5, ...place });
  }
}

/** The furnace in its ring of five. The guide points at the cross and at the two buttons. */
export class MixView extends Dialog {
  override readonly imgbg = this.add(backdrop());
  readonly img_bigframe = this.add(new Box());
  readonly board = this.img_bigframe.add(
    new Board({ x: 16, y: 196, width: 608, height: 810, title: 'word/bt_hecheng.png' }),
  );
  readonly btn_close = this.board.btn_close;
  private readonly furnace = this.img_bigframe.add(new Scene(FURNACE, { y: 244, height: 524 }));
  private readonly img_idle = this.furnace.add(
    new Picture(RING_OF_LIGHT, { ...LIGHT, width: 400, alpha: 0.3, depth: 0 }),
  );
  /**
   * Neighbours are a fifth of a turn apart: slot 0 stands at (280, 82), slot 1 at about (451,
   * 206).
   */
  readonly slots = range(0, MATERIALS_PER_SYNTHESIS - 1).map((index) =>
    this.furnace.add(new MixSlot({ name: `img_mix${index + 1}`, ...placeOf(index) })),
  );
  readonly lab_tipshow = this.furnace.add(new Label(TEXT_MIX_INFO10, { ...LOOK.scene, x: 280, y: 496, anchor: 0.5 }));
  readonly btn_mixbatch = this.furnace.add(
    new TextButton(TEXT_MIX_PLHC, 'red', { x: 474, y: 46, width: 144, height: 56 }),
  );
  readonly img_price = this.img_bigframe.add(
    new Picture('tongyong/tag.png', { x: 450, y: 798, width: 200, height: 38, anchor: 0.5 }),
  );
  /**
   * Has no picture until the subclass sets one in `init`.
   */
  readonly img_silver = this.img_price.add(new Picture('', { x: 26, y: 19, width: 34, height: 34, anchor: 0.5 }));
  readonly fot_price = this.img_price.add(new Digits(NORMAL_NUM, { x: 118, y: 19, height: 28, anchor: 0.5 }));
  readonly btn_auto = this.img_bigframe.add(new TextButton(TEXT_FRIEND_ALLADD, 'blue', { x: 190, y: 860, width: 212 }));
  readonly btn_mix = this.img_bigframe.add(new TextButton(TEXT_MIX_HC, 'gold', { x: 450, y: 860, width: 212 }));
  /**
   * The third label belongs to papers, which have no tab here.
   */
  readonly tab_mix = this.img_bigframe.add(
    new TabBar(TEXT_MIX_TAB.slice(0, 2), { x: 320, y: 984, width: 360, height: 56, anchor: [0.5, 1] }),
  );
  /**
   * A full turn ends at the angle it began with, so the loop shows no jump.
   */
  protected readonly breathing = new Timeline(this, 1).track(this.img_idle, { angle: { 0: 0, 30: 360 } });
  /**
   * Must stay below `furnace` and `slots`, which the method uses while this field is being set.
   */
  protected readonly ani1 = this.synthesisAnimation();

  /** Two rings whirl against each other, the materials are drawn in, and the furnace flashes. */
  private synthesisAnimation() {
    const timeline = new Timeline(this, 24, 36);
    const light = (skin: string, width: number) => this.furnace.add(new Picture(skin, { ...LIGHT, width }));
    // Full strength from frame 4 to 28, gone by 33.
    const fading = { 0: 0, 4: 1, 28: 1, 33: 0 };
    // Everything meets at frame 26: the slots have reached the centre and vanished, the rays are
    // brightest, and the flash appears within one frame and then grows from 0.5 to 2.2. All lights
    // are back at alpha 0 by frame 35.
    timeline
      .track(light(RING_OF_LIGHT, 440), { angle: { 0: 0, 33: 720 }, alpha: fading, scale: { 10: 1, 33: 0.6 } })
      .track(light(RING_OF_LIGHT, 280), { angle: { 0: 0, 33: -720 }, alpha: fading })
      .track(light('res/ui/rays.png', 480), { alpha: { 0: 0, 26: 1, 35: 0 }, angle: { 0: 0, 35: 90 } })
      .track(light('eft_ui/tflb_baoxiang3.png', 240), {
        alpha: { 25: 0, 26: 1, 30: 1, 34: 0 },
        scale: { 26: 0.5, 34: 2.2 },
      });
    for (const [index, slot] of this.slots.entries()) {
      const { x, y } = placeOf(index);
      // Still until frame 10, then faster and faster up to 26. The top slot's `y` runs from 82 to
      // 262 while its `x` stays at 280.
      const drawnIn = (from: number, to: number) => ({ 10: from, 26: [to, Ease.quadIn] as const });
      timeline.track(slot, {
        x: drawnIn(x, RING.x),
        y: drawnIn(y, RING.y),
        scale: drawnIn(1, 0.3),
        alpha: { 22: 1, 26: 0 },
      });
    }
    return timeline;
  }
}
