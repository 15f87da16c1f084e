/** What the main screen asks of features that have their screens elsewhere. */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { levelRush, updateList } from '@/core/messages';
import { Command, command, int32, json, jsonList, part } from '@/core/net';
import type { OnlineReward } from '@/core/records';
import type { Reward } from '@/core/rewards';

/**
 * Shares CMD_ACT_INFO with ONLINE_GIFT_INFO below; the activity type tells the two apart.
 */
export const LEVEL_RUSH_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_限时冲级, {
  outcomes: { done: [1, { rush: levelRush }], failed: 2 },
});

/**
 * One definition serves both the info reply and the claim's reply, so the record has the same
 * shape in each.
 */
const gift = json<OnlineReward>();

export const ONLINE_GIFT_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_在线礼包, {
  outcomes: { done: [1, { gift }], failed: 2 },
});
/**
 * Only outcome 1 carries data; 2 to 5 are bare codes that say why nothing was given.
 */
export const CMD_ACT_ONLINE_REWARD = command(Command.CMD_ACT_ONLINE_REWARD, {
  request: { curid: int32 },
  outcomes: {
    done: [1, { gift, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    claimed: 3,
    closed: 4,
    notYet: 5,
  },
});
