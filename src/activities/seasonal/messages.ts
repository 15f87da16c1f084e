/*
 * Describes what the seasonal activities ask of the server and what comes back. The states of four
 * of them travel under the one command `CMD_ACT_INFO` and are told apart by their activity type,
 * while claims and rankings have commands of their own. Each answer starts from an outcome number,
 * which is mapped to a name such as `done` or `closed`, and only `done` is followed by data here.
 */
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { levelRush, updateList } from '@/core/messages';
import { bool, Command, command, int32, json, jsonList, jsonPartial, part, string } from '@/core/net';
import type { Avatar } from '@/core/records';
import type { Reward } from '@/core/rewards';

/**
 * Shared by the three claims, whose `done` answers end with these two fields after the activity's
 * new state.
 */
const gains = { rewards: jsonList<Reward>(), updates: updateList };

export interface Carnival {
  /** From 1. */
  day?: number;
  /**
   * By the id of the task's row. A task without an entry counts as 0 in `taskOf`.
   */
  finish?: Record<number, { value?: number } | undefined>;
  /** The tasks that are claimed. */
  rewards?: number[];
}

const carnival = jsonPartial<Carnival>();

export const CARNIVAL_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_七日狂欢, {
  outcomes: { done: [1, { carnival }], failed: 2 },
});

/**
 * The outcome numbers belong to this command alone: 4 is `notYet` here but `closed` for
 * `CMD_ACT_XSCJ_GET`, so a list must not be copied from one command to another.
 */
export const CMD_ACT_SEVEN_GET = command(Command.CMD_ACT_SEVEN_GET, {
  request: { id: int32 },
  outcomes: { done: [1, { unused: int32, carnival, ...gains }], failed: 2, claimed: 3, notYet: 4, closed: 5 },
});

export const COMPETITION_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_开服竞赛, {
  outcomes: { done: [1, { race: json<{ day: number }>() }], failed: 2 },
});

/** A vacant place has no name. */
export interface RacePlace {
  name?: string;
  pid?: number | string;
  value?: number;
}

export interface RaceStanding {
  top: (RacePlace | null)[];
  /**
   * The rank can lie beyond the places on show: with `RACE_PLACES` at 10, a rank of 11 is
   * displayed as 未上榜.
   */
  own: { rank?: number; value?: number };
  isComplete: boolean;
}

export const CMD_ACT_OPENSER_RANK = command(Command.CMD_ACT_OPENSER_RANK, {
  isQuestion: true,
  request: { day: int32 },
  outcomes: {
    done: [1, { top: jsonList<RacePlace | null>(), own: jsonPartial<RaceStanding['own']>(), isComplete: bool }],
    failed: 2,
    claimed: 3,
    closed: 4,
  },
});

/**
 * `rush` is the whole state after the claim and replaces the stored one, so the level rush need
 * not be asked for again.
 */
export const CMD_ACT_XSCJ_GET = command(Command.CMD_ACT_XSCJ_GET, {
  request: { id: int32 },
  outcomes: {
    done: [1, { unused: int32, rush: levelRush, ...gains }],
    failed: 2,
    claimed: 3,
    closed: 4,
    notYet: 5,
  },
});

export interface Holiday {
  start: number;
  end: number;
  /** Of the latest sign-in. */
  time: number;
  /** The day that is signed next. */
  index: number;
  /** The ids of the signed rows. */
  reward?: string | string[];
}

const holiday = json<Holiday>();

export const HOLIDAY_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_七日签到, {
  outcomes: { done: [1, { holiday }], failed: 2 },
});

export const CMD_ACT_SEVENDAY_REWARD = command(Command.CMD_ACT_SEVENDAY_REWARD, {
  request: { daynum: int32 },
  outcomes: { done: [1, { holiday, ...gains }], failed: 2, closed: 3, notYet: 4, claimed: 5, over: 6 },
});

export interface Spender {
  rank: number;
  svrname: string;
  pname: string;
  head: string | Avatar;
  vip: number;
  score: number;
}

export interface SpendingRank {
  ranks?: Spender[];
  /** Negative off the list. */
  myrank?: number;
  myscore?: number;
  /** The run's first and last instant. Not every server tells them; then the activities' table does. */
  period?: [start: number, end: number];
}

export const SPENDING_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_消费排行, {
  outcomes: { done: [1, { spending: jsonPartial<SpendingRank>() }], failed: 2 },
});

/** Which servers are ranked together, as rich text. */
export const CMD_MONEY_SERVER_FENZU = command(Command.CMD_MONEY_SERVER_FENZU, {
  isQuestion: true,
  outcomes: { done: [1, { division: string }], failed: 2 },
});
