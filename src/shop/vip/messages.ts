import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { updateList } from '@/core/messages';
import { Command, command, int32, jsonList, jsonPartial, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

/** By VIP level: its gift has been bought. */
export type VipGifts = Record<number, boolean | undefined>;

const bought = jsonPartial<VipGifts>();

export const VIP_GIFT_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_特权, {
  outcomes: { done: [1, { bought }], failed: 2 },
});

/** Bought already, or beyond the player's level: `unavailable`. */
export const CMD_ACT_VIP_SHOP_BUY = command(Command.CMD_ACT_VIP_SHOP_BUY, {
  request: { level: int32 },
  outcomes: {
    done: [1, { bought, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    closed: 3,
    unavailable: 4,
    noDiamonds: 5,
  },
});
