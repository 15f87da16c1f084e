/*
 * Declares the feast's two requests: one for its state, one for taking what stands at a position
 * of a day. Both bring a FeastState when they succeed, so a panel can redraw from either answer.
 */
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { updateList } from '@/core/messages';
import { Command, command, int32, json, jsonList, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

export interface FeastDayState {
  /** Summons for diamonds. */
  count?: number;
  /** Exchanges made. */
  index?: number;
  /** Whether a chest is claimed, or how often goods were bought. */
  [position: number]: number | boolean | undefined;
}

/**
 * Days are keyed by number beside the start. One without an entry reads as undefined.
 */
export interface FeastState {
  start: number;
  [day: number]: FeastDayState | undefined;
}

const feast = json<FeastState>();

export const FEAST_INFO = part(Command.CMD_ACT_INFO, ACTIONLIST_TYPE.TYPE_七日盛宴, {
  outcomes: { done: [1, { feast }], failed: 2 },
});

export const CMD_ACT_SEVEN2_REWARD = command(Command.CMD_ACT_SEVEN2_REWARD, {
  request: { day: int32, position: int32 },
  outcomes: {
    done: [1, { feast, rewards: jsonList<Reward>(), updates: updateList }],
    failed: 2,
    claimed: 3,
    closed: 4,
    unavailable: 5,
    noDiamonds: 6,
  },
});
