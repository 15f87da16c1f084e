/*
 * Names the kinds of log and defines the commands that fetch them. The commands share the one
 * shape `LOG_PAGE`, so the same paging code can serve them all.
 */
import { Command, command } from '@/core/net';
import { LOG_PAGE } from '@/logs/messages';

/** Which log `UI_Name_GangLog` shows. */
export const CMD_TYPE = {
  TYPE_GANG_RECORD: 0,
  TYPE_ACT_ZHXY_LOG: 1,
  TYPE_LSZC_LOG: 2,
  TYPE_LSZC_BOSS_LOG: 3,
  TYPE_LSZC_RES_LOG: 4,
  TYPE_NEW_GANGBATTLE_LRECORD: 5,
} as const;
/**
 * The union of the numbers above, 0 to 5, which grows by itself when an entry is added. It rests
 * on `as const`; without that it would be plain `number`.
 */
export type CMD_TYPE = (typeof CMD_TYPE)[keyof typeof CMD_TYPE];

export const CMD_GANG_RECORD = command(Command.CMD_GANG_RECORD, LOG_PAGE);
export const CMD_ACT_ZHXY_LOG = command(Command.CMD_ACT_ZHXY_LOG, LOG_PAGE);
export const CMD_LSZC_BOSS_LOG = command(Command.CMD_LSZC_BOSS_LOG, LOG_PAGE);
export const CMD_LSZC_FIGHT_LOG = command(Command.CMD_LSZC_FIGHT_LOG, LOG_PAGE);
export const CMD_NEW_GANG_BATTLE_LOG = command(Command.CMD_NEW_GANG_BATTLE_LOG, LOG_PAGE);
