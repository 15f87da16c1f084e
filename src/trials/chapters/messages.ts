import { fightScript } from '@/core/fightScript';
import { Command, command, fightEnds, int32, json, jsonList, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

const KRUV_CMD_TYPE = {
  TYPE_获取信息: 0,
  TYPE_扫荡: 1,
  TYPE_开箱子: 2,
  TYPE_购买次数: 3,
  TYPE_购买次数并扫荡: 4,
} as const;

export const INFO_TYPE = {
  TYPE_ALL: 0,
  TYPE_已使用次数: 1,
  TYPE_已购买次数: 2,
  TYPE_进度: 3,
  TYPE_宝箱已领取: 4,
} as const;
export type INFO_TYPE = (typeof INFO_TYPE)[keyof typeof INFO_TYPE];

/** Attempts by chapter; waves cleared and chests taken by stage. Whatever is missing is 0. */
export type TrialInfo = Partial<Record<INFO_TYPE, Record<number, number>>>;

const request = { target: int32, kind: int32 };
const info = json<TrialInfo>();
const rewards = jsonList<Reward>();
const REFUSALS = { failed: 2, noDiamonds: 3, noAttempts: 4, notYet: 5, claimed: 6, limit: 7 } as const;
const informing = { request, outcomes: { done: [1, { info }], ...REFUSALS } } as const;
const paying = { request, outcomes: { done: [1, { info, rewards }], ...REFUSALS } } as const;

/** The body of each of the five requests: about a chapter for a purchase, else about a stage. */
export const about = (target: number) => ({ target, kind: INFO_TYPE.TYPE_ALL });
export const EVERYTHING = about(-1);

export const TRIAL_INFO = part(Command.CMD_KRUV_CMD, KRUV_CMD_TYPE.TYPE_获取信息, { isQuestion: true, ...informing });
export const TRIAL_SWEEP = part(Command.CMD_KRUV_CMD, KRUV_CMD_TYPE.TYPE_扫荡, paying);
export const TRIAL_CHEST = part(Command.CMD_KRUV_CMD, KRUV_CMD_TYPE.TYPE_开箱子, paying);
export const TRIAL_BUY = part(Command.CMD_KRUV_CMD, KRUV_CMD_TYPE.TYPE_购买次数, informing);
export const TRIAL_BUY_AND_SWEEP = part(Command.CMD_KRUV_CMD, KRUV_CMD_TYPE.TYPE_购买次数并扫荡, paying);

/** The rewards are all that the waves so far have paid. */
const fought = { script: fightScript, rewards };

/** One wave; with `buys` 1 the first is paid for in diamonds. `notYet`: the stage before is not cleared. */
export const CMD_KRUV_FIGHT = command(Command.CMD_KRUV_FIGHT, {
  request: { buys: int32, id: int32, wave: int32 },
  always: { wave: int32, reserved: int32 },
  outcomes: {
    ...fightEnds(fought),
    failed: 4,
    cooling: 5,
    notYet: 6,
    outOfTurn: 7,
    noAttempts: 8,
    noDiamonds: 9,
    limit: 10,
  },
});
