/** What rivals do in and for alliances: they donate, develop skills, apply, and answer applications. */
import { JOIN_MODE } from '@/alliance/messages';
import { skillIds } from '@/alliance/rules';
import { DAY, MINUTE, SECOND } from '@/core/clock';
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
  strongestFirst,
  worldDay,
  worldSlice,
} from '../../core';
import { isRareGuest, roleAway } from '../social/presence';
import {
  type Alliance,
  allAlliances,
  allianceOf,
  barOf,
  byPower,
  gradeOf,
  isFull,
  leaderOf,
  localAlliances,
  membersOf,
  officeIn,
  ownAlliance,
  recentMoves,
} from './alliances';
import { receiveDonation } from './donation';
import { chronicle } from './log';
import { admit, hasApplied, hasLevelFor, isOnDuty, leave, pardon, release, turnDown, wasSentAway } from './membership';
import { develop, refusalToDevelop } from './skills';

const ANSWER_AFTER = 15 * SECOND;
/** So long without an officer, and the rivals see to things for whoever else is there. */
const IN_CHARGE_AFTER = 3 * DAY;
const FIRST_APPLICANT_AFTER = 20 * SECOND;
const NEXT_APPLICANT_AFTER = 10 * MINUTE;
/** So long an applicant waits for the answer of one alliance before he comes to another. */
const PATIENCE = DAY;
/** Nobody joins a longer queue. */
const LONGEST_QUEUE = 5;
/**
 * To an alliance of so many, applicants included, comes the strongest who is free: without these three a young one would never
 * beat its first boss.
 */
const HELPED_AT = [1, 4, 7];
/** What so many donate in a day opens all boxes, as a rule. */
const GOOD_COMPANY = 30;
/** One with fewer members also draws from the largest of players, while that has over so many times as many. */
const SMALL = { below: 10, share: 3 };
/** Where so large a share has left of late, another leaves only for a paid call. */
const MOST_LOSSES = 0.1;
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

/** One of them leads, or no officer has looked in for days while another player has, or waits to be admitted. */
function isRunByRivals(at: InTurn, alliance: Alliance) {
  const { leader, deputies, members, applicants } = alliance;
  if (leaderOf(at, alliance).isRival) return true;
  const looksIn = (id: number) => at.turn.role(id) !== undefined && (roleAway(at, id) ?? 0) < IN_CHARGE_AFTER;
  return ![leader, ...deputies].some(looksIn) && [...members, ...applicants.map(({ id }) => id)].some(looksIn);
}

function developOneSkill(at: InTurn, alliance: Alliance) {
  if (!isRunByRivals(at, alliance) || alliance.funds < WAR_CHEST * gradeOf(alliance).capitalmax) return;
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

const suits = (at: InTurn, alliance: Alliance, rival: Person) =>
  hasLevelFor(alliance, rival) && !wasSentAway(at, alliance, rival.id);

/** Those who can go to another alliance. Rare guests never join one: whoever does gives his share. */
const movable = (at: InTurn, alliance: Alliance) =>
  membersOf(at, alliance)
    .filter((member) => member.isRival && !isRareGuest(member) && !isOnDuty(at, member.id))
    .filter(({ id }) => officeIn(alliance, id) === GANG_OFFICAL_TYPE.TYPE_成员);

/**
 * A member each changes to the other alliance, the next stronger or weaker: so like stays with like, and none melts away.
 * Those whom a real role leads stay with him.
 */
function exchange(at: InTurn, one: Alliance, other: Alliance) {
  const leaving = movable(at, one).filter((member) => suits(at, other, member));
  const coming = movable(at, other).filter((member) => suits(at, one, member));
  if (leaving.length === 0 || coming.length === 0) return;
  const [left, came] = [at.turn.dice.pick(leaving), at.turn.dice.pick(coming)];
  leave(at, one, left);
  leave(at, other, came);
  admit(at, one, came);
  admit(at, other, left);
}

/** The local rivals who have the level for an alliance and are in none. */
export function freeRivals(at: InTurn) {
  const taken = new Set(allAlliances(at).flatMap(({ members }) => members));
  return rivalsNow(at).filter(
    ({ id, isLocal, level }) => isLocal && !taken.has(id) && isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level),
  );
}

