/*
 * Keeps the latest state of each paid activity for the panels to read. Importing the module
 * registers the handlers, which replace a state whenever an information, purchase or claim reply
 * succeeds. A delivery after a payment brings a state without naming its kind, so the last lines
 * recognise it by its fields.
 */
import { getTimeNow, SECOND } from '@/core/clock';
import { apply } from '@/session/line';
import { loginState } from '@/session/state';
import { onDelivery } from '@/shop/delivery';
import * as messages from './messages';

export const fund = loginState<messages.Fund>();
export const singleRecharges = loginState<messages.SingleRecharges>();
export const totalRecharge = loginState<messages.RechargeTotal>();
export const dailyRecharge = loginState<messages.RechargeTotal>();
export const cards = loginState<messages.Cards>();
export const plans = loginState<messages.Plans>();
export const tiers = loginState<messages.Tiers>();
/**
 * The end is added here; the server sends only the seconds left.
 */
export const specials = loginState<messages.Specials & { end: number }>();
export const subscriptions = loginState<messages.Subscriptions>();
export const supreme = loginState<messages.Supreme>();

/**
 * Turns the time left into a fixed moment, as the count itself goes stale once received: a
 * resttime of 60 ends 60 seconds after arrival. Replies and deliveries both pass through here.
 */
const keepSpecials = (today: messages.Specials) =>
  specials.set({ ...today, end: getTimeNow() + today.resttime * SECOND });

for (const reply of [messages.FUND_INFO, messages.CMD_ACT_GROW_FUND_BUY, messages.CMD_ACT_GROW_FUND_GET]) {
  apply(reply, { done: (body) => fund.set(body.fund) });
}
for (const reply of [messages.SINGLE_RECHARGE_INFO, messages.CMD_ACT_SINGLE_REWARD]) {
  apply(reply, { done: (body) => singleRecharges.set(body.singles) });
}
for (const reply of [messages.TOTAL_RECHARGE_INFO, messages.CMD_ACT_ADDPAY_REWARD]) {
  apply(reply, { done: (body) => totalRecharge.set(body.total) });
}
// This body has the same shape as that of the overall total, so only the command tells which state
// it belongs to.
for (const reply of [messages.DAILY_RECHARGE_INFO, messages.CMD_ACT_TODAY_ADDPAY_REWARD]) {
  apply(reply, { done: (body) => dailyRecharge.set(body.total) });
}
for (const reply of [messages.CARDS_INFO, messages.CMD_ACT_CARD_REWARD]) {
  apply(reply, { done: (body) => cards.set(body.cards) });
}
for (const reply of [messages.PLANS_INFO, messages.CMD_ACT_FINANCIAL_BUY, messages.CMD_ACT_FINANCIAL_GET]) {
  apply(reply, { done: (body) => plans.set(body.plans) });
}
for (const reply of [messages.LEVEL_PACKS_INFO, messages.CMD_ACT_GRADE_PACK_BUY]) {
  apply(reply, { done: (body) => tiers.set(body.tiers) });
}
for (const reply of [messages.SUBSCRIPTIONS_INFO, messages.CMD_ACT_TREASURY_GET]) {
  apply(reply, { done: (body) => subscriptions.set(body.subscriptions) });
}
for (const reply of [messages.SUPREME_INFO, messages.CMD_ACT_SUPER_GET]) {
  apply(reply, { done: (body) => supreme.set(body.supreme) });
}
apply(messages.SPECIALS_INFO, { done: (body) => keepSpecials(body.specials) });

export const isSubscriptions = ({ array }: Partial<messages.Subscriptions>) => Array.isArray(array);

// Tiers are keyed by id, so the values are searched for one with items. An empty list of items
// still counts, but an object without tiers is not recognised.
onDelivery<messages.Tiers>((state) => Object.values(state).some((tier) => tier?.items), tiers.set);
onDelivery<messages.Specials>(({ buyarray }) => buyarray !== undefined, keepSpecials);
onDelivery<messages.Subscriptions>(isSubscriptions, subscriptions.set);
// Tests for presence, so a pack with isbuy false is accepted too.
onDelivery<messages.Supreme>(({ isbuy }) => isbuy !== undefined, supreme.set);
