/** The cross-server war of alliances: seasons of seven days, and who meets whom on each. */
import { DAY } from '@/core/clock';
import { kuafuzhansaijishijian, kuaifuzhandengjixianzhi } from '@/core/formulas/limits';
import { HOME_REGIONS, LEAST_MEMBERS, QUALIFYING_PLACES, SEASON_DAY } from '@/wars/season/rules';
import { Dice, type InTurn, type Person, personOf, schedule, serverOf } from '../../../core';
import type { Combatant } from '../../../fight';
import { type Alliance, allAlliances, byPower, membersOf } from '../../alliance/alliances';

export const seasonDay = schedule('season', { everyDays: 1, phases: SEASON_DAY });

/** The world opens on a season's third day, so that there are points and records from the start. */
export const seasonWeek = schedule('seasonWeek', {
  everyDays: kuafuzhansaijishijian(),
  fromDay: -2,
  phases: { running: '0 00:00', over: SEASON_DAY.after.replace('0', String(kuafuzhansaijishijian() - 1)) },
});

/** From 1 to 7. */
export const dayOfSeason = (at: InTurn) => Math.floor((at.turn.now - seasonWeek.startOf(at, 'running')) / DAY) + 1;

/** An alliance as it goes into one round. */
export interface Camp {
  id: number;
  /** Those of the level to fight, the strongest first. Who joins later waits for the next draw. */
  roster: number[];
  /** None for an alliance that sits the round out. */
  foe?: number;
}

/** The first three of each region by power. */
export function qualified(at: InTurn) {
  const ranked = byPower(at, allAlliances(at));
  const placeOf = (alliance: Alliance) =>
    ranked.filter((other) => serverOf(other.leader) === serverOf(alliance.leader)).indexOf(alliance);
  const placesFor = ({ isLocal }: Alliance) => QUALIFYING_PLACES * (isLocal ? HOME_REGIONS : 1);
  return ranked.filter((alliance) => placeOf(alliance) < placesFor(alliance));
}

function rosterOf(at: InTurn, alliance: Alliance) {
  const fit = membersOf(at, alliance).filter(({ level }) => level >= kuaifuzhandengjixianzhi());
  return fit.sort((a, b) => b.power - a.power).map(({ id }) => id);
}

/** Pairs of different servers. The home server's are matched first: an odd one out is an alliance of rivals. */
export function draw(at: InTurn, round: number): Camp[] {
  const entrants = Dice.of(round, 2650)
    .shuffled(qualified(at))
    .sort((a, b) => Number(b.isLocal) - Number(a.isLocal))
    .map((alliance) => ({ alliance, camp: { id: alliance.id, roster: rosterOf(at, alliance) } as Camp }));
  const able = entrants.filter(
    ({ alliance, camp }) => alliance.members.length >= LEAST_MEMBERS && camp.roster.length > 0,
  );
  for (const { alliance, camp } of able) {
    const other = able.find(
      (next) => !camp.foe && !next.camp.foe && serverOf(next.alliance.leader) !== serverOf(alliance.leader),
    );
    if (other) [camp.foe, other.camp.foe] = [other.camp.id, camp.id];
  }
  return entrants.map(({ camp }) => camp);
}

const today = seasonDay.slice((): { camps?: Camp[] } => ({}));

export function drawNow(at: InTurn) {
  const drawn = draw(at, seasonDay.at(at).round);
  today(at).camps = drawn;
  return drawn;
}

export const camps = (at: InTurn) => today(at).camps ?? drawNow(at);

export const campOf = (at: InTurn, allianceId: number | undefined) => camps(at).find(({ id }) => id === allianceId);

/** The next visitor draws anew. */
export function forgetDraw(at: InTurn) {
  today(at).camps = undefined;
}

const lineUps = seasonDay.slice((): Record<number, Combatant[]> => ({}), 'lineUps');

/** A real role fights, and is fought, with the line-up that he had when the fighting began. */
export function lockedSide(at: InTurn, person: Person) {
  if (person.isRival) return person.side();
  lineUps(at)[person.id] ??= person.side();
  return lineUps(at)[person.id] as Combatant[];
}

export const peopleIn = (at: InTurn, camp: Camp | undefined) =>
  camp?.roster.flatMap((id) => personOf(at, id) ?? []) ?? [];

// On the day that the world opens nobody is there at midnight, so that draw waits for the first visitor.
seasonDay.onPhase('before', (turn, round) => round > 1 && drawNow(turn));

seasonDay.onPhase('fight', (turn) => {
  const people = camps(turn).flatMap((camp) => peopleIn(turn, camp));
  for (const person of people) if (!person.isRival) lockedSide(turn, person);
});
