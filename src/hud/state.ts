import { getTimeNow } from '@/core/clock';
import { apply } from '@/core/net';
import { gameData } from '@/core/session';
import { lastingState, state } from '@/core/state';
import { LEVEL_RUSH_INFO } from './messages';

const NO_GIFT = -1;

/** When the online gift can be claimed, on the server's clock; nothing when there is none. */
export const onlineGiftTime = state<number | undefined>(() => undefined);

/** The game's web server says that the QQ platform's activity runs. */
export const qq51 = lastingState(false);

gameData.onlineReward.watch((gift) => {
  const hasGift = gift && gift.curid !== NO_GIFT && gift.resttime !== NO_GIFT;
  onlineGiftTime.set(hasGift ? getTimeNow() + gift.resttime : undefined);
});

apply(LEVEL_RUSH_INFO, { 1: ({ rush }) => gameData.xscjInfo.set(rush) });
