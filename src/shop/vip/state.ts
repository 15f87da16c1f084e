/*
 * Keeps the record of bought VIP gifts, which a successful query or purchase replaces as a whole
 * rather than merges.
 */
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_ACT_VIP_SHOP_BUY, VIP_GIFT_INFO, type VipGifts } from './messages';

/** Nothing until the server has told. */
export const vipGifts = loginState<VipGifts>();

apply(VIP_GIFT_INFO, { done: ({ bought }) => vipGifts.set(bought) });

apply(CMD_ACT_VIP_SHOP_BUY, { done: ({ bought }) => vipGifts.set(bought) });
