/*
 * Holds the run's one connection manager and ends the session when the line is lost or the server
 * kicks the player out. `createWebManager` makes the manager and routes requests to it; its
 * `onGiveUp`, unless the caller passes another, and the kick-out message both lead to
 * `reloadGame`.
 */
import { GameConfig } from '@/core/config';
import { feedback } from '@/core/feedback';
import { CMD_LOGIN_KICKOUT } from '@/core/messages';
import {
  TEXT_DATA_ERROR,
  TEXT_ERROR_KICKOUT_3,
  TEXT_ERROR_KICKOUT_4,
  TEXT_ERROR_KICKOUT_5,
  TEXT_ERROR_KICKOUT_6,
  TEXT_ERROR_KICKOUT_7,
  TEXT_ERROR_KICKOUT_8,
  TEXT_ERROR_KICKOUT_9,
  TEXT_ERROR_KICKOUT_10,
  TEXT_ERROR_KICKOUT_11,
  TEXT_ERROR_KICKOUT_12,
  TEXT_ERROR_NOCONNECT,
} from '@/core/texts';
import { apply, sendRequestsThrough } from './dispatch';
import { type LineOptions, WebManager } from './webManager';

const KICK_OUT_TEXTS: Record<number, string> = {
  2: TEXT_DATA_ERROR,
  3: TEXT_ERROR_KICKOUT_3,
  4: TEXT_ERROR_KICKOUT_4,
  5: TEXT_ERROR_KICKOUT_5,
  6: TEXT_ERROR_KICKOUT_6,
  7: TEXT_ERROR_KICKOUT_7,
  8: TEXT_ERROR_KICKOUT_8,
  9: TEXT_ERROR_KICKOUT_9,
  10: TEXT_ERROR_KICKOUT_10,
  11: TEXT_ERROR_KICKOUT_11,
  12: TEXT_ERROR_KICKOUT_12,
};

const REOPEN_DELAYS = [500, 1000, 2000];
const LOGIN_PATIENCE_MS = 30_000;

export let webManager: WebManager | undefined;

/** Makes the run's one connection manager; from now on `ask` sends through it. */
export function createWebManager(options: Pick<LineOptions, 'openSocket'> & Partial<LineOptions>) {
  // The earlier manager is closed while the variable still points to it; once overwritten, it
  // could no longer be reached from here.
  webManager?.closeConnect();
  const manager = new WebManager({
    sendInterval: GameConfig.UPDATE_SEND_CMD_TIME,
    reopenDelays: REOPEN_DELAYS,
    loginPatience: LOGIN_PATIENCE_MS,
    onGiveUp: reloadGame,
    ...options,
  });
  webManager = manager;
  sendRequestsThrough((request) => manager.sendMessage(request));
}

/** Ends the session: nothing is sent or opened again until the player has left through the prompt. */
export function reloadGame(text = TEXT_ERROR_NOCONNECT) {
  webManager?.closeConnect();
  feedback.closeWaitingLayer();
  feedback.closeBuyWaitingLayer();
  feedback.showRestartPrompt(text);
}

// A reason without an entry, such as 1, gives undefined, and `reloadGame` then falls back on its
// default text.
apply(CMD_LOGIN_KICKOUT, ({ reason }) => reloadGame(KICK_OUT_TEXTS[reason]));
