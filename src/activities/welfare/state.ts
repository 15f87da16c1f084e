/*
 * Keeps the latest server data of the welfare activities for the length of a login. The handlers
 * are registered when the module loads, and each piece of state is written by both its info
 * message and its action. Sign-in, feast and sale are replaced whole, while the two exchanges
 * share one record by type.
 */
import { CMD_ACT_ONLINE_REWARD, ONLINE_GIFT_INFO } from '@/hud/messages';
import { gameData } from '@/session';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import {
  CMD_ACT_LOGIN_REWARD,
  CMD_ACT_PREEMPTIVE_BUY,
  CMD_FEAST_REWARD,
  FLASH_SALE_INFO,
  type FlashSale,
  PALACE_FEAST_INFO,
  type PalaceFeast,
  SIGN_IN_INFO,
  type SignIn,
} from './messages';
import { EXCHANGES } from './rules';

/** By activity type. */
export const exchangedToday = loginState<Record<number, number | undefined>>(() => ({}));
export const signIn = loginState<SignIn>();
export const palaceFeast = loginState<PalaceFeast>();
export const flashSale = loginState<FlashSale>();

for (const { type, info, command } of EXCHANGES) {
  // Copies the record before setting one count, so an answer for silver leaves the count for hero
  // experience as it was. A type that has not been answered yet stays absent, which differs from
  // zero.
  const keep = (num: number) => exchangedToday.update((counts) => ({ ...counts, [type]: num }));
  apply(info, { done: ({ today }) => keep(today.num) });
  apply(command, { done: ({ today }) => keep(today.num) });
}

apply(SIGN_IN_INFO, { done: ({ days }) => signIn.set(days) });
apply(CMD_ACT_LOGIN_REWARD, { done: ({ days }) => signIn.set(days) });

apply(PALACE_FEAST_INFO, { done: ({ feast }) => palaceFeast.set(feast) });
apply(CMD_FEAST_REWARD, { done: ({ feast }) => palaceFeast.set(feast) });

apply(FLASH_SALE_INFO, { done: ({ sale }) => flashSale.set(sale) });
apply(CMD_ACT_PREEMPTIVE_BUY, { done: ({ sale }) => flashSale.set(sale) });

// The main screen's button follows the same state, whether or not the server pushes it again.
apply(ONLINE_GIFT_INFO, { done: ({ gift }) => gameData.onlineReward.set(gift) });
apply(CMD_ACT_ONLINE_REWARD, { done: ({ gift }) => gameData.onlineReward.set(gift) });
