import { format } from '@/core/format';
import { tianshujinjiegongjitisheng, tianshushengjixuyaojingyan } from '@/core/formulas/growth';
import { amountText, statisticName, statisticOfType } from '@/core/heroes/statisticTable';
import { relicBonus } from '../bonus';
import type { Book, Books } from './messages';
import { affixRow, type BookRow, bookRows, type SealRow, sealRows } from './tables';
import { TEXT_CGYX_INFO3, TEXT_CGYX_INFO4 } from './texts';

/** What the affix bag is opened for. */
export const CZBB_BAG_TYPE = { TYPE_EQUIP: 0, TYPE_DECOMPOSE: 1 } as const;
export type CZBB_BAG_TYPE = (typeof CZBB_BAG_TYPE)[keyof typeof CZBB_BAG_TYPE];

const SECTIONS = 10;

/** Level 40 is "四章十节". */
export function chapterOf(level: number) {
  const numeral = (index: number) => TEXT_CGYX_INFO4[index] ?? String(index + 1);
  return format(TEXT_CGYX_INFO3, numeral(Math.floor((level - 1) / SECTIONS)), numeral((level - 1) % SECTIONS));
}

export const bookExperience = (row: BookRow, level: number) =>
  tianshushengjixuyaojingyan(level, row.basecost, row.growthcost);

export const bookBonus = (row: BookRow, level: number) =>
  relicBonus(row, (base, up) => tianshujinjiegongjitisheng(level, base, up));

/** What the affixes of a book give, by attribute type, in the order in which the types first appear. */
export function affixSums({ content }: Book) {
  const sums = new Map<number, number>();
  for (const row of content.flatMap((id) => affixRow(id) ?? [])) {
    for (const [index, type] of row.attributetype.entries()) {
      if (type > 0) sums.set(type, (sums.get(type) ?? 0) + (row.attributenum[index] ?? 0));
    }
  }
  return [...sums];
}

/** "攻击:+40" or "暴击:+0.6%" */
export const sumText = (type: number, sum: number) =>
  `${statisticName(type)}:+${amountText(statisticOfType(type), sum)}`;

/** A book of which nothing is known has not. */
export const hasReached = (book: Book | undefined, { condition }: SealRow) => (book?.level ?? 0) >= condition;

export const meetsCondition = (books: Books, seal: SealRow) =>
  bookRows().every(({ id }) => hasReached(books[id], seal));

/** The place of the seal whose turn it is: beyond the last when all are active. */
export function dueSealIndex(activated: readonly number[]) {
  const highest = Math.max(0, ...activated);
  return sealRows().findIndex(({ id }) => id === highest) + 1;
}
