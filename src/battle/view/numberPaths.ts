import { leastBy, sumOf } from '@/core/numbers';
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

interface Path {
  number: DamageValue;
  halfWidth: number;
  /** How much lower than usual it begins. */
  shift: number;
}

const paths = new WeakMap<object, Path>();

/** How much of its way up a number has gone, from 0 to 1. */
export const risen = ({ pops, born }: DamageValue, now: number) =>
  pops ? 0 : Math.max(0, now - born - NUMBER_RISE.from) / NUMBER_RISE.ms;

function placeOn({ number, halfWidth, shift }: Path, now: number): Patch {
  const { unit, drift, baseScale } = number;
  const gone = risen(number, now);
  return {
    x: unit.place.x(now) - 15 + drift * gone,
    y: unit.place.y(now) - barHeight(unit) + heightOf(unit, shift) - LIFT - NUMBER_RISE.pixels * gone,
    halfWidth,
    halfHeight: HALF_HEIGHT * baseScale,
  };
}

/** Where a number is. When it is first asked for, it gets the way on which it hides the least. */
export function placeOfNumber(number: DamageValue, halfWidth: number, field: Battlefield, now: number) {
  let path = paths.get(number);
  if (!path) {
    path = { number, halfWidth, shift: 0 };
    path.shift = clearestShift(path, field);
    paths.set(number, path);
  }
  return placeOn(path, now);
}

/** The shift with which it hides the least, looked at some moments of its life. */
function clearestShift(path: Path, { effects, units }: Battlefield) {
  const { unit, born, life } = path.number;
  const still = units.filter(({ isDead }) => !isDead).map(faceOf);
  const others: Path[] = [];
  for (const effect of effects) {
    const other = effect.kind === 'number' && paths.get(effect);
    if (other) others.push(other);
    else if (effect.kind === 'cutIn') still.push(ribbonOf(effect.unit));
  }
  const meetings: { below: number; halfHeight: number; weight: number }[] = [];
  for (let now = born; now < born + life; now += LOOK_EVERY_MS) {
    const place = placeOn(path, now);
    // The shifts differ only in height: the width that is covered is the same for all, and mostly none.
    const meet = ({ x, y, halfWidth, halfHeight }: Patch, weight: number) => {
      const width = overlap(place.x - x, place.halfWidth, halfWidth);
      if (width > 0) meetings.push({ below: place.y - y, halfHeight, weight: width * weight });
    };
    for (const patch of still) meet(patch, STILL_WEIGHT);
    for (const other of others) if (now < other.number.born + other.number.life) meet(placeOn(other, now), 1);
  }
  const { halfHeight } = placeOn(path, born);
  return leastBy(SHIFTS, (shift) => {
    const lowered = heightOf(unit, shift);
    // Whole pixels, so that the nearest of equals wins.
    return Math.round(sumOf(meetings, (met) => met.weight * overlap(met.below + lowered, halfHeight, met.halfHeight)));
  });
}
