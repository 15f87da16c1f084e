/** A hero's awakening and a piece's breakthrough work alike: each level takes a copy, an item and silver. */
import { ITEM_TYPE } from '@/core/enums';
import {
  wujiangjuexingdaoju,
  wujiangjuexingdaojufanhuan,
  wujiangjuexingjinbi,
  wujiangjuexingtuijiehuafei,
  zhuangbeitupotuijiehuafei,
} from '@/core/formulas/growth';
import { baseFormOf } from '@/core/heroes/records';
import type { StepCosts } from '@/core/heroes/tables';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { itemsOf, type Reward, silver } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { AWAKEN_TYPE } from './messages';
import { awakenRow } from './tables';

export interface Awakenable {
  uniqueid: number;
  awaken?: number;
}

export interface Awakening<Target> {
  type: AWAKEN_TYPE;
  itemId: number;
  /** Diamonds for undoing a level. */
  reversalPrice: number;
  row(target: Target): StepCosts | null;
  copy(target: Target): Reward;
}

export const HERO_AWAKENING: Awakening<{ heroid: number }> = {
  type: AWAKEN_TYPE.AWAKEN_HERO,
  itemId: 51029,
  reversalPrice: wujiangjuexingtuijiehuafei(),
  row: ({ heroid }) => awakenRow(heroid),
  copy: ({ heroid }) => ({ type: ITEM_TYPE.TYPE_HERO, id: baseFormOf(heroid), num: 1 }),
};

export const BREAKTHROUGH: Awakening<{ equipid: number }> = {
  type: AWAKEN_TYPE.AWAKEN_EQUIP,
  itemId: 51030,
  reversalPrice: zhuangbeitupotuijiehuafei(),
  row: ({ equipid }) => getJsonDataById(res.Json.JSON_EquipBreach, 'id', equipid),
  // Of the first tier, as a hero's is of his basic form: an upper tier counts as cultivated, and must not come as a refund.
  copy({ equipid }) {
    const lower = getJsonDataById(res.Json.JSON_EquipData, 'id', equipid)?.degenerationid ?? -1;
    return { type: ITEM_TYPE.TYPE_EQUIP, id: lower === NONE ? equipid : lower, num: 1 };
  },
};

/** What the next level takes; nothing at the highest. */
export function awakenCosts<Target>(kind: Awakening<Target>, target: Target & Awakenable) {
  const row = kind.row(target);
  const { awaken = 0 } = target;
  if (!row || awaken >= row.carrylv) return undefined;
  const num = wujiangjuexingdaoju(row.itembasecost, row.itemgrowthcost, awaken);
  return {
    copy: kind.copy(target),
    items: itemsOf(kind.itemId, num),
    silver: silver(wujiangjuexingjinbi(row.basecost, row.growthcost, awaken)),
  };
}

/** What undoing the last level returns: the copy, and half of the items. */
export function awakenRefund<Target>(kind: Awakening<Target>, target: Target & Awakenable): Reward[] {
  const row = kind.row(target);
  const { awaken = 0 } = target;
  if (!row || awaken <= 0) return [];
  const num = wujiangjuexingdaojufanhuan(row.itembasecost, row.itemgrowthcost, awaken);
  return [kind.copy(target), itemsOf(kind.itemId, num)];
}
