import { res } from '@/core/res';
import { rewardsFrom } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';

declare module '@/core/tables' {
  interface Tables {
    commodity: CommodityRow;
  }
}

/** A bundle of goods with its price. The tables of several shops and offers name them. */
export interface CommodityRow {
  id: number;
  shoptype: number[];
  shopid: number[];
  shopnum: number[];
  costtype: number;
  costid: number;
  costnum: number;
  /** The price before the reduction. */
  original: number;
}

export const commodityRow = (id: number) => getJsonDataById(res.Json.JSON_Commodity, 'id', id);

export const goodsOf = (row: CommodityRow) => rewardsFrom(row.shoptype, row.shopid, row.shopnum);

/** Nothing for a bundle that is free. */
export const costOf = (row: CommodityRow) => rewardsFrom([row.costtype], [row.costid], [row.costnum]);
