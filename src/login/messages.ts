import { Command, command, exactInt64, int32, json, jsonList, jsonOrNothing, string } from '@/core/net';

export const SERVER_STATE = { MAINTENANCE: 0, SMOOTH: 1, BUSY: 2, NEW: 3 } as const;

export interface ServerRecord {
  /** Counted from 1. */
  sid: number;
  name: string;
  /** A `SERVER_STATE`. */
  state: number;
  ismerge: number;
}

/** A guest gets a name and a password from the server. */
export const ACCOUNT_TYPE = { GUEST: 0, ACCOUNT: 1 } as const;

export const CMD_ACCOUNT_LOGIN = command(Command.CMD_ACCOUNT_LOGIN, {
  request: {
    language: string,
    accountType: int32,
    userName: string,
    passWord: string,
    channel: string,
    channel2: string,
    sdkVersion: string,
    channelData: json<Record<string, unknown>>(),
    inviteId: string,
  },
  always: { message: string, announcement: string },
  outcomes: {
    done: [
      1,
      {
        userId: int32,
        userName: string,
        /** What to log in with next time. Our server sends a secret of its own making, never the typed password. */
        passWord: string,
        isNew: int32,
        recommended: jsonList<number>(),
        /** Oldest first. */
        entered: jsonList<number>(),
        servers: jsonList<ServerRecord>(),
      },
    ],
    wrongPassword: 2,
    banned: 3,
    addressBanned: 4,
    failed: 5,
    noAnswer: 6,
    maintenance: 7,
    unverified: 8,
    tooManyAccounts: 9,
  },
});

/** To a player who is `queued`, the server repeats its reply with each new place until it lets him in. */
export const CMD_ACCOUNT_START = command(Command.CMD_ACCOUNT_START, {
  request: { sid: int32 },
  /** A refusal may be nothing but its code. */
  always: { sid: int32, servers: jsonOrNothing<ServerRecord[]>(), message: string, place: int32 },
  outcomes: {
    done: [1, { address: string, loginTime: exactInt64, token: string }],
    failed: 2,
    unknown: 3,
    full: 4,
    maintenance: 5,
    needsSupport: 8,
    queued: 9,
  },
});

export const CMD_ACCOUNT_QUIT_QUEEN = command(Command.CMD_ACCOUNT_QUIT_QUEEN, { request: { sid: int32 } });

export const CMD_LOGIN_GAME = command(Command.CMD_LOGIN_GAME, {
  request: { userId: int32, loginTime: exactInt64, token: string },
  outcomes: { done: [1, { isNew: int32 }], failed: 2, overloaded: 3, full: 4, unverified: 5, expired: 6, banned: 7 },
});

/** The `LoginRecord` stays JSON text here, so that the way in, not the dispatcher, learns when it is broken. */
export const CMD_LOGIN_NEW = command(Command.CMD_LOGIN_NEW, {
  isQuestion: true,
  outcomes: { done: [1, { record: string }], failed: 2 },
});
