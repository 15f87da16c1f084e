/** What goods are worth in diamonds: the shops' prices follow from it, and `economy.test.ts` judges every offer by it. */
import type { CountedKind } from '@/core/currencies';
import { ITEM_TYPE } from '@/core/enums';
import { range } from '@/core/numbers';
import {
  affixChest,
  EQUIP_TICKET,
  equipCard,
  GOD_EQUIP_CHEST,
  GOD_HERO_CHEST,
  HEAVENLY_BOOKS,
  HERO_TICKET,
  heroCard,
  jadeCard,
  runeCard,
} from '../goods/items';

/** Of neighbouring items or grades, from the first on. */
const rising = (first: number, worths: number[], idOf = (grade: number) => grade) =>
  Object.fromEntries(worths.map((worth, index) => [idOf(first + index), worth]));

/** By item. Packs are worth their contents. */
export const WORTH: Record<number, number> = {
  51000: 50,
  [EQUIP_TICKET]: 200,
  [HERO_TICKET]: 200,
  ...rising(51003, [60, 120, 240, 480, 130, 260, 520, 1040]),
  51011: 60,
  51012: 50,
  ...rising(51014, [10, 50, 250, 1000, 5000, 25000]),
  51020: 60,
  51021: 250,
  51022: 50,
  51029: 6000,
  51030: 6000,
  51046: 5000,
  52011: 125,
  52016: 500,
  ...rising(1, [20, 70, 250, 500, 1000, 1750], heroCard),
  ...rising(1, [20, 70, 250, 500, 1000, 1750], equipCard),
  [GOD_HERO_CHEST]: 45000,
  [GOD_EQUIP_CHEST]: 20000,
  ...rising(1, [2, 5, 15, 80, 320, 1275, 5100, 12000, 36000, 120000], jadeCard),
  ...rising(4, [2000, 10000, 50000], runeCard),
  ...Object.assign(
    {},
    ...range(0, HEAVENLY_BOOKS.length).map((book) =>
      rising(0, [30, 120, 500, 2000, 8000], (grade) => affixChest(book, grade)),
    ),
  ),
};

/** How much of a currency is worth a diamond. */
export const PER_DIAMOND: Record<number, number> = {
  [ITEM_TYPE.TYPE_DIAMOND]: 1,
  [ITEM_TYPE.TYPE_SILVER]: 4000,
  [ITEM_TYPE.TYPE_HERO_EXP]: 1500,
  [ITEM_TYPE.TYPE_PLAYER_EXP]: 1000,
  [ITEM_TYPE.TYPE_士兵经验]: 1500,
  [ITEM_TYPE.TYPE_HONOR]: 1,
  [ITEM_TYPE.TYPE_EXPLOIT]: 2,
  [ITEM_TYPE.TYPE_天运]: 1,
  [ITEM_TYPE.TYPE_无双币]: 1,
  [ITEM_TYPE.TYPE_将缘]: 1,
  [ITEM_TYPE.TYPE_金锭]: 0.5,
  [ITEM_TYPE.TYPE_勇武]: 2,
  [ITEM_TYPE.TYPE_神威]: 0.5,
  [ITEM_TYPE.TYPE_贡献]: 2,
  [ITEM_TYPE.TYPE_霸主令]: 1.8,
} satisfies Record<Exclude<CountedKind, typeof ITEM_TYPE.TYPE_名望>, number>;
