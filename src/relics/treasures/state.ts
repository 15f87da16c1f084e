/*
 * Holds the treasure as last sent: the `done` answers of both commands replace it whole.
 */
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { CMD_PROPLUS_INFO, CMD_PROPLUS_UPDATE, type Treasure } from './messages';

export const ancientTreasure = loginState<Treasure>();

apply(CMD_PROPLUS_INFO, { done: ({ treasure }) => ancientTreasure.set(treasure) });
apply(CMD_PROPLUS_UPDATE, { done: ({ treasure }) => ancientTreasure.set(treasure) });
