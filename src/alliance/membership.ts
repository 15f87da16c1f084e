/** The screens of the alliance and of its wars follow the player in and out, whoever has decided it. */

import { TEXT_GANG_SELECT_SUC2 } from '@/core/texts';
import { gameData } from '@/session';
import { comesBelated } from '@/session/line/dispatch';
import { showTipLayer } from '@/ui/feedback';
import { goTo } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';

const { gangId, gangInfo } = gameData.game;

/**
 * The screens that close when the player's alliance ends or changes. The ranking and the selection
 * screen are not among them and stay open.
 */
const MEMBERS_ONLY = [
  screens.UI_Name_GangMain,
  screens.UI_Name_GangManager,
  screens.UI_Name_GangMemInfo,
  screens.UI_Name_GangApply,
  screens.UI_Name_GangRecruit,
  screens.UI_Name_GangCreate,
  screens.UI_Name_GangLog,
  screens.UI_Name_GangContribute,
  screens.UI_Name_GangShop,
  screens.UI_Name_GangSkill,
  screens.UI_Name_GangBoss,
  screens.UI_Name_GangPatrolMain,
  screens.UI_Name_GangPatrol1,
  screens.UI_Name_GangPatrol2,
  screens.UI_Name_GangPatrol3,
  screens.UI_Name_GangBattleMain,
  screens.UI_Name_GangBattleMap,
  screens.UI_Name_GangBattleServerMap,
  screens.UI_Name_GangBattleCityDetail,
  screens.UI_Name_GangBattleAdd,
  screens.UI_Name_GangBattleReward,
  screens.UI_Name_GangBattleRank,
  screens.UI_Name_GangBattleLog,
  screens.UI_Name_NewGangBattle,
  screens.UI_Name_NewGangBattleIntegral,
  screens.UI_Name_NewGangBattleRank,
  screens.UI_Name_NewGangBattleRecord,
  screens.UI_Name_NewGangBattleFightList,
  screens.UI_Name_XMZ_Map,
  screens.UI_Name_XMZ_CityDetail,
  screens.UI_Name_XMZ_AddTimes,
  screens.UI_Name_XMZ_RewardList,
  screens.UI_Name_XMZ_Rank,
  screens.UI_Name_XMZ_Log,
] as const;

/**
 * Does nothing when the hall is already open. Whether the founding screen is open is noted before
 * goTo, which may change what is on stage; a founder gets no welcome tip. When the answer comes
 * belated the hall stays shut, but the tip can still appear.
 */
export function enterHall() {
  if (screens.layerIsInStage(screens.UI_Name_GangMain)) return;
  const isFounding = screens.layerIsInStage(screens.UI_Name_GangCreate) !== null;
  if (!comesBelated()) goTo(screens.UI_Name_GangMain);
  if (!isFounding) showTipLayer(TEXT_GANG_SELECT_SUC2 + (gangInfo.get()?.name ?? ''));
}

// A change straight from alliance 5 to alliance 7 runs both steps. Closing has to come first, or
// it would shut the hall that enterHall has just opened.
gangId.watch((id, old) => {
  if (old) for (const name of MEMBERS_ONLY) screens.layerIsInStage(name)?.close();
  if (id && screens.layerIsInStage(screens.UI_Name_GangSelect)) enterHall();
});
