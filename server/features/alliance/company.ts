/** How rivals join alliances, and change between them. */
import { JOIN_MODE } from '@/alliance/messages';
import { DAY, MINUTE, SECOND } from '@/core/clock';
import { range } from '@/core/numbers';
import { GANG_OFFICAL_TYPE } from '@/core/records';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { LEAST_MEMBERS } from '@/wars/season/rules';
import { type InTurn, onTick, type Person, personOf, rivalsNow, strongestFirst, worldSlice } from '../../core';
import { isRareGuest } from '../social/presence';
import {
  type Alliance,
  allAlliances,
  allianceOf,
  barOf,
  byPower,
  isFull,
  leaderOf,
  localAlliances,
  membersOf,
  officeIn,
  ownAlliance,
  recentMoves,
} from './alliances';
import { chronicle } from './log';
import { admit, hasApplied, hasLevelFor, isOnDuty, leave, pardon, release, turnDown, wasSentAway } from './membership';
import { donating, isRunByRivals } from './rivals';

const ANSWER_AFTER = 15 * SECOND;
const FIRST_APPLICANT_AFTER = 20 * SECOND;
const NEXT_APPLICANT_AFTER = 10 * MINUTE;
/** Nobody joins a longer queue. */
const LONGEST_QUEUE = 5;
/** So long an applicant waits for the answer of one alliance before he comes to another. */
const PATIENCE = DAY;
/**
 * To an alliance of so many, applicants included, comes the strongest who would: without these three a young one would never beat
 * its first boss.
 */
const HELPED_AT = [1, 4, 7];
/** Rivals who lead a player let their alliance grow to so many: what these donate in a day opens all boxes, as a rule. */
const GOOD_COMPANY = 30;
/** With fewer members an alliance is small: others help it, and its rivals let in whoever comes while its officers are away. */
const SMALL = 10;
/** One that has enough for the season is helped only by an alliance that has over so many times as many. */
const HELPFUL_LEAD = 3;
/** Where so large a share has left in the time of `recentMoves`, another leaves only for a paid call. */
const MOST_LOSSES = 0.1;
const EXCHANGES_A_DAY = 2;

const hasPlayers = ({ turn }: InTurn, { members }: Alliance) => members.some((id) => turn.role(id));
/** Those who wait to be admitted are in no other alliance meanwhile. */
const companyOf = ({ members, applicants }: Alliance) => members.length + applicants.length;

/** The local rivals who have the level for an alliance and are in none. */
export function freeRivals(at: InTurn) {
  const taken = new Set(allAlliances(at).flatMap(({ members }) => members));
  return rivalsNow(at).filter(
    ({ id, isLocal, level }) => isLocal && !taken.has(id) && isOpenAtLevel(FUNCTION_OPEN.TYPE_联盟, level),
  );
}

/**
 * Those of them who would join one. Whoever has applied somewhere waits for the answer while his patience lasts, and rare guests
 * never join: whoever does gives his share.
 */
function unbound(at: InTurn, patience = Infinity) {
  const applicants = allAlliances(at).flatMap((alliance) => alliance.applicants);
  const waiting = new Set(applicants.filter((one) => one.at > at.turn.now - patience).map(({ id }) => id));
  return freeRivals(at).filter((rival) => !isRareGuest(rival) && !waiting.has(rival.id));
}

/** Those who can go to another alliance. */
const movable = (at: InTurn, alliance: Alliance) =>
  membersOf(at, alliance)
    .filter((member) => member.isRival && !isRareGuest(member) && !isOnDuty(at, member.id))
    .filter(({ id }) => officeIn(alliance, id) === GANG_OFFICAL_TYPE.TYPE_成员);

const suits = (at: InTurn, alliance: Alliance, rival: Person) =>
  hasLevelFor(alliance, rival) && !wasSentAway(at, alliance, rival.id);

/** Whom an alliance has sent away, and who are still free: they take the places of those who leave others for it. */
const outcastsOf = (at: InTurn, alliance: Alliance) => unbound(at).filter(({ id }) => wasSentAway(at, alliance, id));

/** For whoever has sent away people of the level that he asks for, no other alliance shrinks: so none melts away. */
const isChoosy = (at: InTurn, alliance: Alliance) =>
  outcastsOf(at, alliance).some((rival) => hasLevelFor(alliance, rival));

/** Somebody looks in by himself, or follows a paid call, or joins rivals in the evening. */
type Occasion = 'visit' | 'call' | 'evening';

/** Who would come to an alliance from one kind of place. */
type Source = (at: InTurn, to: Alliance, occasion: Occasion) => readonly Person[];

/** The weakest of each alliance of rivals that is large enough, or that an outcast joins in his place. */
const fromRivals: Source = (at, to) => {
  const outcasts = outcastsOf(at, to);
  const mayShrink = !isChoosy(at, to);
  const canSpare = (from: Alliance) =>
    (mayShrink && from.members.length > LEAST_MEMBERS) || outcasts.some((rival) => suits(at, from, rival));
  return localAlliances(at)
    .filter((from) => canSpare(from) && !hasPlayers(at, from))
    .flatMap((from) => strongestFirst(movable(at, from)).findLast(({ id }) => !wasSentAway(at, to, id)) ?? []);
};

