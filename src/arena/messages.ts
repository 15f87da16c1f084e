/*
 * Describes the arena's traffic with the server: the ladder record, the parts of one shared
 * command, and the separate fight command. Each part joins a type number to its request fields and
 * its outcomes, where a bare number is the code of a refusal and `done` pairs code 1 with a
 * payload. Apart from the log, which brings entries, the answers that succeed carry a whole new
 * record.
 */
import type { FightLogEntry } from '@/core/fightLog';
import { fightScript } from '@/core/fightScript';
import { Command, type CommandDefinition, command, fightEnds, int32, json, jsonList, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

const ARENA_CMD_TYPE = {
  TYPE_获取信息: 0,
  TYPE_购买战斗次数: 1,
  TYPE_购买刷新次数: 2,
  TYPE_扫荡: 3,
  TYPE_刷新: 4,
  TYPE_请求战斗日志: 5,
} as const;

/** What a row of a ladder offers. */
export const ROW_FLAG = { own: 1, outOfReach: 2, challenge: 3, sweep: 4 } as const;

export interface ArenaRow {
  rank: number;
  name: string;
  level: number;
  vip: number;
  power: number;
  besthero: { heroid: number };
  flag: number;
  code: string;
  /** JSON text of an `Avatar`. */
  head: string;
  sid: number;
  offical: number;
}

/**
 * The bought counts add to what the player may still do and the used counts take from it; state.ts
 * does that sum.
 */
export interface ArenaRecord {
  myrank: number;
  mybestrank: number;
  used_battle_times: number;
  buyed_battle_times: number;
  used_refresh_times: number;
  buyed_refresh_times: number;
  /** From the top down. */
  rankinfo: ArenaRow[];
}

const record = json<ArenaRecord>({ rankinfo: [] });
const rewards = jsonList<Reward>();
const id = Command.CMD_ARENA_CMD;
/**
 * The names match the keys of ARENA_REFUSALS, which holds the reaction to each, so a code added
 * here needs an entry there too.
 */
const REFUSALS = {
  noDiamonds: 2,
  failed: 3,
  limit: 4,
  noAttempts: 5,
  refreshLimit: 6,
  noRefreshes: 7,
  levelTooLow: 50,
} as const;
const withRecord = { outcomes: { done: [1, { record }], ...REFUSALS } } as const;
const request = { count: int32 };

export const ARENA_INFO = part(id, ARENA_CMD_TYPE.TYPE_获取信息, { isQuestion: true, ...withRecord });
export const ARENA_BUY_FIGHTS = part(id, ARENA_CMD_TYPE.TYPE_购买战斗次数, { ...withRecord, request });
export const ARENA_BUY_REFRESH = part(id, ARENA_CMD_TYPE.TYPE_购买刷新次数, withRecord);
export const ARENA_SWEEP = part(id, ARENA_CMD_TYPE.TYPE_扫荡, {
  request,
  outcomes: { done: [1, { record, rewards }], ...REFUSALS },
});
export const ARENA_REFRESH = part(id, ARENA_CMD_TYPE.TYPE_刷新, withRecord);
/** The oldest entry comes first. */
export const ARENA_LOG = part(id, ARENA_CMD_TYPE.TYPE_请求战斗日志, {
  isQuestion: true,
  outcomes: { done: [1, { log: jsonList<FightLogEntry>() }], ...REFUSALS },
});

export const ARENA_PARTS: readonly CommandDefinition[] = [
  ARENA_INFO,
  ARENA_BUY_FIGHTS,
  ARENA_BUY_REFRESH,
  ARENA_SWEEP,
  ARENA_REFRESH,
  ARENA_LOG,
];

/**
 * Carries `record` as well, so that a fight renews the stored ladder just as the other answers do.
 */
const fought = {
  script: fightScript,
  rewards,
  /** The best place before the fight, the place after it, and the diamonds for a new best. */
  old: int32,
  now: int32,
  num: int32,
  record,
  opponent: json<{ head: string; name: string; lv: number }>(),
};

/**
 * Here `failed` is 4, while in REFUSALS it is 3 and 4 means `limit`, so the shared list can't be
 * spread into this command.
 */
export const CMD_ARENA_FIGHT = command(Command.CMD_ARENA_FIGHT, {
  request: { rank: int32 },
  outcomes: { ...fightEnds(fought), failed: 4 },
});
