/** The championship's season, its eight groups and their points. */
import { CHAMPIONSHIP_PHASES, GROUP_SIZE, GROUPS, POINTS_AT_RISK } from '@/championships/rules';
import { TEXT_TXDY_GROUP } from '@/championships/texts';
import { tianxiadiyijifentiaozhancishu } from '@/core/formulas/limits';
import { BR, span } from '@/core/markup';
import { clamp, range } from '@/core/numbers';
import { FUNCTION_OPEN } from '@/core/unlocks';
import {
  Dice,
  type InTurn,
  type Person,
  type Player,
  RIVAL_ALLIANCES,
  schedule,
  serverFor,
  serverOf,
} from '../../core';
import { candidates, seated } from './entrants';

export const ROUNDS = 4;
const POINTS = { forLastSeed: 41, forDefeat: 20 };

export const championship = schedule('championship', { everyDays: 7, phases: CHAMPIONSHIP_PHASES });

/** The phase as the client knows it. */
export function seasonAt(at: InTurn) {
  const { phase } = championship.at(at);
  const [, state = phase, round = ROUNDS] = /^(group|set)(\d)$/.exec(phase) ?? [];
  return { state, round: Number(round) };
}

/** Each other server is a region; the home server is large enough for all that are left. */
const OTHER_SERVERS = [...new Set(RIVAL_ALLIANCES.flatMap(({ isLocal, sid }) => (isLocal ? [] : sid)))];
const HOME_REGIONS = GROUPS - OTHER_SERVERS.length;

const regionOf = ({ id, isLocal }: Person) =>
  isLocal ? id % HOME_REGIONS : HOME_REGIONS + OTHER_SERVERS.indexOf(serverOf(id));

const stage = championship.slice(() => ({
  /** The ids of each, as strong as they were at the draw, from the top down. */
  groups: [] as number[][],
  /** Of the real roles. */
  points: {} as Record<number, number>,
}));

export function groupsOf(at: InTurn) {
  const kept = stage(at);
  if (kept.groups.length === 0) {
    const people = candidates(at, FUNCTION_OPEN.TYPE_天下第一, championship.startOf(at, 'quarter'));
    const ofRegion = (region: number) => people.filter((person) => regionOf(person) === region);
    kept.groups = range(0, GROUPS - 1).map((region) => seated(at, ofRegion(region), GROUP_SIZE));
  }
  return kept.groups;
}

export function areaInfo(player: Player) {
  const lines = groupsOf(player).map(([first = 0], index) => {
    const part = index < HOME_REGIONS ? `第${index + 1}赛区` : '';
    const text = `${TEXT_TXDY_GROUP[index]}：${serverFor(player, first)}区${part}`;
    return span(text, { color: '#ffe9a8', size: 22 });
  });
  return lines.join(BR + BR);
}

/** From 1; 0 for somebody who takes no part. */
export const groupOf = (at: InTurn, id: number) => groupsOf(at).findIndex((ids) => ids.includes(id)) + 1;

export const rolePoints = (at: InTurn) => stage(at).points;

/** @param seed the opponent's place at the draw, from 0: the higher he stood, the more he is worth */
export function pointsAfter(points: number, won: boolean, seed: number) {
  if (won) return points + POINTS.forLastSeed + GROUP_SIZE - 1 - seed;
  return points >= POINTS_AT_RISK ? points - POINTS.forDefeat : points;
}

/** The rivals spread their challenges evenly over each round. */
function rivalFightsByNow(at: InTurn) {
  const { start, end } = championship.at(at);
  const { state, round } = seasonAt(at);
  const share = { group: 0, set: (at.turn.now - start) / (end - start) }[state] ?? 1;
  return Math.floor((round - 1 + share) * tianxiadiyijifentiaozhancishu());
}

function rivalPoints(dice: Dice, seed: number, fights: number) {
  let points = 0;
  for (let left = fights; left > 0; left--) {
    const foe = (seed + dice.between(1, GROUP_SIZE - 1)) % GROUP_SIZE;
    points = pointsAfter(points, dice.chance(clamp(0.5 + (foe - seed) / 25, 0.1, 0.9)), foe);
  }
  return points;
}

/** The best first; among equals, the higher seed. */
export function standingsOf(at: InTurn, group: number) {
  const fights = rivalFightsByNow(at);
  const { round } = championship.at(at);
  const scoreOf = (id: number, seed: number) =>
    at.turn.role(id) ? (rolePoints(at)[id] ?? 0) : rivalPoints(Dice.of(id, round), seed, fights);
  const ids = groupsOf(at)[group - 1] ?? [];
  return ids.map((id, seed) => ({ id, seed, score: scoreOf(id, seed) })).sort((a, b) => b.score - a.score);
}