/** For a player whose alliance is small: of the weaker half of the largest one with players, the weakest who suits him. */
const fromPlayers: Source = (at, to, occasion) => {
  const company = companyOf(to);
  if ((occasion !== 'call' && leaderOf(at, to).isRival) || company >= SMALL || isChoosy(at, to)) return [];
  const [largest] = localAlliances(at)
    .filter((from) => hasPlayers(at, from))
    .sort((a, b) => b.members.length - a.members.length);
  const kept = company < LEAST_MEMBERS ? LEAST_MEMBERS : HELPFUL_LEAD * company;
  if (!largest || largest.members.length <= kept) return [];
  const left = recentMoves(at, largest).filter(({ hasCome }) => !hasCome);
  if (occasion !== 'call' && left.length >= MOST_LOSSES * largest.members.length) return [];
  const members = strongestFirst(movable(at, largest));
  return members
    .slice(members.length / 2)
    .filter((rival) => suits(at, to, rival))
    .slice(-1);
};

/**
 * Who is free, who leaves other rivals, who has waited too long for an answer, and who leaves players. The first source that has
 * anybody gives one.
 */
const SOURCES: readonly Source[] = [(at) => unbound(at), fromRivals, (at) => unbound(at, PATIENCE), fromPlayers];

/** In the evening it is the weakest, whatever level is asked for, so that the strongest alliances stay ahead in the wars. */
function choose(at: InTurn, to: Alliance, occasion: Occasion) {
  const wouldCome = (rival: Person) =>
    !hasApplied([to], rival.id) && !wasSentAway(at, to, rival.id) && (occasion === 'evening' || hasLevelFor(to, rival));
  for (const source of SOURCES) {
    const willing = source(at, to, occasion).filter(wouldCome);
    if (willing.length === 0) continue;
    if (occasion === 'evening') return strongestFirst(willing).at(-1);
    return HELPED_AT.includes(companyOf(to)) ? strongestFirst(willing)[0] : at.turn.dice.pick(willing);
  }
}

/** Whoever it gives is in no alliance any more. */
function recruit(at: InTurn, to: Alliance, occasion: Occasion) {
  if (isFull(to)) return;
  let rival = choose(at, to, occasion);
  while (!rival && pardon(at, to)) rival = choose(at, to, occasion);
  const former = rival && allianceOf(at, rival.id);
  if (rival && former) {
    const successor = hasPlayers(at, former) ? undefined : outcastsOf(at, to).find((one) => suits(at, former, one));
    chronicle(at, former, rival.name, '前去扶助新盟', to.name);
    release(at, former, rival.id);
    if (successor) admit(at, former, successor);
  }
  return rival;
}

/** Somebody comes forward, if there is anybody. */
export function rivalApplies(at: InTurn, alliance: Alliance, occasion: Occasion = 'visit') {
  const rival = recruit(at, alliance, occasion);
  if (!rival) return false;
  if (alliance.mode === JOIN_MODE.free) admit(at, alliance, rival);
  else alliance.applicants.push({ id: rival.id, at: at.turn.now });
  return true;
}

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

/** So many as its wars take, and where they keep a player company one more each evening. */
function fillUp(at: InTurn, alliance: Alliance) {
  const { length } = alliance.members;
  const enough = Math.max(length, LEAST_MEMBERS);
  const isGrowing = hasPlayers(at, alliance) && enough < GOOD_COMPANY;
  for (const _ of range(length + 1, isGrowing ? enough + 1 : enough)) {
    const isShort = alliance.members.length < LEAST_MEMBERS;
    const rival = (isShort && recruit(at, alliance, 'visit')) || recruit(at, alliance, 'evening');
    if (rival) admit(at, alliance, rival);
  }
}

/** Once a day, after its last donations, the alliances that rivals lead change and grow. */
donating.onPhase('evening', (turn) => {
  const led = byPower(
    turn,
    localAlliances(turn).filter((alliance) => leaderOf(turn, alliance).isRival),
  );
  for (const alliance of led) if (alliance.minLevel > 0) alliance.minLevel = barOf(turn, alliance);
  for (const _ of range(1, EXCHANGES_A_DAY)) {
    const place = turn.dice.between(1, led.length - 1);
    const [one, other] = led.slice(place - 1, place + 1);
    if (one && other) exchange(turn, one, other);
  }
  for (const alliance of led) fillUp(turn, alliance);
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

/**
 * Whom rivals let in where they see to things. If that is because a player who leads stays away, most rivals wait until he is
 * back: meanwhile they only keep the others from being alone.
 */
const isForRivalsToJudge = (at: InTurn, alliance: Alliance, applicantId: number) =>
  leaderOf(at, alliance).isRival || at.turn.role(applicantId) !== undefined || alliance.members.length < SMALL;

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
