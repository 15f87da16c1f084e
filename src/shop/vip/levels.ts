import { format } from '@/core/format';
import type { VipLimit, VipRow } from '@/core/playerTables';
import { res } from '@/core/res';
import { rewardsFrom } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { TEXT_VIP_PRIVILEGE, TEXT_VIP_PRIVILEGE_OTHER } from './texts';

/** By privilege column: the chapter of the campaign trial whose attempts it counts. */
const CHAPTERS: Record<number, number | undefined> = { 9: 1, 10: 2, 11: 3, 12: 4, 18: 5, 19: 6, 20: 7, 21: 8 };

export const vipRow = (level: number) => getJsonDataById(res.Json.JSON_VipData, 'viplv', level);

export const topVipLevel = () => tableRows(res.Json.JSON_VipData).length - 1;

export const vipGiftOf = (row: VipRow) => rewardsFrom(row.commoditytype, row.commodityid, row.commoditynum);

/** The privileges screen tempts with the next level, but never opens on the last for those below it. */
export const firstVipPage = (level: number) => (level + 1 >= topVipLevel() ? level : level + 1);

const chapterName = (chapter: number) =>
  String(getJsonDataById(res.Json.JSON_kruv, 'id', 100 * chapter + 1)?.name ?? '');

/** The numbered lines of a level, each with whether it is better than the level below. */
export function privilegesOf(level: number) {
  const [row, below] = [vipRow(level), vipRow(level - 1)];
  const lines: { text: string; isImproved: boolean }[] = [];
  for (let column = 1; row && `var${column}` in row; column++) {
    const key = `var${column}` as VipLimit;
    if (row[key] === 0) continue;
    const chapter = CHAPTERS[column];
    const values = [lines.length + 1, ...(chapter ? [chapterName(chapter)] : []), row[key]];
    lines.push({
      text: format(TEXT_VIP_PRIVILEGE[column - 1] ?? TEXT_VIP_PRIVILEGE_OTHER, ...values),
      isImproved: below !== null && row[key] > below[key],
    });
  }
  return lines;
}
