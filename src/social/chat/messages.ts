import { Command, command, int32, string } from '@/core/net';

/** Characters in one message. */
export const CHAT_LENGTH = 20;

/** The line itself comes back as a push. 4: the player is banned from speaking, `until` a time in the server's words. */
export const CMD_CHAT_MSG = command(Command.CMD_CHAT_MSG, {
  request: { channel: int32, text: string },
  reply: { 1: {}, 4: { until: string } },
});
