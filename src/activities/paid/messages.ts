import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { updateList } from '@/core/messages';
import { Command, command, int32, json, jsonList, jsonPartial, part, string } from '@/core/net';
import type { Reward } from '@/core/rewards';

const gains = { rewards: jsonList<Reward>(), updates: updateList };
const byId = { id: int32 };

export interface Fund {
  isbuy: boolean;
  [instalment: number]: number | undefined;
}

const fund = json<Fund>();

export const FUND_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_成长, { outcomes: { done: [1, { fund }], failed: 2 } });

export const CMD_ACT_GROW_FUND_BUY = command(Command.CMD_ACT_GROW_FUND_BUY, {
  outcomes: { done: [1, { fund }], failed: 2, bought: 3, closed: 4, vipTooLow: 5, noDiamonds: 6 },
});

export const CMD_ACT_GROW_FUND_GET = command(Command.CMD_ACT_GROW_FUND_GET, {
  request: byId,
  outcomes: { done: [1, { unused: int32, fund, ...gains }], failed: 2, claimed: 3, closed: 4, notYet: 5 },
});

export interface SingleRecharges {
  end: number;
  /** By row id, each a JSON text of `{ get, total }`: claims made and payments counted. */
  reward: Record<number, string | undefined>;
}

export interface RechargeTotal {
  group: number;
  /** Yuan paid. */
  gold: number;
  end: number;
  /** The claimed rows. */
  reward: number[];
}

const singles = json<SingleRecharges>();
const total = json<RechargeTotal>({ reward: [] });

export const SINGLE_RECHARGE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_单充, {
  outcomes: { done: [1, { singles }], failed: 2 },
});
export const TOTAL_RECHARGE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_累充, {
  outcomes: { done: [1, { total }], failed: 2 },
});
export const DAILY_RECHARGE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_单日累充, {
  outcomes: { done: [1, { total }], failed: 2 },
});

const NOT_CLAIMED = { failed: 2, claimed: 3, closed: 4, notYet: 5 } as const;
const claimOfTotal = { request: byId, outcomes: { done: [1, { total, ...gains }], ...NOT_CLAIMED } } as const;

export const CMD_ACT_ADDPAY_REWARD = command(Command.CMD_ACT_ADDPAY_REWARD, claimOfTotal);
export const CMD_ACT_TODAY_ADDPAY_REWARD = command(Command.CMD_ACT_TODAY_ADDPAY_REWARD, claimOfTotal);
export const CMD_ACT_SINGLE_REWARD = command(Command.CMD_ACT_SINGLE_REWARD, {
  request: byId,
  outcomes: { done: [1, { singles, ...gains }], ...NOT_CLAIMED },
});

export interface Card {
  /** When it expires. */
  time: number;
  /** The last claim. */
  rewardtime: number;
}

export type Cards = Record<'month' | 'week', Card>;

const cards = json<Cards>();

export const CARDS_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_月卡, { outcomes: { done: [1, { cards }], failed: 2 } });

export const CMD_ACT_CARD_REWARD = command(Command.CMD_ACT_CARD_REWARD, {
  request: { card: string },
  outcomes: { done: [1, { cards, ...gains }], failed: 2, closed: 3, noCard: 4, claimed: 5 },
});

export interface Plan {
  buytime: number;
  /** The row of the day. */
  curid: number;
  /** The claimed rows. */
  array: number[];
}

/** By the plan's number. */
export type Plans = Record<number, Plan | null | undefined>;

const plans = jsonPartial<Plans>();

export const PLANS_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_资助商贾, {
  outcomes: { done: [1, { plans }], failed: 2 },
});

export const CMD_ACT_FINANCIAL_BUY = command(Command.CMD_ACT_FINANCIAL_BUY, {
  request: { plan: int32 },
  outcomes: { done: [1, { plans }], failed: 2, bought: 3, closed: 4, levelTooLow: 5, vipTooLow: 6, noDiamonds: 7 },
});

/** Any row but that of the day is `unavailable`. */
export const CMD_ACT_FINANCIAL_GET = command(Command.CMD_ACT_FINANCIAL_GET, {
  request: byId,
  outcomes: { done: [1, { unused: int32, plans, ...gains }], failed: 2, claimed: 3, closed: 4, unavailable: 5 },
});

/** By tier id: when its sale ends, and the goods that were bought. */
export type Tiers = Record<number, { time: number; items: number[] } | undefined>;

const tiers = jsonPartial<Tiers>();

export const LEVEL_PACKS_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_等级礼包, {
  outcomes: { done: [1, { tiers }], failed: 2 },
});

/** Sells goods for diamonds; for a paid package it only allows the payment. */
export const CMD_ACT_GRADE_PACK_BUY = command(Command.CMD_ACT_GRADE_PACK_BUY, {
  request: { tier: int32, goods: int32 },
  outcomes: {
    done: [1, { unused: int32, goods: int32, tiers, ...gains }],
    failed: 2,
    bought: 3,
    closed: 4,
    noDiamonds: 5,
  },
});

export interface Specials {
  /** The place of today's row in its table. */
  index: number;
  /** The charges bought today. */
  buyarray: number[];
  /** Seconds. */
  resttime: number;
}

export const SPECIALS_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_今日特惠, {
  outcomes: { done: [1, { specials: json<Specials>({ buyarray: [] }) }], failed: 2 },
});

/** Allows the payment of a charge. */
export const CMD_ACT_JRTH_PREBUY = command(Command.CMD_ACT_JRTH_PREBUY, {
  isQuestion: true,
  leadsToPayment: true,
  request: byId,
  outcomes: { done: [1, byId], failed: 2, closed: 3, bought: 4 },
});

export interface Subscription {
  id: number;
  buytime: number;
  /** The last claim. */
  gettime: number;
}

export interface Subscriptions {
  array: Subscription[];
}

const subscriptions = json<Subscriptions>({ array: [] });

export const SUBSCRIPTIONS_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_江东富商, {
  outcomes: { done: [1, { subscriptions }], failed: 2 },
});

/** Claimed today, or run out: `unavailable`. */
export const CMD_ACT_TREASURY_GET = command(Command.CMD_ACT_TREASURY_GET, {
  request: byId,
  outcomes: {
    done: [1, { subscriptions, ...gains }],
    failed: 2,
    bought: 3,
    closed: 4,
    unavailable: 5,
    noSubscription: 6,
  },
});

export const SUPREME_DAY = { claimable: 0, claimed: 1 } as const;

export interface Supreme {
  isbuy: boolean;
  /** Of the sale. */
  end: number;
  buytime: number;
  /** From 0, the day of purchase: a `SUPREME_DAY`. Anything else has lapsed. */
  [day: number]: number | undefined;
}

const supreme = json<Supreme>();

export const SUPREME_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_至尊礼包, {
  outcomes: { done: [1, { supreme }], failed: 2 },
});

/** Not bought, or run out: `noPack`. */
export const CMD_ACT_SUPER_GET = command(Command.CMD_ACT_SUPER_GET, {
  outcomes: { done: [1, { unused: int32, supreme, ...gains }], failed: 2, claimed: 3, closed: 4, noPack: 5 },
});