const freeRegulars = (at: InTurn) => freeRivals(at).filter((rival) => !isRareGuest(rival));
const undecided = (at: InTurn) => freeRegulars(at).filter(({ id }) => !hasApplied(allAlliances(at), id));

function impatient(at: InTurn) {
  const applicants = allAlliances(at).flatMap((alliance) => alliance.applicants);
  const hasWaited = (rival: Person) =>
    applicants.every(({ id, at: since }) => id !== rival.id || since <= at.turn.now - PATIENCE);
  return freeRegulars(at).filter(hasWaited);
}

/** Whom an alliance has sent away, and who are still free: they take the places of those who leave others for it. */
const outcastsOf = (at: InTurn, alliance: Alliance) => undecided(at).filter(({ id }) => wasSentAway(at, alliance, id));

const welcomeIn = (at: InTurn, alliance: Alliance, rivals: readonly Person[]) =>
  rivals.find((rival) => suits(at, alliance, rival));

const hasPlayers = ({ turn }: InTurn, { members }: Alliance) => members.some((id) => turn.role(id));
/** Those who wait to be admitted are in no other alliance meanwhile. */
const companyOf = ({ members, applicants }: Alliance) => members.length + applicants.length;

/**
 * The weakest of each alliance that can spare somebody and that no real role is in. If this one has sent away any who have its
 * level, only an exchange will do: so none melts away.
 */
function restless(at: InTurn, to: Alliance) {
  const outcasts = outcastsOf(at, to);
  const mustReplace = outcasts.some((rival) => hasLevelFor(to, rival));
  const canSpare = (from: Alliance) =>
    welcomeIn(at, from, outcasts) || (!mustReplace && from.members.length > LEAST_MEMBERS);
  return localAlliances(at)
    .filter((from) => canSpare(from) && !hasPlayers(at, from))
    .map((from) => movable(at, from).filter(({ id }) => !wasSentAway(at, to, id)))
    .flatMap((members) => members.sort((a, b) => a.power - b.power)[0] ?? []);
}

/** Who would come, the readiest first: who is free, would leave another alliance, or has waited long enough for its answer. */
const willingFor = (at: InTurn, alliance: Alliance) =>
  [undecided(at), restless(at, alliance), impatient(at)].map((rivals) =>
    rivals.filter(({ id }) => !wasSentAway(at, alliance, id) && !hasApplied([alliance], id)),
  );

const losesMany = (at: InTurn, alliance: Alliance) =>
  recentMoves(at, alliance).filter(({ hasCome }) => !hasCome).length >= MOST_LOSSES * alliance.members.length;

/**
 * One of the weaker half of the largest alliance with players, for a small one to which nobody else comes. Whoever has sent away
 * any who have his level gets none: so the other does not melt away.
 */
function helperFor(at: InTurn, to: Alliance, isCalled: boolean) {
  if (companyOf(to) >= SMALL.below || outcastsOf(at, to).some((rival) => hasLevelFor(to, rival))) return;
  const [largest] = localAlliances(at)
    .filter((from) => hasPlayers(at, from))
    .sort((a, b) => b.members.length - a.members.length);
  if (!largest || largest.members.length <= SMALL.share * companyOf(to)) return;
  if (!isCalled && losesMany(at, largest)) return;
  const members = strongestFirst(movable(at, largest));
  const helper = members.slice(members.length / 2).findLast((rival) => suits(at, to, rival));
  if (!helper) return;
  chronicle(at, largest, helper.name, '前去扶助新盟', to.name);
  release(at, largest, helper.id);
  return helper;
}

const readiest = (willing: readonly Person[][]) => willing.find(({ length }) => length > 0);

function chooseFor(at: InTurn, alliance: Alliance) {
  const willing = willingFor(at, alliance).map((rivals) => rivals.filter((rival) => hasLevelFor(alliance, rival)));
  const isHelped = HELPED_AT.includes(companyOf(alliance));
  const [strongest] = isHelped ? strongestFirst(willing[0] ?? []) : [];
  const anybody = readiest(willing);
  return strongest ?? (anybody && at.turn.dice.pick(anybody));
}

