import { type PageFlags, pageFlags } from './pageFlags';

export function configFrom(flags: PageFlags) {
  return {
    /** An app shell: resources lie in version folders and sounds are WAV files. */
    isApp: flags.isApp ?? false,
    /** All tables come in one file. */
    isUseMerge: flags.isUseMerge ?? true,
    /** A test build: debug log, statistics panel and `window.game`. */
    isTest: flags.isTest ?? false,
    /** The account box instead of the host's own login. */
    isUseAccount: flags.isUseAccount ?? true,
    /** With `isTest`: every fight replays a sample script. */
    isTestFight: false,
    gameVersionPer: flags.gameVersionPer ?? 'V',
    gameVersion: flags.gameVersion ?? '1.39',
    resVersion: flags.resVersion ?? '1.39',
    /** Use the resource version map outside app shells too. */
    isUseUpdateJson: flags.isUseUpdateJson ?? false,
    /** Milliseconds between two messages to the server. */
    UPDATE_SEND_CMD_TIME: 30,
    isAutoLogin: true,
    /** Some hosts forbid payments; the start-up asks them. */
    isCanPay: true,
    isCanShare: flags.isCanShare ?? true,
    /** Factor of per-frame scrolling speeds: 2 at the slow frame rate. */
    moveRate: 1,
  };
}

/** The configuration of this run. Only the start-up changes it. */
export const GameConfig = configFrom(pageFlags);
