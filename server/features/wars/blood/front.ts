/** The cities of one blood war: who has hurt them how much, and who holds them. */
import { serverDay } from '@/core/clock';
import { clamp, sumOf } from '@/core/numbers';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { citiesOnMap } from '@/wars/blood/rules';
import { type BloodCityRow, bloodCities } from '@/wars/blood/tables';
import { type InTurn, locals, type Person } from '../../../core';
import { allianceWithId } from '../../alliance/alliances';
import { bloodWar } from './calendar';

/** A city has `multiplehp` times this share of its besiegers' power as its life: the rivals take all fifteen in two days. */
const LIFE_PER_POWER = 1 / 420;
/** The table's rebel camps are meant for far more people than this world has. */
const MOST_MULTIPLES = 4000;
/** The defenders' power, in the same measure as the life, for each of their levels. */
const POWER_PER_LEVEL = 1 / 500;

/** Amounts by the id of an alliance, a person or a city. */
type Tally = Record<number, number>;

interface Siege {
  /** By alliance. */
  hurt: Tally;
  lastBlowAt: number;
  /** An alliance's id, or 0. */
  holder: number;
  /** The holder's member who did most for it. */
  hero: number;
}

export interface Blow {
  personId: number;
  allianceId: number;
  damage: number;
  time: number;
}

/** What red points may read. `rivalsUpTo` is the time up to which the rivals have fought. */
export const front = bloodWar.slice(
  () => ({ measure: 0, minLevel: 0, rivalsUpTo: 0, sieges: {} as Record<number, Siege> }),
  'front',
);

export const ledger = bloodWar.slice(
  () => ({
    /** By city, then by person. */
    damage: {} as Record<number, Tally>,
    day: 0,
    /** On that day: by city, then by person. */
    attacks: {} as Record<number, Tally>,
    attacksOfAlliance: {} as Tally,
    /** For whom each person has fought. */
    sides: {} as Tally,
    /** By alliance: the city that a real member attacked last. */
    rallies: {} as Tally,
  }),
  'books',
);

const add = (tally: Tally, id: number, amount: number) => Object.assign(tally, { [id]: (tally[id] ?? 0) + amount });

/** The greatest first. */
export const ranked = (tally: Tally) =>
  Object.entries(tally)
    .map(([id, value]) => ({ id: Number(id), value }))
    .sort((a, b) => b.value - a.value);

/** Taken once in each war, so that the cities grow with the world but not under siege. */
function measureOf(at: InTurn) {
  const isBesieger = ({ isRival, level }: Person) => isRival && isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level);
  const besiegersPower = () => sumOf(locals(at).filter(isBesieger), ({ power }) => power);
  front(at).measure ||= Math.ceil(besiegersPower() * LIFE_PER_POWER);
  return front(at).measure;
}

export const siegeOf = (at: InTurn, { id }: BloodCityRow): Siege =>
  front(at).sieges[id] ?? { hurt: {}, lastBlowAt: 0, holder: 0, hero: 0 };

export const fullLife = (at: InTurn, city: BloodCityRow) => measureOf(at) * Math.min(city.multiplehp, MOST_MULTIPLES);

export const lifeLeft = (at: InTurn, city: BloodCityRow) =>
  fullLife(at, city) - sumOf(Object.values(siegeOf(at, city).hurt), (hurt) => hurt);

export const garrisonPower = (at: InTurn, { grade: [level = 1] }: BloodCityRow) =>
  Math.round(measureOf(at) * level * POWER_PER_LEVEL);

const isHeld = (at: InTurn, city: BloodCityRow) => siegeOf(at, city).holder > 0;

export const heldCities = (at: InTurn) => bloodCities().filter((city) => isHeld(at, city));

export const openCities = (at: InTurn) => citiesOnMap((city) => isHeld(at, city)).filter((city) => !isHeld(at, city));

/** By person. */
export const attacksToday = (at: InTurn, cityId: number): Tally =>
  (ledger(at).day === serverDay(at.turn.now) && ledger(at).attacks[cityId]) || {};

function book(at: InTurn, cityId: number, { personId, allianceId, damage, time }: Blow) {
  const books = ledger(at);
  if (books.day < serverDay(time)) Object.assign(books, { day: serverDay(time), attacks: {} });
  books.attacks[cityId] = add(books.attacks[cityId] ?? {}, personId, 1);
  books.damage[cityId] = add(books.damage[cityId] ?? {}, personId, damage);
  add(books.attacksOfAlliance, allianceId, 1);
  books.sides[personId] = allianceId;
}

/** One attack on an open city. Returns the damage that counted: there is none beyond the city's life. */
export function strike(at: InTurn, city: BloodCityRow, blow: Blow) {
  const left = lifeLeft(at, city);
  const damage = clamp(blow.damage, 0, left);
  const siege = siegeOf(at, city);
  add(siege.hurt, blow.allianceId, damage);
  siege.lastBlowAt = blow.time;
  book(at, city.id, { ...blow, damage });
  if (damage === left) {
    const { damage: byCity, sides } = ledger(at);
    siege.holder = ranked(siege.hurt)[0]?.id ?? blow.allianceId;
    siege.hero = ranked(byCity[city.id] ?? {}).find(({ id }) => sides[id] === siege.holder)?.id ?? 0;
  }
  front(at).sieges[city.id] = siege;
  return damage;
}

function summed(tallies: readonly Tally[]) {
  const sums: Tally = {};
  for (const tally of tallies) for (const [id, amount] of Object.entries(tally)) add(sums, Number(id), amount);
  return sums;
}

/** Everybody who has attacked, by his damage. */
export const playerPlaces = (at: InTurn) => ranked(summed(Object.values(ledger(at).damage)));

/** Every alliance that has attacked, by its points; among equals by its damage. */
export function alliancePlaces(at: InTurn) {
  const points = summed(heldCities(at).map((city) => ({ [siegeOf(at, city).holder]: city.integral })));
  return ranked(summed(Object.values(front(at).sieges).map(({ hurt }) => hurt)))
    .flatMap(({ id }) => {
      const alliance = allianceWithId(at, id);
      return alliance ? { id, alliance, value: points[id] ?? 0 } : [];
    })
    .sort((a, b) => b.value - a.value);
}
