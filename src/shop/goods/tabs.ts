import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import type { GoodsRow } from '../tables';

/** The tab to open the shop on. It is the table's `page` - 1, not the place in the strip. */
export const SHOPLAYER_TYPE = {
  TYPE_DIAMOND: 0,
  TYPE_HONOR: 1,
  TYPE_EXPLOIT: 2,
  TYPE_TIANYUN: 3,
  TYPE_WUSHUANG: 4,
  TYPE_JINDING: 5,
  TYPE_YONGWU: 6,
  TYPE_SHENWEI: 7,
  TYPE_JIANGYUAN: 8,
} as const;
export type SHOPLAYER_TYPE = (typeof SHOPLAYER_TYPE)[keyof typeof SHOPLAYER_TYPE];

/** The first row of each tab, which stands for it, from left to right. */
export function shopTabs(rows: readonly GoodsRow[] = tableRows(res.Json.JSON_Shop)) {
  return rows.filter((row) => row === rows.find(({ sort }) => sort === row.sort)).sort((a, b) => a.sort - b.sort);
}

export const isTabOpen = ({ conditionnum = 0 }: GoodsRow, level: number) => level >= conditionnum;

export const goodsOf = (row: GoodsRow, quantity = 1): Reward => ({
  type: row.shoptype,
  id: row.shopid,
  num: row.shopnum * quantity,
});

export const priceOf = (row: GoodsRow, quantity = 1): Reward => ({
  type: row.costtype,
  id: row.costid,
  num: row.costnum * quantity,
});

/** One more is refused when it cannot be paid; ten more become the most that can, even if that is fewer than now. */
export function steppedQuantity(quantity: number, step: number, affordable: number) {
  const wanted = quantity + step;
  if (step < 0 || wanted <= affordable) return Math.max(1, wanted);
  return step === 1 ? quantity : Math.max(1, affordable);
}
