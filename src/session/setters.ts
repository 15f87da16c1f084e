/** The changes of the session that are more than a counter. */

import { ITEM_TYPE } from '@/core/enums';
import { feedback } from '@/core/feedback';
import { NONE } from '@/core/numbers';
import type { GangRecord, Update } from '@/core/records';
import { res } from '@/core/res';
import { cityOfStage } from '@/core/stages';
import { getJsonDataById } from '@/core/tables';
import { TEXT_BAG_FULL_1, TEXT_BAG_FULL_2, TEXT_BAG_FULL_3 } from '@/core/texts';
import { forgetAllianceChat } from './chat';
import { currencyCounter } from './currencies';
import { gameData } from './gameData';
import { hold, whenNotHeld } from './hold';
import { noteLevel } from './unlocks';

const { game, map } = gameData;

/** No watcher sees the new experience beside the old level. */
function together(change: () => void) {
  const letGo = hold();
  try {
    change();
  } finally {
    // Also runs when the change throws; a hold left open would keep the totals from being shown.
    letGo();
  }
}

export function setPlayerLvAndExp(level: number, exp: number) {
  noteLevel(level);
  together(() => {
    game.playerExp.set(exp);
    game.playerLv.set(level);
  });
}

export function setVipLvAndExp(level: number, exp: number) {
  together(() => {
    game.playerVipExp.set(exp);
    game.playerVipLv.set(level);
    // A level without a row leaves undefined, which `vipLimit` reads as 0 for any privilege.
    game.playerVipData.set(getJsonDataById(res.Json.JSON_VipData, 'viplv', level) ?? undefined);
  });
}

export const setPlayerFightInfo = game.fightInfo.set;
export const setPlayerFightValue = game.fightValue.set;
export const setMainTask = game.mainTaskInfo.set;

export function setCurMapId(stageId: number) {
  const row = getJsonDataById(res.Json.JSON_Map, 'id', stageId);
  // An unknown stage leaves the map, its row and the big-map mark as they were.
  if (!row) return console.error(`not found map, mapid = ${stageId}`);
  const old = map.curMap.get();
  // Must come before `curMap` is set, as it needs the old stage. With NONE there is no city to
  // have left, so the first stage after a reset marks nothing. The mark is not taken back here
  // when a later stage stays in the city.
  if (old !== NONE && cityOfStage(old) !== cityOfStage(stageId)) map.changeBigMap.set(true);
  map.curMapData.set(row);
  map.curMap.set(stageId);
}

export function setOfficalId(sortid: number) {
  const row = getJsonDataById(res.Json.JSON_Offical, 'sortid', sortid);
  // An unknown id keeps the office held so far.
  if (row) game.officialData.set(row);
  else console.error(`not found Offical, sortid = ${sortid}`);
}

export function setGangData(gang: GangRecord) {
  game.gangInfo.set(gang);
  // A record without an id stands for no alliance and is stored as 0.
  game.gangId.set(gang.id ?? 0);
  if (!gang.id) forgetAllianceChat();
}

const BAG_FULL_TEXTS: Record<number, string> = {
  [ITEM_TYPE.TYPE_HERO]: TEXT_BAG_FULL_1,
  [ITEM_TYPE.TYPE_EQUIP]: TEXT_BAG_FULL_2,
  [ITEM_TYPE.TYPE_宝石]: TEXT_BAG_FULL_3,
};

/** Applies the update list of a reply or a push. */
export function updateDatas(updates: readonly Update[]) {
  for (const { type, value } of updates) {
    const bagFull = BAG_FULL_TEXTS[type];
    if (type === ITEM_TYPE.TYPE_PLAYER_EXP) {
      // Level and experience share one update as JSON text: '{"level":9,"exp":30}' sets level 9
      // and experience 30 together.
      const { level, exp } = JSON.parse(String(value)) as { level: number; exp: number };
      setPlayerLvAndExp(Number(level), Number(exp));
    } else if (bagFull && value === 'false') {
      // Waits while totals are held, and so does not run ahead of what screens show.
      whenNotHeld(() => feedback.showTipLayer(bagFull));
    } else {
      // Totals may come as text, so '5200' becomes 5200. A type without a counter is passed over.
      currencyCounter(type)?.set(Number(value));
    }
  }
}
