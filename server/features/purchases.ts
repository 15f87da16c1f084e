/** Purchases for real money. What leads up to a delivery is in channels/orders.ts. */

import { CMD_SHOP_PAY } from '@/channels/messages';
import type { BoughtMap } from '@/core/recharges';
import type { Reward } from '@/core/rewards';
import { type CHARGE_TYPE, type ChargeRow, chargeRow } from '@/shop/tables';
import {
  addVipExp,
  consoleCommand,
  grant,
  loginRecord,
  onEnter,
  type Player,
  playerSlice,
  untoldList,
  wholeNumber,
} from '../core';

type Sale = { rewards: readonly Reward[]; state?: unknown } | 'bought' | 'closed';
type Seller = (player: Player, product: ChargeRow, isFirst: boolean) => Sale;

export const bought = playerSlice('bought', (): BoughtMap => ({}));
const sellers = new Map<number, Seller>();

/** Puts a kind of product on sale: the seller says what it brings and what the feature's state is afterwards. */
export function sell(type: CHARGE_TYPE, seller: Seller) {
  if (sellers.has(type)) throw new Error(`Two features sell products of type ${type}`);
  sellers.set(type, seller);
}

const paymentHooks: ((player: Player, product: ChargeRow) => void)[] = [];

/** Hears of every delivery, whatever was bought. */
export function onPayment(hook: (typeof paymentHooks)[number]) {
  paymentHooks.push(hook);
}

export const hasBought = (player: Player, chargeId: number) => Boolean(bought(player)[chargeId]);

export function deliver(player: Player, id: number) {
  const product = chargeRow(id);
  if (!product) return 'failed';
  const isFirst = !hasBought(player, id);
  bought(player)[id] = true;
  const sale = sellers.get(product.type)?.(player, product, isFirst) ?? 'closed';
  if (typeof sale === 'string') return sale;
  addVipExp(player, product.money);
  for (const hook of paymentHooks) hook(player, product);
  return { product: id, state: sale.state, ...grant(player, sale.rewards) };
}

/** While he pays, his phone may freeze the page, and yet keep its line open. */
const untold = untoldList<{ product: number; rewards: Reward[] }>('untoldDeliveries');

/** As after a channel's word that it has been paid. The totals go ahead of it in a push of their own. */
export function deliverUnasked(player: Player, id: number) {
  const delivery = deliver(player, id);
  if (typeof delivery === 'string') return false;
  player.replyUnasked(CMD_SHOP_PAY, delivery);
  untold.add(player, { product: id, rewards: delivery.rewards });
  return true;
}

onEnter((player) => {
  for (const delivery of untold.all(player)) player.replyUnasked(CMD_SHOP_PAY, { ...delivery, updates: [] });
});

loginRecord((player) => ({ payinfo: JSON.stringify(bought(player)) }));

consoleCommand('pay CHARGE_ID: delivers a product, as if a channel had confirmed its payment', (player, id) => {
  if (!deliverUnasked(player, wholeNumber(id))) throw new Error(`Not on sale to this player: ${id}`);
});
