/*
 * Declares the commands of the two timed bosses: the records they carry, and for each command the
 * outcomes by name with their codes, 1 being success. Lü Bu's information, cheering and chest
 * share one command split by a subtype, while the bride has a command for each purpose. The two
 * count differently, he in seconds from now and she in instants, so the records must pass through
 * the functions of standing.ts before a screen compares them.
 */
import type { AllyRecord } from '@/battle/replay/AIController';
import { fightScript as script } from '@/core/fightScript';
import { updateList } from '@/core/messages';
import { Command, command, fightEnds, int32, int64, json, jsonList, part, string } from '@/core/net';
import type { Reward } from '@/core/rewards';

const TFLB_CMD_TYPE = { TYPE_INFO: 1, TYPE_GUWU: 2, TYPE_REWARD: 3 } as const;

/** Shares are in hundredths of a percent, times in seconds from now. */
export interface LvBuRecord {
  isopen: number;
  /**
   * 5000 is 50%. Exactly 0 is read as his death, and together with isopen it means the chest
   * phase.
   */
  hpleft: number;
  myrank: number;
  mydamage: number;
  mydamageper: number;
  ranks: { rank: number; name: string; damage: number; damageper: number }[];
  /**
   * Seconds of rest left before the next attack; 0 for none.
   */
  mycd: number;
  /** Until the opening, the end, or the chest's disappearance. */
  nextopen: number;
  mybuff: number;
  nextbuffcost: number;
  /**
   * 1 once the chest is claimed; any other value counts as unclaimed.
   */
  getbox: number;
}

const event = json<LvBuRecord>({ ranks: [] });
const rewards = jsonList<Reward>();
const npcs = jsonList<AllyRecord>();
const TFLB_REFUSALS = { noDiamonds: 2, limit: 3, closed: 4, noChest: 5, failed: 6, levelTooLow: 50 } as const;

export const CMD_TFLB_INFO = part(Command.CMD_TFLB_CMD, TFLB_CMD_TYPE.TYPE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { event }], ...TFLB_REFUSALS },
});
export const CMD_TFLB_GUWU = part(Command.CMD_TFLB_CMD, TFLB_CMD_TYPE.TYPE_GUWU, {
  outcomes: { done: [1, { event }], ...TFLB_REFUSALS },
});
export const CMD_TFLB_REWARD = part(Command.CMD_TFLB_CMD, TFLB_CMD_TYPE.TYPE_REWARD, {
  outcomes: { done: [1, { event, rewards }], ...TFLB_REFUSALS },
});

/**
 * The fight's reply brings the whole event along, so no further question is needed to show the new
 * standing.
 */
const AGAINST_LV_BU = { script, event, npcs, rewards, totalDamage: int64, share: int32 };

/** `outdated`: he is gone. */
export const CMD_TFLB_FIGHT = command(Command.CMD_TFLB_FIGHT, {
  outcomes: { ...fightEnds(AGAINST_LV_BU), failed: 4, cooling: 5, outdated: 6, levelTooLow: 50 },
});

/**
 * The order of the numbers matters: brideStanding compares with `<`, so states below 3 count down
 * to today's opening and those above 3 to the next.
 */
export const BWZQ_STATE = {
  STATE_开始前: 1,
  STATE_开始前15: 2,
  STATE_开始: 3,
  STATE_结束: 4,
  STATE_下一天: 5,
} as const;

/** Shares are in percent, times are instants on the server's clock. */
export interface BrideRecord {
  /**
   * Position in the table of brides, counted from 0, and not the bride's id.
   */
  index: number;
  state: number;
  curhp: number;
  maxhp: number;
  /** 0 while she stands. */
  killtime: number;
  /**
   * Which of the three instants is shown depends on the state: curopen before the fight, curend
   * during it, nextopen after it.
   */
  curopen: number;
  curend: number;
  nextopen: number;
  ranks: { rank: number; name: string; damage: number; rate: number }[];
}

export interface SuitorRecord {
  rank: number;
  damage: number;
  rate: number;
  /** `SuitorTimes` as JSON text. */
  reward: string;
}

export interface SuitorTimes {
  /**
   * Compared with the kill: a claim older than it belongs to an earlier chest.
   */
  rewardtime: number;
  fighttime: number;
}

export const CMD_BWZQ_INFO = command(Command.CMD_BWZQ_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { event: json<BrideRecord>({ ranks: [] }), own: json<SuitorRecord>() }], failed: 2, closed: 3 },
});

/**
 * Unlike Lü Bu's, this reply holds no event, so the bride's standing changes only with an answer
 * to CMD_BWZQ_INFO.
 */
const AGAINST_BRIDE = { script, npcs, rewards, updates: updateList, totalDamage: int64, percent: string };

/** `outdated`: she is gone. */
export const CMD_BWZQ_FIGHT = command(Command.CMD_BWZQ_FIGHT, {
  outcomes: { ...fightEnds(AGAINST_BRIDE), failed: 4, outdated: 6, cooling: 7 },
});

/** `closed`: no chest waits. */
export const CMD_BWZQ_REWARD = command(Command.CMD_BWZQ_REWARD, {
  outcomes: { done: [1, { rewards, updates: updateList }], failed: 2, closed: 3, claimed: 4, gone: 5 },
});

export const CMD_BWZQ_SHOPINFO = command(Command.CMD_BWZQ_SHOPINFO, {
  isQuestion: true,
  outcomes: { done: [1, { coupons: int32 }], noDiamonds: 2, failed: 6 },
});
export const CMD_BWZQ_SHOP = command(Command.CMD_BWZQ_SHOP, {
  request: { id: int32 },
  outcomes: {
    done: [1, { coupons: int32, rewards, updates: updateList }],
    noDiamonds: 2,
    closed: 3,
    noItems: 4,
    failed: 6,
  },
});
