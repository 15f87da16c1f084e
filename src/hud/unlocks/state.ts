import { apply } from '@/core/net';
import { state } from '@/core/state';
import { CMD_FUNC_INFO, CMD_FUNC_REWARD, type UnlockClaims } from './messages';

export const unlockClaims = state<UnlockClaims>(() => ({}));

apply(CMD_FUNC_INFO, { done: ({ claims }) => unlockClaims.set(claims) });
apply(CMD_FUNC_REWARD, { done: ({ claims }) => unlockClaims.set(claims) });
