/*
 * Describes what the welfare activities send and receive: request fields, and outcomes by number
 * with the data that a success carries. The info messages share one command and are told apart by
 * activity type, while each action has a command of its own. An action's success carries the same
 * piece of state as the matching info message, so a receiver can treat both answers alike.
 */
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { updateList } from '@/core/messages';
import { Command, command, int32, json, jsonList, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

/**
 * Spread into the success of every action here that grants something, next to that activity's own
 * state.
 */
const gains = { rewards: jsonList<Reward>(), updates: updateList };

/** Exchanges made today. */
const today = json<{ num: number }>();

/**
 * Outcome numbers belong to their command and cannot be copied across: `closed` is 4 here but 3
 * for the sign-in reward. `as const` keeps the names and numbers as literal types instead of
 * widening them.
 */
const exchanging = {
  request: { num: int32 },
  outcomes: {
    done: [1, { today, ...gains, yields: jsonList<{ value: number; times: number }>() }],
    failed: 2,
    invalid: 3,
    closed: 4,
    limit: 5,
    noDiamonds: 6,
  },
} as const;

export const SILVER_EXCHANGE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_银币, {
  outcomes: { done: [1, { today }], failed: 2 },
});
export const EXP_EXCHANGE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_武将, {
  outcomes: { done: [1, { today }], failed: 2 },
});
export const CMD_ACT_EXCHANGE_COIN = command(Command.CMD_ACT_EXCHANGE_COIN, exchanging);
export const CMD_ACT_EXCHANGE_EXP = command(Command.CMD_ACT_EXCHANGE_EXP, exchanging);

/**
 * The value type includes `undefined`, so a reader has to deal with a day that has no entry.
 */
export interface SignIn {
  /** By `daynum`. */
  reward: Record<number, number | undefined>;
}

const days = json<SignIn>();

export const SIGN_IN_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_签到, { outcomes: { done: [1, { days }], failed: 2 } });

export const CMD_ACT_LOGIN_REWARD = command(Command.CMD_ACT_LOGIN_REWARD, {
  request: { id: int32 },
  outcomes: { done: [1, { days, ...gains }], failed: 2, closed: 3, notYet: 4, claimed: 5 },
});

/** It is the red point that says whether a meal waits. */
export interface PalaceFeast {
  display: boolean;
  updatetime: number;
}

const feast = json<PalaceFeast>();

export const PALACE_FEAST_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_帝王盛宴, {
  outcomes: { done: [1, { feast }], failed: 2 },
});

/** Outside the mealtimes the answer is `notYet`. */
export const CMD_FEAST_REWARD = command(Command.CMD_FEAST_REWARD, {
  outcomes: { done: [1, { feast, ...gains }], failed: 2, claimed: 3, closed: 4, notYet: 5 },
});

const hoard = json<{ gold: number }>();

export const HOARD_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_一本万利, {
  outcomes: { done: [1, { hoard }], failed: 2 },
});

/**
 * Success reports the hoard again, so the display can take what is left from the answer instead of
 * assuming zero.
 */
export const CMD_ACT_VIP1_MAPREWARD = command(Command.CMD_ACT_VIP1_MAPREWARD, {
  outcomes: { done: [1, { hoard, ...gains }], failed: 2, empty: 3, closed: 4, vipTooLow: 5 },
});

/**
 * The id points to the terms in the tables and does not identify a place in the queue: two robbers
 * may share an id and differ in `fight`. Offers are handled from the front of the array.
 */
export interface MysteryOffer {
  id: number;
  /** A robber's combat power. */
  fight?: number;
  /** A sale's deadline. */
  endtime?: number;
}

const queue = json<{ array: MysteryOffer[] }>({ array: [] });

export const MYSTERY_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_神秘豪礼, {
  outcomes: { done: [1, { queue }], failed: 2 },
});

/** Gives up the first offer. */
export const CMD_ACT_SECRET_NEXT = command(Command.CMD_ACT_SECRET_NEXT, {
  outcomes: { done: [1, { unused: int32, queue }], failed: 2, empty: 3, closed: 4 },
});

/** Takes the first offer. */
export const CMD_ACT_SECRET_GET = command(Command.CMD_ACT_SECRET_GET, {
  outcomes: { done: [1, { queue, ...gains }], failed: 2, closed: 3, powerTooLow: 4, noDiamonds: 5, expired: 6 },
});

export const NOT_BOUGHT = -1;

export interface FlashSale {
  start: number;
  end: number;
  array: { id: number; buytime: number }[];
}

/**
 * This value supplies an empty list of packs but no `start` or `end`.
 */
const sale = json<FlashSale>({ array: [] });

export const FLASH_SALE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_限时抢购, {
  outcomes: { done: [1, { sale }], failed: 2 },
});

/** A pack for a higher VIP level is `unavailable`. */
export const CMD_ACT_PREEMPTIVE_BUY = command(Command.CMD_ACT_PREEMPTIVE_BUY, {
  request: { id: int32 },
  outcomes: { done: [1, { sale, ...gains }], failed: 2, bought: 3, closed: 4, unavailable: 5, noDiamonds: 6 },
});
