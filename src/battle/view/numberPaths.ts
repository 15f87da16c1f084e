import { leastBy } from '@/core/numbers';
import type { Battlefield } from '../replay/Battlefield';
import { type DamageValue, NUMBER_RISE } from '../replay/effects';
import { barHeight, faceOf, heightOf, overlap, type Patch, ribbonOf } from './faces';

/** A number stands on the bar, which shows the same blow. */
const LIFT = 16;
const HALF_HEIGHT = 9;
/** The nearest first. Any further, and a number would seem to be the next unit's. */
const SHIFTS = [0, -16, 16, -32, 32];
const LOOK_EVERY_MS = 100;
/** A face or a ribbon can still be seen when the number has gone; another number cannot. */
const STILL_WEIGHT = 0.3;

/** What decides on the way of a number. */
export interface NumberPath {
  halfWidth: number;
  /** How much lower than usual it begins. */
  shift: number;
}

/** How much of its way up a number has gone, from 0 to 1. */
export const risen = ({ pops, born }: DamageValue, now: number) =>
  pops ? 0 : Math.max(0, now - born - NUMBER_RISE.from) / NUMBER_RISE.ms;

export function placeOfNumber(number: DamageValue, { halfWidth, shift }: NumberPath, now: number): Patch {
  const { unit, drift, baseScale } = number;
  const gone = risen(number, now);
  return {
    x: unit.place.x(now) - 15 + drift * gone,
    y: unit.place.y(now) - barHeight(unit) + heightOf(unit, shift) - LIFT - NUMBER_RISE.pixels * gone,
    halfWidth,
    halfHeight: HALF_HEIGHT * baseScale,
  };
}

/** The way on which a new number hides the least, looked at some moments of its life. */
export function clearestPath(number: DamageValue, halfWidth: number, { effects, units }: Battlefield): NumberPath {
  const { unit, born, life } = number;
  const still: Patch[] = [];
  for (const other of units) if (!other.isDead) still.push(faceOf(other));
  for (const effect of effects) if (effect.kind === 'cutIn') still.push(ribbonOf(effect.unit));
  const ways = SHIFTS.map((shift) => ({ shift, hidden: 0 }));
  for (let now = born; now < born + life; now += LOOK_EVERY_MS) {
    const place = placeOfNumber(number, { halfWidth, shift: 0 }, now);
    for (const patch of still) hide(patch, STILL_WEIGHT);
    for (const other of effects) {
      if (other.kind !== 'number' || !other.view || now >= other.born + other.life) continue;
      hide(placeOfNumber(other, other.view as NumberPath, now), 1);
    }

    function hide(patch: Patch, weight: number) {
      // The shifts differ only in height: the width that is covered is the same for all, and mostly none.
      const width = overlap(place.x - patch.x, halfWidth, patch.halfWidth);
      if (width === 0) return;
      for (const way of ways) {
        const height = overlap(place.y + heightOf(unit, way.shift) - patch.y, place.halfHeight, patch.halfHeight);
        way.hidden += weight * width * height;
      }
    }
  }
  // Whole pixels, so that the nearest of equals wins.
  const { shift } = leastBy(ways, ({ hidden }) => Math.round(hidden));
  return { halfWidth, shift };
}
