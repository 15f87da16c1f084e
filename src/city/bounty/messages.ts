import { updateList } from '@/core/messages';
import { Command, command, int64, json, jsonList, jsonOrNothing } from '@/core/net';
import type { Reward } from '@/core/rewards';

export interface Quest {
  id: number;
  taskid: number;
  isstart: boolean;
  isreward: boolean;
  /** The deadline, once it is started. */
  time: number;
  value: number;
}

export const NO_DRAW_PENDING = -1;

export interface BountyBoard {
  task: {
    /** Draws left, and when the next one is given back. */
    count: number;
    cdtime: number;
    /** One entry for each quest started today. */
    getarray: unknown[];
    taskarray: Quest[];
  };
  /** Top-grade quests that are still to be had. */
  redsize: number;
}

const board = json<BountyBoard>({ task: { getarray: [], taskarray: [] } });
const request = { id: int64 };

export const CMD_UNION_TASK_INFO = command(Command.CMD_UNION_TASK_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { board }], failed: 2 },
});
export const CMD_UNION_TASK_RND = command(Command.CMD_UNION_TASK_RND, {
  outcomes: { done: [1, { quest: jsonOrNothing<Quest | null>(), board }], failed: 2, noAttempts: 3, full: 4 },
});
export const CMD_UNION_TASK_ACCEPT = command(Command.CMD_UNION_TASK_ACCEPT, {
  request,
  outcomes: { done: [1, { board }], failed: 2, noAttempts: 3, anotherUnderWay: 4 },
});
export const CMD_UNION_TASK_REWARD = command(Command.CMD_UNION_TASK_REWARD, {
  request,
  outcomes: {
    done: [1, { board, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    notYet: 3,
    claimed: 4,
  },
});
export const CMD_UNION_TASK_DEL = command(Command.CMD_UNION_TASK_DEL, {
  request,
  outcomes: { done: [1, { board }], failed: 2, underWay: 3 },
});
