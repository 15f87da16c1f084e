/*
 * Declares two commands about sharing: the share part of the activity info, which answers with the
 * time of the last share, and an invitation whose successful answer also carries rewards and a
 * list of updates.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { updateList } from '@/core/messages';
import { Command, command, json, jsonList, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

export const NEVER_SHARED = -1;

export interface ShareInfo {
  /** The time of the last share. */
  date: number;
}

export const SHARE_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_分享, {
  outcomes: { done: [1, { info: json<ShareInfo>() }], failed: 2 },
});

/** Never asked for. */
export const CMD_ACT_INVITE = command(Command.CMD_ACT_INVITE, {
  outcomes: {
    done: [1, { info: json<ShareInfo>(), rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    closed: 3,
    claimed: 4,
  },
});
