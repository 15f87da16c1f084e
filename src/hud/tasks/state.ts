import { getTimeNow, isToday } from '@/core/clock';
import { apply } from '@/core/net';
import { updateDatas } from '@/core/session';
import { state } from '@/core/state';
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
export const dailyTasks = state<(Standing<TaskProgress> & { since: number }) | undefined>(() => undefined);
export const achievements = state<Standing<AchievementProgress> | undefined>(() => undefined);

apply(CMD_TASK_INFO, { 1: ({ claimed, progress }) => dailyTasks.set({ claimed, progress, since: getTimeNow() }) });
// At midnight only the progress is pushed, but yesterday's claims are gone as well.
apply(PUSH_TASK, ({ progress }) =>
  dailyTasks.update(
    (known) => known && { claimed: isToday(known.since) ? known.claimed : [], progress, since: getTimeNow() },
  ),
);
apply(CMD_TASK_REWARD, {
  1({ claimed, updates }) {
    dailyTasks.update((known) => known && { ...known, claimed });
    updateDatas(updates);
  },
});

apply(CMD_ACHIEVE_INFO, { 1: ({ claimed, progress }) => achievements.set({ claimed, progress }) });
apply(PUSH_ACHIEVE, ({ progress }) => achievements.update((known) => known && { ...known, progress }));
apply(CMD_ACHIEVE_REWARD, {
  1({ claimed, updates }) {
    achievements.update((known) => known && { ...known, claimed });
    updateDatas(updates);
  },
});
