import { clamp } from '@/core/numbers';

/** In design pixels; up is -y. */
export type Point = readonly [x: number, y: number];

export interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Tenths are all that a path needs, and keep the markup short. */
export const tenths = (value: number) => Math.round(value * 10) / 10;
export const xy = ([x, y]: Point) => `${tenths(x)},${tenths(y)}`;

export const lerp = (from: number, to: number, share: number) => from + (to - from) * share;
export const between = (a: Point, b: Point, share: number): Point => [lerp(a[0], b[0], share), lerp(a[1], b[1], share)];
export const add = (a: Point, b: Point, times = 1): Point => [a[0] + b[0] * times, a[1] + b[1] * times];

export function rotate([x, y]: Point, degrees: number): Point {
  const cos = Math.cos((degrees * Math.PI) / 180);
  const sin = Math.sin((degrees * Math.PI) / 180);
  return [x * cos - y * sin, x * sin + y * cos];
}

/** The vector of length 1 that points from one point to another. */
export function direction(from: Point, to: Point): Point {
  const length = Math.hypot(to[0] - from[0], to[1] - from[1]) || 1;
  return [(to[0] - from[0]) / length, (to[1] - from[1]) / length];
}

/** Reads a list as if its first and last entries went on for ever. */
export const entry = <T>(list: readonly T[], index: number) => list[clamp(index, 0, list.length - 1)] as T;

/** Points written as in SVG, "0,0 10,-4 18,6": a spine stays on one line that way. */
export function points(text: string): Point[] {
  return text.split(' ').map((pair) => {
    const [x, y] = pair.split(',');
    return [Number(x), Number(y)];
  });
}

type Points = string | readonly Point[];
const listOf = (given: Points) => (typeof given === 'string' ? points(given) : given);

export const polygon = (corners: Points) => `M${listOf(corners).map(xy).join('L')}Z`;

export function oval(x: number, y: number, radiusX: number, radiusY = radiusX): string {
  const arc = `a${tenths(radiusX)},${tenths(radiusY)} 0 1 0`;
  return `M${xy([x - radiusX, y])}${arc} ${tenths(2 * radiusX)},0${arc} ${tenths(-2 * radiusX)},0Z`;
}

/** A star or a burst of fur: corners alternate between the two radii. */
export function star(x: number, y: number, outer: number, inner: number, tips: number, turn = 0): string {
  const corner = (index: number) => add([x, y], rotate([0, index % 2 ? -inner : -outer], turn + (index * 180) / tips));
  return polygon(Array.from({ length: tips * 2 }, (_, index) => corner(index)));
}

/** A smooth closed outline through the points; less tension makes it more angular. */
export function curve(through: Points, tension = 1): string {
  const list = listOf(through);
  const at = (index: number) => entry(list, (index + list.length) % list.length);
  const tangent = (index: number) => add(at(index + 1), at(index - 1), -1);
  const segments = list.map((point, index) => {
    const leaving = add(point, tangent(index), tension / 6);
    const arriving = add(at(index + 1), tangent(index + 1), -tension / 6);
    return `C${xy(leaving)} ${xy(arriving)} ${xy(at(index + 1))}`;
  });
  return `M${xy(at(0))}${segments.join('')}Z`;
}

function catmullRom(a: number, b: number, c: number, d: number, t: number): number {
  return 0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t ** 2 + (3 * b - a - 3 * c + d) * t ** 3);
}

const BAND_STEPS = 3;

/** A band of changing half-width along a smooth spine: limbs, hair, brows, beards, feathers. */
export function band(along: Points, halfWidths: readonly number[], ends: 'round' | 'cut' = 'round'): string {
  const spine = listOf(along);
  const position = (segment: number, t: number): Point => {
    const on = (axis: 0 | 1) => {
      const at = (offset: number) => entry(spine, segment + offset)[axis];
      return catmullRom(at(-1), at(0), at(1), at(2), t);
    };
    return [on(0), on(1)];
  };
  const samples = Array.from({ length: (spine.length - 1) * BAND_STEPS + 1 }, (_, index) => {
    const segment = Math.min(Math.floor(index / BAND_STEPS), spine.length - 2);
    const t = (index - segment * BAND_STEPS) / BAND_STEPS;
    const eased = spine.length > 2 ? (t * t * (3 - 2 * t) + t) / 2 : t;
    return {
      centre: position(segment, t),
      heading: direction(position(segment, Math.max(0, t - 0.02)), position(segment, Math.min(1, t + 0.02))),
      half: lerp(entry(halfWidths, segment), entry(halfWidths, segment + 1), eased),
    };
  });
  const edge = (side: number) =>
    samples.map(({ centre, heading, half }) => add(centre, [heading[1], -heading[0]], half * side));
  const cap = (index: number, outwards: number) => {
    const { centre, heading, half } = entry(samples, index);
    return ends === 'round' && half > 1 ? [add(centre, heading, half * outwards * 0.95)] : [];
  };
  if (ends === 'cut' && spine.length === 2) return polygon([...edge(1), ...edge(-1).reverse()]);
  return curve([...edge(1), ...cap(samples.length - 1, 1), ...edge(-1).reverse(), ...cap(0, -1)]);
}

/** A spine whose far end is carried to the right by the wind, while its root stays. */
export function blown(along: Points, reach: number): Point[] {
  const spine = listOf(along);
  return spine.map(([x, y], index) => [x + reach * (index / (spine.length - 1)) ** 2, y]);
}

const ARGUMENT_COUNTS: Record<string, number> = { H: 1, V: 1, Q: 4, S: 4, C: 6, A: 7 };

/** A box that holds the path for certain: it goes round the control points too. Arcs are those of `oval`. */
export function boundsOf(path: string): Box {
  const box = { left: Infinity, top: Infinity, right: -Infinity, bottom: -Infinity };
  const include = (x: number, y: number) => {
    box.left = Math.min(box.left, x);
    box.right = Math.max(box.right, x);
    box.top = Math.min(box.top, y);
    box.bottom = Math.max(box.bottom, y);
  };
  let [x, y] = [0, 0];
  for (const [, letter = '', text = ''] of path.matchAll(/([a-zA-Z])([^a-zA-Z]*)/g)) {
    const numbers = (text.match(/-?(?:\d+\.?\d*|\.\d+)/g) ?? []).map(Number);
    const command = letter.toUpperCase();
    const count = ARGUMENT_COUNTS[command] ?? 2;
    for (let start = 0; start + count <= numbers.length; start += count) {
      const [originX, originY] = letter === command ? [0, 0] : [x, y];
      const argument = (index: number) => entry(numbers, start + index);
      if (command === 'H') x = originX + argument(0);
      else if (command === 'V') y = originY + argument(0);
      else if (command === 'A') {
        include(x, y - argument(1));
        include(x, y + argument(1));
        [x, y] = [originX + argument(5), originY + argument(6)];
      } else {
        for (let index = 0; index < count; index += 2) {
          [x, y] = [originX + argument(index), originY + argument(index + 1)];
          include(x, y);
        }
      }
      include(x, y);
    }
  }
  return box;
}
