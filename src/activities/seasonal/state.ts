/*
 * Keeps `gameData.xscjInfo` up to date from both the level rush's own answer and a successful
 * claim.
 */
import { LEVEL_RUSH_INFO } from '@/hud/messages';
import { gameData } from '@/session';
import { apply } from '@/session/line';
import { CMD_ACT_XSCJ_GET } from './messages';

apply(LEVEL_RUSH_INFO, { done: ({ rush }) => gameData.xscjInfo.set(rush) });
apply(CMD_ACT_XSCJ_GET, { done: ({ rush }) => gameData.xscjInfo.set(rush) });
