import { updateList } from '@/core/messages';
import { Command, command, int32, json, jsonList, jsonOrNothing, jsonPartial, string, tail } from '@/core/net';
import type { Reward } from '@/core/rewards';

/** The delivery of a purchase; on most channels it comes unasked. */
export const CMD_SHOP_PAY = command(Command.CMD_SHOP_PAY, {
  request: { id: int32, order: tail(string) },
  outcomes: {
    done: [
      1,
      {
        /** The charge id, where the server names it. */
        product: int32,
        /** For the feature that sells it: what it shows from now on. */
        state: jsonOrNothing<unknown>(),
        rewards: jsonList<Reward>(),
        updates: updateList,
      },
    ],
    failed: 2,
    bought: 3,
    closed: 4,
  },
});

/** Asks for an order to hand to the channel's payment. */
export const CMD_PAY_INFO = command(Command.CMD_PAY_INFO, {
  isQuestion: true,
  leadsToPayment: true,
  request: { id: int32, channel: string, loginData: json<object>() },
  outcomes: { done: [1, { order: string }], failed: 2, noAnswer: 3 },
});

/** A gift of the platform. */
const ID = { id: int32 };
const STATE = { gift: jsonPartial<{ confirm: number }>() };

export const CMD_SDK_PACK_INFO = command(Command.CMD_SDK_PACK_INFO, {
  isQuestion: true,
  request: ID,
  always: ID,
  outcomes: { done: [1, STATE], failed: 2 },
});
/** Reports the action on the platform as done. */
export const CMD_SDK_PACK_CONFIRM = command(Command.CMD_SDK_PACK_CONFIRM, {
  request: ID,
  always: ID,
  outcomes: { done: [1, STATE], failed: 2 },
});
export const CMD_SDK_PACK_REWARD = command(Command.CMD_SDK_PACK_REWARD, {
  request: ID,
  always: ID,
  outcomes: {
    done: [1, { ...STATE, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    claimed: 3,
    notYet: 4,
    wrongChannel: 5,
    tooEarly: 6,
  },
});
