import { Command, command, int32, string } from '@/core/net';

/** Characters in one message. */
export const CHAT_LENGTH = 20;

/** The line itself comes back as a push. A muted player may not speak `until` a time in the server's words. */
export const CMD_CHAT_MSG = command(Command.CMD_CHAT_MSG, {
  request: { channel: int32, text: string },
  outcomes: {
    done: 1,
    failed: 2,
    tooLong: 3,
    muted: [4, { until: string }],
    noDiamonds: 5,
    noAlliance: 6,
    cooling: 7,
    illegalCharacters: 8,
    levelTooLow: 9,
    noAttempts: 10,
  },
});
