import { getTimeNow, SECOND } from '@/core/clock';
import { TIP_TYPE } from '@/core/tipTypes';
import { gameData, TipRedPoints } from '@/session';
import { getRedValue } from '@/session/redPoints';
import { roleState, state } from '@/session/state';

const NO_GIFT = -1;

/** When the online gift can be claimed, on the server's clock; nothing when there is none. */
export const onlineGiftTime = roleState<number>();

/** When Lü Bu comes, on the server's clock. */
export const lvBuTime = roleState(() => 0);

/** The game's web server says that the QQ platform's activity runs. */
export const qq51 = state(false);

gameData.onlineReward.watch((gift) => {
  const hasGift = gift && gift.curid !== NO_GIFT && gift.resttime !== NO_GIFT;
  onlineGiftTime.set(hasGift ? getTimeNow() + gift.resttime : undefined);
});

// His red point counts seconds from the moment of its push, which may be long before the main screen stands.
TipRedPoints.watch((table, old) => {
  const id = TIP_TYPE.TYPE_TFLB_OPEN;
  if (table[id] !== old[id]) lvBuTime.set(getTimeNow() + getRedValue(id) * SECOND);
});
