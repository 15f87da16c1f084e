/*
 * Declares the three commands of the boss ladder: asking for it, fighting and claiming. Each pairs
 * the reply's outcome numbers with names and lists the fields that come with them. state.ts and
 * GangBossLayer hang their handlers on those names, so a rename must reach both.
 */
import type { AllyRecord } from '@/battle/replay/AIController';
import { fightScript } from '@/core/fightScript';
import { updateList } from '@/core/messages';
import { Command, command, fightEnds, int32, int64, json, jsonList, jsonPartial } from '@/core/net';
import type { GangRecord } from '@/core/records';
import type { Reward } from '@/core/rewards';

export interface BossLadder {
  /** The level of the first boss who is still alive. */
  boss: number;
  /** His life in percent. */
  rate: number;
  /** Who dealt the most to each fallen boss, from the first. */
  dplist?: { name: string }[];
}

const ladder = json<BossLadder>();
/** Levels. */
const claimed = jsonList<number>();
const granted = { rewards: jsonList<Reward>(), updates: updateList };

export const CMD_GANG_BOSS_INFO = command(Command.CMD_GANG_BOSS_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { fightNum: int32, claimed, ladder }], failed: 2 },
});

/**
 * The levels already claimed are not part of a fight's reply, so whoever stores it must carry them
 * over.
 */
const fought = {
  totalDamage: int64,
  gang: jsonPartial<GangRecord>(),
  ladder,
  npcs: jsonList<AllyRecord>(),
  script: fightScript,
  fightNum: int32,
  ...granted,
};

export const CMD_GANG_BOSS_FIGHT = command(Command.CMD_GANG_BOSS_FIGHT, {
  request: { level: int32 },
  outcomes: { ...fightEnds(fought), failed: 4, noAttempts: 5, outdated: 6, levelTooLow: 50 },
});

export const CMD_GANG_BOSS_REWRAD = command(Command.CMD_GANG_BOSS_REWRAD, {
  request: { level: int32 },
  outcomes: { done: [1, { claimed, ladder, ...granted }], failed: 2, claimed: 3 },
});
