/** What the alliance's hall asks before it opens one of the three wars. */
import { Command, command, int32, json } from '@/core/net';

/** The phases of a siege. */
export const GANG_BATTLE_UI_TYPE = {
  TYPE_准备报名: 1,
  TYPE_宣战中: 2,
  TYPE_准备战斗: 3,
  TYPE_报名: 66,
  TYPE_准备宣战: 99,
} as const;

/** A siege on the player's own server, or across servers. */
export const GANG_UI_TYPE = { TYPE_BATTLE: 0, TYPE_SERVER: 1 } as const;
export type GANG_UI_TYPE = (typeof GANG_UI_TYPE)[keyof typeof GANG_UI_TYPE];

export const NEW_GANG_BATTLE_STATE = {
  STATE_NONE: 0,
  STATE_BEFORE: 1,
  STATE_FIGHT: 2,
  STATE_AFTER: 3,
  STATE_OVER: 4,
} as const;

/** Of the blood war. Any other state is a truce. */
export const XMZ_STATE = { notBegun: 0, day1: 2, night1: 3, day2: 5, night2: 6, day3: 8 } as const;

export const isBloodWarRunning = (state: number | undefined) =>
  state === XMZ_STATE.day1 || state === XMZ_STATE.day2 || state === XMZ_STATE.day3;

const phase = { isQuestion: true, outcomes: { done: [1, { phase: int32 }], failed: 2 } } as const;
export const CMD_GANG_BATTLE_LITTLE_INFO = command(Command.CMD_GANG_BATTLE_LITTLE_INFO, phase);
export const CMD_GANG_BATTLE_SERVER_LITTLE_INFO = command(Command.CMD_GANG_BATTLE_SERVER_LITTLE_INFO, phase);

/** It opens in `nexttime` seconds. */
const wait = json<{ nexttime: number }>();
export const CMD_GANG_BATTLE_OPEN = command(Command.CMD_GANG_BATTLE_OPEN, {
  isQuestion: true,
  outcomes: { done: 1, notYet: [2, { wait }], noAlliance: 3, failed: 4 },
});
export const CMD_GANG_BATTLE_SERVER_OPEN = command(Command.CMD_GANG_BATTLE_SERVER_OPEN, {
  isQuestion: true,
  outcomes: { done: 1, notYet: [2, { wait }], failed: 4, rankTooLow: 8, notQualified: 9 },
});

export interface SeasonGate {
  /** Here `nexttime` is an instant. */
  battle: { state: number; nexttime: number };
}

const season = json<SeasonGate>();
export const CMD_NEW_GANG_BATTLE_OPENINFO = command(Command.CMD_NEW_GANG_BATTLE_OPENINFO, {
  isQuestion: true,
  outcomes: { failed: 0, done: [1, { season }], notYet: [2, { season }], noAlliance: 3, notQualified: 20 },
});
