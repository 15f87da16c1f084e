import { Box, DESIGN_HEIGHT, DESIGN_WIDTH, Ease, Picture, Timeline } from '@/engine';

const FPS = 24;
const SWING_FRAMES = 60;

/** Where each petal starts, and the frames that it takes: no two alike, so that the pattern never shows. */
const PETALS = [
  [640, 90, 150],
  [520, 20, 187],
  [660, 330, 166],
  [380, 180, 203],
  [600, 520, 141],
  [250, 60, 174],
  [460, 400, 217],
  [330, 560, 159],
] as const;
const SPARKS = [
  [150, 700, 70],
  [500, 660, 91],
  [330, 760, 113],
  [580, 780, 83],
] as const;

/** The festive trimmings of the login screen: a swinging lantern, falling petals and rising sparks. */
export class Ornaments extends Box {
  constructor() {
    super({ width: DESIGN_WIDTH, height: DESIGN_HEIGHT });
    this.hangLantern();
    for (const [x, y, frames] of PETALS)
      this.drift(new Picture('login_chunjie/petal.png', { x, y, anchor: 0.5 }), -230, 380, frames);
    for (const [x, y, frames] of SPARKS) {
      this.drift(new Picture('login_chunjie/spark.png', { x, y, anchor: 0.5, additive: true }), 30, -260, frames);
    }
  }

  private hangLantern() {
    const lantern = this.add(new Picture('login_chunjie/lantern.png', { x: 52, y: -6, anchor: [0.5, 0] }));
    new Timeline(this, FPS)
      .track(lantern, {
        angle: { 0: 10, [SWING_FRAMES / 2]: [-10, Ease.sineInOut], [SWING_FRAMES]: [10, Ease.sineInOut] },
      })
      .play({ loop: true });
  }

  private drift(flake: Picture, right: number, down: number, frames: number) {
    const { x, y } = this.add(flake);
    new Timeline(this, FPS)
      .track(flake, {
        x: { 0: x, [frames]: [x + right, Ease.sineInOut] },
        y: { 0: y, [frames]: y + down },
        angle: { 0: frames, [frames]: frames + 420 },
        alpha: { 0: 0, 12: 1, [frames - 30]: 1, [frames]: 0 },
      })
      .play({ loop: true });
  }
}
