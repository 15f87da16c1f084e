import { points } from './geometry';
import { type Direction, lin, oval, rad } from './svg';

/** A gradient whose colours lie at the given offsets. */
export function blend(colors: readonly string[], offsets: readonly number[], direction?: Direction): string {
  return lin(
    colors.map((color, index) => [color, offsets[index]]),
    direction,
  );
}

const alphaStops = (color: string, alphas: string) =>
  points(alphas).map(([offset, alpha]) => [color, offset, alpha] as const);

/** One colour whose strength changes along the shape; `alphas` are pairs of offset and alpha, such as "0,1 1,0". */
export function fading(color: string, alphas: string, direction?: Direction): string {
  return lin(alphaStops(color, alphas), direction);
}

/** The same from the shape's centre outwards. */
function fadingOutwards(color: string, alphas: string): string {
  return rad(alphaStops(color, alphas));
}

/** An oval of light, mist or shadow. */
export function glow(x: number, y: number, rx: number, ry: number, color: string, alpha = 0.8): string {
  return oval(x, y, rx, ry, fadingOutwards(color, '0,1 .45,.55 1,0'), `fill-opacity="${alpha}"`);
}
