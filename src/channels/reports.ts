/** Tells the channel's statistics about the role. Nothing that the player sees depends on an answer. */
import { gameLog } from '@/core/log';
import { host } from './host';
import { currentRole, type RoleEvent } from './role';

function report(event: RoleEvent) {
  try {
    host.reports[event]?.(currentRole());
  } catch {
    gameLog(`The report ${event} has failed`);
  }
}

export const recodeSelectServer = () => report('enterServer');
export const recodeNewPlayer = () => report('createRole');
export const recodeLoginGame = () => report('enterGame');
export const recodePlayerLevelUp = () => report('levelUp');
export const recodeExitServer = () => report('exitServer');
