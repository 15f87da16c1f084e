import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { Command, command, int32, json, jsonList, part } from '@/core/net';
import { type Reward, updateList } from '@/core/session';

const gains = { rewards: jsonList<Reward>(), updates: updateList };

/** Exchanges made today. */
const today = json<{ num: number }>();

/** 4: not open, 5: beyond the day's limit, 6: too few diamonds. */
const exchanging = {
  request: { num: int32 },
  reply: { 1: { today, ...gains, yields: jsonList<{ value: number; times: number }>() } },
};

export const SILVER_EXCHANGE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_银币, { reply: { 1: { today } } });
export const EXP_EXCHANGE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_武将, { reply: { 1: { today } } });
export const CMD_ACT_EXCHANGE_COIN = command(Command.CMD_ACT_EXCHANGE_COIN, exchanging);
export const CMD_ACT_EXCHANGE_EXP = command(Command.CMD_ACT_EXCHANGE_EXP, exchanging);

export interface SignIn {
  /** By `daynum`. */
  reward: Record<number, number | undefined>;
}

const days = json<SignIn>();

export const SIGN_IN_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_签到, { reply: { 1: { days } } });

/** 3: not open, 4: not reached, 5: claimed already. */
export const CMD_ACT_LOGIN_REWARD = command(Command.CMD_ACT_LOGIN_REWARD, {
  request: { id: int32 },
  reply: { 1: { days, ...gains } },
});

/** It is the red point that says whether a meal waits. */
export interface PalaceFeast {
  display: boolean;
  updatetime: number;
}

const feast = json<PalaceFeast>();

export const PALACE_FEAST_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_帝王盛宴, { reply: { 1: { feast } } });

/** 3: eaten already, 4: not open, 5: no mealtime. */
export const CMD_FEAST_REWARD = command(Command.CMD_FEAST_REWARD, { reply: { 1: { feast, ...gains } } });

const hoard = json<{ gold: number }>();

export const HOARD_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_一本万利, { reply: { 1: { hoard } } });

/** 3: nothing there, 4: not open, 5: no VIP. */
export const CMD_ACT_VIP1_MAPREWARD = command(Command.CMD_ACT_VIP1_MAPREWARD, { reply: { 1: { hoard, ...gains } } });

export interface MysteryOffer {
  id: number;
  /** A robber's combat power. */
  fight?: number;
  /** A sale's deadline. */
  endtime?: number;
}

const queue = json<{ array: MysteryOffer[] }>();

export const MYSTERY_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_神秘豪礼, { reply: { 1: { queue } } });

/** Gives up the first offer. 3: there is none, 4: not open. */
export const CMD_ACT_SECRET_NEXT = command(Command.CMD_ACT_SECRET_NEXT, { reply: { 1: { unused: int32, queue } } });

/** Takes the first offer. 3: not open, 4: too weak, 5: too few diamonds, 6: too late. */
export const CMD_ACT_SECRET_GET = command(Command.CMD_ACT_SECRET_GET, { reply: { 1: { queue, ...gains } } });

export const NOT_BOUGHT = -1;

export interface FlashSale {
  start: number;
  end: number;
  array: { id: number; buytime: number }[];
}

const sale = json<FlashSale>();

export const FLASH_SALE_INFO = part(Command.CMD_ACT_INFO, ACT.TYPE_限时抢购, { reply: { 1: { sale } } });

/** 3: bought already, 4: not open, 5: not for this player, 6: too few diamonds. */
export const CMD_ACT_PREEMPTIVE_BUY = command(Command.CMD_ACT_PREEMPTIVE_BUY, {
  request: { id: int32 },
  reply: { 1: { sale, ...gains } },
});
