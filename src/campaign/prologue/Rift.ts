/*
 * Draws the rift as a stack of pictures which stays hidden until open is called. That starts two
 * timelines: one plays the flash, the dusk, the widening tear and the fall once, the other keeps
 * the falling figure turning.
 */
import { Box, DESIGN_HEIGHT, DESIGN_WIDTH, Ease, FrameAnimation, Picture, Timeline } from '@/engine';
import { turningLight } from '@/ui/kit/popupParts';

const SKY = { x: 320, y: 190 };
const GROUND_Y = 610;
const FULL = { width: DESIGN_WIDTH, height: DESIGN_HEIGHT };

/** The sky tears open above the battlefield, and somebody falls out of it. */
export class Rift extends Box {
  private readonly dusk = this.add(new Picture('tongyong/heidi.png', FULL));
  private readonly whirl = this.add(turningLight({ ...SKY, additive: true }));
  private readonly tear = this.add(new Picture('eft_ui/tflb_baoxiang3.png', { ...SKY, anchor: 0.5, additive: true }));
  /** Turns about his middle, not his feet. */
  private readonly faller = this.add(new Box(SKY));
  readonly ani_newcomer = this.faller.add(new FrameAnimation('res/ani/hero/nan.ani', { y: 70, play: 'ani_walk' }));
  /**
   * Added last so that the flash covers all the rest.
   */
  private readonly flash = this.add(new Picture('tongyong/white.png', FULL));

  constructor() {
    super({ visible: false });
  }

  open() {
    this.visible = true;
    new Timeline(this, 24)
      .track(this.flash, { alpha: { 0: 1, 3: 1, 16: 0 } })
      .track(this.dusk, { alpha: { 0: 0.2, 30: 0.55 } })
      .track(this.whirl, { scale: { 6: 0, 36: [1.1, Ease.quadOut] } })
      .track(this.tear, { scaleX: { 6: 0, 30: [1.3, Ease.backOut] }, scaleY: { 0: 0, 12: [1.9, Ease.quadOut] } })
      .track(this.faller, {
        scale: { 40: 0, 200: [0.9, Ease.quadOut] },
        y: { 40: SKY.y, 280: [GROUND_Y - 150, Ease.quadOut] },
      })
      .play();
    new Timeline(this, 24).track(this.faller, { angle: { 0: 0, 96: 360 } }).play({ loop: true });
  }
}
