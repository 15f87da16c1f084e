/*
 * Draws a treasure amid looping lights. One timeline of 100 frames drives the ring, the beam, the
 * streaks and the points, so they keep step with one another at every repeat.
 */
import { Box, Picture, type Placement, Timeline } from '@/engine';

const FPS = 28;
const HEART = -60;
const STREAKS = [-44, 46, -8];
const POINTS = [
  [-48, -96],
  [54, -70],
  [-30, -22],
] as const;

/** A treasure in its ring of light; x and y are its foot. */
export class Showpiece extends Box {
  private readonly ring = this.light('huan', 0, HEART);
  private readonly beam = this.light('guang', 0, HEART - 10);
  readonly img_icon = this.add(new Picture('', { anchor: [0.5, 1] }));

  constructor(place: Placement) {
    super(place);
    const ani1 = new Timeline(this, FPS, 100)
      .track(this.ring, { angle: { 0: 0, 100: 360 } })
      .track(this.beam, { alpha: { 0: 0.2, 25: 1, 50: 0.2, 75: 1, 100: 0.2 } });
    for (const [index, x] of STREAKS.entries()) {
      // Streaks start at frames 0, 30 and 60 and take 40 each, so the last fades out exactly at
      // frame 100.
      const start = index * 30;
      const rise = {
        y: { [start]: -20, [start + 40]: -120 },
        alpha: { 0: 0, [start]: 0, [start + 15]: 1, [start + 40]: 0 },
      };
      ani1.track(this.light('xian', x, 0), rise);
    }
    for (const [index, [x, y]] of POINTS.entries()) {
      // Peaks fall at frames 20, 50 and 80; with 18 frames either side, each point is gone before
      // the loop restarts.
      const peak = 20 + index * 30;
      ani1.track(this.light('xing', x, y), { scale: { 0: 0, [peak - 18]: 0, [peak]: 1, [peak + 18]: 0 } });
    }
    ani1.play({ loop: true });
  }

  private light(name: string, x: number, y: number) {
    return this.add(new Picture(`zhenbaoge/${name}.png`, { x, y, anchor: 0.5 }));
  }
}
