import { fightScript } from '@/core/fightScript';
import { updateList } from '@/core/messages';
import { by, Command, command, fightEnds, int32, int64, json, jsonList, jsonPartial } from '@/core/net';
import type { Reward } from '@/core/rewards';

/** One alliance's part in a siege. The first of a held city also names who is shown for it. */
export interface Besieger {
  name: string;
  hurt: number;
  /** Its share, in percent. */
  rate: number;
  ownername?: string;
  ownerlevel?: number;
  ownerviplv?: number;
  /** An avatar as JSON text. */
  ownerhead?: string;
  /** JSON text with a `heroid`. */
  ownerbesthero?: string;
}

export interface Holding {
  cityid: number;
  /** 0 or less while nobody holds it. */
  unionid: number;
  unionname?: string;
}

export interface CityRecord extends Holding {
  isfight: number;
  /** The life that is left, in percent. */
  rate: number;
  unionflag?: number;
  unionsimplename?: string;
  /** The power of the defenders, or of the occupier. */
  fight: number;
  array?: Besieger[];
}

export interface CountInfo {
  num: number;
  /** Today. */
  buy: number;
}

const countInfo = json<CountInfo>();

export const CMD_XMZ_INFO = command(Command.CMD_XMZ_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { cities: jsonList<CityRecord>(), countInfo, endTime: int64 }], failed: 2, closed: 3 },
});

/** Full: he would hold more than a day's. */
export const CMD_XMZ_BUY = command(Command.CMD_XMZ_BUY, {
  request: { num: int32 },
  outcomes: { done: [1, { countInfo }], failed: 2, noDiamonds: 3, limit: 4, full: 5 },
});

const FOUGHT = {
  script: fightScript,
  rewards: jsonList<Reward>(),
  updates: updateList,
  damage: json<{ hurt: number; rate: number }>(),
};

/** One attack needs no level, three at once do. */
export const CMD_XMZ_FIGHT = command(Command.CMD_XMZ_FIGHT, {
  request: { cityid: int32, times: int32 },
  outcomes: {
    ...fightEnds(FOUGHT, 9),
    failed: 3,
    outdated: 4,
    noAnswer: 5,
    closed: 6,
    noAttempts: 7,
    levelTooLow: 8,
  },
});

export interface LogRow {
  name: string;
  num: number;
}

export const CMD_XMZ_CITY_LOG = command(Command.CMD_XMZ_CITY_LOG, {
  isQuestion: true,
  request: { cityid: int32, start: int32, end: int32 },
  outcomes: { done: [1, { attacks: int32, total: int32, rows: jsonList<LogRow>() }], failed: 2 },
});

const claimed = jsonPartial<{ array: number[] }>();

export const CMD_XMZ_CITY_REWARD = command(Command.CMD_XMZ_CITY_REWARD, {
  request: { cityid: int32 },
  outcomes: {
    done: [1, { claimed, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    notYet: 3,
    claimed: 4,
  },
});

export const XMZ_RANK_TYPE = { cities: 0, alliances: 1, players: 2 } as const;

export interface Placed {
  rank: number;
  name: string;
  level: number;
  /** An alliance's points, or a player's damage. */
  value: number;
  /** Of an alliance. */
  flag?: number;
  simplename?: string;
  count?: number;
  /** Of a player. */
  head?: string;
  viplv?: number;
}

export interface Places {
  rank?: Placed[];
  self?: { rank: number; value: number };
}

const places = { places: jsonPartial<Places>() };

export const CMD_XMZ_CITY_RANK = command(Command.CMD_XMZ_CITY_RANK, {
  isQuestion: true,
  request: { type: int32 },
  outcomes: {
    done: [
      1,
      {
        type: int32,
        document: by('type', { 0: { holdings: jsonPartial<{ rank: Holding[] }>() }, 1: places, 2: places }),
        claimed,
        minLevel: int32,
        count: int32,
      },
    ],
    failed: 2,
  },
});
