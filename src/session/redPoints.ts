/** The server decides where a red dot shows. Screens ask here, and watch `TipRedPoints` to ask again. */

import { NONE } from '@/core/numbers';
import { TIP_TYPE } from '@/core/tipTypes';
import { FUNCTION_OPEN, isOpenAtLevel } from '@/core/unlocks';
import { ActStatus, gameData, TipRedPoints } from '.';
import type { Cause } from './state';

const redPoint = (id: TIP_TYPE) => TipRedPoints.get()[id];

export const getIsRed = (id: TIP_TYPE) => Boolean(redPoint(id)?.display);

/** A cause for asking again: one of these dots comes or goes, which is how the server tells of others' doings. */
export const signs = (...ids: TIP_TYPE[]): Cause => ({
  watch(watcher) {
    const lit = () => ids.map(getIsRed).join();
    let known = lit();
    return TipRedPoints.watch(() => {
      const old = known;
      known = lit();
      if (known !== old) watcher();
    });
  },
});

/** Whether one of the record's lists names the entry. */
export function getIsRedByKey(id: TIP_TYPE, key: 'on' | 'hero' | 'slot' | 'array' | 'value', entry: number) {
  const list = redPoint(id)?.[key];
  return Array.isArray(list) && list.includes(entry);
}

/** Whether this slot or entry of the feature has a dot of its own. */
export const getIsRedEx = (id: TIP_TYPE, entry: number) => getIsRedByKey(id, 'on', entry);

/** Whether any slot or entry has. */
export const getIsRedEx2 = (id: TIP_TYPE) => Boolean(redPoint(id)?.on?.length);

/** The count or time that comes with a dot. Where it is a list of ids, ask `getIsRedByKey`. */
export function getRedValue(id: TIP_TYPE) {
  const value = redPoint(id)?.value;
  return typeof value === 'number' ? value : 0;
}

export const getIsActOpen = (activity: number) => Boolean(ActStatus.get()[activity]);

export function checkPdplRedPoint() {
  const { TYPE_PDPL_ACH, TYPE_PDPL_DAMAGE, TYPE_PDPL_NUM, TYPE_PDPL_BOXREWARD } = TIP_TYPE;
  return (
    isOpenAtLevel(FUNCTION_OPEN.TYPE_平定叛乱, gameData.game.playerLv.get()) &&
    [TYPE_PDPL_ACH, TYPE_PDPL_DAMAGE, TYPE_PDPL_NUM, TYPE_PDPL_BOXREWARD].some(getIsRed)
  );
}

/** The strongest alliance can be worshipped, or one of its boxes waits. */
export function getGangBestRed() {
  const { canMobai, getDay, json } = gameData.bestGang.get();
  if (getDay === NONE) return false;
  const days = json?.array ?? [];
  return canMobai || getDay < days.length - 1 || days[getDay] === 1;
}
