import { Command, command, int32, json, jsonList } from '@/core/net';

/** The one treasure that the player is working on. */
export interface Treasure {
  id: number;
  /** The stars that are lit. */
  level: number;
  exp: number;
}

export interface Offering {
  uniqueid: number;
  heroid: number;
}

export const FEED = { silver: 0, diamonds: 1 } as const;

const treasure = json<Treasure>();

/** The treasure, and a page of the heroes that may be fed to it. */
export const CMD_PROPLUS_INFO = command(Command.CMD_PROPLUS_INFO, {
  isQuestion: true,
  request: { start: int32, end: int32 },
  outcomes: { done: [1, { total: int32, treasure, entries: jsonList<Offering>() }], failed: 2, levelTooLow: 3 },
});

/** `kind` is a `FEED`, `heroes` are unique ids. A missing hero and a missing price are both `noItems`. */
export const CMD_PROPLUS_UPDATE = command(Command.CMD_PROPLUS_UPDATE, {
  request: { kind: int32, heroes: json<readonly number[]>() },
  outcomes: { done: [1, { treasure }], failed: 2, levelTooLow: 3, noItems: 4 },
});
