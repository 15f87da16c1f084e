/** Feeds the session to the evaluator. */
import { currentRush } from '@/campaign/rush/state';
import { channelGifts } from '@/channels/gifts';
import { host } from '@/channels/host';
import { CUR_CHANNEL } from '@/core/channels';
import { GameConfig } from '@/core/config';
import { pageFlags } from '@/core/pageFlags';
import { ActStatus, gameData, gameFirstRed, getIsCanCollect, RankRedPoint, TipRedPoints } from '@/session';
import { hasRecharged } from '@/session/bought';
import { getGangBestRed } from '@/session/redPoints';
import { derived } from '@/session/state';
import { hasCome } from '@/session/today';
import { evaluate } from './rules/evaluate';
import type { Situation } from './rules/situation';
import { onlineGiftTime, qq51 } from './state';

const { game } = gameData;

/**
 * Without a time there is no gift to speak of, which is kept apart from one whose time is still
 * ahead: undefined gives 'none', a time to come 'waiting', a time that has come 'ready'.
 */
function onlineGift(): Situation['onlineGift'] {
  const time = onlineGiftTime.get();
  if (time === undefined) return 'none';
  return hasCome(time) ? 'ready' : 'waiting';
}

/**
 * Gathers what the button rules may look at into one plain object, so that they need no access to
 * the session. levelRushRuns holds until the end in xscjInfo has come; a missing record counts as
 * an end of 0. rankingsWorshipped counts the truthy entries of RankRedPoint, whatever their keys.
 */
export function currentSituation(): Situation {
  return {
    channel: CUR_CHANNEL,
    launch: host.launchData(),
    switches: {
      showJiaQun: pageFlags.showJiaQun === true,
      showHaoPing: pageFlags.showHaoPing === true,
      isCanShare: GameConfig.isCanShare,
      canAddShortcut: host.canIShow('favoritesToDesktop'),
      qq51: qq51.get(),
    },
    level: game.playerLv.get(),
    activities: ActStatus.get(),
    redPoints: TipRedPoints.get(),
    gifts: channelGifts.get(),
    firstVisits: gameFirstRed.get(),
    hasRecharged: GameConfig.isCanPay && hasRecharged(),
    canLevy: getIsCanCollect(),
    hasBestAllianceReward: getGangBestRed(),
    rankingsWorshipped: Object.values(RankRedPoint.get()).filter(Boolean).length,
    onlineGift: onlineGift(),
    levelRushRuns: !hasCome(gameData.xscjInfo.get()?.end ?? 0),
    hasStageRushGoal: currentRush() !== undefined,
  };
}

/**
 * The situation is built inside the callback, so each computation reads the states anew instead of
 * reusing a snapshot taken at import.
 */
export const mainScreen = derived(() => evaluate(currentSituation()));
