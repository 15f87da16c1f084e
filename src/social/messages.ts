import type { FormationEntry } from '@/core/heroes/records';
import { Command, command, int32, json, string } from '@/core/net';

/** Where the wish to see another player comes from. */
export const PLAYER_DETAIL_TYPE = { TYPE_聊天好友: 0, TYPE_排行榜: 1, TYPE_竞技场: 2, TYPE_其他: 3 } as const;
export type PLAYER_DETAIL_TYPE = (typeof PLAYER_DETAIL_TYPE)[keyof typeof PLAYER_DETAIL_TYPE];

export interface ShownHero extends FormationEntry {
  power: number;
}

export interface PlayerDetail {
  name: string;
  level: number;
  fight: number;
  viplv: number;
  /** JSON text of an `Avatar`. */
  head: string;
  /** JSON text of `ShownHero[]`. */
  formation: string;
}

export const CMD_PLAYER_DETAIL = command(Command.CMD_PLAYER_DETAIL, {
  isQuestion: true,
  request: { type: int32, playerId: string },
  outcomes: { done: [1, { type: int32, playerId: string, detail: json<PlayerDetail>() }], failed: 2 },
});

export const RANK_TYPE = {
  TYPE_LEVEL: 0,
  TYPE_FIGHT: 1,
  TYPE_OFFICAL: 2,
  TYPE_ARENA: 3,
  TYPE_ROUND: 4,
  TYPE_BESTHERO: 5,
  TYPE_GANG_FIGHT: 6,
  TYPE_GANG_LEVEL: 7,
} as const;
export type RANK_TYPE = (typeof RANK_TYPE)[keyof typeof RANK_TYPE];

export interface RankEntry {
  rank: number;
  name: string;
  /** What is ranked: a level, a power, a stage id. */
  value: number;
}

/** An entry of any ranking but the two of alliances. */
export interface PlayerRankEntry extends RankEntry {
  uid: number;
  code: string;
  /** JSON text of an `Avatar`, or empty. */
  head: string;
  vip: number;
  level: number;
  /** Both are the combat power. */
  fight: number;
  power: number;
  sid: number;
  offical: number;
  /** JSON text of `{ heroid, adv }`. */
  besthero: string;
  /** How often he has been worshipped. */
  worship: number;
}

export interface RankInfo {
  /** In the order of the places. Missing when the ranking has no data. */
  20?: RankEntry[];
  /** The rank is -1 for a player who is not among them. */
  self: { rank: number; value: number; power?: number };
}

export const CMD_RANK_INFO = command(Command.CMD_RANK_INFO, {
  isQuestion: true,
  request: { type: int32 },
  outcomes: { done: [1, { ranking: json<RankInfo>() }], failed: 2, levelTooLow: 3 },
});
