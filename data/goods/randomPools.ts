/** What lies behind a `randomid` of the tables. No table tells the client: the server picks one entry, all equally likely. */

import { range } from '@/core/numbers';
import { GOD_GENERALS, recruitIds } from '../heroes/variants';
import { jadeId, runeId } from '../inlays/stones';
import { affixId } from '../relics/relics';
import { affix, equip, type Goods, hero, item, jade, rune } from '../rewards';
import { general, heroId } from '../roster';
import { equipSet, GOD_SET } from './equipment';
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
} from './items';

type Pool = [id: number, prizes: Goods[]];

const oneOf = (kind: (id: number) => Goods, ids: number[]) => ids.map((id) => kind(id));
const items = (first: number, last: number) => oneOf(item, range(first, last));

const QUALITIES = range(1, 6);
const BOOKS = range(0, HEAVENLY_BOOKS.length - 1);
const GODS = GOD_GENERALS.map((key) => heroId(general(key)));

/** The gods come from their own chest, not from the red card. */
const mortals = (quality: number) => recruitIds(quality).filter((id) => !GODS.includes(id));
/** One of each kind. */
export const stones = (level: number) => range(1, 4).map((type) => jade(jadeId(type, level)));
export const runes = (quality: number) => range(1, 8).map((type) => rune(runeId(quality, type)));
/** Two levels of either family. */
const affixes = (book: number, grade: number) =>
  [0, 1].flatMap((family) => [1, 2].map((step) => affix(affixId(book, family, 2 * grade + step))));

const affixChests = (grade: number): Pool[] => [
  ...BOOKS.map((book): Pool => [affixChest(book, grade), affixes(book, grade)]),
  [affixChest(BOOKS.length, grade), BOOKS.flatMap((book) => affixes(book, grade))],
];

export const RANDOM_POOLS: ReadonlyMap<number, readonly Goods[]> = new Map([
  ...QUALITIES.map((quality): Pool => [heroCard(quality), oneOf(hero, mortals(quality))]),
  ...QUALITIES.map((quality): Pool => [equipCard(quality), oneOf(equip, equipSet(quality))]),
  ...range(1, 10).map((level): Pool => [jadeCard(level), stones(level)]),
  ...range(4, 6).map((quality): Pool => [runeCard(quality), runes(quality)]),
  ...range(0, 4).flatMap(affixChests),
  [GOD_HERO_CHEST, oneOf(hero, GODS)],
  [70001, oneOf(equip, QUALITIES.flatMap(equipSet))],
  [GOD_EQUIP_CHEST, oneOf(equip, equipSet(GOD_SET))],
  [52016, items(51023, 51028)],
  [52017, items(51014, 51019)],
  [52018, items(51003, 51006)],
  [52019, items(51007, 51010)],
  [52020, items(51038, 51043)],
  // What levies and idle battles turn up, ever better; then the rare find.
  ...range(1, 5).map((quality): Pool => [1661000 + quality, oneOf(item, [heroCard(quality), equipCard(quality)])]),
  [1771001, oneOf(item, [HERO_TICKET, EQUIP_TICKET])],
]);
