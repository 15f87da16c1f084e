import { bool, Command, command, int32, json, jsonList } from '@/core/net';
import type { Reward } from '@/core/rewards';

/** A lucky result has `crit` in a batch, and `crit2` otherwise. */
export interface MixResult {
  id: number;
  crit?: boolean;
  crit2?: boolean;
}

/** `type` is heroes or equipment, as in `MIX_TYPE`. For a batch the server chooses the materials. */
export const CMD_MIX_DATA = command(Command.CMD_MIX_DATA, {
  request: { type: int32, quality: int32, batch: bool, count: int32, materials: json<readonly number[]>() },
  always: { type: int32, batch: bool },
  outcomes: {
    done: [1, { results: jsonList<MixResult>() }],
    noSilver: 2,
    wrongQuality: 3,
    noTarget: 4,
    full: 5,
    noItems: 6,
  },
  failure: 'noTarget',
});

export const CMD_RUNE_MIX_NUM = command(Command.CMD_RUNE_MIX_NUM, {
  isQuestion: true,
  outcomes: { done: [1, { papers: jsonList<{ id: number; num: number }>() }], failed: 2 },
});

/** `paper` is the one that is used up. */
export const CMD_RUNE_MIX = command(Command.CMD_RUNE_MIX, {
  request: { paper: int32, count: int32 },
  outcomes: { done: [1, { rewards: jsonList<Reward>() }], noSilver: 2, noItems: 3, limit: 4 },
  failure: 'limit',
});
