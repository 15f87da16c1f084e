/** The rivals' part in the blood war. Each sits down once a day; the sittings that are due are played when somebody looks. */
import { DAY, HOUR, MINUTE } from '@/core/clock';
import { xinmengzhanmeiritiaozhancishu } from '@/core/formulas/limits';
import { REBEL_CAMP } from '@/wars/blood/rules';
import type { BloodCityRow } from '@/wars/blood/tables';
import { Dice, type InTurn, type Person } from '../../../core';
import { allianceWithId, localAlliances, membersOf } from '../../alliance/alliances';
import { isRareGuest } from '../../social/presence';
import { bloodWar } from './calendar';
import { front, fullLife, ledger, openCities, ranked, siegeOf, strike } from './front';

const FIGHTING_DAY = 14 * HOUR;
const DAYS = [0, 1, 2];
/** Sittings begin only at such steps, so that most turns find nothing to do. */
const STEP = 5 * MINUTE;
const LEAST_ATTACKS = 4;
/** About what a line-up deals in one attack, for each point of its power. */
const DAMAGE_PER_POWER = 6;
/** How often a rival follows a real comrade to the city that he has attacked. */
const LOYALTY = 0.7;
/** Levels of cities, the favourites first. */
const ORDER = [1, 2, 3, REBEL_CAMP];
const GREAT_ORDER = [2, 3, 1, REBEL_CAMP];
/** Of an alliance. */
const GREAT_LEVEL = 5;
/** An alliance splits its forces among so many cities. */
const FRONTS = 3;
/** A lead of a whole city's life weighs as much as so many levels of cities. */
const CAUTION = 6;

interface Soldier {
  rival: Person;
  allianceId: number;
}

export const rivalSoldiers = (at: InTurn): Soldier[] =>
  localAlliances(at).flatMap((alliance) =>
    membersOf(at, alliance)
      .filter((member) => member.isRival && !isRareGuest(member))
      .map((rival) => ({ rival, allianceId: alliance.id })),
  );

/** How far the best of the others is ahead of an alliance at a city, as a share of its life; below 0 where it leads. */
function leadAgainst(at: InTurn, allianceId: number, city: BloodCityRow) {
  const { hurt } = siegeOf(at, city);
  const best = ranked(hurt).find(({ id }) => id !== allianceId)?.value ?? 0;
  return (best - (hurt[allianceId] ?? 0)) / fullLife(at, city);
}

/**
 * Each alliance has a plan of its own, but all like the small cities first: so they meet. Only the great ones begin with the
 * others. All finish what they have begun, and keep off what another has half taken: so a city goes to whoever sets to work
 * early, and the strongest don't take them all.
 */
function targetOf(at: InTurn, allianceId: number, dice: Dice) {
  const open = openCities(at);
  const rally = open.find(({ id }) => id === ledger(at).rallies[allianceId]);
  if (rally && dice.chance(LOYALTY)) return rally;
  const { round } = bloodWar.at(at);
  const isGreat = (allianceWithId(at, allianceId)?.level ?? 0) >= GREAT_LEVEL;
  const order = isGreat ? GREAT_ORDER : ORDER;
  const plan = open
    .map((city) => {
      const taste = order.indexOf(city.level) + 2 * Dice.of(allianceId, round, city.id).next();
      return { city, lot: taste + CAUTION * leadAgainst(at, allianceId, city) };
    })
    .sort((a, b) => a.lot - b.lot)
    .slice(0, FRONTS);
  return plan.length > 0 ? dice.weighted(plan, (_, index) => FRONTS - index).city : undefined;
}

/** He keeps to one city, and stops when it falls. */
export function sitDown(at: InTurn, { rival, allianceId }: Soldier, time: number, dice: Dice) {
  const city = targetOf(at, allianceId, dice);
  if (!city) return;
  let attacks = dice.between(LEAST_ATTACKS, xinmengzhanmeiritiaozhancishu());
  while (attacks-- > 0 && !siegeOf(at, city).holder) {
    const damage = Math.round((0.8 + 0.4 * dice.next()) * DAMAGE_PER_POWER * rival.power);
    strike(at, city, { personId: rival.id, allianceId, damage, time });
  }
}

export function letRivalsFight(at: InTurn) {
  const start = bloodWar.startOf(at, 'day1');
  const upTo = at.turn.now - (at.turn.now % STEP);
  if (upTo < start) return;
  const since = front(at).rivalsUpTo;
  if (upTo <= since) return;
  front(at).rivalsUpTo = upTo;
  const { round } = bloodWar.at(at);
  const sittings = rivalSoldiers(at).flatMap((soldier) =>
    DAYS.map((day) => {
      const dice = Dice.of(soldier.rival.id, round, day, 27);
      return { soldier, dice, time: start + day * DAY + STEP * dice.between(0, FIGHTING_DAY / STEP - 1) };
    }),
  );
  const due = sittings.filter(({ time }) => since < time && time <= upTo).sort((a, b) => a.time - b.time);
  for (const { soldier, time, dice } of due) sitDown(at, soldier, time, dice);
}
