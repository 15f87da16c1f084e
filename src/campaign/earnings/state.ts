import { apply } from '@/core/net';
import { gameData } from '@/core/session';
import { SWEEP, SWEEP_INFO } from './messages';

apply(SWEEP_INFO, { 1: ({ info }) => gameData.game.sweepNum.set(info.used) });
apply(SWEEP, { 1: ({ info }) => gameData.game.sweepNum.set(info.used) });
