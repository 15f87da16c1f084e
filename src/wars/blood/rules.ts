import { type BloodCityRow, bloodCities } from './tables';

/** The world's first from its fifth day to its seventh, all others from Friday to Sunday. */
export const BLOOD_WAR = {
  everyDays: 'week',
  opensWithWorld: { joinsWithDays: 4 },
  phases: {
    notBegun: '-1 22:00',
    day1: '4 08:00',
    night1: '5 00:00',
    day2: '5 08:00',
    night2: '6 00:00',
    day3: '6 08:00',
  },
} as const;
export const ATTACKS_AT_ONCE = 3;
/** Who claims a city must come so close to the level of the player at that place. */
export const YARDSTICK = { place: 10, levelsBelow: 20 };

export const REBEL_CAMP = 4;
export const HELD_BEFORE_CAMPS = 15;

/** The rebel camps, which come last in the table, are there only once fifteen cities are held. */
export function citiesOnMap(isHeld: (city: BloodCityRow) => boolean) {
  let holdCount = 0;
  return bloodCities().filter((city) => {
    if (isHeld(city)) holdCount++;
    return city.level !== REBEL_CAMP || holdCount >= HELD_BEFORE_CAMPS;
  });
}