const weakestFor = (at: InTurn, alliance: Alliance) => strongestFirst(readiest(willingFor(at, alliance)) ?? []).at(-1);

/** Whoever it gives is in no alliance any more. */
function recruit(at: InTurn, alliance: Alliance, choose = chooseFor) {
  let rival = choose(at, alliance);
  while (!rival && pardon(at, alliance)) rival = choose(at, alliance);
  const former = rival && allianceOf(at, rival.id);
  if (rival && former) {
    leave(at, former, rival);
    const successor = welcomeIn(at, former, outcastsOf(at, alliance));
    if (successor) admit(at, former, successor);
  }
  return rival;
}

/** Somebody comes forward, if there is anybody. */
export function rivalApplies(at: InTurn, alliance: Alliance, isCalled = false) {
  const rival = isFull(alliance) ? undefined : (recruit(at, alliance) ?? helperFor(at, alliance, isCalled));
  if (!rival) return false;
  if (alliance.mode === JOIN_MODE.free) admit(at, alliance, rival);
  else alliance.applicants.push({ id: rival.id, at: at.turn.now });
  return true;
}

/**
 * One comes each evening to a player whom rivals lead, whatever level they ask for. It is the weakest, so that the strongest
 * alliances stay ahead in the wars.
 */
function keepCompany(at: InTurn, alliance: Alliance) {
  if (!hasPlayers(at, alliance) || isFull(alliance) || alliance.members.length >= GOOD_COMPANY) return;
  const rival = recruit(at, alliance, weakestFor);
  if (rival) admit(at, alliance, rival);
}

donating.onPhase('evening', (turn) => {
  const led = byPower(
    turn,
    localAlliances(turn).filter((alliance) => leaderOf(turn, alliance).isRival),
  );
  for (const alliance of led) {
    if (alliance.minLevel > 0) alliance.minLevel = barOf(turn, alliance);
    for (const _ of range(alliance.members.length + 1, LEAST_MEMBERS)) {
      const rival = recruit(turn, alliance);
      if (rival) admit(turn, alliance, rival);
    }
  }
  for (const _ of range(1, EXCHANGES_A_DAY)) {
    const place = turn.dice.between(1, led.length - 1);
    const [one, other] = led.slice(place - 1, place + 1);
    if (one && other) exchange(turn, one, other);
  }
  for (const alliance of led) keepCompany(turn, alliance);
});

/** By alliance: when the next rival looks in. */
const visits = worldSlice('allianceVisits', (): Record<number, number> => ({}));

function attractRivals(at: InTurn, alliance: Alliance) {
  visits(at)[alliance.id] ??= at.turn.now + FIRST_APPLICANT_AFTER;
  const due = visits(at)[alliance.id] as number;
  if (at.turn.now < due) return;
  visits(at)[alliance.id] = at.turn.now + NEXT_APPLICANT_AFTER;
  const visitors = 1 + Math.floor((at.turn.now - due) / NEXT_APPLICANT_AFTER);
  for (const _ of range(1, Math.min(visitors, LONGEST_QUEUE - alliance.applicants.length))) rivalApplies(at, alliance);
}

/** Where a player leads, most rivals wait until he is back: in his absence they only keep the others from being alone. */
const isForRivalsToJudge = (at: InTurn, alliance: Alliance, applicantId: number) =>
  leaderOf(at, alliance).isRival || at.turn.role(applicantId) !== undefined || alliance.members.length < SMALL.below;

onTick((player) => {
  const own = ownAlliance(player);
  if (own && !leaderOf(player, own).isRival) attractRivals(player, own);
  for (const alliance of allAlliances(player)) {
    const first = alliance.applicants.find(({ id }) => isForRivalsToJudge(player, alliance, id));
    if (!first || player.now < first.at + ANSWER_AFTER || !isRunByRivals(player, alliance)) continue;
    if (isFull(alliance)) turnDown(player, alliance, first.id);
    else admit(player, alliance, personOf(player, first.id) as Person);
  }
});
