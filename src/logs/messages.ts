import { Command, command, int32, jsonList } from '@/core/net';

export const GAME_LOG_TYPE = { GAME_LOG_HB: 0, GAME_LOG_QQL: 1, GAME_LOG_ZL: 2 } as const;
export type GAME_LOG_TYPE = (typeof GAME_LOG_TYPE)[keyof typeof GAME_LOG_TYPE];

/** Lines in one page. */
export const LOG_MAX = 50;

export interface LogLine {
  time: number;
  /** Rich text. */
  text: string;
}

/** `end` is the first line that is not asked for. */
export const LOG_PAGE = {
  request: { start: int32, end: int32 },
  outcomes: { done: [1, { total: int32, lines: jsonList<LogLine>() }], failed: 2, closed: 3 },
} as const;

export const CMD_UNION_TASK_LOG = command(Command.CMD_UNION_TASK_LOG, LOG_PAGE);
export const CMD_ACT_GUESS_RECORD = command(Command.CMD_ACT_GUESS_RECORD, LOG_PAGE);
export const CMD_ZL_RECORD = command(Command.CMD_ZL_RECORD, LOG_PAGE);
