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

/** By how much to raise a speaker's bubble so that it hides the least of the others' faces. */
export function liftClearOfFaces(bubble: Patch, units: readonly Standing[], speaker: Standing) {
  const others = units.filter((unit) => unit !== speaker && !unit.isDead);
  const hidden = LIFTS.map((lift) =>
    others.reduce((sum, { x, y, scale }) => {
      const half = (FACE.half * scale) / HeroScale;
      const faceY = y - (FACE.above * scale) / HeroScale;
      return (
        sum + overlap(bubble.x - x, bubble.halfWidth, half) * overlap(bubble.y - lift - faceY, bubble.halfHeight, half)
      );
    }, 0),
  );
  return LIFTS[hidden.indexOf(Math.min(...hidden))] ?? 0;
}
