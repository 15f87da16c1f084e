/*
 * Describes the tower's five messages, which share one command and are told apart by a type
 * number. Each names its outcomes with their codes and the fields they bring. The answers that
 * carry a record are picked up by the state module, whichever screen asked.
 */
import { fightScript as script } from '@/core/fightScript';
import { Command, int32, json, jsonList, part, string } from '@/core/net';
import type { Reward } from '@/core/rewards';

const GGZJ_CMD_TYPE = { TYPE_战斗: 0, TYPE_扫荡: 1, TYPE_重置: 2, TYPE_获取信息: 3, TYPE_排行榜: 4 } as const;

export interface TowerRecord {
  /** The highest floor cleared today, and ever. */
  today_rec: number;
  mac_rec: number;
  /**
   * Resets already used; the tower compares it with the player's allowance.
   */
  reset_count: number;
}

export interface TowerRankEntry {
  rank: number;
  name: string;
  /** His best floor. */
  rec: number;
  /** An avatar as JSON text. */
  head: string;
}

const rewards = jsonList<Reward>();
const record = json<TowerRecord>();
/**
 * Shared by all five messages, so their own outcomes have to keep to codes below 4.
 */
const REFUSALS = {
  failed: 4,
  cooling: 5,
  outOfTurn: 6,
  noItems: 7,
  nothingToSweep: 8,
  limit: 9,
  noSilver: 10,
  noDiamonds: 11,
} as const;

/**
 * Only a victory brings rewards and a record.
 */
export const TOWER_FIGHT = part(Command.CMD_GGZJ_CMD, GGZJ_CMD_TYPE.TYPE_战斗, {
  request: { floor: int32 },
  outcomes: { won: [1, { script, rewards, record }], lost: [2, { script }], timedOut: [3, { script }], ...REFUSALS },
});

export const TOWER_SWEEP = part(Command.CMD_GGZJ_CMD, GGZJ_CMD_TYPE.TYPE_扫荡, {
  outcomes: { done: [1, { unused: string, rewards, record }], ...REFUSALS },
});

export const TOWER_RESET = part(Command.CMD_GGZJ_CMD, GGZJ_CMD_TYPE.TYPE_重置, {
  outcomes: { done: [1, { record }], ...REFUSALS },
});

export const TOWER_INFO = part(Command.CMD_GGZJ_CMD, GGZJ_CMD_TYPE.TYPE_获取信息, {
  isQuestion: true,
  outcomes: { done: [1, { record }], ...REFUSALS },
});

export const TOWER_RANK = part(Command.CMD_GGZJ_CMD, GGZJ_CMD_TYPE.TYPE_排行榜, {
  isQuestion: true,
  outcomes: { done: [1, { entries: jsonList<TowerRankEntry>() }], ...REFUSALS },
});
