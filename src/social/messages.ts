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
  request: { type: int32, playerId: string },
  reply: { 1: { type: int32, playerId: string, detail: json<PlayerDetail>() } },
});
