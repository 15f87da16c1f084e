/*
 * Reads the bought recharges from the login's JSON text, parsed afresh on each call.
 */
import { documentIn } from '@/core/net';
import { type BoughtMap, boughtRecharges } from '@/core/recharges';
import { gameData } from './gameData';

export const boughtMap = () => ({ ...documentIn<BoughtMap>(gameData.game.payinfo.get(), {}) });

export const hasRecharged = () => boughtRecharges(boughtMap()).length > 0;
