/*
 * Describes the tournament's traffic with the server: the data types, and for each command its
 * request fields and numbered outcomes. The valour stage and the divine-might stage have separate
 * commands, while CMD_WF_INFO reports on both at once. Replies that change lasting data are stored
 * by state.ts, and the ranking and reward screens read theirs directly. Payload pieces used by
 * several commands are defined once and spread into them.
 */
import type { FightScript } from '@/core/fightScript';
import { updateList } from '@/core/messages';
import {
  bool,
  Command,
  command,
  fightEnds,
  int32,
  json,
  jsonList,
  jsonOrNothing,
  jsonPartial,
  string,
  tail,
} from '@/core/net';
import type { Reward } from '@/core/rewards';

/** The stage in force. In a request for a ranking, a stage's end names its list. */
export const PVPState = { STATE_BRAVE_START: 1, STATE_BRAVE_END: 2, STATE_GOD_START: 3, STATE_GOD_END: 4 } as const;
/**
 * Just the two end values name a list, so a parameter of this type cannot be given a start value
 * by mistake.
 */
export type StageList = typeof PVPState.STATE_BRAVE_END | typeof PVPState.STATE_GOD_END;

/** When its stages begin. */
export const TOURNAMENT_WEEK = { valour: '0 00:00', might: '4 22:00', rest: '5 22:00' };
/** So many go on to the ladder, and so many are listed. */
export const TOP_PLACES = { start: 0, end: 100 };

/**
 * Known only in part when it arrives as `top`, so each field has to be read as possibly absent.
 */
export interface Overlord {
  name: string;
  sid: number;
  besthero: string;
  /**
   * Replaced by the `count` of a worship reply, without asking for the whole info again.
   */
  mobaicount: number;
  lastid: number | string;
}

/**
 * Besides the timetable it holds the player's own `score` and `rank`. A valour duel's reply
 * overwrites those two in the stored copy, so they stay in step without another CMD_WF_INFO.
 */
export interface TournamentInfo {
  curstate: number;
  bravestart: number;
  braveend: number;
  bravenextstart: number;
  godstart: number;
  godend: number;
  godnextstart: number;
  score: number;
  /** -1 without a place. */
  rank: number;
  /** Empty while nobody reigns. */
  top: Partial<Overlord>;
}

/** `fightid` is the `lastid` of the overlord who has been worshipped. */
export interface Worship {
  fightid?: number | string;
}

export interface StageAttempts {
  /**
   * Attempts still held. Buying is limited by how far this lies below the cap.
   */
  num: number;
  /** Bought today. */
  buy: number;
}

export interface Entrant {
  name: string;
  sid: number;
  fight: number;
  /** JSON text of `{ heroid, adv }`. */
  besthero?: string;
}

export interface ValourOpponent extends Entrant {
  level: number | string;
  /**
   * Identifies the opponent: markBeaten looks for this value when it sets `flag`.
   */
  code: string;
  /** He has been beaten. */
  flag?: boolean | number;
}

/**
 * `self` is replaced as a whole after a duel, and `array` is rebuilt when an opponent is marked as
 * beaten.
 */
export interface ValourInfo {
  self: { rank: number; score: number };
  array: ValourOpponent[];
}

export interface RankedEntrant extends Entrant {
  rank: number;
  /** JSON text of an `Avatar`, or empty. */
  head: string;
  /**
   * Rows and cards call this `vip`, so entrants.ts copies it under that name.
   */
  viplv: number;
}

export interface MightRow extends RankedEntrant {
  level: number;
  pid: number;
  code: string;
  vip?: number;
  offical: number;
}

export interface MightInfo {
  rank: number;
  array: MightRow[];
}

/**
 * `value` is drawn as points for the valour list alone; the might list shows fighting power
 * without it.
 */
export interface StageRanking {
  self: { rank: number; fight: number; value: number };
  rank: (RankedEntrant & { value: number })[];
}

const attempts = json<StageAttempts>();
const worship = jsonPartial<Worship>();
/**
 * Ids may come as numbers or as text, so convert them before comparing with a table's numeric ids.
 */
const claimed = jsonList<number | string>();
/**
 * Shared by the replies that hand out rewards: worship, both kinds of fight and the daily win
 * claim.
 */
const paid = { rewards: jsonList<Reward>(), updates: updateList };
/**
 * The places wanted, as in TOP_PLACES. Within this module the name hides the browser's global
 * `window`.
 */
const window = { start: int32, end: int32 };
/** Refusals carry these too, unless the server itself has failed. */
const always = { script: jsonOrNothing<FightScript>(), attempts: tail(jsonOrNothing<StageAttempts>()) };

/**
 * One reply brings the attempts of both stages, so each gets a name of its own here, where the
 * stage commands simply say `attempts`.
 */
