/*
 * Keeps the player's standing in daily tasks and achievements as the server last told it. An info
 * answer sets the whole standing; after that a push replaces only the progress and a claim only
 * the claimed ids.
 */
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import type { Standing } from './goals';
import {
  type AchievementProgress,
  CMD_ACHIEVE_INFO,
  CMD_ACHIEVE_REWARD,
  CMD_TASK_INFO,
  CMD_TASK_REWARD,
  PUSH_ACHIEVE,
  PUSH_TASK,
  type TaskProgress,
} from './messages';

/** Both are unknown until the server has been asked; until then there is nothing for a push to change. */
export const dailyTasks = loginState<Standing<TaskProgress>>();
export const achievements = loginState<Standing<AchievementProgress>>();

apply(CMD_TASK_INFO, { done: ({ claimed, progress }) => dailyTasks.set({ claimed, progress }) });
// `known &&` leaves an unknown standing unknown; otherwise a push before the first answer would
// make one that has no `claimed` list.
apply(PUSH_TASK, ({ progress }) => dailyTasks.update((known) => known && { ...known, progress }));
apply(CMD_TASK_REWARD, { done: ({ claimed }) => dailyTasks.update((known) => known && { ...known, claimed }) });

apply(CMD_ACHIEVE_INFO, { done: ({ claimed, progress }) => achievements.set({ claimed, progress }) });
apply(PUSH_ACHIEVE, ({ progress }) => achievements.update((known) => known && { ...known, progress }));
apply(CMD_ACHIEVE_REWARD, { done: ({ claimed }) => achievements.update((known) => known && { ...known, claimed }) });
