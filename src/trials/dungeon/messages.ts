import { fightScript } from '@/core/fightScript';
import { updateList } from '@/core/messages';
import { Command, command, fightEnds, int32, json, jsonList, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

const ZSFB_CMD_TYPE = { TYPE_INFO: 0, TYPE_CHANGEDIF: 1, TYPE_SHOP: 2 } as const;

export interface DungeonProgress {
  /** The one difficulty that can be fought, from 1. */
  hard: number;
  /** A stage that is not listed has none. */
  stars?: { id: number; star: number }[];
}

export interface StarShop {
  /** The rows that have been bought. */
  shops?: number[];
  sumstar: number;
}

export interface StarRankEntry {
  rank: number;
  name: string;
  vip: number;
  /** An avatar as JSON text, or empty. */
  head: string;
  star: number;
}

const progress = json<DungeonProgress>();
const shop = json<StarShop>();
const rewards = jsonList<Reward>();
const fought = { script: fightScript, display: rewards, star: int32, progress };

export const DUNGEON_INFO = part(Command.CMD_ZSFB_CMD, ZSFB_CMD_TYPE.TYPE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { progress }], starsTooLow: 2, levelTooLow: 50 },
});

export const DUNGEON_SHOP = part(Command.CMD_ZSFB_CMD, ZSFB_CMD_TYPE.TYPE_SHOP, {
  isQuestion: true,
  request: { page: int32 },
  outcomes: { done: [1, { shop }], starsTooLow: 2, levelTooLow: 50 },
});

/** `locked`: it is of another difficulty; `notYet`: the stage before has no star; `limit`: it has all three. */
export const CMD_ZSFB_FIGHT = command(Command.CMD_ZSFB_FIGHT, {
  request: { id: int32 },
  outcomes: { ...fightEnds(fought), failed: 4, locked: 5, notYet: 6, limit: 7, levelTooLow: 50 },
});

/** The player's place is -1 when he has none. */
export const CMD_ZSFB_RANK = command(Command.CMD_ZSFB_RANK, {
  isQuestion: true,
  outcomes: {
    done: [1, { entries: jsonList<StarRankEntry>(), place: int32, stars: int32 }],
    failed: 2,
    levelTooLow: 50,
  },
});

export const CMD_ZSFB_SHOP_BUY = command(Command.CMD_ZSFB_SHOP_BUY, {
  request: { id: int32 },
  outcomes: { done: [1, { rewards, updates: updateList, shop }], failed: 2, noDiamonds: 3, starsTooLow: 4, limit: 5 },
});
