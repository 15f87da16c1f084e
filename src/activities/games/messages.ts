/*
 * Describes what the games ask the server and what it can answer, together with the types of the
 * states that the answers carry. A command lists its request fields and its outcomes by name;
 * screens give a handler per name, while the numbers stay here. Most actions answer with the whole
 * new state beside the gains, so a screen needn't ask for it again after a play or a claim.
 */
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { updateList } from '@/core/messages';
import { bool, Command, command, int32, json, jsonList, jsonOrNothing, part } from '@/core/net';
import type { Reward } from '@/core/rewards';

/**
 * Spread into the outcomes that pay something: the rewards are what was won, the updates are new
 * totals.
 */
const gains = { rewards: jsonList<Reward>(), updates: updateList };
const byId = { id: int32 };

/** By row id. */
export type Counts = Record<number, number | undefined>;

// The happy wheel.

export interface Wheel {
  /**
   * This and the other optional fields may be absent from the JSON, so readers have to provide for
   * undefined.
   */
  starttime?: number;
  endtime: number;
  /** Of the next spin; 0 while it is free. */
  cost: number;
  /** Free spins used today. */
  times: number;
  /**
   * Counts towards the boxes, unlike times, which counts the free spins of a day.
   */
  totaltimes?: number;
}

export interface WheelShop {
  shop?: Counts;
  itemcount: number;
}

export interface WheelBoxes {
  totaltimes: number;
  redeemed?: Counts;
}

export const CMD_ACT_HLZP_INFO = command(Command.CMD_ACT_HLZP_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { info: json<Wheel>() }], failed: 2, closed: 4 },
});

/** `prize` is the id of the cell's row. */
export const CMD_ACT_HLZP_ROLL = command(Command.CMD_ACT_HLZP_ROLL, {
  request: { type: int32 },
  outcomes: { done: [1, { info: json<Wheel>(), prize: int32, ...gains }], failed: 2, closed: 4, noDiamonds: 6 },
});

export const CMD_ACT_HLZP_SHOP_INFO = command(Command.CMD_ACT_HLZP_SHOP_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { info: json<WheelShop>() }], failed: 2, closed: 4 },
});

/**
 * The numbers belong to the single command: limit is 5 and noItems 6 here, but
 * CMD_ACT_ZHXY_EXCHANGE has them as 5 and 4. Copying a table from one to another would mix up the
 * refusals.
 */
export const CMD_ACT_HLZP_SHOP_BUY = command(Command.CMD_ACT_HLZP_SHOP_BUY, {
  request: byId,
  outcomes: { done: [1, { info: json<WheelShop>(), ...gains }], failed: 2, closed: 4, limit: 5, noItems: 6 },
});

export const CMD_ACT_HLZP_SHOP2_INFO = command(Command.CMD_ACT_HLZP_SHOP2_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { info: json<WheelBoxes>() }], failed: 2, closed: 4 },
});

export const CMD_ACT_HLZP_SHOP2_BUY = command(Command.CMD_ACT_HLZP_SHOP2_BUY, {
  request: byId,
  outcomes: { done: [1, { info: json<WheelBoxes>(), ...gains }], failed: 2, closed: 4, notYet: 5, claimed: 6 },
});

// The lucky slot.

export interface Slot {
  /** Draws made. */
  times: number;
  /** Draws left. */
  num: number;
  end?: number;
}

/**
 * Several activities share CMD_ACT_INFO, and the activity type tells their parts apart. These
 * parts know no closed outcome, unlike the wheel's own commands.
 */
export const SLOT_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_幸运摇奖, {
  outcomes: { done: [1, { info: json<Slot>() }], failed: 2 },
});

/**
 * The rewards are spelled out instead of taken from gains, because here they may be missing; a
 * handler has to cope with a draw without any.
 */
export const CMD_ACT_LUCKY_GET = command(Command.CMD_ACT_LUCKY_GET, {
  outcomes: {
    done: [1, { unused: int32, info: json<Slot>(), rewards: jsonOrNothing<Reward[]>(), updates: updateList }],
    failed: 2,
    noAttempts: 3,
    closed: 4,
    noDiamonds: 5,
  },
});

// The rare summon.

export interface RareSummon {
  /** A `ZHXY_UI_TYPE`. */
  group: number;
  /**
   * Draws made so far, which the screen measures against the goals of the boxes.
   */
  times: number;
  /** The claimed ones. */
  box?: (number | string)[];
  /** In seconds from now. */
  freetime: number;
  /**
   * Also counted in seconds from now: a summon with 60 here is over a minute later.
   */
  endtime: number;
  /** What the shop takes, and how many the player has. */
  item: { id: number; num: number };
  shop?: { id: number | string; num: number }[];
}

/**
 * Draws, boxes and the exchange all answer with this, so each success brings the full state of the
 * summon.
 */
const rareGains = { unused: int32, info: json<RareSummon>(), ...gains };

