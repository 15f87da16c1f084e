/*
 * Keeps the promotion progress of the current login and refreshes it, along with the office id,
 * from either answer that carries a standing.
 */
import type { TaskProgress } from '@/hud/tasks/messages';
import { setOfficalId } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_OFFICAL_INFO, CMD_OFFICAL_UPGRADE } from './messages';

/** How far the conditions of the next promotion are met. */
export const taskInfo = loginState<TaskProgress>(() => ({}));

/**
 * Progress that arrives as null becomes an empty record, so readers can index it.
 */
function takeStanding({ sortid, progress }: { sortid: number; progress: TaskProgress }) {
  taskInfo.set(progress ?? {});
  setOfficalId(sortid);
}

apply(CMD_OFFICAL_INFO, { done: takeStanding });
apply(CMD_OFFICAL_UPGRADE, { done: takeStanding });
