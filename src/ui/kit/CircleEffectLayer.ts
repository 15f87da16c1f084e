import { Box, Picture, Timeline } from '@/engine';

const RING = 'eft_ui/yuanxingzhuanguang.png';
const SIZE = 200;

/** The light that circles a button worth a look: above its icon, beneath its word (depth 2) and dot (3). */
export class CircleEffectLayer extends Box {
  /** At scale 1 it fits a button of 60; x and y are its centre. */
  constructor(x: number, y: number, scale = 1) {
    super({ name: 'circleEffect', x, y, scale, width: SIZE, height: SIZE, anchor: 0.5, depth: 1 });
    const middle = { x: SIZE / 2, y: SIZE / 2, anchor: 0.5 };
    new Timeline(this, 14)
      .track(this.add(new Picture(RING, middle)), { angle: { 0: 0, 12: -350 } })
      .track(this.add(new Picture(RING, { ...middle, additive: true, alpha: 0.5 })), { angle: { 0: 0, 12: -360 } })
      .play({ loop: true });
  }
}
