/*
 * Shows a chest in one of several still or moving states and plays its opening. Two timelines
 * share the same five pictures: `ani1` makes the closed chest hop, `ani2` fades it into the open
 * one amid light. Since both write the same properties, the hop is stopped before the other takes
 * over.
 */
import { Box, Picture, type Placement, Timeline } from '@/engine';

const CHEST = 1.4;

/** The chest that a fallen boss leaves; x and y are its middle. */
export class KillChest extends Box {
  /**
   * Lights start invisible and are added to what lies behind them; only the timelines and `show`
   * make them appear.
   */
  private readonly light = (skin: string, width: number, height: number) =>
    this.add(new Picture(`eft_ui/${skin}.png`, { width, height, anchor: 0.5, additive: true, alpha: 0 }));
  private readonly img_closed = this.add(new Picture('eft_ui/tflb_baoxiang.png', { anchor: 0.5, scale: CHEST }));
  private readonly img_open = this.add(new Picture('eft_ui/tflb_baoxiang2.png', { anchor: 0.5, scale: CHEST }));
  private readonly img_burst = this.light('tflb_baoxiang3', 56, 56);
  private readonly img_glow = this.light('qianghuaxiushi4', 46, 22);
  private readonly img_flash = this.light('qianghuaxiushi', 60, 30);

  /**
   * One hop takes 13 frames, about 0.54 seconds, stretching the chest upwards and then sideways.
   * The tracks at alpha 0 also undo what an earlier opening left visible.
   */
  readonly ani1 = new Timeline(this, 24)
    .track(this.img_closed, {
      alpha: { 0: 1 },
      scaleX: { 0: CHEST, 4: 1.35, 8: 1.45, 13: CHEST },
      scaleY: { 0: CHEST, 4: 1.45, 8: 1.35, 13: CHEST },
    })
    .track(this.img_glow, { scaleX: { 0: 5.5, 5: 6, 13: 5.5 }, scaleY: { 0: 5 }, alpha: { 0: 0.4, 5: 0.3, 13: 0.4 } })
    .track(this.img_open, { alpha: { 0: 0 } })
    .track(this.img_burst, { alpha: { 0: 0 } })
    .track(this.img_flash, { alpha: { 0: 0 } });

  /**
   * The chests change places between frames 9 and 12, half a second in, while the flash fades; the
   * burst lasts until frame 45, nearly 1.9 seconds.
   */
  readonly ani2 = new Timeline(this, 24)
    .track(this.img_closed, { alpha: { 9: 1, 12: 0 } })
    .track(this.img_open, { alpha: { 9: 0, 12: 1 } })
    .track(this.img_burst, { alpha: { 10: 0, 20: 1, 45: 0 }, scale: { 0: 4, 20: 3.6, 45: 3 }, y: { 0: 0, 45: -4 } })
    .track(this.img_glow, {
      alpha: { 9: 0.4, 12: 1, 25: 0 },
      scaleX: { 0: 6, 12: 7, 25: 7.5 },
      scaleY: { 12: 6, 25: 7 },
    })
    .track(this.img_flash, {
      alpha: { 0: 0, 6: 1, 14: 0 },
      scaleX: { 0: 1, 10: 1.3, 14: 1.5 },
      scaleY: { 0: 1, 6: 1.2, 10: 5, 14: 6 },
    });

  constructor(place: Placement) {
    super({ scale: 1.5, visible: false, ...place });
  }

  /** A chest that may be opened hops; one that is still locked keeps quiet. */
  show(look: 'none' | 'locked' | 'waiting' | 'opened') {
    this.visible = look !== 'none';
    if (look === 'waiting') {
      this.ani1.play({ loop: true });
      return;
    }
    this.ani1.stop();
    if (look === 'locked') {
      // The first frame of the hop is the closed chest at its normal size.
      this.ani1.seek(0);
      return;
    }
    // Beyond the last key the timeline holds its end: the closed chest gone, the open one in full
    // view.
    this.ani2.seek(Number.POSITIVE_INFINITY);
    // Must follow the seek, which has just set the burst to 0; an opened chest keeps a faint
    // light.
    this.img_burst.alpha = 0.52;
  }

  /**
   * Does not make the chest visible, so `show` must have done that before. `done` runs when the
   * opening is over.
   */
  open(done: () => void) {
    this.ani1.stop();
    this.ani2.play({ done });
  }
}
