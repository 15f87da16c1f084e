import { updateList } from '@/core/messages';
import { Command, command, int32, jsonList, jsonPartial } from '@/core/net';
import type { Worship } from '@/core/records';
import type { Reward } from '@/core/rewards';

/** `uid` is the first of that ranking. */
export const CMD_RANK_WORSHIP = command(Command.CMD_RANK_WORSHIP, {
  request: { type: int32, uid: int32 },
  outcomes: {
    done: [1, { worship: jsonPartial<Worship>(), rewards: jsonList<Reward>(), updates: updateList, popularity: int32 }],
    failed: 2,
  },
});
