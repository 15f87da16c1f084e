import { Command, command, int32, json, jsonList, jsonPartial } from '@/core/net';
import { type Levy, type Reward, updateList } from '@/core/session';

export const LEVY_MODE = { one: 0, all: 1 } as const;

/** The bag's record of the levy tokens. It may be empty when none is left. */
export interface Tokens {
  dataid?: number;
  num?: number;
}

const STOCK = { reply: { 1: { levy: json<Levy>(), card: jsonPartial<Tokens>() } } };

/** 3: the level is too low. */
export const CMD_TAX_INFO = command(Command.CMD_TAX_INFO, STOCK);
/** 3: no levy is left; 4 and 5: all at once is still locked. */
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
/** 3: too few diamonds; 4: no more today. */
export const CMD_TAX_CARD_BUY = command(Command.CMD_TAX_CARD_BUY, STOCK);
