import { random, range } from '@/core/numbers';
import { Box, Ease, Picture, tween } from '@/engine';

const MOST = 36;

/** Winnings that fly up from a place and fall away on both sides. What is won shows between them. */
export class Fountain extends Box {
  /** The luckier the player, the more there should be. */
  spout(skin: string, count: number, [near, far]: readonly [number, number] = [130, 215]) {
    for (const index of range(1, Math.min(count, MOST))) {
      const spark = this.add(new Picture(skin, { height: random(36, 56), anchor: 0.5 }));
      const drift = (index % 2 ? 1 : -1) * random(near, far);
      const fall = () =>
        tween(spark, { x: 1.15 * drift, y: 170, alpha: 0 }, 420, { ease: Ease.quadIn, done: () => spark.destroy() });
      const top = { x: drift, y: -random(0, 160), angle: drift };
      tween(spark, top, 300 + 8 * index, { ease: Ease.quadOut, done: fall });
    }
  }
}
