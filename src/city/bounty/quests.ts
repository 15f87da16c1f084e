/** What a quest asks and where it stands. Client and server judge by these same rules. */
import { HOUR, MINUTE, SECOND, startOfServerDay } from '@/core/clock';
import { huangbangshuaxinshijian } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { getTaskCompleteCount, type TaskRow } from '@/hud/tables';
import type { BountyQualityRow } from '../tables';
import type { Quest } from './messages';

/**
 * A board with this many quests is full, and the red dot for drawing goes out.
 */
export const BOARD_SIZE = 6;
export const TOP_QUALITY = 6;

export const taskOf = ({ taskid }: Pick<Quest, 'taskid'>) => getJsonDataById(res.Json.JSON_Task, 'id', taskid);

export const qualityRow = (quality: number): BountyQualityRow | null =>
  getJsonDataById(res.Json.JSON_Imperiallist, 'quality', quality);

/**
 * Goes from the quest to its task and from the task's quality to the row; null if either is not
 * found.
 */
export function qualityRowOf(quest: Quest) {
  const task = taskOf(quest);
  return task && qualityRow(task.quality);
}

/**
 * An unknown task counts as quality 0 and so is never top grade.
 */
export const isTopGrade = (quest: Quest) => (taskOf(quest)?.quality ?? 0) >= TOP_QUALITY;

export const progressText = ({ value }: Quest, task: TaskRow) => `${value}/${getTaskCompleteCount(task)}`;

/**
 * Reaching the count is enough, but only for a started quest. The deadline plays no part here;
 * `questState` looks at it.
 */
export function isFinished(quest: Quest) {
  const task = taskOf(quest);
  return quest.isstart && task !== null && quest.value >= getTaskCompleteCount(task);
}

/**
 * The order decides. A claimed quest stays claimed after its deadline, but a finished, unclaimed
 * one is timed out from the very moment `time` equals `now`.
 */
export function questState(quest: Quest, now: number) {
  if (quest.isreward) return 'claimed';
  if (!quest.isstart) return 'new';
  if (quest.time <= now) return 'timedOut';
  return isFinished(quest) ? 'finished' : 'running';
}

/** From the server's midnight to each posting of top-grade quests. */
export const POSTING_TIMES = (JSON.parse(huangbangshuaxinshijian()) as string[]).map((text) => {
  // Missing parts count as 0, so "12/30" means 12 hours, 30 minutes and 0 seconds after midnight.
  const [hours = 0, minutes = 0, seconds = 0] = text.split('/').map(Number);
  return hours * HOUR + minutes * MINUTE + seconds * SECOND;
});

/** As a time of the day. */
export const nextPosting = (now: number) =>
  POSTING_TIMES.find((time) => time > now - startOfServerDay(now)) ?? POSTING_TIMES[0] ?? 0;
