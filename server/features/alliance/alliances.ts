/** Who is in which alliance, and what each alliance has. Its members are people: real roles and rivals alike. */
import { JOIN_MODE, type SkillLevels } from '@/alliance/messages';
import { capRaise, skillIds } from '@/alliance/rules';
import { type GradeRow, gradeRow } from '@/alliance/tables';
import { HOUR, serverDay } from '@/core/clock';
import { clamp, range, sumOf } from '@/core/numbers';
import { GANG_OFFICAL_TYPE, type GangRecord } from '@/core/records';
import { alliancePrizes } from '@/wars/blood/tables';
import {
  Dice,
  type InTurn,
  type Person,
  type Player,
  peopleOf,
  personOf,
  RIVAL_ALLIANCES,
  type RivalAlliance,
  worldSlice,
} from '../../core';

/** Change it in place; keep only its id beyond the turn. No id is ever given twice. */
export interface Alliance {
  id: number;
  /** Takes part in what is not cross-server. */
  isLocal: boolean;
  name: string;
  tag: string;
  flag: number;
  level: number;
  exp: number;
  funds: number;
  notice: string;
  pledge: string;
  /** A `JOIN_MODE`. */
  mode: number;
  minLevel: number;
  /** Ids of people, the officers among them. */
  members: number[];
  /** Who has come and gone of late, so that what was said before keeps its speaker. */
  moves?: { id: number; at: number; hasCome: boolean }[];
  leader: number;
  deputies: number[];
  applicants: { id: number; at: number }[];
  /** Whom its officers have dismissed or refused of late. */
  sentAway?: { id: number; at: number }[];
  caps: SkillLevels;
  /** As `weigh` last found it. */
  power: number;
  /** Read it through `todayOf`. */
  today: { day: number; progress: number; hasDiscounted: boolean };
}

type Charter = Pick<Alliance, 'name' | 'tag' | 'flag' | 'leader'> & Partial<Alliance>;

const chartered = (id: number, charter: Charter): Alliance => ({
  id,
  isLocal: true,
  level: 1,
  exp: 0,
  funds: 0,
  notice: '',
  pledge: '欢迎各路英雄加入！',
  mode: JOIN_MODE.approval,
  minLevel: 0,
  members: [charter.leader],
  deputies: [],
  applicants: [],
  caps: {},
  power: 0,
  today: { day: 0, progress: 0, hasDiscounted: false },
  ...charter,
});

export const gradeOf = ({ level }: Pick<Alliance, 'level'>) => gradeRow(level) as GradeRow;

/** The caps of an alliance that has been at it for a while. */
export const seasonedCaps = (level: number): SkillLevels =>
  Object.fromEntries(
    skillIds().map((id) => [id, range(0, 4 * level).filter((cap) => (capRaise(id, cap)?.grade ?? 0) <= level).length]),
  );

const PLEDGES = [
  '同心同德，共图大业',
  '活跃就收，福利管够',
  '攻城略地，等你来战',
  '不求争霸，但求尽兴',
  '每日捐献，共同进步',
];

/**
 * The strongest have the first ids, and ask for a level. Only the last of those that the blood war pays takes whoever joins
 * with one tap.
 */
function atOpening(at: InTurn, { id, isLocal, name, notice, members }: RivalAlliance, tag: string): Alliance {
  const dice = Dice.of(id, 21);
  const level = clamp(Math.round(members.length / 2) - dice.between(0, 1), 1, 7);
  const { exp, capitalmax } = gradeOf({ level });
  const lastPaid = alliancePrizes().length;
  return chartered(id, {
    isLocal,
    name,
    tag,
    notice,
    level,
    flag: id % 3,
    exp: 100 * dice.between(0, exp / 125),
    funds: capitalmax / 10,
    pledge: dice.pick(PLEDGES),
    mode: id === lastPaid || id % 3 === 0 ? JOIN_MODE.free : JOIN_MODE.approval,
    minLevel: id < lastPaid ? barOf(at, { members }) : 0,
    members: [...members],
    leader: members[0] as number,
    deputies: members.slice(1, 2),
    caps: seasonedCaps(level),
  });
}

const kept = worldSlice('alliances', () => ({ nextId: 0, all: [] as Alliance[] }));

function register(at: InTurn) {
  const world = kept(at);
  if (world.nextId > 0) return world;
  for (const rivals of RIVAL_ALLIANCES) {
    const tag = [...rivals.name].find((sign) => world.all.every((other) => other.tag !== sign));
    world.all.push(atOpening(at, rivals, tag ?? rivals.name.charAt(0)));
  }
  world.nextId = world.all.length + 1;
  return world;
}

