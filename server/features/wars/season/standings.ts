/** The season's points and records, the rivals' part in them, and what the places are paid. */
import { CHALLENGES, POINTS, WEAKENING } from '@/wars/season/rules';
import '@/wars/season/tables';
import { range } from '@/core/numbers';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { LogLine } from '@/logs/messages';
import { Dice, type InTurn, logText, type Person, payRanks } from '../../../core';
import { allianceOf, allianceWithId } from '../../alliance/alliances';
import { announce, news } from '../../social/lines';
import { type Camp, camps, dayOfSeason, draw, peopleIn, seasonDay, seasonWeek } from './rounds';

const LINES_KEPT = 100;

export const pointsFor = (place: number, won: boolean) =>
  won ? (POINTS.leaders[place] ?? POINTS.others) : POINTS.defeat;

/** What is left of a challenger's attributes after the round's victories. */
export const strengthAfter = (wins: number) => 1 - WEAKENING * wins;

type Points = Record<number, number>;

export const standings = seasonWeek.slice(() => ({ people: {} as Points, alliances: {} as Points, playedUntil: 0 }));

/** By person: the alliance for which he has fought last. */
const sides = seasonWeek.slice((): Record<number, number> => ({}), 'sides');

/** By alliance, the newest first; only for alliances in which a real role can read them. */
export const records = seasonWeek.slice((): Record<number, LogLine[]> => ({}), 'records');

export const pointsOf = (at: InTurn, personId: number) => standings(at).people[personId] ?? 0;

/** Equals stand in the order of their ids, but rivals behind all others. */
const idsByPoints = (points: Points, isRival = (_id: string) => false) =>
  Object.entries(points)
    .filter(([, score]) => score > 0)
    .sort(([a, score], [b, other]) => other - score || Number(isRival(a)) - Number(isRival(b)))
    .map(([id]) => Number(id));

export const rankedPeople = (at: InTurn) => idsByPoints(standings(at).people, (id) => !at.turn.role(Number(id)));
export const rankedAlliances = (at: InTurn) =>
  idsByPoints(standings(at).alliances).flatMap((id) => allianceWithId(at, id) ?? []);

export interface Challenge {
  time: number;
  camp: Camp;
  attacker: Person;
  defender: Person;
  won: boolean;
  points: number;
}

function note(at: InTurn, allianceId: number | undefined, line: () => LogLine) {
  const alliance = allianceWithId(at, allianceId ?? 0);
  if (!alliance?.members.some((id) => at.turn.role(id))) return;
  records(at)[alliance.id] = [line(), ...(records(at)[alliance.id] ?? [])].slice(0, LINES_KEPT);
}

export function settle(at: InTurn, { time, camp, attacker, defender, won, points }: Challenge) {
  const { people, alliances } = standings(at);
  people[attacker.id] = (people[attacker.id] ?? 0) + points;
  alliances[camp.id] = (alliances[camp.id] ?? 0) + points;
  sides(at)[attacker.id] = camp.id;
  note(at, camp.id, () => ({
    time,
    text: logText(attacker.name, `${won ? '击败了' : '不敌'}${defender.name}，`, `积分+${points}`),
  }));
  note(at, camp.foe, () => ({
    time,
    text: logText(defender.name, `遭到${attacker.name}的挑战，`, won ? '防守失败' : '防守成功'),
  }));
}

/** A rival takes on the strongest whom he may hope to beat. His fights are judged by power, not played out. */
function challengesOf(at: InTurn, round: number, camp: Camp, attacker: Person, foes: readonly Person[]): Challenge[] {
  const dice = Dice.of(attacker.id, round, 2652);
  const [opens, closes] = [seasonDay.startOf(at, 'fight', round), seasonDay.startOf(at, 'after', round)];
  const times = range(1, Math.min(dice.between(CHALLENGES - 2, CHALLENGES), foes.length)).map(() =>
    dice.between(opens + 1, closes),
  );
  let [wins, left] = [0, foes];
  return times
    .sort((a, b) => a - b)
    .map((time) => {
      const power = attacker.power * strengthAfter(wins);
      const defender = left.find((foe) => foe.power < 1.2 * power) ?? dice.pick(left);
      const won = power * (0.75 + 0.5 * dice.next()) > defender.power;
      left = left.filter((foe) => foe !== defender);
      wins += Number(won);
      return { time, camp, attacker, defender, won, points: pointsFor(foes.indexOf(defender), won) };
    });
}

const rivalsChallenges = (at: InTurn, round: number, matched: readonly Camp[]) =>
  matched.flatMap((camp) => {
    const foes = peopleIn(
      at,
      matched.find(({ id }) => id === camp.foe),
    );
    const rivals = peopleIn(at, camp).filter(({ isRival }) => isRival);
    return rivals.flatMap((rival) => challengesOf(at, round, camp, rival, foes));
  });

/** Settles what the rivals have fought by now. Whatever reads or adds to the standings calls it first. */
export function playOn(at: InTurn) {
  const { now } = at.turn;
  const { round: today } = seasonDay.at(at);
  const { playedUntil } = standings(at);
  for (const round of range(today - dayOfSeason(at) + 1, today)) {
    if (now < seasonDay.startOf(at, 'fight', round) || playedUntil >= seasonDay.startOf(at, 'after', round)) continue;
    // An earlier round is left only from before the world opened.
    const due = rivalsChallenges(at, round, round === today ? camps(at) : draw(at, round))
      .filter(({ time }) => playedUntil < time && time <= now)
      .sort((a, b) => a.time - b.time);
    for (const challenge of due) settle(at, challenge);
    standings(at).playedUntil = now;
  }
}

seasonDay.onPhase('after', playOn);

seasonWeek.onPhase('over', (turn) => {
  playOn(turn);
  const alliances = rankedAlliances(turn);
  const people = rankedPeople(turn);
  const sideOf = (id: number) => sides(turn)[id] ?? allianceOf(turn, id)?.id;
  const fighters = alliances.map((alliance) => people.filter((id) => sideOf(id) === alliance.id));
  payRanks(turn, fighters, tableRows(res.Json.JSON_newunionastriderankreward), '跨服战');
  payRanks(turn, people, tableRows(res.Json.JSON_newunionastrideepersonalreward), '跨服战');
  const [first] = alliances;
  if (first?.members.some((id) => turn.role(id))) announce(turn, news`${first.name}威震各区，夺得本赛季跨服战第一！`);
});
