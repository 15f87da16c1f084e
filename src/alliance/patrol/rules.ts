import { MINUTE } from '@/core/clock';
import { lianmengxunchabaoxiangshijian, lianmengxunchacishuhuifushijian } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { getJsonDataById, type RewardSlots, tableRows } from '@/core/tables';

export interface RegionRow extends RewardSlots {
  id: number;
  name: string;
  /** The alliance's level that opens it. */
  condition: number;
  /** Its name as a picture. */
  skin: string;
  /** The bundles that are offered at a discount. */
  commodityid: number[];
  commodityweight: number[];
  /** The pools of the random offers, and their prices in diamonds. */
  shoprandomdropid: number[];
  shopcost: number[];
  shopweight: number[];
}

declare module '@/core/tables' {
  interface Tables {
    unionpatrol: RegionRow;
  }
}

export const regionRow = (id: number) => getJsonDataById(res.Json.JSON_unionpatrol, 'id', id);

export const regionAtLevel = (level: number) =>
  tableRows(res.Json.JSON_unionpatrol).findLast(({ condition }) => condition <= level);

export const RECOVERY = lianmengxunchacishuhuifushijian() * MINUTE;

export const endOf = ({ time }: { time: number }) => time + lianmengxunchabaoxiangshijian() * MINUTE;
