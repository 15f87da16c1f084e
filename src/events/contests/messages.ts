/*
 * Describes what the two contests, plunder and warlords, exchange with the server: the records,
 * the request fields and the code behind each outcome. Sub-requests of one command are told apart
 * by a type number, while fights and milestones have commands of their own. The payload pieces are
 * shared between outcomes, so that asking, buying, refreshing and fighting all bring back a
 * complete record that can replace the held one.
 */
import type { FightLogEntry } from '@/core/fightLog';
import { fightScript } from '@/core/fightScript';
import { updateList } from '@/core/messages';
import { Command, command, fightEnds, int32, json, jsonList, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

/**
 * These numbers select the sub-request within the command, so changing one would address a
 * different request.
 */
const LFQD_CMD_TYPE = { TYPE_INFO: 0, TYPE_BUY_TIMES: 1, TYPE_REFRESH: 2 } as const;
const QXZL_CMD_TYPE = { TYPE_INFO: 0, TYPE_ADD_TIMES: 1, TYPE_REFRESH: 2, TYPE_REWARD: 3, TYPE_LOG: 4 } as const;

export interface Opponent {
  index: number;
  name: string;
  power: number;
  /** Fought since the last refresh, won or lost. */
  battled: boolean;
}

/**
 * The type parameter lets both contests share this frame while each tells different things about
 * its opponents.
 */
export interface ContestRecord<Foe extends Opponent = Opponent> {
  chances: number;
  /** Seconds until an attempt returns; 0 while none is on its way. */
  chancetime: number;
  buyed: number;
  mypower: number;
  match: Foe[];
}

export type PlunderOpponent = Opponent & { besthero: number };
export type PlunderRecord = ContestRecord<PlunderOpponent>;

export type Warlord = Opponent & { vip: number; head: string; lv?: number };
export interface WarlordsRecord extends ContestRecord<Warlord> {
  /** Wins since the last refresh. */
  winnum: number;
  /** The chests that are open, from 1. */
  gettedbox: number[];
}

/** The first of the three is always the player's. */
export type CardRecord = Reward & { getted: boolean };

/**
 * Keyed by milestone id. An id may have no entry, so readers must allow for undefined.
 */
export type MilestoneProgress = Record<number, { value: number } | undefined>;

export type WarlordsLogEntry = Omit<FightLogEntry, 'change'>;

/**
 * Code 1 already means done wherever these are spread in, so a refusal must not take it.
 */
const REFUSALS = { noDiamonds: 2, limit: 3, failed: 4, levelTooLow: 50 } as const;
/**
 * Codes have a meaning only within their own table: 5 is noAttempts here, but notYet in
 * WARLORDS_REFUSALS.
 */
const FIGHT_REFUSALS = { failed: 4, noAttempts: 5, levelTooLow: 50 } as const;
const rewards = jsonList<Reward>();
const bout = { script: fightScript, display: rewards };

const plunder = { record: json<PlunderRecord>({ match: [] }) };
/**
 * A plunder fight brings its cards on top of the script and the rewards common to both contests,
 * and the renewed record as well.
 */
const plundered = { ...bout, cardJson: jsonList<CardRecord>(), ...plunder };

export const CMD_LFQD_INFO = part(Command.CMD_LFQD_CMD, LFQD_CMD_TYPE.TYPE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, plunder], ...REFUSALS },
});
export const CMD_LFQD_BUY_TIMES = part(Command.CMD_LFQD_CMD, LFQD_CMD_TYPE.TYPE_BUY_TIMES, {
  request: { num: int32 },
  outcomes: { done: [1, plunder], ...REFUSALS },
});
export const CMD_LFQD_REFRESH = part(Command.CMD_LFQD_CMD, LFQD_CMD_TYPE.TYPE_REFRESH, {
  outcomes: { done: [1, plunder], ...REFUSALS },
});
export const CMD_LFQD_FIGHT = command(Command.CMD_LFQD_FIGHT, {
  request: { index: int32 },
  outcomes: { ...fightEnds(plundered), ...FIGHT_REFUSALS },
});

const milestones = { progress: json<MilestoneProgress>(), claimed: jsonList<number>() };

/**
 * Here failed is 2, not 4 as in REFUSALS, so that table cannot be spread in.
 */
export const CMD_LFQD_REWARD_INFO = command(Command.CMD_LFQD_REWARD_INFO, {
  isQuestion: true,
  outcomes: { done: [1, milestones], failed: 2 },
});
/**
 * The answer repeats the whole progress and the claimed ids, so it can replace the held standing
 * just as the answer to the question does.
 */
export const CMD_LFQD_REWARD_GET = command(Command.CMD_LFQD_REWARD_GET, {
  request: { id: int32 },
  outcomes: { done: [1, { ...milestones, rewards, updates: updateList }], failed: 2, notYet: 3, claimed: 4 },
});

const WARLORDS_REFUSALS = { ...REFUSALS, notYet: 5, claimed: 6 } as const;
const warlords = { record: json<WarlordsRecord>({ match: [], gettedbox: [] }) };
const contested = { ...bout, ...warlords };

export const CMD_QXZL_INFO = part(Command.CMD_QXZL_CMD, QXZL_CMD_TYPE.TYPE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, warlords], ...WARLORDS_REFUSALS },
});
export const CMD_QXZL_ADD_TIMES = part(Command.CMD_QXZL_CMD, QXZL_CMD_TYPE.TYPE_ADD_TIMES, {
  request: { num: int32 },
  outcomes: { done: [1, warlords], ...WARLORDS_REFUSALS },
});
export const CMD_QXZL_REFRESH = part(Command.CMD_QXZL_CMD, QXZL_CMD_TYPE.TYPE_REFRESH, {
  outcomes: { done: [1, warlords], ...WARLORDS_REFUSALS },
});
/**
 * The rewards come together with the full record, so the list of open chests is renewed in the
 * same step.
 */
export const CMD_QXZL_REWARD = part(Command.CMD_QXZL_CMD, QXZL_CMD_TYPE.TYPE_REWARD, {
  request: { chest: int32 },
  outcomes: { done: [1, { ...warlords, rewards }], ...WARLORDS_REFUSALS },
});
export const CMD_QXZL_LOG = part(Command.CMD_QXZL_CMD, QXZL_CMD_TYPE.TYPE_LOG, {
  isQuestion: true,
  outcomes: { done: [1, { log: jsonList<WarlordsLogEntry>() }], ...WARLORDS_REFUSALS },
});
export const CMD_QXZL_FIGHT = command(Command.CMD_QXZL_FIGHT, {
  request: { index: int32 },
  outcomes: { ...fightEnds(contested), ...FIGHT_REFUSALS },
});
