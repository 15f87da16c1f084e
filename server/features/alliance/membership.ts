/** Coming and going. A person is in one alliance or in none. */
import { LEAVING_PAUSE } from '@/alliance/messages';
import { DAY, serverDay } from '@/core/clock';
import { PUSH_GANG_OFFICAL } from '@/core/messages';
import type { Reward } from '@/core/rewards';
import {
  type InTurn,
  identity,
  keepPushed,
  loginRecord,
  mailLeftovers,
  onEnter,
  type Person,
  type Player,
  personOf,
  playerSlice,
  schedule,
  sendMail,
  worldSlice,
} from '../../core';
import { chatAlliances, news, notify } from '../social/lines';
import { alliancesBringRivals } from '../social/presence';
import {
  type Alliance,
  allAlliances,
  allianceOf,
  dissolve,
  membersAt,
  membersOf,
  noteMove,
  officeIn,
  ownAlliance,
  recordOf,
  weigh,
} from './alliances';
import { chronicle } from './log';
import { setMerit } from './treasury';

const pause = playerSlice('alliancePause', () => ({ until: 0 }));

export const isPausing = (player: Player) => player.now < pause(player).until;

export function beginPause(player: Player) {
  pause(player).until = player.now + LEAVING_PAUSE;
}

const duties: ((at: InTurn, personId: number) => boolean)[] = [];

/** For a war: whoever the rule holds for can neither leave nor be removed. */
export const holdsMembers = (rule: (typeof duties)[number]) => void duties.push(rule);

export const isOnDuty = (at: InTurn, personId: number) => duties.some((holds) => holds(at, personId));

const shares: { event: string; takeAll(member: Player): readonly Reward[] }[] = [];

/** For what a member earns in a day, and can claim on that day and as a member only. What he leaves is mailed. */
export const paysMembers = (event: string, takeAll: (member: Player) => readonly Reward[]) =>
  void shares.push({ event, takeAll });

function payOut(at: InTurn, ids: readonly number[]) {
  const wasHere = (role: Player) => identity(role).lastDay === serverDay(at.turn.now);
  for (const { event, takeAll } of shares) {
    mailLeftovers(at, ids, event, (role) => (wasHere(role) ? takeAll(role) : []));
  }
}

export const allianceDay = schedule('allianceDay', { everyDays: 1, phases: { open: '0 00:00' } });
allianceDay.onEnd((turn) =>
  payOut(
    turn,
    allAlliances(turn).flatMap(({ members }) => members),
  ),
);

/** The id of the alliance that won the last blood war. */
export const overlord = worldSlice('allianceOverlord', () => ({ id: 0 }));

export const hasApplied = (to: readonly Alliance[], personId: number) =>
  to.some(({ applicants }) => applicants.some(({ id }) => id === personId));

export function withdrawApplications(alliances: readonly Alliance[], personId: number) {
  for (const alliance of alliances) alliance.applicants = alliance.applicants.filter(({ id }) => id !== personId);
}

/** For somebody who may be away just now. */
export const writeTo = (at: InTurn, personId: number, text: string) =>
  sendMail(at, personId, { title: '联盟通知', text });

export function turnDown(at: InTurn, alliance: Alliance, personId: number) {
  withdrawApplications([alliance], personId);
  writeTo(at, personId, `联盟【${alliance.name}】婉拒了主公的申请，可以另投明主了。`);
}

/** For so long a rival whom the officers have sent away does not come again, by whatever way. Players may at once. */
const STAYS_AWAY = 5 * DAY;
/** Once there is nobody else, only the last so many stay away; and if still nobody comes, these few. */
const UNPARDONED = [30, 5];

export const wasSentAway = ({ turn: { now } }: InTurn, { sentAway = [] }: Alliance, personId: number) =>
  sentAway.some(({ id, at }) => id === personId && at > now - STAYS_AWAY);

export function sendAway(at: InTurn, alliance: Alliance, personId: number) {
  const others = alliance.sentAway?.filter(({ id }) => id !== personId && wasSentAway(at, alliance, id)) ?? [];
  alliance.sentAway = [...others, { id: personId, at: at.turn.now }];
}

export const hasLevelFor = ({ minLevel }: Alliance, { level }: Person) => level >= minLevel;

/**
 * For an alliance to which nobody comes any more. Whoever lacks its level is not forgotten, since he would not come anyway.
 * Tells whether it has helped.
 */
export function pardon(at: InTurn, alliance: Alliance) {
  const { sentAway = [] } = alliance;
  const able = sentAway.filter(({ id }) => hasLevelFor(alliance, personOf(at, id) as Person));
  const stayAway = UNPARDONED.find((most) => able.length > most);
  if (!stayAway) return false;
  const pardoned = able.slice(0, -stayAway);
  alliance.sentAway = sentAway.filter((one) => !pardoned.includes(one));
  return true;
}

/** The caller has made sure that he is free and that there is room. */
export function admit(at: InTurn, alliance: Alliance, { id, name }: Person) {
  withdrawApplications(allAlliances(at), id);
  alliance.members.push(id);
  noteMove(at, alliance, id, true);
  setMerit(at, id, 0);
  weigh(at, alliance);
  chronicle(at, alliance, name, '加入了联盟');
  // Where only rivals would read it, nobody is greeted.
  if (alliance.members.some((id) => at.turn.role(id))) notify(at, news`欢迎${name}加入联盟！`, alliance.id);
}

export function makeLeader(at: InTurn, alliance: Alliance, { id, name }: Person) {
  alliance.leader = id;
  alliance.deputies = alliance.deputies.filter((deputy) => deputy !== id);
  chronicle(at, alliance, name, '接任了', '盟主');
  writeTo(at, id, `主公已接任联盟【${alliance.name}】的盟主。`);
}

/** A leader is followed by his strongest deputy, or else the strongest member. The last to go dissolves it. */
export function release(at: InTurn, alliance: Alliance, personId: number) {
  payOut(at, [personId]);
  alliance.members = alliance.members.filter((id) => id !== personId);
  noteMove(at, alliance, personId, false);
  alliance.deputies = alliance.deputies.filter((id) => id !== personId);
  const [heir] = membersOf(at, alliance).sort(
    (a, b) => officeIn(alliance, b.id) - officeIn(alliance, a.id) || b.power - a.power,
  );
  if (!heir) return dissolve(at, alliance);
  if (alliance.leader === personId) makeLeader(at, alliance, heir);
  weigh(at, alliance);
}

/** Of his own will. */
export function leave(at: InTurn, alliance: Alliance, { id, name }: Person) {
  chronicle(at, alliance, name, '退出了联盟');
  release(at, alliance, id);
}

function standing(player: Player) {
  const alliance = ownAlliance(player);
  return { gang: recordOf(player, alliance), office: alliance ? officeIn(alliance, player.id) : 0 };
}

onEnter((player) => {
  const alliance = ownAlliance(player);
  if (alliance) weigh(player, alliance);
});

alliancesBringRivals((at, personId) => allianceOf(at, personId)?.moves?.findLast(({ id }) => id === personId)?.at);

loginRecord((player) => {
  const { gang, office } = standing(player);
  return { punion: gang.id ? gang : undefined, unionoffical: office };
});

keepPushed(PUSH_GANG_OFFICAL, standing);

chatAlliances((at, personId, then = at.turn.now) => {
  const alliance = allAlliances(at).find((one) => membersAt(one, then).has(personId));
  if (!alliance) return undefined;
  const { id, name } = alliance;
  return { id, name, isOverlord: overlord(at).id === id, membersAt: (time) => membersAt(alliance, time) };
});
