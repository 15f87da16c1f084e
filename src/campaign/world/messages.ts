import { Command, command, int32, jsonPartial } from '@/core/net';

/** By city, who took it first. Missing or empty: nobody yet. */
export type Conquerors = Record<number, string | undefined>;

export const CMD_GET_HOLDER = command(Command.CMD_GET_HOLDER, {
  isQuestion: true,
  request: { province: int32 },
  outcomes: { done: [1, { holders: jsonPartial<Conquerors>() }], failed: 2 },
});