export const RARE_SUMMON_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_召唤稀有, {
  outcomes: { done: [1, { info: json<RareSummon>() }], failed: 2 },
});

/** One draw or ten. */
export const CMD_ACT_ZHXY_CALL = command(Command.CMD_ACT_ZHXY_CALL, {
  request: { num: int32 },
  outcomes: { done: [1, rareGains], failed: 2, closed: 3, noDiamonds: 4 },
});
/**
 * The id is that of the box's row, the same one that then turns up in the list of claimed boxes.
 */
export const CMD_ACT_ZHXY_BOX = command(Command.CMD_ACT_ZHXY_BOX, {
  request: byId,
  outcomes: { done: [1, rareGains], failed: 2, closed: 3, notYet: 4, claimed: 5 },
});
export const CMD_ACT_ZHXY_EXCHANGE = command(Command.CMD_ACT_ZHXY_EXCHANGE, {
  request: byId,
  outcomes: { done: [1, rareGains], failed: 2, closed: 3, noItems: 4, limit: 5 },
});

// Both board games.

export interface BoardGameState {
  /**
   * The type serves both board games, so the fields that belong to the other one stay empty; start
   * and end are common to both.
   */
  start: number;
  end: number;
  /** Yuan recharged, and the steps of that ladder that are claimed. */
  pay: number;
  /**
   * Holds row ids. If it is missing, no step of the ladder counts as claimed.
   */
  payreward?: number[];
  /**
   * When the daily gift was last taken; null and a missing value both count as never.
   */
  dailyrewardtime?: number | null;
  /** Of the dice board; `rate` multiplies the next landing. */
  curstep?: number;
  rate?: number;
  stepreward?: number[];
  /** Of the whack-and-guess game. */
  score?: number;
  scorereward?: number[];
}

const info = json<BoardGameState>();
/**
 * Shared by the recharge, step and score ladders of both games. The `as const` keeps the pair
 * behind done a tuple; without it, the type would widen to an array of mixed members.
 */
const ladderClaim = {
  request: byId,
  outcomes: { done: [1, { info, ...gains }], failed: 2, claimed: 3, closed: 4, notYet: 5 },
} as const;
/**
 * Needs no id, as a game has one daily gift, and no notYet, as the gift has no condition.
 */
const dailyClaim = {
  outcomes: { done: [1, { unused: int32, info, ...gains }], failed: 2, claimed: 3, closed: 4 },
} as const;

export const DICE_BOARD_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_富甲天下, {
  outcomes: { done: [1, { info }], failed: 2 },
});
/**
 * The answer tells the end of the roll at once: from step 13 with 4 steps, info already says 17.
 * The number of dice left comes along, so the bag needn't be asked.
 */
export const CMD_ACT_RICH_RND = command(Command.CMD_ACT_RICH_RND, {
  outcomes: { done: [1, { diceLeft: int32, steps: int32, info, ...gains }], failed: 2, noItems: 3, closed: 4 },
});
export const CMD_ACT_RICH_PAY_REWARD = command(Command.CMD_ACT_RICH_PAY_REWARD, ladderClaim);
export const CMD_ACT_RICH_STEP_REWARD = command(Command.CMD_ACT_RICH_STEP_REWARD, ladderClaim);
export const CMD_ACT_RICH_DAILY = command(Command.CMD_ACT_RICH_DAILY, dailyClaim);

export const WHACK_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_敲敲乐, { outcomes: { done: [1, { info }], failed: 2 } });
/**
 * The id is the row of the chosen reward. A lost guess is also done, with isWon false, and its
 * info still carries the new score.
 */
export const CMD_ACT_GUESS_RND = command(Command.CMD_ACT_GUESS_RND, {
  request: byId,
  outcomes: { done: [1, { isWon: bool, info, ...gains }], failed: 2, noItems: 3, closed: 4 },
});
export const CMD_ACT_GUESS_PAY_REWARD = command(Command.CMD_ACT_GUESS_PAY_REWARD, ladderClaim);
export const CMD_ACT_GUESS_SCORE_REWARD = command(Command.CMD_ACT_GUESS_SCORE_REWARD, ladderClaim);
export const CMD_ACT_GUESS_DAILY = command(Command.CMD_ACT_GUESS_DAILY, dailyClaim);

// The hero roster.

export interface Roster {
  endtime: number | string;
  group: number;
  /** Today's exchanges. */
  shop?: Counts;
}

export const CMD_ACT_DJP_INFO = command(Command.CMD_ACT_DJP_INFO, {
  isQuestion: true,
  outcomes: { done: [1, { info: json<Roster>() }], failed: 2, closed: 4 },
});

/**
 * Has the same outcome numbers as the wheel's shop, but answers with a Roster.
 */
export const CMD_ACT_DJP_EXCHANGE = command(Command.CMD_ACT_DJP_EXCHANGE, {
  request: byId,
  outcomes: { done: [1, { info: json<Roster>(), ...gains }], failed: 2, closed: 4, limit: 5, noItems: 6 },
});
