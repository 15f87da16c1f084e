/*
 * Declares the request to buy a number of one goods row and the result codes that its answer can
 * carry.
 */
import { updateList } from '@/core/messages';
import { Command, command, int32, jsonList } from '@/core/net';
import type { Reward } from '@/core/rewards';

export const CMD_SHOP_BUY = command(Command.CMD_SHOP_BUY, {
  request: { id: int32, num: int32 },
  outcomes: {
    done: [1, { rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    cannotPay: 3,
    levelTooLow: 4,
  },
});
