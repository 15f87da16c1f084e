/*
 * Declares the battlefield's commands with their request fields, their possible answers and the
 * records inside these. Each outcome pairs a name with the number the server sends, and a list
 * adds the fields that follow, whose order is part of the format. The numbers hold for one command
 * only: `closed` is 5 after a fight but 3 for insurance and recovery.
 */
import { fightScript as script } from '@/core/fightScript';
import { Command, command, fightEnds, int32, int64, json, jsonList, jsonPartial, string } from '@/core/net';
import type { Reward } from '@/core/rewards';

/**
 * Compared with `sign`; any other value, 0 included, counts as signed up.
 */
export const NOT_SIGNED_UP = -1;
export const CMD_LSZC_SIGN_INFO = command(Command.CMD_LSZC_SIGN_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { entry: json<{ sign: number }>(), startTime: int64, endTime: int64 }], failed: 2, locked: 3 },
});
export const CMD_LSZC_SIGN = command(Command.CMD_LSZC_SIGN, { outcomes: { done: 1, failed: 2, signedUp: 3 } });

/** The `opentime` of the rare boss until a kill calls him up. */
export const NOT_CALLED = -1;

/**
 * He is out from `opentime` up to, but not including, `endtime`. Both are moments on the server's
 * clock, not durations.
 */
export interface BossRecord {
  id: number;
  opentime: number;
  endtime: number;
  hp: number;
  maxhp: number;
}

/**
 * Shared by the question and the fight, so both bring the bosses in the same shape and can replace
 * what is known.
 */
const bosses = jsonList<BossRecord>();
/** By boss: when the player attacked him last. */
const attacks = jsonPartial<{ isbossfight: Record<number, number> }>();

export const CMD_LSZC_BOSS_INFO = command(Command.CMD_LSZC_BOSS_INFO, {
  isQuestion: true,
  request: { unused: int32 },
  outcomes: { done: [1, { week: int32, bosses, attacks }], failed: 2 },
});

/**
 * What a finished fight brings besides its script: the fresh bosses and attack times spare a
 * second question.
 */
const AGAINST_BOSS = { script, attacks, bosses, blow: json<{ hurt: number; rate: number | string }>() };

export const CMD_LSZC_BOSS_FIGHT = command(Command.CMD_LSZC_BOSS_FIGHT, {
  request: { id: int32 },
  outcomes: { ...fightEnds(AGAINST_BOSS), failed: 4, closed: 5, outdated: 6, cooling: 7, alsoCooling: 8 },
});

/**
 * `rank` and `value` may be missing, so a reader needs a fallback for both.
 */
export interface DamageEntry {
  rank?: number;
  name: string;
  sid: number;
  value?: number;
  vip: number;
  head: string;
}

export const CMD_LSZC_BOSS_RANK = command(Command.CMD_LSZC_BOSS_RANK, {
  isQuestion: true,
  request: { id: int32 },
  /** Both are JSON text in turn: the first twenty `DamageEntry`s, and the player's own. */
  outcomes: { done: [1, { ranking: jsonPartial<{ 20: string; self: string }>() }], failed: 2 },
});

/**
 * May arrive incomplete or as JSON text; `cardOf` fills the gaps with empty values.
 */
export interface OpponentCard {
  name: string;
  level: number;
  vip: number;
  head: string;
  icon?: string;
  /** Monsters have none. */
  code?: string;
}

export interface Opponent {
  /**
   * Goes back to the server unchanged as the `id` of `CMD_LSZC_FIGHT_FIGHT`.
   */
  id: string;
  /** The larger stand first. */
  type: number;
  besthero: { heroid: number };
  /** How often he can still be looted. */
  times: number;
  weak?: number;
  point: number;
  lootpoint: number;
  sid?: number;
  /**
   * Read it through `cardOf`, which accepts both forms.
   */
  info: OpponentCard | string;
}

/**
 * Comes with the whole looting record and also alone after a recovery, so both can be dated by the
 * same function.
 */
export interface Weakness {
  weak: number;
  /** Milliseconds until it eases; negative without any. */
  weaktime: number;
  weakitem: number;
}

export interface LooterRecord extends Weakness {
  point: number;
  insure: number;
  totalinsure: number;
}

/**
 * Only `done` carries the opponents. `notYet` brings the time of the next grouping instead, and
 * the other refusals bring nothing.
 */
export const CMD_LSZC_FIGHT_INFO = command(Command.CMD_LSZC_FIGHT_INFO, {
  isQuestion: true,
  request: { unused: int32 },
  outcomes: {
    done: [1, { week: int32, endTime: int64, opponents: jsonList<Opponent>(), own: json<LooterRecord>() }],
    failed: 2,
    closed: 3,
    notSignedUp: 4,
    notYet: [5, { nextGrouping: int64 }],
    over: 6,
  },
});

const LOOTING = { script, rewards: jsonList<Reward>() };

/** Outdated: the groups have been formed anew since. */
export const CMD_LSZC_FIGHT_FIGHT = command(Command.CMD_LSZC_FIGHT_FIGHT, {
  request: { id: string },
  outcomes: { ...fightEnds(LOOTING), failed: 4, closed: 5, noAttempts: 6, cooling: 7, outdated: 8, lootedOut: 9 },
});

/**
 * The answer holds the new values of both counters, not what was added, so they overwrite the
 * known ones.
 */
export const CMD_LSZC_FIGHT_INSURE = command(Command.CMD_LSZC_FIGHT_INSURE, {
  request: { num: int32 },
  outcomes: { done: [1, { insure: int32, totalinsure: int32 }], failed: 2, closed: 3, limit: 4, noDiamonds: 5 },
});

export const CMD_LSZC_FIGHT_RECOVER = command(Command.CMD_LSZC_FIGHT_RECOVER, {
  outcomes: { done: [1, { weakness: json<Weakness>() }], failed: 2, closed: 3, notWeak: 4, noItems: 5 },
});
