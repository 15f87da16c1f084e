import { expect, test } from 'vitest';
import { DICE_BOARD, WHACK } from '@/activities/games/rules';
import { TALISMAN } from '@/core/bag/runes';
import { CURRENCIES } from '@/core/currencies';
import { ITEM_TYPE } from '@/core/enums';
import { res } from '@/core/res';
import { type TablePath, tableRows } from '@/core/tables';
import { BREAKTHROUGH, HERO_AWAKENING } from '@/growth/awakening';
import { TALLY } from '@/power/barracks/rules';
import { EQUIPMENT, HEROES } from '@/summon/draws';
import { REMEDY } from '@/wars/battlefield/tables';
import { installTables } from '.';
import { RANDOM_POOLS } from './goods/randomPools';
import { REDEEM_CODES } from './goods/redeemCodes';
import { type AnyRow, listed, PRICES, YIELDS } from './references';

/** The warlords' contest pays by a formula. */
const GIVEN_BY_RULES = [ITEM_TYPE.TYPE_天运];
const SPENT_BY_RULES = [
  ITEM_TYPE.TYPE_HERO_EXP,
  ITEM_TYPE.TYPE_士兵经验,
  HEROES.ticket,
  EQUIPMENT.ticket,
  TALISMAN,
  TALLY,
  HERO_AWAKENING.itemId,
  BREAKTHROUGH.itemId,
  DICE_BOARD.token,
  WHACK.token,
  REMEDY.id,
];

installTables();
const { Json } = res;
const rowsOf = (path: TablePath) => tableRows(path) as readonly AnyRow[];
const items = tableRows(Json.JSON_Item);

/** Currencies by their type, items by their id: the two do not overlap. */
function keyOf(type: unknown, id: unknown) {
  if (type === ITEM_TYPE.TYPE_ITEM || type === ITEM_TYPE.TYPE_BOX) return id;
  return type;
}

const goodsIn = (row: AnyRow, triples: string[][]) =>
  triples.flatMap(([types = '', ids = '', amounts = '']) =>
    types in row && amounts in row ? listed(row[types]).map((type, slot) => keyOf(type, listed(row[ids])[slot])) : [],
  );

const valuesOf = (row: AnyRow, fields: RegExp) =>
  Object.keys(row).flatMap((field) => (fields.test(field) ? listed(row[field]) : []));

/** What a row gives: by itself, and through the packages and pools that it names. */
function yieldOf(row: AnyRow): unknown[] {
  const packageIds = valuesOf(row, /^(pack(age(data)?)?id|(first|occupy|everyday|comfort)reward)$/);
  const packages = rowsOf(Json.JSON_packagedata).filter(({ id }) => packageIds.includes(id));
  const prizes = valuesOf(row, /random/).flatMap((id) => RANDOM_POOLS.get(id as number) ?? []);
  return [...[row, ...packages].flatMap((one) => goodsIn(one, YIELDS)), ...prizes.map(([type, id]) => keyOf(type, id))];
}

const containers: TablePath[] = [Json.JSON_Item, Json.JSON_packagedata];
const rows = Object.values(Json).flatMap((path) => (containers.includes(path) ? [] : rowsOf(path)));

const goods = [
  ...CURRENCIES.map(({ type, key }) => ({ id: type, name: key, open: 0 })),
  ...items.map(({ id, name, open }) => ({ id, name: `${id} ${name}`, open })),
];
const namesOf = (list: typeof goods) => list.map(({ name }) => name);

test('every currency and item has a source', () => {
  const redeemed = REDEEM_CODES.flatMap(({ goods, hasExpired }) => (hasExpired ? [] : goods));
  const obtainable = new Set([
    ...GIVEN_BY_RULES,
    ...rows.flatMap(yieldOf),
    ...redeemed.map(([type, id]) => keyOf(type, id)),
  ]);
  // A set is walked as it grows, so a chest in a chest is opened too.
  for (const key of obtainable) {
    for (const content of items.filter(({ id }) => id === key).flatMap(yieldOf)) obtainable.add(content);
  }
  expect(namesOf(goods.filter(({ id }) => !obtainable.has(id)))).toEqual([]);
});

test('every currency and material has a use', () => {
  const wanted = new Set([
    ...SPENT_BY_RULES,
    ...rows.flatMap((row) => goodsIn(row, PRICES)),
    ...tableRows(Json.JSON_AffixBook).map(({ itemid }) => itemid),
    ...tableRows(Json.JSON_PaperExp).map(({ id }) => id),
  ]);
  expect(namesOf(goods.filter(({ id, open }) => open === 0 && !wanted.has(id)))).toEqual([]);
});
