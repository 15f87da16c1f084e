/*
 * Stores the used sweep count from either sweep reply in the session's game data.
 */
import { gameData } from '@/session';
import { apply } from '@/session/line';
import { SWEEP, SWEEP_INFO } from './messages';

apply(SWEEP_INFO, { done: ({ info }) => gameData.game.sweepNum.set(info.used) });
apply(SWEEP, { done: ({ info }) => gameData.game.sweepNum.set(info.used) });
