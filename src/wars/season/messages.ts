import { fightScript } from '@/core/fightScript';
import { Command, command, int32, json, jsonList, string } from '@/core/net';
import type { Avatar } from '@/core/records';
import type { Reward } from '@/core/rewards';

export interface SeasonAlliance {
  sid: number;
  name: string;
  /** What is written on its flag. */
  sname: string;
  flag: number;
  score: number;
}

export interface MatchedAlliance extends SeasonAlliance {
  /** The leader's name. */
  owner: string;
  power: number;
}

export interface SeasonOpponent {
  pcode: string | number;
  power: number;
  besthero?: { heroid: number };
  pinfo: { name: string; head: Avatar; vip: number; icon?: string; level: number };
}

export interface SeasonRecord {
  /** `nexttime` is the instant at which the state ends. */
  battle: { state: number; nexttime: number; round: number };
  player: {
    score: number;
    rank: number;
    weak: number;
    /** Challenges left, of `ttimes`. */
    rtimes: number;
    ttimes: number;
    /** The codes of those challenged in this round. */
    history?: (string | number)[];
  };
  union: MatchedAlliance;
  /** Missing in a round that the alliance sits out. */
  vsunion?: MatchedAlliance;
  /** The strongest first. */
  vslist?: SeasonOpponent[];
}

/** Only the first three alliances rank high enough, and of their members, not everybody qualifies. */
export const CMD_NEW_GANG_BATTLE_INFO = command(Command.CMD_NEW_GANG_BATTLE_INFO, {
  isQuestion: true,
  outcomes: { failed: 0, done: [1, { record: json<SeasonRecord>() }], closed: 2, rankTooLow: 8, notQualified: 9 },
});

const fought = { script: fightScript, rewards: jsonList<Reward>() };

export const CMD_NEW_GANG_BATTLE_FIGHT = command(Command.CMD_NEW_GANG_BATTLE_FIGHT, {
  request: { pcode: string },
  outcomes: {
    failed: 0,
    closed: 2,
    won: [3, fought],
    lost: [4, fought],
    alsoNoAttempts: 5,
    rankTooLow: 8,
    notQualified: 9,
    noAttempts: 10,
  },
});

export const NEW_GANGBATTLE_RANK_TYPE = { TYPE_GANG: 0, TYPE_PLAYER: 1 } as const;

export interface RankedMember {
  sid: number;
  /** His alliance. */
  uname: string;
  pinfo: { name: string; head: Avatar; vip: number };
  score: number;
}

export type SeasonRanking = { you: number } & (
  | { type: typeof NEW_GANGBATTLE_RANK_TYPE.TYPE_GANG; ranks: SeasonAlliance[] }
  | { type: typeof NEW_GANGBATTLE_RANK_TYPE.TYPE_PLAYER; ranks: RankedMember[] }
);

export const CMD_NEW_GANG_BATTLE_RANK = command(Command.CMD_NEW_GANG_BATTLE_RANK, {
  isQuestion: true,
  request: { type: int32 },
  outcomes: { failed: 0, done: [1, { ranking: json<SeasonRanking>({ ranks: [] }) }] },
});

const claimed = jsonList<number | string>();

export const CMD_NEW_GANG_BATTLE_REWARDINFO = command(Command.CMD_NEW_GANG_BATTLE_REWARDINFO, {
  isQuestion: true,
  outcomes: { failed: 0, done: [1, { claimed }], closed: 2 },
});

export const CMD_NEW_GANG_BATTLE_REWARD = command(Command.CMD_NEW_GANG_BATTLE_REWARD, {
  request: { id: int32 },
  outcomes: { failed: 0, done: [1, { rewards: jsonList<Reward>(), claimed }], closed: 2, notYet: 6, claimed: 7 },
});
