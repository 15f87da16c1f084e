import { Box, Picture, type Placement } from '@/engine';

const ROD = { height: 28, reach: 12 };
const MARGIN = 14;

export interface ScrollOptions extends Placement {
  width: number;
  height: number;
  /** Brocade for light letters in place of paper for dark ones. */
  dark?: boolean;
}

/** A hanging scroll between its rods. */
export class Scroll extends Box {
  /** The room for what is written, in the scroll's own coordinates. */
  readonly sheet = {
    x: ROD.reach + MARGIN,
    y: ROD.height,
    width: this.width - 2 * (ROD.reach + MARGIN),
    height: this.height - 2 * ROD.height,
  };

  /** A landscape at the foot, beneath the writing. */
  readonly img_painting: Picture;

  constructor({ dark = false, ...place }: ScrollOptions) {
    super(place);
    const { width, height, sheet } = this;
    const hung = { x: ROD.reach, y: ROD.height / 2, width: width - 2 * ROD.reach, height: height - ROD.height };
    this.add(new Picture(dark ? 'tongyong/scroll_dark.png' : 'tongyong/scroll.png', hung));
    if (dark) this.add(new Picture('res/ui/tile_clouds.png', { ...sheet, tiled: true }));
    const ink = { additive: dark, alpha: dark ? 0.5 : 0.35 };
    const foot = { x: width / 2, y: height - 44, anchor: [0.5, 1] } as const;
    this.img_painting = this.add(new Picture('tongyong/still_lake.png', { ...foot, ...ink }));
    for (const y of [0, height - ROD.height]) this.add(new Picture('tongyong/scroll_rod.png', { y, width }));
  }
}
