import { type BloodCityRow, bloodCities } from './tables';

export const REBEL_CAMP = 4;
const HELD_BEFORE_CAMPS = 15;

/** The rebel camps, which come last in the table, are there only once fifteen cities are held. */
export function citiesOnMap(isHeld: (city: BloodCityRow) => boolean) {
  let holdCount = 0;
  return bloodCities().filter((city) => {
    if (isHeld(city)) holdCount++;
    return city.level !== REBEL_CAMP || holdCount >= HELD_BEFORE_CAMPS;
  });
}
