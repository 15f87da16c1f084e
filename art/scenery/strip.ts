import { type Point, points, polygon, xy } from '../base/geometry';
import { rect } from '../base/outlines';
import { at, line, path } from '../base/svg';

// Backdrops are drawn in the coordinates of the 640 x 1136 stage.

export const STAGE = { w: 640, h: 1136 };
/** Where the ground begins. */
export const HORIZON = 300;
/** The lower edge of the hills and of the middle ground. */
export const FOOT = 320;

export type Curve = (x: number) => number;

const CURVE_STEPS = 80;

/** A picture that scrolls for ever: whatever leaves it on one side comes in again on the other. */
export class Strip {
  constructor(readonly width: number) {}

  /** A drawing made around 0,0, with its copy across the seam when it lies within `reach` of an edge. */
  put(x: number, y: number, drawing: string, scale = 1, reach = 110 * scale): string {
    return [x - this.width, x, x + this.width]
      .filter((copy) => copy + reach > 0 && copy - reach < this.width)
      .map((copy) => at(copy, y, drawing, scale))
      .join('');
  }

  /** Things that stand on one line; `places` are pairs of x and scale, such as "92,.4 168,.3". */
  row(y: number, places: string, draw: (index: number) => string): string {
    return points(places)
      .map(([x, scale], index) => this.put(x, y, draw(index), scale))
      .join('');
  }

  /** The outline of everything between two heights. */
  belt(top: number, bottom: number): string {
    return rect(-5, top, this.width + 10, bottom - top);
  }

  /** An uneven line that ends at the height at which it began. */
  wave(y: number, height: number, phase: number, crests = 3): Curve {
    return (x) => {
      const angle = (x / this.width) * 2 * Math.PI;
      const ripple = 0.45 * Math.sin(angle * (2 * crests + 1) + phase * 2.3);
      const grain = 0.2 * Math.sin(angle * (5 * crests + 2) + phase);
      return y + height * (Math.sin(angle * crests + phase) + ripple + grain);
    };
  }

  trace(curve: Curve): string {
    return `M${this.sample(curve).map(xy).join('L')}`;
  }

  /** The outline of the land between two lines. */
  between(upper: Curve, lower: Curve): string {
    return polygon([...this.sample(upper), ...this.sample(lower).reverse()]);
  }

  /** Land from a line down to `bottom`, with a light rim. */
  bank(curve: Curve, bottom: number, fill: string, rim: string): string {
    const land = this.between(curve, () => bottom + 2);
    return path(land, fill) + line(this.trace(curve), rim, 2, 0.75);
  }

  private sample(curve: Curve): Point[] {
    return Array.from({ length: CURVE_STEPS + 3 }, (_, index) => {
      const x = ((index - 1) * this.width) / CURVE_STEPS;
      return [x, curve(x)];
    });
  }
}
