import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { apply } from '@/session/line';
import { getIsActOpen } from '@/session/redPoints';
import { loginState } from '@/session/state';
import { TRIPLE_RECHARGE_INFO } from './messages';

export const isTripleOpen = () => getIsActOpen(ACTIONLIST_TYPE.TYPE_充值三倍);

/** The packs that have had their triple bonus; nothing until the server has told. */
export const tripledPacks = loginState<readonly number[]>();

apply(TRIPLE_RECHARGE_INFO, { done: ({ triple }) => tripledPacks.set(triple.buyarray ?? []) });
