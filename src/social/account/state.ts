/*
 * Stores the name and portrait the server confirms, whichever dialog asked for the change.
 */
import { gameData } from '@/session';
import { apply } from '@/session/line';
import { CMD_CHANGE_HEAD, CMD_CHANGE_NAME } from './messages';

apply(CMD_CHANGE_NAME, { done: ({ name }) => gameData.player.playerName.set(name) });
apply(CMD_CHANGE_HEAD, { done: ({ head }) => gameData.player.playerPic.set(head) });
