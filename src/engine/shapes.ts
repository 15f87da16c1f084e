import { Container, type PointData, Sprite, Texture } from 'pixi.js';

// PixiJS's vector graphics would be a tenth of all that is fetched before the login, for what a few sprites can do.

/** A rectangle of one colour. */
export const plate = (color: string, place: Partial<PointData> & { width: number; height: number }) =>
  new Sprite({ ...place, texture: Texture.WHITE, tint: color, eventMode: 'none' });

const DISC_STRIPS = 24;

/** A square or a disc to clip with, one unit in size about its origin. Drawn to be seen, its strips would overlap. */
export class Stencil extends Container {
  constructor(private readonly shape: 'rect' | 'circle') {
    super({ eventMode: 'none' });
    const isRound = shape === 'circle';
    // A disc is made of strips across its middle: their ends are its edge.
    const strips = isRound ? DISC_STRIPS : 1;
    const turn = Math.PI / strips;
    const [width, height] = isRound ? [Math.cos(turn / 2), Math.sin(turn / 2)] : [1, 1];
    for (let strip = 0; strip < strips; strip++) {
      this.addChild(new Sprite({ texture: Texture.WHITE, anchor: 0.5, width, height, rotation: strip * turn }));
    }
  }

  /** PixiJS asks this before it looks for the node under the pointer in what is clipped. */
  containsPoint({ x, y }: PointData) {
    return this.shape === 'circle' ? x * x + y * y < 0.25 : Math.abs(x) < 0.5 && Math.abs(y) < 0.5;
  }
}
