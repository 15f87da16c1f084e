/** The patrol's fights for three: called out in the alliance's chat, joined from there, paid by mail. */
import {
  CMD_GANG_PATROL_ENTER,
  CMD_GANG_PATROL_EVENT,
  CMD_GANG_PATROL_INVITE,
  GROUP_SIZE,
  PATROL_TASK_TYPE,
  type PatrolEvent,
} from '@/alliance/patrol/messages';
import { endOf, type RegionRow, regionAtLevel, regionRow } from '@/alliance/patrol/rules';
import { MINUTE, SECOND } from '@/core/clock';
import { lianmengxunchazuduiyaoqingcishushangxian } from '@/core/formulas/limits';
import { CHAT_EXTRA_VALUE, CHAT_TYPE } from '@/core/records';
import { rewardsOf } from '@/core/rewards';
import {
  type InTurn,
  onTick,
  type Person,
  type Player,
  personOf,
  personOfRole,
  sendMail,
  serve,
  worldSlice,
} from '../../core';
import { say } from '../social/lines';
import { isRareGuest } from '../social/presence';
import { type Alliance, allianceOf, membersOf, ownAlliance } from './alliances';
import { allianceDay } from './membership';

const ASSISTS_A_DAY = 5;
const RIVAL_JOINS_AFTER = 15 * SECOND;
/** Rivals leave this much time to a real member who is online and might come. */
const COURTESY = 3 * MINUTE;
const FIRST_CALL_AFTER = 2 * MINUTE;
const NEXT_CALL_AFTER = 25 * MINUTE;

interface Hunt {
  owner: number;
  time: number;
  region: number;
  helpers: number[];
  invitations: number;
  /** When the next rival joins; none comes unless he is called. */
  rivalAt?: number;
}

const hunts = worldSlice('patrolHunts', () => ({ open: [] as Hunt[], nextCall: {} as Record<number, number> }));
/** The day may be over and the helper gone by the time the dog is beaten. */
const daily = allianceDay.playerSlice(() => ({ paid: 0 }), 'assists');

const groupOf = ({ owner, helpers }: Hunt) => [owner, ...helpers];

export const huntsOf = (at: InTurn, owner: number) =>
  hunts(at).open.filter((hunt) => hunt.owner === owner && at.turn.now < endOf(hunt));

export const regionOf = ({ level }: Alliance) => regionAtLevel(level) as RegionRow;

export function startHunt(at: InTurn, owner: number, region: RegionRow, time: number) {
  const hunt: Hunt = { owner, time, region: region.id, helpers: [], invitations: 0 };
  hunts(at).open.push(hunt);
  return hunt;
}

export const eventOf = (at: InTurn, hunt: Hunt): PatrolEvent => ({
  type: PATROL_TASK_TYPE.TYPE_战斗获得奖励,
  time: hunt.time,
  group: groupOf(hunt)
    .flatMap((id) => personOf(at, id) ?? [])
    .map(({ id, name, vip, head }) => ({ pid: id, name, vip, head: JSON.stringify(head) })),
});

function callRival(at: InTurn, hunt: Hunt, from = at.turn.now) {
  const mayCome = (id: number) => at.turn.onlineIds.includes(id) && !groupOf(hunt).includes(id);
  hunt.rivalAt = from + (allianceOf(at, hunt.owner)?.members.some(mayCome) ? COURTESY : RIVAL_JOINS_AFTER);
}

/** The owner is always paid; a helper as long as he has assist rewards left. */
function join(at: InTurn, hunt: Hunt, helper: number, time = at.turn.now) {
  hunt.helpers.push(helper);
  if (groupOf(hunt).length < GROUP_SIZE) return callRival(at, hunt, time);
  hunts(at).open = hunts(at).open.filter((other) => other !== hunt);
  const region = regionRow(hunt.region) as RegionRow;
  const text = `打狗小分队在${region.name}制服了街道霸主阿黄，百姓特来答谢。`;
  const mail = { title: '联盟巡察奖励', text, rewards: rewardsOf(region) };
  sendMail(at, hunt.owner, mail);
  for (const player of hunt.helpers.flatMap((id) => at.turn.role(id) ?? [])) {
    if (daily(player).paid >= ASSISTS_A_DAY) continue;
    daily(player).paid++;
    sendMail(at, player.id, mail);
  }
}

