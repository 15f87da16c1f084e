/*
 * Works out what can be bought or claimed in the paid activities, from table rows and the state
 * the server sent. The functions change nothing, and those that depend on time take the present
 * moment as an argument. Daily claims go by the server's calendar day, not by 24 hours since the
 * last one. The resulting state words drive the panels, and the lengths set here also appear in
 * the texts.
 */
import { DAY, serverDay } from '@/core/clock';
import * as limits from '@/core/formulas/limits';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { type ClaimState, claimState, rewardsOf } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { commodityRow, costOf, goodsOf } from '@/shop/commodities';
import { CHARGE_TYPE, chargeRow } from '@/shop/tables';
import { type Card, type Plan, SUPREME_DAY, type Subscription, type Supreme } from './messages';
import type { SingleRechargeRow, TierRow } from './tables';

export const productOfType = (type: CHARGE_TYPE) => getJsonDataById(res.Json.JSON_Charge, 'type', type);

const isSameDay = (a: number, b: number) => serverDay(a) === serverDay(b);

export interface SingleCount {
  get: number;
  total: number;
}

/**
 * With num 3, one claim and two payments leave one to claim, as 2 > 1. After the second claim the
 * row waits for another payment, and after the third it is used up.
 */
export const singleState = ({ num }: SingleRechargeRow, { get, total }: SingleCount) =>
  claimState(get >= num, total > get);

export const CARDS = {
  month: { group: 1, days: 30, type: CHARGE_TYPE.monthCard },
  week: { group: 3, days: 7, type: CHARGE_TYPE.weekCard },
} as const;
export type CardKind = keyof typeof CARDS;
export const CARD_KINDS = Object.keys(CARDS) as CardKind[];

/**
 * If several rows match, the last one counts; if none does, the result is 0.
 */
export const cardDiamonds = (kind: CardKind, receive: number) =>
  tableRows(res.Json.JSON_ActPrivilege)
    .filter((row) => row.group === CARDS[kind].group && row.receive === receive)
    .at(-1)?.rewardnum ?? 0;

/**
 * The card still counts at the very moment of its expiry. A rewardtime of 0 or less means no claim
 * yet and must not be compared as a date.
 */
export function cardState(card: Card | undefined, now: number): ClaimState {
  if (!card || now > card.time) return 'notYet';
  return claimState(card.rewardtime > 0 && isSameDay(card.rewardtime, now), true);
}

export const PLANS = [
  {
    plan: 1,
    price: limits.zizhushangguhuafei1(),
    vip: limits.zizhushangguvipdengji1(),
    total: limits.zizhushangguzonghuode1(),
  },
  {
    plan: 2,
    price: limits.zizhushangguhuafei2(),
    vip: limits.zizhushangguvipdengji2(),
    total: limits.zizhushangguzonghuode2(),
  },
] as const;

export const planDays = (plan: number) => tableRows(res.Json.JSON_ActFinancia).filter(({ type }) => type === plan);
export const planLevel = (plan: number) => planDays(plan)[0]?.donum ?? 0;

/**
 * Only the row of the day can be claimed: with curid 12 and 11 in the array, 11 is claimed, 12 is
 * due and a missed 10 stays closed. The check for NONE keeps a plan without a current row from
 * matching itself in isPlanDue.
 */
export const planDayState = (plan: Plan | null | undefined, id: number) =>
  claimState(Boolean(plan?.array?.includes(id)), id !== NONE && plan?.curid === id);

export const isPlanDue = (plan: Plan | null | undefined) => planDayState(plan, plan?.curid ?? NONE) === 'claimable';

/**
 * Sorting works in place, so it is done on a copy and leaves the table's own order alone.
 */
export const tierRows = () => [...tableRows(res.Json.JSON_ActGradePack)].sort((a, b) => a.grade - b.grade);

/**
 * Drops the padding of -1 and puts paid packages ahead of bundles.
 */
export const tierGoods = ({ paypackage, commodityid }: TierRow) =>
  [...paypackage, ...commodityid].filter((id) => id > 0);

/**
 * Both kinds of goods share one number range: 999 is looked up as a paid package, 1000 as a
 * commodity.
 */
const FIRST_COMMODITY = 1000;

/** A tier's goods are either a paid package, with its `product`, or a bundle with its `cost`. */
export function levelPack(id: number) {
  if (id >= FIRST_COMMODITY) {
    const bundle = commodityRow(id);
    return bundle ? { rewards: goodsOf(bundle), cost: costOf(bundle) } : { rewards: [] };
  }
  const row = getJsonDataById(res.Json.JSON_paypackage, 'id', id);
  return { rewards: rewardsOf(row), product: (row && chargeRow(row.chargeid)) ?? undefined };
}

/** Nothing for a day that the table lacks. */
export function specialPacks(index: number) {
  // Charge and package are paired by slot before empty slots are dropped; filtering first would
  // shift the places and join a charge to the wrong package.
  const row = tableRows(res.Json.JSON_ActTimeLimit)[index];
  return row?.chargeid
    .map((charge, slot) => ({ charge, packageId: row.packageid[slot] ?? NONE }))
    .filter(({ charge }) => charge !== NONE);
}

export const SUBSCRIBED_FOR = 30 * DAY;

export function subscriptionState({ buytime, gettime }: Subscription, now: number) {
  // Must come first: NONE plus thirty days lies far in the past and would read as over.
  if (buytime === NONE) return 'forSale';
  if (now > buytime + SUBSCRIBED_FOR) return 'over';
  return gettime !== NONE && isSameDay(gettime, now) ? 'claimed' : 'claimable';
}

export const supremeRewards = (receive: number) =>
  rewardsOf(getJsonDataById(res.Json.JSON_ActSupreme, 'receive', receive));

/** The day of purchase is day 0. */
export const daysSince = (buytime: number, now: number) => Math.max(0, serverDay(now) - serverDay(buytime));

/**
 * Bought on day 100 and asked on day 102, it reads entry 2: 0 is claimable, 1 is claimed, and a
 * missing entry means over.
 */
export function supremeState(pack: Supreme, now: number) {
  if (!pack.isbuy) return 'forSale';
  const today = pack[daysSince(pack.buytime, now)];
  if (today === SUPREME_DAY.claimable) return 'claimable';
  return today === SUPREME_DAY.claimed ? 'claimed' : 'over';
}
