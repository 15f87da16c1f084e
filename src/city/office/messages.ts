import { Command, command, int32, jsonList, jsonPartial } from '@/core/net';
import { type Reward, updateList } from '@/core/session';
import type { TaskProgress } from '@/hud/tasks/messages';

const STANDING = { reply: { 1: { sortid: int32, progress: jsonPartial<TaskProgress>() } } };

export const CMD_OFFICAL_INFO = command(Command.CMD_OFFICAL_INFO, STANDING);
/** 3: there is no higher office; 4: a condition is not met. */
export const CMD_OFFICAL_UPGRADE = command(Command.CMD_OFFICAL_UPGRADE, STANDING);
/** The salary. 3: already drawn today. */
export const CMD_OFFICAL_GET = command(Command.CMD_OFFICAL_GET, {
  outcomes: { done: [1, { rewards: jsonList<Reward>(), updates: updateList }], failed: 2, claimed: 3 },
});
