/** Whatever was bought, and whichever screens are open when it arrives, a delivery is applied here and only here. */

import { CMD_SHOP_PAY } from '@/channels/messages';
import { apply } from '@/core/net';
import { res } from '@/core/res';
import { type BoughtMap, gameData } from '@/core/session';
import { getJsonDataById } from '@/core/tables';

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

/**
 * Gives a feature its new state whenever a delivery carries it. `isIts` knows that by what it holds: a delivery need
 * not say what was bought, and several payments may be under way at once. For a module's top level.
 */
export function onDelivery<State>(isIts: (state: Partial<State>) => boolean, take: (state: State) => void) {
  apply(CMD_SHOP_PAY, {
    done({ state }) {
      if (state && isIts(state)) take(state as State);
    },
  });
}

function isBoughtMap(state: BoughtMap) {
  const entries = Object.entries(state);
  return entries.some(([id]) => chargeRow(Number(id))) && entries.every(([, value]) => typeof value === 'boolean');
}

onDelivery<BoughtMap>(isBoughtMap, (bought) => gameData.game.payinfo.set(JSON.stringify(bought)));
