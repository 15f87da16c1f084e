/** Whatever was bought, and whichever screens are open when it arrives, a delivery is applied here and only here. */

import { CMD_SHOP_PAY } from '@/channels/messages';
import type { BoughtMap } from '@/core/recharges';
import { gameData } from '@/session';
import { apply } from '@/session/line';
import { chargeRow } from './tables';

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
