import type { AllyRecord } from '@/battle/replay/AIController';
import { fightScript } from '@/core/fightScript';
import { updateList } from '@/core/messages';
import { by, Command, command, int32, int64, json, jsonList, jsonPartial, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

const PDPL_CMD_TYPE = { TYPE_INFO: 0, TYPE_ADD: 1, TYPE_GETBOX: 2 } as const;
export const PDPL_REWARD_TAB_TYPE = { TYPE_RANK: 0, TYPE_DAMAGE: 1, TYPE_GONGJI: 2 } as const;

export interface AttemptsRecord {
  chances: number;
  buyed: number;
  /** Seconds until the next attempt comes back; 0 while none is on its way. */
  chancetime: number;
  /** The kills of the last chest that the player has claimed in this round. */
  serverreward: number;
}

export interface RebelHunter {
  rank: number;
  /** An avatar as JSON text, or empty. */
  head: string;
  vip: number;
  name: string;
  level: number;
  power: number;
  damage: number;
}

export interface RoundRecord extends AttemptsRecord {
  refreshsec: number;
  /** The level of the boss who stands, or of the last when all are dead. */
  curindex: number;
  /** In hundredths of a percent. */
  curhpper: number;
  isclear: boolean;
  myrank: number;
  mydamage: number;
  ranks: RebelHunter[];
}

/** By row id; a row without a member stands at 0. */
export type GoalProgress = Record<number, { value: number } | undefined>;

const REFUSALS = { noDiamonds: 2, limit: 3, noChest: 4, notYet: 5, failed: 6, levelTooLow: 50 } as const;

const round = json<RoundRecord>({ ranks: [] });

export const CMD_PDPL_INFO = part(Command.CMD_PDPL_CMD, PDPL_CMD_TYPE.TYPE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { round }], ...REFUSALS },
});
export const CMD_PDPL_ADD = part(Command.CMD_PDPL_CMD, PDPL_CMD_TYPE.TYPE_ADD, {
  request: { num: int32 },
  outcomes: { done: [1, { attempts: json<AttemptsRecord>() }], ...REFUSALS },
});
/** `notYet`: the player has not fought in this round. */
export const CMD_PDPL_GETBOX = part(Command.CMD_PDPL_CMD, PDPL_CMD_TYPE.TYPE_GETBOX, {
  outcomes: { done: [1, { attempts: json<AttemptsRecord>(), rewards: jsonList<Reward>() }], ...REFUSALS },
});

const FOUGHT = {
  totalDamage: int64,
  script: fightScript,
  rewards: jsonList<Reward>(),
  round,
  npcs: jsonList<AllyRecord>(),
};

/** `outdated`: every boss is dead. */
export const CMD_PDPL_FIGHT = command(Command.CMD_PDPL_FIGHT, {
  request: { times: int32 },
  outcomes: {
    won: [1, FOUGHT],
    unfought: 2,
    lost: [3, FOUGHT],
    failed: 4,
    noAttempts: 5,
    outdated: 6,
    levelTooLow: 50,
  },
});

const STANDING = { progress: jsonPartial<GoalProgress>(), claimed: jsonList<number>() };

export const CMD_PDPL_REWARD_INFO = command(Command.CMD_PDPL_REWARD_INFO, {
  isQuestion: true,
  request: { tab: int32 },
  outcomes: { done: [1, STANDING], failed: 2 },
});

export const EVERY_CLAIMABLE = -1;

export const CMD_PDPL_REWARD_GET = command(Command.CMD_PDPL_REWARD_GET, {
  request: { tab: int32, id: int32 },
  outcomes: {
    done: [
      1,
      {
        tab: int32,
        standing: by('tab', { 1: STANDING, 2: STANDING }),
        rewards: jsonList<Reward>(),
        updates: updateList,
      },
    ],
    failed: 2,
    notYet: 3,
    claimed: 4,
  },
});
