import { apply } from '@/core/net';
import { gameData } from '@/core/session';
import { SWEEP, SWEEP_INFO } from './messages';

apply(SWEEP_INFO, { done: ({ info }) => gameData.game.sweepNum.set(info.used) });
apply(SWEEP, { done: ({ info }) => gameData.game.sweepNum.set(info.used) });
