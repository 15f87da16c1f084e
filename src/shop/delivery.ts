/** Whatever was bought, and whichever screens are open when it arrives, a delivery is applied here and only here. */

import { CMD_SHOP_PAY } from '@/channels/messages';
import { apply } from '@/core/net';
import { res } from '@/core/res';
import { type BoughtMap, gameData } from '@/core/session';
import { state } from '@/core/state';
import { getJsonDataById } from '@/core/tables';
import type { ChargeRow } from './tables';

/** The `type` of a charge row. */
export const CHARGE_TYPE = {
  diamonds: 0,
  monthCard: 1,
  lifetimeCard: 2,
  firstRecharge: 3,
  supremePack: 4,
  dailyPack: 5,
  subscription: 6,
  weekCard: 7,
  levelPack: 8,
  defeatPack: 9,
} as const;
export type CHARGE_TYPE = (typeof CHARGE_TYPE)[keyof typeof CHARGE_TYPE];

export const chargeRow = (id: number) => getJsonDataById(res.Json.JSON_Charge, 'id', id);

/** What the player last set out to buy. */
export const lastOrdered = state<ChargeRow>();

export const namesProduct = ({ product }: { product: number }) => Boolean(chargeRow(product));

/** The product of a delivery. Where the server does not name it, the last order is the best guess. */
export const deliveredProduct = ({ product }: { product: number }) => chargeRow(product) ?? lastOrdered.get();

const sellers = new Map<number, (state: never) => void>();

/**
 * Gives a feature the state that comes with every delivery of its kind of product. One that names no product is left
 * out: two payments may be under way at once, so it could hold the other's state. For a module's top level.
 */
export function onDelivery<State>(type: CHARGE_TYPE, take: (state: State) => void) {
  if (sellers.has(type)) throw new Error(`Two features sell products of type ${type}`);
  sellers.set(type, take);
}

/** Known by what it holds, since it decides what is offered next and a delivery need not say what was bought. */
function isBoughtMap(state: unknown): state is BoughtMap {
  const entries = Object.entries(state ?? {});
  return entries.some(([id]) => chargeRow(Number(id))) && entries.every(([, value]) => typeof value === 'boolean');
}

apply(CMD_SHOP_PAY, {
  1({ product, state }) {
    if (isBoughtMap(state)) gameData.game.payinfo.set(JSON.stringify(state));
    else if (state) sellers.get(chargeRow(product)?.type ?? -1)?.(state as never);
  },
});