function invite(at: InTurn, owner: Person, hunt: Hunt) {
  hunt.invitations++;
  const text = `我在${regionRow(hunt.region)?.name}巡察时遇到了街道霸主阿黄，快来助我一臂之力！`;
  say(at, owner, CHAT_TYPE.TYPE_GANG, text, { actionvalue: CHAT_EXTRA_VALUE.VALUE_GANG_PATROL, parse: hunt.time });
}

function someRival(at: InTurn, alliance: Alliance | undefined, except: number[] = []) {
  const members = alliance ? membersOf(at, alliance) : [];
  const rivals = members.filter((member) => member.isRival && !isRareGuest(member) && !except.includes(member.id));
  return rivals.length > 0 ? at.turn.dice.pick(rivals) : undefined;
}

/** A rival of the alliance, if it has one, meets the dog and calls for help. */
export function rivalCalls(at: InTurn, alliance: Alliance) {
  const rival = someRival(at, alliance);
  if (rival) invite(at, rival, startHunt(at, rival.id, regionOf(alliance), at.turn.now));
}

/** Those who were due in time come even if nobody was there to see it. */
function letRivalsJoin(at: InTurn, hunt: Hunt) {
  while (hunt.rivalAt !== undefined && hunt.rivalAt <= Math.min(at.turn.now, endOf(hunt))) {
    const time = hunt.rivalAt;
    const rival = someRival(at, allianceOf(at, hunt.owner), groupOf(hunt));
    hunt.rivalAt = undefined;
    if (rival) join(at, hunt, rival.id, time);
  }
}

onTick((player) => {
  const world = hunts(player);
  for (const hunt of [...world.open]) letRivalsJoin(player, hunt);
  world.open = world.open.filter((hunt) => player.now < endOf(hunt));
  const alliance = ownAlliance(player);
  if (!alliance) return;
  const due = world.nextCall[alliance.id];
  if (due !== undefined && player.now < due) return;
  world.nextCall[alliance.id] = player.now + (due === undefined ? FIRST_CALL_AFTER : NEXT_CALL_AFTER);
  if (due !== undefined) rivalCalls(player, alliance);
});

/**
 * Only a member of the owner's alliance may see it or join. Once its time has run out it is told as ended, not as won: most
 * calls that are tapped so late were never answered, and whoever has helped has had his letter.
 */
function withHunt<Reply>(player: Player, owner: number, time: number, answer: (hunt: Hunt) => Reply) {
  if (!ownAlliance(player)?.members.includes(owner)) return 'failed';
  const hunt = huntsOf(player, owner).find((open) => open.time === time);
  if (hunt) return answer(hunt);
  return player.now < endOf({ time }) ? 'outdated' : 'lapsed';
}

serve(CMD_GANG_PATROL_INVITE, (player, { time }) =>
  withHunt(player, player.id, time, (hunt) => {
    if (hunt.invitations >= lianmengxunchazuduiyaoqingcishushangxian()) return 'limit';
    invite(player, personOfRole(player), hunt);
    if (hunt.rivalAt === undefined) callRival(player, hunt);
    return 'done';
  }),
);

serve(CMD_GANG_PATROL_EVENT, (player, { pid, time }) =>
  withHunt(player, pid, time, (hunt) => ({
    helpfight: ASSISTS_A_DAY - daily(player).paid,
    event: eventOf(player, hunt),
  })),
);

serve(CMD_GANG_PATROL_ENTER, (player, { pid, time }) =>
  withHunt(player, pid, time, (hunt) => {
    if (groupOf(hunt).includes(player.id)) return 'joined';
    join(player, hunt, player.id);
    return { event: eventOf(player, hunt) };
  }),
);
