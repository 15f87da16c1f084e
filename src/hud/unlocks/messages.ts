/*
 * Defines the question for the claims and the request to claim one reward, with the numbers of
 * their outcomes.
 */
import { updateList } from '@/core/messages';
import { Command, command, int32, jsonList, jsonPartial } from '@/core/net';
import type { Reward } from '@/core/rewards';

/** By `FUNCTION_OPEN`: whether the reward for reaching the function has been claimed. */
export type UnlockClaims = Readonly<Record<number, boolean | number | undefined>>;

const claims = jsonPartial<UnlockClaims>();

export const CMD_FUNC_INFO = command(Command.CMD_FUNC_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { claims }], failed: 2 },
});
/**
 * Its answer carries the claims as well, so the list can be drawn anew without asking
 * CMD_FUNC_INFO again.
 */
export const CMD_FUNC_REWARD = command(Command.CMD_FUNC_REWARD, {
  request: { modular: int32 },
  outcomes: {
    done: [1, { claims, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    claimed: 3,
    locked: 4,
  },
});
