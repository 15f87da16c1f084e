import { Command, command, int32, json, jsonList, jsonOrNothing, string, tail } from '@/core/net';
import { type Reward, updateList } from '@/core/session';

/** The delivery of a purchase; on most channels it comes unasked. */
export const CMD_SHOP_PAY = command(Command.CMD_SHOP_PAY, {
  request: { id: int32, order: tail(string) },
  outcomes: {
    done: [
      1,
      {
        /** The charge id, where the server names it. */
        product: int32,
        /** The new state of the feature that sold the product. */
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
  request: { id: int32, channel: string, loginData: json<object>() },
  outcomes: { done: [1, { order: string }], failed: 2, noAnswer: 3 },
});
