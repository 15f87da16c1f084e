import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { Command, jsonPartial, part } from '@/core/net';

/** `buyarray` holds the diamond packs whose triple bonus has been had. */
export const TRIPLE_RECHARGE_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_充值三倍, {
  outcomes: { done: [1, { triple: jsonPartial<{ buyarray: number[] }>() }], failed: 2 },
});
