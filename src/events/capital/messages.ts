import { fightScript } from '@/core/fightScript';
import { Command, command, fightEnds, int32, int64, json, jsonList, PUSH_TYPE, part, push } from '@/core/net';
import type { Reward } from '@/core/rewards';

const BWLY_CMD_TYPE = { TYPE_INFO: 0, TYPE_USE_SKILL: 1, TYPE_CD: 2, TYPE_GETBOX: 3, TYPE_GETOPEN: 4 } as const;

const REFUSALS = {
  noDiamonds: 2,
  cooling: 3,
  failed: 4,
  limit: 5,
  notYet: 6,
  closed: 7,
  noChest: 8,
  levelTooLow: 50,
} as const;

/** Is the battle for the capital on? */
export const CMD_BWLY_GETOPEN = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_GETOPEN, {
  isQuestion: true,
  outcomes: { done: [1, { event: json<{ isopen: boolean | number }>() }], ...REFUSALS },
});

export interface Guard {
  /** His gate: 0 the outer city, 1 the inner, 2 the imperial. */
  pos: number;
  name: string;
  vip: number;
  lv: number;
  besthero: number;
  head: string;
  nowhp: number;
  maxhp: number;
}

export interface CapitalRecord {
  isopen: boolean | number;
  /** Seconds until the phase ends. */
  nextopen: number;
  /** 0 until the battle begins. */
  state: number;
  opentime: number;
  /** 0 before there is a result, 1 for success. */
  iswin: number;
  /** By gate; one may be vacant. */
  bossinfo: (Guard | null)[];
  myforce: number;
  /** Seconds, by skill. */
  mycd: { cd: number }[];
  ranks: { rank: number; name: string; vip: number; head: string; damage: number }[];
  buffcount: number;
  /** Seconds until the next attack. */
  nextbat: number;
  myrank: number;
  mydamage: number;
  canget: number;
  getbox: number;
}

const event = json<CapitalRecord>({ bossinfo: [], mycd: [], ranks: [] });
const rewards = jsonList<Reward>();

export const CMD_BWLY_INFO = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { event }], ...REFUSALS },
});
export const CMD_BWLY_USE_SKILL = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_USE_SKILL, {
  request: { skill: int32 },
  outcomes: { done: [1, { event }], ...REFUSALS },
});
export const CMD_BWLY_CD = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_CD, {
  outcomes: { done: [1, { event }], ...REFUSALS },
});
export const CMD_BWLY_GETBOX = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_GETBOX, {
  outcomes: { done: [1, { event, rewards }], ...REFUSALS },
});

const assault = { script: fightScript, event, rewards, totalDamage: int64 };
export const CMD_BWLY_FIGHT = command(Command.CMD_BWLY_FIGHT, {
  outcomes: { ...fightEnds(assault), failed: 4, cooling: 5, defending: 6, closed: 7, levelTooLow: 50 },
});

/** The attackers' bonus on damage, in hundredths of a percent. */
export const PUSH_BWLY_BUFF = push(PUSH_TYPE.TYPE_BWLY_BUFF, { buffcount: int32 });
/** The life left at each gate. */
export const PUSH_BWLY_BOSS_HP = push(PUSH_TYPE.TYPE_BWLY_BOSS_HP, { hp: jsonList<number>() });
/** A defender has begun to heal, and asks the others to join in. */
export const PUSH_BWLY_BOSS_COMBOSKILL = push(PUSH_TYPE.TYPE_BWLY_BOSS_COMBOSKILL, {
  caster: json<{ name: string }>(),
});
export const PUSH_BWLY_END = push(PUSH_TYPE.TYPE_BWLY_END, {});