/** Of all servers. */
export const allAlliances = (at: InTurn): readonly Alliance[] => register(at).all;
export const localAlliances = (at: InTurn) => allAlliances(at).filter(({ isLocal }) => isLocal);

/** Nothing once it has been dissolved. */
export const allianceWithId = (at: InTurn, id: number) => allAlliances(at).find((alliance) => alliance.id === id);

export const allianceOf = (at: InTurn, personId: number) =>
  allAlliances(at).find(({ members }) => members.includes(personId));

/** Nobody who looks in daily is away for longer, and the rivals' talk is remembered for less. */
const MOVES_KEPT = 10 * HOUR;

export const recentMoves = ({ turn: { now } }: InTurn, { moves = [] }: Alliance) =>
  moves.filter(({ at }) => at > now - MOVES_KEPT);

export function noteMove(at: InTurn, alliance: Alliance, id: number, hasCome: boolean) {
  alliance.moves = [...recentMoves(at, alliance), { id, at: at.turn.now, hasCome }];
}

export function membersAt({ members, moves = [] }: Alliance, then: number): ReadonlySet<number> {
  const present = new Set(members);
  for (const { id, hasCome } of moves.filter(({ at }) => at > then).toReversed()) {
    if (hasCome) present.delete(id);
    else present.add(id);
  }
  return present;
}

export const ownAlliance = (player: Player) => allianceOf(player, player.id);

export function officeIn({ leader, deputies }: Alliance, personId: number): number {
  if (leader === personId) return GANG_OFFICAL_TYPE.TYPE_盟主;
  return deputies.includes(personId) ? GANG_OFFICAL_TYPE.TYPE_副盟主 : GANG_OFFICAL_TYPE.TYPE_成员;
}

/** The player's alliance, if he is its leader or a deputy. */
export function officersAlliance(player: Player) {
  const alliance = ownAlliance(player);
  return alliance && officeIn(alliance, player.id) > GANG_OFFICAL_TYPE.TYPE_成员 ? alliance : undefined;
}

interface Members {
  readonly members: readonly number[];
}

export const membersOf = (at: InTurn, { members }: Members) => peopleOf(at, members);

/** The strongest take nobody below their weakest rival. */
export const barOf = (at: InTurn, alliance: Members) =>
  Math.min(...membersOf(at, alliance).flatMap(({ isRival, level }) => (isRival ? level : [])));

export const leaderOf = (at: InTurn, { leader }: Alliance) => personOf(at, leader) as Person;

export const isFull = (alliance: Alliance) => alliance.members.length >= gradeOf(alliance).numbermax;

/** Adds up its members' power, which is too dear to do in every turn. */
export function weigh(at: InTurn, alliance: Alliance) {
  alliance.power = sumOf(membersOf(at, alliance), ({ power }) => power);
  return alliance.power;
}

/** The strongest first, freshly weighed. */
export function byPower(at: InTurn, alliances: readonly Alliance[]) {
  for (const alliance of alliances) weigh(at, alliance);
  return alliances.toSorted((a, b) => b.power - a.power);
}

export function todayOf({ turn }: InTurn, alliance: Alliance) {
  const day = serverDay(turn.now);
  if (alliance.today.day < day) alliance.today = { day, progress: 0, hasDiscounted: false };
  return alliance.today;
}

export function found(at: InTurn, charter: Charter) {
  const world = register(at);
  const alliance = chartered(world.nextId++, charter);
  world.all.push(alliance);
  return alliance;
}

export function dissolve(at: InTurn, alliance: Alliance) {
  const world = register(at);
  world.all = world.all.filter((other) => other !== alliance);
}

/** What lists and rankings show of it. */
export const summaryOf = (at: InTurn, alliance: Alliance) => ({
  id: alliance.id,
  name: alliance.name,
  simplename: alliance.tag,
  flag: alliance.flag,
  level: alliance.level,
  count: alliance.members.length,
  ownname: leaderOf(at, alliance).name,
  minlv: alliance.minLevel,
  applyad: alliance.pledge,
});

/** As its members get it; empty for no alliance. Members who are online are pushed every change by themselves. */
export function recordOf(at: InTurn, alliance: Alliance | undefined): GangRecord {
  if (!alliance) return {};
  const { exp, power, notice, mode, funds } = alliance;
  const dailybuy = todayOf(at, alliance).hasDiscounted;
  return { ...summaryOf(at, alliance), exp, totalfight: power, ad: notice, mode, money: funds, dailybuy };
}
