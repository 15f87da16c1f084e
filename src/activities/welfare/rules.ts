import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { HOUR, MINUTE, startOfServerDay } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { duihuanqianbi, duihuanwujiangjingyan } from '@/core/formulas/limits';
import { range, sumOf } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import { commodityRow } from '@/shop/commodities';
import { CMD_ACT_EXCHANGE_COIN, CMD_ACT_EXCHANGE_EXP, EXP_EXCHANGE_INFO, SILVER_EXCHANGE_INFO } from './messages';
import { MYSTERY_TYPE } from './tables';

/** From this VIP level on, what has gathered may be collected. */
export const HOARD_VIP = 1;
/** What the larger button does. */
export const EXCHANGES_AT_ONCE = 5;
/** To subdue the rebellion; other dishes come with them. */
export const ORDERS_AT_MEAL = 1;

/** Diamonds for silver, and for hero experience. */
export const EXCHANGES = [
  {
    type: ACTIONLIST_TYPE.TYPE_银币,
    info: SILVER_EXCHANGE_INFO,
    command: CMD_ACT_EXCHANGE_COIN,
    currency: ITEM_TYPE.TYPE_SILVER,
    limit: PRIVILEGE.silverExchanges,
    deed: DEED.silverExchange,
    price: duihuanqianbi,
    rows: () => tableRows(res.Json.JSON_ActSilver).map((row) => ({ ...row, amount: row.money })),
  },
  {
    type: ACTIONLIST_TYPE.TYPE_武将,
    info: EXP_EXCHANGE_INFO,
    command: CMD_ACT_EXCHANGE_EXP,
    currency: ITEM_TYPE.TYPE_HERO_EXP,
    limit: PRIVILEGE.heroExpExchanges,
    deed: DEED.heroExpExchange,
    price: duihuanwujiangjingyan,
    rows: () => tableRows(res.Json.JSON_ActExperience).map((row) => ({ ...row, amount: row.experience })),
  },
] as const;
export type Exchange = (typeof EXCHANGES)[number];

/** What one exchange yields at a player level. */
export const yieldAt = ({ rows }: Exchange, level: number) =>
  rows().findLast(({ grade }) => grade <= level) ?? { amount: 0, doubling: [] };

/** Of `num` more exchanges, after `done` today. */
export const exchangePrice = ({ price }: Exchange, done: number, num: number) =>
  sumOf(range(done, done + num - 1), (nth) => price(nth));

export const meals = () => tableRows(res.Json.JSON_ActFeast).slice(0, 3);

export const hourAndMinute = (time: string) => time.split('/').slice(0, 2);

/** The meal that is served at a time, with when it began. Its closing minute still counts. */
export function mealAt(now: number) {
  const today = (time: string) => {
    const [hour, minute] = hourAndMinute(time);
    return startOfServerDay(now) + Number(hour) * HOUR + Number(minute) * MINUTE;
  };
  const row = meals().find(({ opentime, closetime }) => today(opentime) <= now && now < today(closetime) + MINUTE);
  return row && { row, start: today(row.opentime) };
}

/** What a mystery offer is; nothing when the tables do not know it. */
export function mysteryTerms(id: number) {
  const row = getJsonDataById(res.Json.JSON_ActMysterious, 'id', id);
  const bundle = row && commodityRow(row.commodityid);
  return bundle ? { bundle, isRobber: row.type === MYSTERY_TYPE.TYPE_FIGHT } : undefined;
}

export const flashPacks = () =>
  tableRows(res.Json.JSON_ActPreemptive).flatMap((row) => {
    const bundle = commodityRow(row.commodityid);
    return bundle ? { ...row, bundle } : [];
  });
