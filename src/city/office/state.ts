import { apply } from '@/core/net';
import { setOfficalId } from '@/core/session';
import { state } from '@/core/state';
import type { TaskProgress } from '@/hud/tasks/messages';
import { CMD_OFFICAL_INFO, CMD_OFFICAL_UPGRADE } from './messages';

/** How far the conditions of the next promotion are met. */
export const taskInfo = state<TaskProgress>(() => ({}));

function takeStanding({ sortid, progress }: { sortid: number; progress: TaskProgress }) {
  taskInfo.set(progress ?? {});
  setOfficalId(sortid);
}

apply(CMD_OFFICAL_INFO, { done: takeStanding });
apply(CMD_OFFICAL_UPGRADE, { done: takeStanding });