export const CMD_WF_INFO = command(Command.CMD_WF_INFO, {
  isQuestion: true,
  outcomes: {
    done: [1, { info: json<TournamentInfo>(), worship, valour: attempts, might: attempts }],
    failed: 2,
    closed: 3,
    notYet: 4,
    noAnswer: 5,
  },
});
export const CMD_SW_MOBAI = command(Command.CMD_SW_MOBAI, {
  outcomes: { done: [1, { count: int32, worship, ...paid }], failed: 2, otherServer: 3, noAttempts: 4, noAnswer: 5 },
});
export const CMD_SW_GROUP = command(Command.CMD_SW_GROUP, {
  isQuestion: true,
  outcomes: { done: [1, { servers: json<{ group: string }>() }], failed: 2, closed: 3, noAnswer: 4 },
});

/** The stages as they last ended. */
export const CMD_WF_SW_RANK = command(Command.CMD_WF_SW_RANK, {
  isQuestion: true,
  request: { list: int32, ...window },
  outcomes: { done: [1, { ranking: json<{ rank: RankedEntrant[] }>({ rank: [] }) }], failed: 2, noAnswer: 3 },
});
/** This week's. */
export const CMD_WF_RANK = command(Command.CMD_WF_RANK, {
  isQuestion: true,
  request: { list: int32, ...window },
  outcomes: { done: [1, { ranking: json<StageRanking>({ rank: [] }) }], failed: 2, noAnswer: 3 },
});

export const CMD_WF_BRAVE_INFO = command(Command.CMD_WF_BRAVE_INFO, {
  request: { refresh: bool },
  outcomes: {
    done: [1, { refreshTimes: int32, info: json<ValourInfo>({ array: [] }), attempts }],
    failed: 2,
    closed: 3,
    noDiamonds: 4,
    noAnswer: 5,
  },
});
export const CMD_WF_BRAVE_BUYTIMES = command(Command.CMD_WF_BRAVE_BUYTIMES, {
  request: { count: int32 },
  outcomes: { done: [1, { attempts }], failed: 2, noDiamonds: 3, limit: 4, full: 5 },
});

/**
 * A valour duel moves the player on the ladder, so its result also carries the new place and
 * score. Might fights use `paid` alone.
 */
const duelled = { ...paid, rank: int32, score: int32 };
/**
 * fightEnds adds outcomes through the spread. A name repeated below it would replace its entry, so
 * keep the names and numbers distinct.
 */
export const CMD_WF_BRAVE_FIGHT = command(Command.CMD_WF_BRAVE_FIGHT, {
  request: { opponent: string },
  always,
  outcomes: {
    ...fightEnds(duelled, 7),
    failed: 3,
    noAttempts: 4,
    outdated: 5,
    noAnswer: 6,
  },
});

/**
 * Feeds both tabs of the valour reward screen: `wins` and `claimed` for the daily goals, `rank`
 * for the weekly places.
 */
export const CMD_WF_BRAVE_DAILYWIN = command(Command.CMD_WF_BRAVE_DAILYWIN, {
  isQuestion: true,
  outcomes: { done: [1, { wins: int32, claimed, rank: int32 }], failed: 2, noAnswer: 3 },
});
/**
 * `claimed` has two meanings here: inside `done` it is the updated list of claimed goals, and as
 * an outcome it refuses a goal that was claimed before. The reply does not repeat the win count,
 * so the caller has to keep it.
 */
export const CMD_WF_BRAVE_DAILYWIN_REWARD = command(Command.CMD_WF_BRAVE_DAILYWIN_REWARD, {
  request: { id: int32 },
  outcomes: { done: [1, { ...paid, claimed }], failed: 2, notYet: 3, claimed: 4 },
});

export const CMD_SW_INFO = command(Command.CMD_SW_INFO, {
  isQuestion: true,
  request: window,
  outcomes: {
    done: [1, { info: json<MightInfo>({ array: [] }), attempts }],
    failed: 2,
    closed: 3,
    notQualified: 4,
    noAnswer: 5,
  },
});
export const CMD_SW_BUYTIMES = command(Command.CMD_SW_BUYTIMES, {
  request: { count: int32 },
  outcomes: { done: [1, { attempts }], failed: 2, noDiamonds: 3, limit: 4 },
});

/** No sweeps mean a challenge. A sweep counts as won. */
export const CMD_SW_FIGHT = command(Command.CMD_SW_FIGHT, {
  request: { opponent: string, sweeps: int32 },
  always,
  outcomes: {
    ...fightEnds(paid, 9),
    failed: 3,
    noAttempts: 4,
    outdated: 5,
    limit: 6,
    noDiamonds: 7,
    noAnswer: 8,
  },
});
