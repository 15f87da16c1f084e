import { Box, FrameAnimation, Picture, type Placement, Timeline } from '@/engine';

export interface HostessOptions extends Placement {
  figure: string;
  /** Of the figure alone. */
  size: number;
  /** `x` and `y` are where its tail points, measured from her feet. */
  bubble: { skin: string; x: number; y: number; width: number; height: number };
}

/** The figure that presents a popup, facing right, with a speech bubble that sways. x and y are her feet. */
export class Hostess extends Box {
  readonly ani_role: FrameAnimation;
  readonly img_bubble: Picture;
  /** The place of a text within the bubble. */
  readonly speech;

  constructor({ figure, size, bubble: { skin, ...bubble }, ...place }: HostessOptions) {
    super(place);
    this.ani_role = this.add(new FrameAnimation(figure, { scale: [-size, size], play: 'ani_stand' }));
    this.img_bubble = this.add(new Picture(skin, { ...bubble, anchor: [0, 1] }));
    this.speech = { x: 18, width: bubble.width - 36, height: bubble.height, wrap: true, valign: 'middle' } as const;
    new Timeline(this, 24, 50)
      .track(this.img_bubble, { angle: { 0: 0, 12: -1.2, 37: 1.2, 50: 0 } })
      .play({ loop: true });
  }
}
