/** The refusals that many commands share, as reply handlers: `{ ...COMMON_REFUSALS, levelTooLow: REFUSAL.levelTooLow }`. */
import { ITEM_TYPE } from '@/core/enums';
import type { Reward } from '@/core/rewards';
import * as texts from '@/core/texts';
import { currencyCounter } from '@/session';
import { says } from '../feedback';
import { showBuyDiamond, showBuySilver, showTipGoLayer } from '../rewards';
import type { Dialog } from '../screens';
import { TEXT_ACTION_CLOSE_TIP } from './texts';

export const REFUSAL = {
  closed: says(TEXT_ACTION_CLOSE_TIP),
  notYet: says(texts.TEXT_KFZB_INFO4),
  levelTooLow: says(texts.TEXT_ARENA_ERROR5),
  noAttempts: says(texts.TEXT_LFQD_ERROR_5),
};

/** A refusal after which the screen has nothing left to show: `levelTooLow: closing(this, REFUSAL.levelTooLow)`. */
export const closing = (dialog: Dialog, refusal: () => void) => () => {
  refusal();
  dialog.close();
};

/** Where the same follows each of these refusals: `other: anyOf(REFUSALS, () => this.endAttempt())`. */
export const anyOf =
  (refusals: Partial<Record<string, () => void>>, andThen: () => void) =>
  ({ outcome }: { outcome: string }) => {
    refusals[outcome]?.();
    andThen();
  };

/** Tells the player where to get more of what he lacks, such as a `missingCost`. */
export function showShortage({ type, id, owned = 0 }: Pick<Reward, 'type' | 'id'> & { owned?: number }) {
  if (type === ITEM_TYPE.TYPE_DIAMOND) showBuyDiamond();
  else if (type === ITEM_TYPE.TYPE_SILVER) showBuySilver();
  else showTipGoLayer({ type, id, num: currencyCounter(type)?.get() ?? owned });
}
