/** What rivals do in and for alliances: they donate, develop skills, apply, and answer applications. */
import { JOIN_MODE } from '@/alliance/messages';
import { skillIds } from '@/alliance/rules';
import { MINUTE, SECOND } from '@/core/clock';
import { range } from '@/core/numbers';
import { GANG_OFFICAL_TYPE } from '@/core/records';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { LEAST_MEMBERS } from '@/wars/season/rules';
import {
  Dice,
  type InTurn,
  onTick,
  type Person,
  personOf,
  rivalsNow,
  schedule,
  worldDay,
  worldSlice,
} from '../../core';
import { isRareGuest } from '../social/presence';
import {
  type Alliance,
  allAlliances,
  barOf,
  byPower,
  gradeOf,
  isFull,
  leaderOf,
  localAlliances,
  membersOf,
  officeIn,
  ownAlliance,
} from './alliances';
import { receiveDonation } from './donation';
import { admit, isOnDuty, leave, withdrawApplications } from './membership';
import { develop, refusalToDevelop } from './skills';

const ANSWER_AFTER = 15 * SECOND;
const FIRST_APPLICANT_AFTER = 20 * SECOND;
const NEXT_APPLICANT_AFTER = 10 * MINUTE;
/** Nobody joins a longer queue. */
const LONGEST_QUEUE = 5;
const EXCHANGES_A_DAY = 2;
/** A rival leader keeps this share of the treasury's limit for wars. */
const WAR_CHEST = 0.1;

const donating = schedule('donations', {
  everyDays: 1,
  phases: { morning: '0 07:40', noon: '0 11:25', evening: '0 18:50' },
});

/** Each has a time of day of his own. */
export function rivalsDonate(at: InTurn, alliance: Alliance, phase: string) {
  for (const rival of membersOf(at, alliance)) {
    if (!rival.isRival || isRareGuest(rival) || Dice.of(rival.id, 22).pick(donating.phases) !== phase) continue;
    const tiers = tableRows(res.Json.JSON_unioncontribution).filter(({ vipcondition }) => rival.vip >= vipcondition);
    const tier = Dice.of(rival.id, worldDay(at), 23).weighted(tiers, ({ type }) => 1 / type);
    receiveDonation(at, alliance, rival, tier);
  }
}

/** The phases that have been today. */
export const phasesSoFar = (at: InTurn) =>
  donating.phases.filter((phase) => donating.startOf(at, phase) <= at.turn.now);

function developOneSkill(at: InTurn, alliance: Alliance) {
  if (!leaderOf(at, alliance).isRival || alliance.funds < WAR_CHEST * gradeOf(alliance).capitalmax) return;
  const [lowest] = skillIds()
    .filter((id) => !refusalToDevelop(alliance, id))
    .sort((a, b) => (alliance.caps[a] ?? 0) - (alliance.caps[b] ?? 0));
  if (lowest) develop(alliance, lowest);
}

for (const phase of donating.phases) {
  donating.onPhase(phase, (turn) => {
    for (const alliance of allAlliances(turn)) {
      rivalsDonate(turn, alliance, phase);
      developOneSkill(turn, alliance);
    }
  });
}

const mayMove = (at: InTurn, from: Alliance, to: Alliance) =>
  membersOf(at, from).filter(
    ({ id, isRival, level }) =>
      isRival && level >= to.minLevel && officeIn(from, id) === GANG_OFFICAL_TYPE.TYPE_成员 && !isOnDuty(at, id),
  );

/**
 * A member each changes to the other alliance, the next stronger or weaker: so like stays with like, and none melts away.
 * Those whom a real role leads stay with him.
 */
function exchange(at: InTurn, one: Alliance, other: Alliance) {
  const [leaving, coming] = [mayMove(at, one, other), mayMove(at, other, one)];
  if (leaving.length === 0 || coming.length === 0) return;
  const [left, came] = [at.turn.dice.pick(leaving), at.turn.dice.pick(coming)];
  leave(at, one, left);
  leave(at, other, came);
  admit(at, one, came);
  admit(at, other, left);
}

donating.onPhase('evening', (turn) => {
  const led = byPower(
    turn,
    localAlliances(turn).filter((alliance) => leaderOf(turn, alliance).isRival),
  );
  for (const alliance of led) {
    if (alliance.minLevel > 0) alliance.minLevel = barOf(turn, alliance);
    for (const rival of freeRivals(turn).slice(0, Math.max(0, LEAST_MEMBERS - alliance.members.length)))
      admit(turn, alliance, rival);
  }
  for (const _ of range(1, EXCHANGES_A_DAY)) {
    const place = turn.dice.between(1, led.length - 1);
    const [one, other] = led.slice(place - 1, place + 1);
    if (one && other) exchange(turn, one, other);
  }
});

/** The local rivals who are in no alliance. */
export function freeRivals(at: InTurn) {
  const taken = new Set(allAlliances(at).flatMap(({ members }) => members));
  return rivalsNow(at).filter(({ id, isLocal }) => isLocal && !taken.has(id));
}

/** One who is free and may join comes forward, if there is any. */
export function rivalApplies(at: InTurn, alliance: Alliance) {
  const fitting = freeRivals(at).filter(
    ({ id, level }) =>
      isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level) &&
      level >= alliance.minLevel &&
      alliance.applicants.every((applicant) => applicant.id !== id),
  );
  if (fitting.length === 0 || isFull(alliance)) return;
  const rival = at.turn.dice.pick(fitting);
  if (alliance.mode === JOIN_MODE.free) admit(at, alliance, rival);
  else alliance.applicants.push({ id: rival.id, at: at.turn.now });
}

/** By alliance: when the next rival looks in. */
const visits = worldSlice('allianceVisits', (): Record<number, number> => ({}));

export function callForRivals(at: InTurn, alliance: Alliance) {
  visits(at)[alliance.id] = at.turn.now + FIRST_APPLICANT_AFTER;
}

function attractRivals(at: InTurn, alliance: Alliance) {
  const due = visits(at)[alliance.id];
  if (due === undefined) return callForRivals(at, alliance);
  if (at.turn.now < due) return;
  visits(at)[alliance.id] = at.turn.now + NEXT_APPLICANT_AFTER;
  if (alliance.applicants.length < LONGEST_QUEUE) rivalApplies(at, alliance);
}

onTick((player) => {
  const own = ownAlliance(player);
  if (own && !leaderOf(player, own).isRival) attractRivals(player, own);
  for (const alliance of allAlliances(player)) {
    const [first] = alliance.applicants;
    if (!first || player.now < first.at + ANSWER_AFTER || !leaderOf(player, alliance).isRival) continue;
    if (isFull(alliance)) withdrawApplications([alliance], first.id);
    else admit(player, alliance, personOf(player, first.id) as Person);
  }
});
