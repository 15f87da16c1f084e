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
/** The nearest first. Any higher, and the words would seem to be those of the one behind. */
const LIFTS = [0, -12, 12, -24, 24, 36, 48];

const overlap = (distance: number, halfA: number, halfB: number) =>
  Math.max(0, Math.min(halfA + halfB - Math.abs(distance), 2 * halfA, 2 * halfB));

function faceOf({ x, y, scale }: Standing): Patch {
  const half = (FACE.half * scale) / HeroScale;
  return { x, y: y - (FACE.above * scale) / HeroScale, halfWidth: half, halfHeight: half };
}

/** By how much to raise a speaker's bubble so that it hides the least of the others' faces and words. */
export function liftClearOfFaces(bubble: Patch, units: readonly Standing[], speaker: Standing, words: Patch[] = []) {
  const others = [...units.filter((unit) => unit !== speaker && !unit.isDead).map(faceOf), ...words];
  const hidden = LIFTS.map((lift) =>
    others.reduce((sum, { x, y, halfWidth, halfHeight }) => {
      const across = overlap(bubble.x - x, bubble.halfWidth, halfWidth);
      return sum + across * overlap(bubble.y - lift - y, bubble.halfHeight, halfHeight);
    }, 0),
  );
  return LIFTS[hidden.indexOf(Math.min(...hidden))] ?? 0;
}
