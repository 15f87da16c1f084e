/** The alliance's own screens follow the player in and out, whoever has decided it. */

import { TEXT_GANG_SELECT_SUC2 } from '@/core/texts';
import { gameData } from '@/session';
import { showTipLayer } from '@/ui/feedback';
import { goTo } from '@/ui/kit/navigation';
import * as screens from '@/ui/screens';

const { gangId, gangInfo } = gameData.game;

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
] as const;

export function enterHall() {
  if (screens.layerIsInStage(screens.UI_Name_GangMain)) return;
  const isFounding = screens.layerIsInStage(screens.UI_Name_GangCreate) !== null;
  goTo(screens.UI_Name_GangMain);
  if (!isFounding) showTipLayer(TEXT_GANG_SELECT_SUC2 + (gangInfo.get()?.name ?? ''));
}

gangId.watch((id, old) => {
  if (old) for (const name of MEMBERS_ONLY) screens.layerIsInStage(name)?.close();
  if (id && screens.layerIsInStage(screens.UI_Name_GangSelect)) enterHall();
});
