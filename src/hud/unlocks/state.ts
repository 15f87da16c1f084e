/*
 * Keeps the claims in one shared store, which the successful answers to both commands replace as a
 * whole.
 */
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_FUNC_INFO, CMD_FUNC_REWARD, type UnlockClaims } from './messages';

export const unlockClaims = loginState<UnlockClaims>(() => ({}));

apply(CMD_FUNC_INFO, { done: ({ claims }) => unlockClaims.set(claims) });
apply(CMD_FUNC_REWARD, { done: ({ claims }) => unlockClaims.set(claims) });
