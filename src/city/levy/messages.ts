/*
 * Describes the three levy commands: what each sends, and which answer code means which outcome. A
 * pair adds the shape of the answer's body to the code; a bare number has no body.
 */
import { updateList } from '@/core/messages';
import { Command, command, int32, json, jsonList, jsonPartial } from '@/core/net';
import type { Levy } from '@/core/records';
import type { Reward } from '@/core/rewards';

/**
 * Sent as `mode`, so the numbers are part of the protocol.
 */
export const LEVY_MODE = { one: 0, all: 1 } as const;

/** The bag's record of the levy tokens. It may be empty when none is left. */
export interface Tokens {
  dataid?: number;
  num?: number;
}

/**
 * Asking and buying answer alike, which lets one handler store both.
 */
const stock = { levy: json<Levy>(), card: jsonPartial<Tokens>() };

export const CMD_TAX_INFO = command(Command.CMD_TAX_INFO, {
  isQuestion: true,
  outcomes: { done: [1, stock], failed: 2, levelTooLow: 3 },
});
/** Locked: all at once. */
export const CMD_TAX_COLLECT = command(Command.CMD_TAX_COLLECT, {
  request: { mode: int32 },
  outcomes: {
    done: [1, { critnum: int32, levy: json<Levy>(), rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    noAttempts: 3,
    locked: 4,
    alsoLocked: 5,
  },
});
export const CMD_TAX_CARD_BUY = command(Command.CMD_TAX_CARD_BUY, {
  outcomes: { done: [1, stock], failed: 2, noDiamonds: 3, limit: 4 },
});
