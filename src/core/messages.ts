/** The pushes and replies that keep the session current. Those that matter to one feature only are defined there. */

import type { FightInfo } from './heroes/records';
import {
  bool,
  Command,
  command,
  int32,
  int64,
  json,
  jsonList,
  jsonOrNothing,
  jsonPartial,
  notice,
  PUSH_TYPE,
  push,
  repeated,
  string,
} from './net';
import type {
  BestGangRewards,
  ChatRecord,
  GangRecord,
  LevelRush,
  Levy,
  MainTask,
  OnlineReward,
  RedPoint,
  RedPointTable,
  Update,
  Worship,
} from './records';
import type { Reward } from './rewards';

let takeUpdates: (updates: readonly Update[]) => void = () => {};

/** Names who keeps the totals: the client's session. Elsewhere they are only written and read. */
export function takeUpdatesThrough(take: typeof takeUpdates) {
  takeUpdates = take;
}

/** The field for a message's changed totals. They are in the session before any handler runs. */
export const updateList = { ...jsonList<Update>(), onArrival: (updates: Update[]) => takeUpdates(updates) };

export const WHOLE_RED_POINT_TABLE = -1;
const SUPREME_GIFT_ACTIVITY = 6;
const ONLINE_GIFT_ACTIVITY = 111;

export const bestGangRewards = json<BestGangRewards>({ array: [] });
export const levelRush = json<LevelRush>({ array: [] });

export const PUSH_TIP = push(PUSH_TYPE.TYPE_TIP, { id: int32, record: jsonPartial<RedPoint | RedPointTable>() });
export const PUSH_CHAT = push(PUSH_TYPE.TYPE_CHAT, { line: json<ChatRecord>() });
export const PUSH_COST = push(PUSH_TYPE.TYPE_COST, { updates: updateList });
export const PUSH_VIP = push(PUSH_TYPE.TYPE_VIP, { level: int32, exp: int32 });
export const PUSH_AD = push(PUSH_TYPE.TYPE_AD, { text: string });
export const PUSH_RANK = push(PUSH_TYPE.TYPE_RANK, { worship: jsonPartial<Worship>() });
export const PUSH_LEVY = push(PUSH_TYPE.TYPE_LEVY, { levy: json<Levy>() });
export const PUSH_FIGHT = push(PUSH_TYPE.TYPE_FIGHT, { heroes: jsonList<FightInfo>(), power: int32 });
/** Changes no state: the main scene listens, and lets the rewards float. */
export const PUSH_FIGHT_REWARD = push(PUSH_TYPE.TYPE_FIGHT_REWARD, { rewards: jsonList<Reward>() });
export const PUSH_MAIN_TASK = push(PUSH_TYPE.TYPE_MAIN_TASK, { task: json<MainTask>() });
export const PUSH_MAP_REWARD = push(PUSH_TYPE.TYPE_MAP_REWARD, { cities: jsonList<number>() });
export const PUSH_PLAYER_EXP_LV = push(PUSH_TYPE.TYPE_PLAYER_EXP_LV, { level: int32, exp: int64 });
export const PUSH_GANG_OFFICAL = push(PUSH_TYPE.TYPE_GANG_OFFICAL, { gang: jsonPartial<GangRecord>(), office: int32 });
export const PUSH_GANG_BEST = push(PUSH_TYPE.TYPE_GANG_BEST, { canMobai: bool, getDay: int32, json: bestGangRewards });
export const PUSH_ONLINE_REWARD = push([PUSH_TYPE.TYPE_ONLINE, ONLINE_GIFT_ACTIVITY], { gift: json<OnlineReward>() });
export const PUSH_SUPREME_GIFT = push([PUSH_TYPE.TYPE_ONLINE, SUPREME_GIFT_ACTIVITY], {
  gift: jsonOrNothing<unknown>(),
});

export const CMD_LOGIN_KICKOUT = notice(Command.CMD_LOGIN_KICKOUT, { reason: int32 });

export const CMD_ACT_OPEN = notice(Command.CMD_ACT_OPEN, { type: int32, open: bool });

export const CMD_CHAT_LIST = command(Command.CMD_CHAT_LIST, {
  isQuestion: true,
  request: { channel: int32, start: int32, count: int32 },
  outcomes: { done: [1, { lines: repeated(json<ChatRecord>()) }], failed: 2 },
});
