/*
 * Describes the messages by which tasks and achievements are asked for, claimed and pushed. The
 * two families are built alike: a question brings the claimed ids and the progress, a claim brings
 * the rewards and the new claimed ids, and a push brings progress alone.
 */
import { updateList } from '@/core/messages';
import { Command, command, int32, jsonList, jsonPartial, PUSH_TYPE, push } from '@/core/net';
import type { Reward } from '@/core/rewards';

/** By id; what is missing counts as 0. */
export type TaskProgress = Record<number, number | undefined>;
/**
 * Wraps the number in an object, unlike `TaskProgress`, so readers go through `?.value`.
 */
export type AchievementProgress = Record<number, { value: number } | undefined>;

const claimed = jsonList<number>();
/**
 * Shared by both claim commands, which lets one `claim` function in `actions` serve them. The
 * numbers are the outcome codes in the answer.
 */
const claim = {
  request: { id: int32 },
  outcomes: {
    done: [1, { claimed, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    notYet: 3,
    claimed: 4,
  },
} as const;

export const CMD_TASK_INFO = command(Command.CMD_TASK_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { claimed, progress: jsonPartial<TaskProgress>() }], failed: 2 },
});
/** For a daily task or the main task; `claimed` are the daily ones either way. */
export const CMD_TASK_REWARD = command(Command.CMD_TASK_REWARD, claim);
/**
 * Carries no `claimed` list, so whoever stores it has to keep the known one.
 */
export const PUSH_TASK = push(PUSH_TYPE.TYPE_TASK, { unused: int32, progress: jsonPartial<TaskProgress>() });

export const CMD_ACHIEVE_INFO = command(Command.CMD_ACHIEVE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { claimed, progress: jsonPartial<AchievementProgress>() }], failed: 2 },
});
export const CMD_ACHIEVE_REWARD = command(Command.CMD_ACHIEVE_REWARD, claim);
export const PUSH_ACHIEVE = push(PUSH_TYPE.TYPE_ACHIEVE, {
  unused: int32,
  progress: jsonPartial<AchievementProgress>(),
});
