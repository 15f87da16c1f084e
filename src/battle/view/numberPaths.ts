import { leastBy, range, sumOf } from '@/core/numbers';
import type { Battlefield } from '../replay/Battlefield';
import { type DamageValue, NUMBER_RISE } from '../replay/effects';
import { barHeight, faceOf, heightOf, type Patch, ribbonOf, sharedArea } from './faces';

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
    const crowd = crowdDuring(number, field);
    const ways = SHIFTS.map((shift) => ({ number, halfWidth, shift }));
    path = leastBy(ways, (way) => hiddenOn(way, crowd));
    paths.set(number, path);
  }
  return placeOn(path, now);
}

/** What a number could hide, at moments of its life. */
function crowdDuring({ born, life }: DamageValue, { effects, units }: Battlefield) {
  const others = effects.flatMap((effect) => paths.get(effect) ?? []);
  const ribbons = effects.flatMap((effect) => (effect.kind === 'cutIn' ? ribbonOf(effect.unit) : []));
  const moments = range(0, Math.ceil(life / LOOK_EVERY_MS) - 1).map((look) => {
    const now = born + look * LOOK_EVERY_MS;
    const shown = others.filter(({ number }) => now < number.born + number.life);
    return { now, numbers: shown.map((other) => placeOn(other, now)) };
  });
  return { still: [...ribbons, ...units.filter(({ isDead }) => !isDead).map(faceOf)], moments };
}

const hiddenOn = (way: Path, { still, moments }: ReturnType<typeof crowdDuring>) =>
  sumOf(moments, ({ now, numbers }) => {
    const place = placeOn(way, now);
    const covered = (patches: Patch[]) => sumOf(patches, (patch) => sharedArea(place, patch));
    return covered(numbers) + STILL_WEIGHT * covered(still);
  });
