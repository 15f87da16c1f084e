/** From an order to its delivery. This server takes no money: the stand-ins' word that it was paid is enough. */

import { CMD_PAY_INFO, CMD_SHOP_PAY } from '@/channels/messages';
import * as channels from '@/core/channels';
import { diamonds } from '@/core/rewards';
import { type ChargeRow, chargeRow } from '@/shop/tables';
import { identity, type Player, personOfRole, playerSlice, sendMail, serve } from '../../core';
import { deliver, deliverUnasked } from '../purchases';

const DIAMONDS_PER_YUAN = 500;
const ORDER_ID = /order-(\d+)-(\d+)/;

/** By an order's number, its charge id for as long as it is open. */
const ledger = playerSlice('orders', () => ({ count: 0, open: {} as Record<number, number | undefined> }));

/** The order that a text names, in whichever form a channel writes it. */
export function orderNamedIn(text: string) {
  const [, roleId, serial] = ORDER_ID.exec(text) ?? [];
  return roleId ? { roleId: Number(roleId), serial: Number(serial) } : undefined;
}

export const orderedProduct = (player: Player, serial: number) => chargeRow(ledger(player).open[serial] ?? 0);
export const wasOrdered = (player: Player, serial: number) => serial >= 1 && serial <= ledger(player).count;
export const isOnSale = (player: Player, id: number) =>
  player.rehearse((trial) => typeof deliver(trial, id) === 'object');

function orderForm(player: Player, channel: string, orderId: string, { id, money, name, iosid }: ChargeRow): object {
  const { sid, createdAt } = identity(player);
  const serverName = `${sid}区`;
  switch (channel) {
    case 'apple':
      return { product_id: iosid, orderId, ydCustomeInfo: { orderId } };
    case channels.CHANNEL_OPPO:
      return { appId: 'local', token: 'local', timestamp: player.now, paySign: 'unsigned', orderNo: orderId };
    case channels.CHANNEL_KWPR:
      return {
        cash: money,
        server_id: `${sid}`,
        game_id: '1',
        extra: orderId,
        currency: 'CNY',
        server_name: serverName,
      };
    case channels.CHANNEL_VELMORAN: {
      const buyer = personOfRole(player);
      const product = { price: money, cpOrderId: orderId, productId: id, productName: name, productDesc: name };
      const role = { roleId: player.id, roleName: buyer.name, roleLevel: buyer.level, roleVipLevel: buyer.vip };
      return { ...product, ...role, serverId: sid, serverName, ratio: DIAMONDS_PER_YUAN, roleCreateTime: createdAt };
    }
    default:
      return { productId: id, orderId, price: money, name, userpara: `${player.id}` };
  }
}

/** What has gone off sale between order and payment is made good in diamonds. */
function refund(player: Player, { name, money }: ChargeRow) {
  sendMail(player, player.id, {
    title: '充值补偿',
    text: `主公购买的“${name}”已无法发放，现按价折为元宝奉还。`,
    rewards: [diamonds(money * DIAMONDS_PER_YUAN)],
  });
}

/** A platform's word that the order was paid. Only the first time counts. */
export function settleOrder(player: Player, serial: number) {
  const product = orderedProduct(player, serial);
  if (!product) return;
  delete ledger(player).open[serial];
  if (isOnSale(player, product.id)) deliverUnasked(player, product.id);
  else refund(player, product);
}

serve(CMD_PAY_INFO, (player, { id, channel }) => {
  const product = chargeRow(id);
  if (!product || !isOnSale(player, id)) return 'failed';
  const serial = ++ledger(player).count;
  ledger(player).open[serial] = id;
  return { order: JSON.stringify(orderForm(player, channel, `order-${player.id}-${serial}`, product)) };
});

// The maker's own page asks without an order; WeChat's client asks with the one that it has paid.
serve(CMD_SHOP_PAY, (player, { id, order }) => {
  if (!order) return deliver(player, id);
  const named = orderNamedIn(order);
  if (named?.roleId !== player.id || !wasOrdered(player, named.serial)) return 'failed';
  const product = orderedProduct(player, named.serial);
  if (!product) return 'bought';
  if (product.id !== id) return 'failed';
  delete ledger(player).open[named.serial];
  if (isOnSale(player, id)) return deliver(player, id);
  refund(player, product);
  return { product: id, state: undefined, rewards: [], updates: player.updates };
});
