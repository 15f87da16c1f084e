/*
 * Describes the account commands as the client and server exchange them: what a request holds, and
 * which outcomes an answer may have. Dialogs pass these definitions to ask and key their callbacks
 * by the outcome names, so renaming an outcome means changing its callers.
 */
import { HOUR } from '@/core/clock';
import { updateList } from '@/core/messages';
import { bool, Command, command, int32, json, jsonList, string } from '@/core/net';
import type { Avatar } from '@/core/records';
import type { Reward } from '@/core/rewards';

/** Characters in a name. */
export const NAME_LENGTH = 6;
/** Between two changes of it. */
export const RENAME_PAUSE = 48 * HOUR;

export const CMD_EXCHANGE_CODE = command(Command.CMD_EXCHANGE_CODE, {
  request: { text: string, unused: int32 },
  outcomes: {
    done: [1, { rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    unknown: 3,
    expired: 4,
    claimed: 5,
  },
});

/**
 * isFirst separates the free first naming from a paid change. The accepted name comes back with
 * the answer, and that one is stored, not the typed text.
 */
export const CMD_CHANGE_NAME = command(Command.CMD_CHANGE_NAME, {
  request: { name: string, isFirst: bool },
  outcomes: { done: [1, { name: string }], failed: 2, noDiamonds: 3, invalidName: 4, nameTaken: 5, cooling: 6 },
});
/**
 * Merely proposes a name for the field; taking it still needs CMD_CHANGE_NAME.
 */
export const CMD_CHANGE_NAME_RANDOM = command(Command.CMD_CHANGE_NAME_RANDOM, {
  isQuestion: true,
  outcomes: { done: [1, { name: string }], failed: 2 },
});

export const CMD_CHANGE_HEAD_INFO = command(Command.CMD_CHANGE_HEAD_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { owned: jsonList<number>() }], failed: 2 },
});
export const CMD_CHANGE_HEAD = command(Command.CMD_CHANGE_HEAD, {
  request: { heroid: string },
  outcomes: { done: [1, { head: json<Avatar>() }], failed: 2 },
});

/** Kind 0 is a bug, 1 a suggestion. It is not answered. */
export const CMD_SETTING_QUESTION = command(Command.CMD_SETTING_QUESTION, { request: { kind: int32, text: string } });
