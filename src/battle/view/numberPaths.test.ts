/*
 * Deals one unit three quick blows and measures the largest share of a number that another ever
 * hides. Each number chooses its path against those already in the field, and only then is shown
 * itself. From then on, the places of all numbers so far are compared at every tick.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { installTables } from '../../../data';
import { ATTACK_KIND } from '../kinds';
import { Battlefield } from '../replay/Battlefield';
import { createDamageValue } from '../replay/effects';
import { createHeroByData, type HeroObject } from '../replay/HeroObject';
import { heroOfKind, unitOf } from '../testing';
import { sharedArea } from './faces';
import { clearestPath, placeOfNumber } from './numberPaths';

beforeAll(installTables);

const HALF_WIDTH = 30;

test.each([
  ['ordinary blows', [false, false, false]],
  ['a critical blow, which stands while the next ones rise', [true, false, false]],
  ['a critical blow among others', [false, true, false]],
])('the numbers of quick blows can all be read: %s', (_, blows) => {
  // With chance fixed, each run deals the same numbers.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const field = new Battlefield();
  const unit = createHeroByData(field, unitOf(-1, heroOfKind(ATTACK_KIND.melee).id)) as HeroObject;
  field.rightHeros.push(unit);
  let worst = 0;
  const numbers = [];
  for (let ms = 0; ms < 700; ms += 10) {
    field.tickClock();
    // Only 0, 50 and 100 give an index of the list; 10 / 50 is a fraction and 150 / 50 past its
    // end, so both yield undefined.
    const crit = blows[ms / 50];
    if (crit !== undefined) {
      const number = createDamageValue(field.now, unit, -100, crit);
      const path = clearestPath(number, HALF_WIDTH, field);
      // clearestPath skips numbers without a view, so later ones would not make way for this one.
      number.view = path;
      numbers.push({ number, path });
      field.show(number);
    }
    const places = numbers.map(({ number, path }) => placeOfNumber(number, path, field.now));
    for (const [index, place] of places.entries()) {
      // Shared with itself, a place gives its whole area, which makes this a share of the earlier
      // number.
      for (const other of places.slice(index + 1))
        worst = Math.max(worst, sharedArea(place, other) / sharedArea(place, place));
    }
  }
  expect(worst).toBeLessThan(0.5);
});
