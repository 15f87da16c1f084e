/*
 * Declares the exchanges about offices: asking for the standing, being promoted and drawing the
 * salary.
 */
import { updateList } from '@/core/messages';
import { Command, command, int32, jsonList, jsonPartial } from '@/core/net';
import type { Reward } from '@/core/rewards';
import type { TaskProgress } from '@/hud/tasks/messages';

/**
 * Shared by the query and the promotion, so that one handler can take either answer. A field added
 * here changes both.
 */
const standing = { sortid: int32, progress: jsonPartial<TaskProgress>() };

export const CMD_OFFICAL_INFO = command(Command.CMD_OFFICAL_INFO, {
  isQuestion: true,
  outcomes: { done: [1, standing], failed: 2 },
});
export const CMD_OFFICAL_UPGRADE = command(Command.CMD_OFFICAL_UPGRADE, {
  outcomes: { done: [1, standing], failed: 2, limit: 3, notYet: 4 },
});
/** The salary. */
export const CMD_OFFICAL_GET = command(Command.CMD_OFFICAL_GET, {
  outcomes: { done: [1, { rewards: jsonList<Reward>(), updates: updateList }], failed: 2, claimed: 3 },
});
