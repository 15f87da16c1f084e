/*
 * Shows the sky opening over the battlefield while a figure sinks to the ground. `open` starts two
 * timelines side by side: one brings the parts in, the other loops and keeps them turning. What
 * belongs to the sky hangs under `storm`, with `mark` beside it, so `close` can hide the one and
 * leave the other. The land is handed in from outside, and its tint stays changed until `close`
 * puts it back.
 */
import { Box, DESIGN_HEIGHT, DESIGN_WIDTH, Ease, FrameAnimation, Picture, Timeline } from '@/engine';

const SKY = { x: 320, y: 136 };
const GROUND_Y = 590;
/** The light that the rift throws on the land. */
const GLOOM = 0x6c5cb8;
/**
 * White as a tint leaves the colours as they are.
 */
const DAYLIGHT = 0xffffff;

/** The sky tears open above the battlefield, and somebody falls out of it. */
export class Rift extends Box {
  /**
   * The flattening sits on this box and not on the wheel, so the wheel turns as a circle and only
   * then is pressed into an ellipse lying on the ground.
   */
  private readonly mark = this.add(new Box({ x: SKY.x, y: GROUND_Y, scale: [1.5, 0.55] }));
  private readonly wheel = this.mark.add(new Picture('xumu/wheel.png', { anchor: 0.5 }));
  private readonly storm = this.add(new Box());
  private readonly beam = this.storm.add(
    new Picture('xumu/beam.png', { ...SKY, width: 380, height: 560, anchor: [0.5, 0] }),
  );
  private readonly bolts = this.storm.add(new FrameAnimation('res/ani/effect_ui/xumu_shandian.ani', SKY));
  private readonly tear = this.storm.add(new Picture('xumu/tear.png', { ...SKY, anchor: 0.5, angle: -7 }));
  private readonly eye = this.storm.add(new Box(SKY));
  private readonly whirl = this.eye.add(new Picture('xumu/whirl.png', { anchor: 0.5 }));
  /** Turns about his middle, not his feet. */
  private readonly faller = this.storm.add(new Box(SKY));
  readonly ani_newcomer = this.faller.add(new FrameAnimation('res/ani/hero/nan.ani', { y: 70, play: 'ani_walk' }));
  private readonly flash = this.storm.add(
    new Picture('tongyong/white.png', { width: DESIGN_WIDTH, height: DESIGN_HEIGHT }),
  );

  constructor(private readonly land: Box) {
    super({ visible: false });
  }

  open() {
    this.visible = true;
    this.land.tint = GLOOM;
    new Timeline(this, 24)
      .track(this.flash, { alpha: { 0: 1, 3: 1, 14: 0 } })
      .track(this.tear, { scaleX: { 2: 0, 10: [1, Ease.quadOut] }, scaleY: { 10: 0.08, 30: [1, Ease.backOut] } })
      .track(this.eye, { scaleX: { 14: 0, 36: [1.15, Ease.quadOut] }, scaleY: { 14: 0, 36: [0.62, Ease.quadOut] } })
      .track(this.bolts, { visible: { 0: false, 16: true } })
      .track(this.beam, { scaleY: { 26: 0, 38: [1, Ease.quadIn] } })
      .track(this.wheel, { scale: { 37: 0, 50: [1, Ease.backOut] } })
      .track(this.faller, {
        scale: { 36: 0, 110: [1, Ease.quadOut] },
        y: { 36: SKY.y, 200: [GROUND_Y - 160, Ease.quadOut] },
      })
      .play();
    // Each angle ends on whole turns, -1080 being three and 360 one, so the loop starts anew
    // without a jump. Wheel and faller are in both timelines, but never with the same property.
    new Timeline(this, 24)
      .track(this.whirl, { angle: { 0: 0, 144: -1080 } })
      .track(this.wheel, { angle: { 0: 0, 144: 360 } })
      .track(this.faller, { angle: { 0: 0, 144: 360 } })
      .play({ loop: true });
  }

  /** Daylight returns. Only the mark on the ground stays, if there is one. */
  close() {
    this.storm.visible = false;
    this.land.tint = DAYLIGHT;
  }
}
