import { leastBy, sumOf } from '@/core/numbers';
import { HeroScale } from '../constants';

/** A rectangle around its middle. */
export interface Patch {
  x: number;
  y: number;
  halfWidth: number;
  halfHeight: number;
}

interface Standing {
  x: number;
  y: number;
  scale: number;
  isDead: boolean;
}

/** Of a hero of the usual size, from his feet. */
const FACE = { above: 52, half: 19 };
/** So small that it fits between the caster's bar and the face of the one behind, and meets no neighbour's. */
const RIBBON = { overBar: 26, halfWidth: 76, halfHeight: 13 };
/** The nearest first. Any higher, and the words would seem to be those of the one behind. */
const LIFTS = [0, -12, 12, -24, 24, 36, 48];

/** What stands over a unit's head rises with a larger figure. */
export const heightOf = ({ scale }: Pick<Standing, 'scale'>, pixels: number) => (pixels * scale) / HeroScale;

/** How high his bar hangs over a unit's feet. */
export const barHeight = (unit: Pick<Standing, 'scale'>) => heightOf(unit, 80);

/** How much two stretches share whose middles are so far apart. */
export const overlap = (distance: number, halfA: number, halfB: number) =>
  Math.max(0, Math.min(halfA + halfB - Math.abs(distance), 2 * halfA, 2 * halfB));

export const sharedArea = (a: Patch, b: Patch) =>
  overlap(a.x - b.x, a.halfWidth, b.halfWidth) * overlap(a.y - b.y, a.halfHeight, b.halfHeight);

export function faceOf(unit: Standing): Patch {
  const half = heightOf(unit, FACE.half);
  return { x: unit.x, y: unit.y - heightOf(unit, FACE.above), halfWidth: half, halfHeight: half };
}

/** The ribbon that names a unit's skill. */
export function ribbonOf(unit: Pick<Standing, 'x' | 'y' | 'scale'>): Patch {
  const { overBar, ...halves } = RIBBON;
  return { x: unit.x, y: unit.y - barHeight(unit) - overBar, ...halves };
}

/** By how much to raise a speaker's bubble so that it hides the least of the others' faces and words. */
export function liftClearOfFaces(bubble: Patch, units: readonly Standing[], speaker: Standing, words: Patch[] = []) {
  const others = [...units.filter((unit) => unit !== speaker && !unit.isDead).map(faceOf), ...words];
  return leastBy(LIFTS, (lift) => sumOf(others, (other) => sharedArea({ ...bubble, y: bubble.y - lift }, other)));
}
