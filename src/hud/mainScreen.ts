/** Feeds the session to the evaluator. */
import { currentRush } from '@/campaign/rush/state';
import { channelGifts } from '@/channels/gifts';
import { host } from '@/channels/host';
import { CUR_CHANNEL } from '@/core/channels';
import { getTimeNow } from '@/core/clock';
import { GameConfig } from '@/core/config';
import { pageFlags } from '@/core/pageFlags';
import { ActStatus, gameData, gameFirstRed, getIsCanCollect, RankRedPoint, TipRedPoints } from '@/session';
import { hasRecharged } from '@/session/bought';
import { getGangBestRed } from '@/session/redPoints';
import { type Watcher, watchAll } from '@/session/state';
import { evaluate, type MainScreen } from './rules/evaluate';
import type { Situation } from './rules/situation';
import { onlineGiftTime, qq51 } from './state';

const { game } = gameData;

function onlineGift(): Situation['onlineGift'] {
  const time = onlineGiftTime.get();
  if (time === undefined) return 'none';
  return time <= getTimeNow() ? 'ready' : 'waiting';
}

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
    levelRushRuns: (gameData.xscjInfo.get()?.end ?? 0) > getTimeNow(),
    hasStageRushGoal: currentRush() !== undefined,
  };
}

const CAUSES = [
  qq51,
  game.playerLv,
  ActStatus,
  TipRedPoints,
  channelGifts,
  gameFirstRed,
  game.payinfo,
  game.levy,
  gameData.bestGang,
  RankRedPoint,
  onlineGiftTime,
  gameData.xscjInfo,
  gameData.cglbInfo,
];

/** To be watched like a state. Time is no cause: a countdown that ends must look again by itself. */
export const mainScreen = {
  get: () => evaluate(currentSituation()),
  watch: (draw: Watcher<MainScreen>) =>
    watchAll(CAUSES, () => {
      const now = mainScreen.get();
      draw(now, now);
    }),
};
