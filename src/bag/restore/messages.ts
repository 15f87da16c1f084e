/*
 * Describes the two exchanges of batch restoring: asking for a range of the entries of one kind,
 * and restoring chosen ones for diamonds.
 */
import type { Material } from '@/core/bag/entries';
import { Command, command, int32, json, jsonList } from '@/core/net';
import type { Reward } from '@/core/rewards';

/**
 * Also the order of the dialog's tabs.
 */
export const RESTORE_KIND = { heroes: 0, equipment: 1 } as const;
/**
 * Sets both the limit on ticks and the number of altar cells.
 */
export const MOST_RESTORED = 5;

export const CMD_BAG_BATCH_LIST = command(Command.CMD_BAG_BATCH_LIST, {
  isQuestion: true,
  request: { kind: int32, start: int32, end: int32 },
  outcomes: { done: [1, { kind: int32, total: int32, entries: jsonList<Material>() }], failed: 2 },
});

export const CMD_BAG_BATCH_BACK = command(Command.CMD_BAG_BATCH_BACK, {
  request: { kind: int32, uniqueids: json<readonly number[]>() },
  outcomes: {
    done: [1, { unused: int32, restored: jsonList<{ uniqueid: number } | null>(), refund: jsonList<Reward>() }],
    failed: 2,
    noDiamonds: 3,
  },
});
