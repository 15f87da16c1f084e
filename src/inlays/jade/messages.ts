/*
 * Declares the commands for wearing, counting and combining jade, with the shape of each request
 * and the number that stands for each outcome.
 */
import type { JadeCounts } from '@/core/bag/jade';
import { Command, command, int32, jsonList, jsonPartial } from '@/core/net';
import type { Reward } from '@/core/rewards';
import { inlayMessage } from '../messages';

export interface WornJade {
  pos: number;
  jewelid: number;
}

export const GEM_BAG_TYPE = { TYPE_ALL: 1, TYPE_APPOINT: 2 } as const;
export const GEM_MIX_MODE = { once: 0, all: 1 } as const;

export const CMD_GEM_EQUIP = command(Command.CMD_GEM_EQUIP, inlayMessage<WornJade>());

/**
 * Sends no fields. The counts are partial: a jade id may be missing from them, and readers must
 * take that as 0.
 */
export const CMD_GEM_NUM = command(Command.CMD_GEM_NUM, {
  isQuestion: true,
  outcomes: { done: [1, { counts: jsonPartial<JadeCounts>() }], failed: 2 },
});

/** `jewelid` is what goes in. */
export const CMD_GEM_MIX = command(Command.CMD_GEM_MIX, {
  request: { jewelid: int32, mode: int32 },
  outcomes: {
    done: [1, { rewards: jsonList<Reward>(), counts: jsonPartial<JadeCounts>() }],
    noItems: 2,
    limit: 3,
    locked: 4,
    failed: 5,
  },
});
