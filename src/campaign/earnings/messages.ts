/*
 * Describes the two messages of the sweep, which share one command and differ in their type: 0
 * asks for the state of the day, 1 makes a sweep. The numbers in the answers become named
 * outcomes, which the popup handles by name.
 */
import { Command, json, jsonList, part } from '@/core/net';
import type { ExpBonuses } from '@/core/records';
import type { Reward } from '@/core/rewards';

const SWEEP_TYPE = { TYPE_INFO: 0, TYPE_SWEEP: 1 } as const;

export interface SweepInfo extends ExpBonuses {
  /** Sweeps allowed today, and made. */
  sum: number;
  used: number;
  /** In diamonds; 0 is free. */
  nextcost: number;
  /** What the next sweep yields. */
  preview: Reward[];
}

const info = json<SweepInfo>({ preview: [] });

export const SWEEP_INFO = part(Command.CMD_MAP_SWEEP_CMD, SWEEP_TYPE.TYPE_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { info }], failed: 2 },
});

/**
 * Not marked as a question, since it uses up a sweep and may cost diamonds. Its answer brings the
 * new state along, which saves asking again.
 */
export const SWEEP = part(Command.CMD_MAP_SWEEP_CMD, SWEEP_TYPE.TYPE_SWEEP, {
  outcomes: { done: [1, { info, rewards: jsonList<Reward>() }], failed: 2, noDiamonds: 3, limit: 4 },
});
