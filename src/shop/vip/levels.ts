import { format } from '@/core/format';
import type { VipRow } from '@/core/playerTables';
import type { PRIVILEGE } from '@/core/privileges';
import { res } from '@/core/res';
import { rewardsFrom } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { CHAPTERS, purchaseLimitOf, trialStage } from '@/core/trialChapters';
import { TEXT_VIP_PRIVILEGE, TEXT_VIP_PRIVILEGE_OTHER } from './texts';

export const vipRow = (level: number) => getJsonDataById(res.Json.JSON_VipData, 'viplv', level);

export const topVipLevel = () => tableRows(res.Json.JSON_VipData).length - 1;

/** The level that so many yuan of recharge in all have earned. */
export const vipLevelAt = (exp: number) =>
  tableRows(res.Json.JSON_VipData).find(({ needexp }) => exp < needexp)?.viplv ?? topVipLevel();

export const vipGiftOf = (row: VipRow) => rewardsFrom(row.commoditytype, row.commodityid, row.commoditynum);

/** The privileges screen tempts with the next level, but never opens on the last for those below it. */
export const firstVipPage = (level: number) => (level + 1 >= topVipLevel() ? level : level + 1);

const chapterName = (chapter: number) => trialStage(100 * chapter + 1)?.name ?? '';

/** The numbered lines of a level, each with whether it is better than the level below. */
export function privilegesOf(level: number) {
  const [row, below] = [vipRow(level), vipRow(level - 1)];
  const lines: { text: string; isImproved: boolean }[] = [];
  for (let column = 1; row && `var${column}` in row; column++) {
    const key = `var${column}` as PRIVILEGE;
    if (row[key] === 0) continue;
    const chapter = CHAPTERS.find((number) => purchaseLimitOf(number) === key);
    const values = [lines.length + 1, ...(chapter ? [chapterName(chapter)] : []), row[key]];
    lines.push({
      text: format(TEXT_VIP_PRIVILEGE[key] ?? TEXT_VIP_PRIVILEGE_OTHER, ...values),
      isImproved: below !== null && row[key] > below[key],
    });
  }
  return lines;
}
