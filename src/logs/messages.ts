/** The logs of all features look and travel alike: `OfferLogLayer` and `GangLogLayer` show them. */
import { Command, command, int32, jsonList } from '@/core/net';

/** Which log `UI_Name_OfferLog` shows. */
export const GAME_LOG_TYPE = { GAME_LOG_HB: 0, GAME_LOG_QQL: 1, GAME_LOG_ZL: 2 } as const;
export type GAME_LOG_TYPE = (typeof GAME_LOG_TYPE)[keyof typeof GAME_LOG_TYPE];

/** Which log `UI_Name_GangLog` shows. */
export const CMD_TYPE = {
  TYPE_GANG_RECORD: 0,
  TYPE_ACT_ZHXY_LOG: 1,
  TYPE_LSZC_LOG: 2,
  TYPE_LSZC_BOSS_LOG: 3,
  TYPE_LSZC_RES_LOG: 4,
  TYPE_NEW_GANGBATTLE_LRECORD: 5,
} as const;
export type CMD_TYPE = (typeof CMD_TYPE)[keyof typeof CMD_TYPE];

/** Lines in one page. */
export const LOG_MAX = 50;

export interface LogLine {
  time: number;
  /** Rich text. */
  text: string;
}

/** `end` is the first line that is not asked for. */
const LOG_PAGE = {
  isQuestion: true,
  request: { start: int32, end: int32 },
  outcomes: { done: [1, { total: int32, lines: jsonList<LogLine>() }], failed: 2, closed: 3 },
} as const;

export const CMD_UNION_TASK_LOG = command(Command.CMD_UNION_TASK_LOG, LOG_PAGE);
export const CMD_ACT_GUESS_RECORD = command(Command.CMD_ACT_GUESS_RECORD, LOG_PAGE);
export const CMD_ZL_RECORD = command(Command.CMD_ZL_RECORD, LOG_PAGE);

export const CMD_GANG_RECORD = command(Command.CMD_GANG_RECORD, LOG_PAGE);
export const CMD_ACT_ZHXY_LOG = command(Command.CMD_ACT_ZHXY_LOG, LOG_PAGE);
export const CMD_LSZC_BOSS_LOG = command(Command.CMD_LSZC_BOSS_LOG, LOG_PAGE);
export const CMD_LSZC_FIGHT_LOG = command(Command.CMD_LSZC_FIGHT_LOG, LOG_PAGE);
export const CMD_NEW_GANG_BATTLE_LOG = command(Command.CMD_NEW_GANG_BATTLE_LOG, LOG_PAGE);
