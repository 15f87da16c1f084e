/*
 * Keeps the treasure that the server sent last. Query and update each replace it whole; until the
 * first answer there is none.
 */
import { apply } from '@/core/net';
import { state } from '@/core/state';
import { CMD_PROPLUS_INFO, CMD_PROPLUS_UPDATE, type Treasure } from './messages';

export const ancientTreasure = state<Treasure>();

apply(CMD_PROPLUS_INFO, { 1: ({ treasure }) => ancientTreasure.set(treasure) });
apply(CMD_PROPLUS_UPDATE, { 1: ({ treasure }) => ancientTreasure.set(treasure) });
