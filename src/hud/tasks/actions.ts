/** What the buttons of a task do, on the task screen and on the main screen's task bar. */
import { TEXT_TASK_ERROR1, TEXT_TASK_ERROR2 } from '@/core/texts';
import { ask } from '@/session/line';
import { says, showError } from '@/ui/feedback';
import { followLink } from '@/ui/kit/navigation';
import { showFloatRewardLayer } from '@/ui/rewards';
import { openEntry } from '../openEntry';
import type { TaskRow } from '../tables';
import { CMD_ACHIEVE_REWARD, CMD_TASK_REWARD } from './messages';
import { TEXT_ACH_ERROR1 } from './texts';
import { WORKPLACES } from './workplaces';

/** No screen owns the request: the rewards float up even when the asker has closed meanwhile. */
function claim(command: typeof CMD_TASK_REWARD, id: number, notYet: string) {
  ask(
    command,
    { id },
    {
      done: ({ rewards }) => showFloatRewardLayer(rewards),
      failed: showError,
      notYet: says(notYet),
      claimed: says(TEXT_TASK_ERROR2),
    },
  );
}

export const getTaskReward = (id: number) => claim(CMD_TASK_REWARD, id, TEXT_TASK_ERROR1);
export const getAchReward = (id: number) => claim(CMD_ACHIEVE_REWARD, id, TEXT_ACH_ERROR1);

/** Leads to where a daily task of this kind is worked on. */
export function goTask(kind: number) {
  const workplace = WORKPLACES[kind];
  if (workplace) openEntry(workplace);
}

/** Opens the screen that the task's row names. */
export function followTask({ linkref: [name, ...args] }: TaskRow) {
  followLink(name, ...args.map((argument) => argument || -1));
}
