import { Command, json, part } from '@/core/net';

export const BWLY_CMD_TYPE = { TYPE_INFO: 0, TYPE_USE_SKILL: 1, TYPE_CD: 2, TYPE_GETBOX: 3, TYPE_GETOPEN: 4 } as const;
export type BWLY_CMD_TYPE = (typeof BWLY_CMD_TYPE)[keyof typeof BWLY_CMD_TYPE];

/** Is the battle for the capital on? Whoever asks, the main scene hears the answer and opens the fitting screen. */
export const CMD_BWLY_GETOPEN = part(Command.CMD_BWLY_CMD, BWLY_CMD_TYPE.TYPE_GETOPEN, {
  reply: { 1: { event: json<{ isopen: boolean | number }>() } },
});
