/** What the popups without a board have in common. */
import { range } from '@/core/numbers';
import { Box, DESIGN_WIDTH, Ease, FrameAnimation, Label, Picture, type Placement, Timeline } from '@/engine';
import { TEXT_REWARD_TIP } from '../texts';
import { COLOR, LOOK } from './looks';

export const TURNING_LIGHT = 'res/ani/effect_ui/yuanzhuanguang.ani';

/** The rays that turn behind a title or a prize; x and y are their centre. */
export const turningLight = (place: Placement) => new FrameAnimation(TURNING_LIGHT, place);

/** Says that a tap anywhere closes the popup. */
export const closeHint = (y: number) =>
  new Label(TEXT_REWARD_TIP, { ...LOOK.light, color: COLOR.muted, x: DESIGN_WIDTH / 2, y, anchor: 0.5 });

const SPARKS = { count: 18, lifeFrames: 45, pitchFrames: 3 };

/** Sparks that rise across the stage one after another, for as long as a celebration lasts; y is where they set out. */
export class RisingSparks extends Box {
  constructor(place: Placement) {
    super(place);
    const { count, lifeFrames, pitchFrames } = SPARKS;
    const timeline = new Timeline(this, 20, count * pitchFrames + lifeFrames);
    for (const index of range(0, count - 1)) {
      const start = index * pitchFrames;
      const end = start + lifeFrames;
      // Steps of this length visit the whole width without seeming to.
      const x = 30 + ((index * 227) % (DESIGN_WIDTH - 60));
      const look = { x, width: 34 + (index % 3) * 14, anchor: 0.5, additive: true };
      timeline.track(this.add(new Picture('eft_ui/tflb_baoxiang3.png', look)), {
        y: { [start]: 0, [end]: [-480 - (index % 4) * 90, Ease.quadOut] },
        angle: { [start]: 0, [end]: 90 },
        alpha: { [start]: 0, [start + 8]: 1, [end - 15]: 0.7, [end]: 0 },
      });
    }
    timeline.play({ loop: true });
  }
}
