/*
 * Describes the two stage-rush messages, the question for the state and the claim of a package,
 * with the outcome codes of each.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { updateList } from '@/core/messages';
import { Command, command, int32, json, jsonList, part } from '@/core/net';
import type { StageRush } from '@/core/records';
import type { Reward } from '@/core/rewards';

/**
 * Shared, so both replies deliver the claims in the same shape and can be stored alike.
 */
const info = json<StageRush>({ array: [] });

export const STAGE_RUSH_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_冲关礼包, {
  outcomes: { done: [1, { info }], failed: 2 },
});

export const CMD_ACT_CGLB = command(Command.CMD_ACT_CGLB, {
  request: { id: int32 },
  outcomes: {
    done: [1, { unused: int32, info, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    claimed: 3,
    closed: 4,
    notYet: 5,
  },
});
