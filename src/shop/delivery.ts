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

/** The product of a delivery. A server that does not name it has delivered the last order. */
export const deliveredProduct = ({ product }: { product: number }) => chargeRow(product) ?? lastOrdered.get();

const sellers = new Map<number, (state: never, isNamed: boolean) => void>();

/** Gives a feature the state that comes with every delivery of its kind of product. For a module's top level. */
export function onDelivery<State>(type: CHARGE_TYPE, take: (state: State, isNamed: boolean) => void) {
  if (sellers.has(type)) throw new Error(`Two features sell products of type ${type}`);
  sellers.set(type, take);
}

apply(CMD_SHOP_PAY, {
  1(delivery) {
    const product = deliveredProduct(delivery);
    if (product && delivery.state) sellers.get(product.type)?.(delivery.state as never, namesProduct(delivery));
  },
});

for (const type of [CHARGE_TYPE.diamonds, CHARGE_TYPE.firstRecharge]) {
  onDelivery(type, (bought: BoughtMap) => gameData.game.payinfo.set(JSON.stringify(bought)));
}
