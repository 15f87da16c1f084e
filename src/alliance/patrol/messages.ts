import { updateList } from '@/core/messages';
import { Command, command, int32, int64, json, jsonList, jsonOrNothing } from '@/core/net';
import type { Reward } from '@/core/rewards';

export const PATROL_TASK_TYPE = {
  TYPE_直接奖励: 1,
  TYPE_购买打折奖励: 2,
  TYPE_购买随机奖励: 3,
  TYPE_战斗获得奖励: 4,
} as const;

export const GROUP_SIZE = 3;

export interface GroupMember {
  pid: number;
  name: string;
  vip: number;
  /** The avatar as JSON text. */
  head: string;
}

export interface PatrolEvent {
  type: number;
  /** When it was rolled. With its owner's id, that names it. */
  time: number;
  /** Of an offer. */
  cost?: Reward[];
  reward?: Reward[];
  /** Of a group fight, the owner first. */
  group?: GroupMember[];
  /** Assist rewards that the viewer has left; only on an event that was opened from the chat. */
  helpfight?: number;
}

export interface PatrolRecord {
  /** Charges. */
  count: number;
  /** Since when the next is on its way; 0 or less while none is. */
  starttime: number;
  /** The newest last. */
  array?: PatrolEvent[];
}

const record = json<PatrolRecord>();
const event = json<PatrolEvent>();
const settled = { unused: jsonOrNothing<unknown>(), record, rewards: jsonList<Reward>(), updates: updateList };

export const CMD_GANG_PATROL_INFO = command(Command.CMD_GANG_PATROL_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { region: int32, record }], failed: 2 },
});

/** Without rewards, it has left an event. */
export const CMD_GANG_PATROL_RND = command(Command.CMD_GANG_PATROL_RND, {
  outcomes: { done: [1, settled], failed: 2, noAttempts: 3 },
});

export const CMD_GANG_PATROL_BUY = command(Command.CMD_GANG_PATROL_BUY, {
  request: { time: int64 },
  outcomes: { done: [1, settled], failed: 2, noDiamonds: 3, outdated: 4 },
});

export const CMD_GANG_PATROL_INVITE = command(Command.CMD_GANG_PATROL_INVITE, {
  request: { time: int64 },
  outcomes: { done: 1, failed: 2, outdated: 3, limit: 4, lapsed: 5 },
});

export const CMD_GANG_PATROL_ENTER = command(Command.CMD_GANG_PATROL_ENTER, {
  request: { pid: int32, time: int64 },
  outcomes: { done: [1, { event }], failed: 2, outdated: 3, joined: 4, lapsed: 5 },
});

/** Opens another member's group fight. */
export const CMD_GANG_PATROL_EVENT = command(Command.CMD_GANG_PATROL_EVENT, {
  isQuestion: true,
  request: { pid: int32, time: int64 },
  outcomes: { done: [1, { helpfight: int32, event }], failed: 2, outdated: 3, lapsed: 4 },
});
