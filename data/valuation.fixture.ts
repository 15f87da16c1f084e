/** What the tables give, in diamonds. */
import { ITEM_TYPE } from '@/core/enums';
import { sumOf } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { RANDOM_POOLS } from './goods/randomPools';
import { type AnyRow, listed, YIELDS } from './references.fixture';
import type { Goods } from './rewards';
import { PER_DIAMOND, WORTH } from './shop/worth';

/** What a card yields is worth the card. */
const WORTH_OF_PRIZES = new Map(
  [...RANDOM_POOLS].flatMap(([card, prizes]) => {
    const worth = WORTH[card];
    return worth ? prizes.map(([type, id]): [string, number] => [`${type}/${id}`, worth]) : [];
  }),
);

function worthOfItem(id: number): number {
  const pool = RANDOM_POOLS.get(id) ?? [];
  return (
    WORTH[id] ??
    (worthOfPack(getJsonDataById(res.Json.JSON_Item, 'id', id)?.packageid ?? 0) || sumOf(pool, worthOf) / pool.length)
  );
}

export const worthOfPack = (id: number) => worthOfRow({ ...getJsonDataById(res.Json.JSON_packagedata, 'id', id) });

function worthOf([type, id, num]: Goods): number {
  // Whoever is given away reborn counts as a recruit.
  const recruit = type === ITEM_TYPE.TYPE_HERO ? 100 * Math.floor(id / 100) + 11 : id;
  const worth =
    type === ITEM_TYPE.TYPE_ITEM
      ? worthOfItem(id)
      : (WORTH_OF_PRIZES.get(`${type}/${recruit}`) ?? 1 / (PER_DIAMOND[type] ?? 0));
  if (!Number.isFinite(worth)) throw new Error(`Nobody knows what ${type}/${id} is worth`);
  return num * worth;
}

export function worthOfRow(row: AnyRow) {
  const goods = YIELDS.flatMap((fields) => {
    const [types = [], ids = [], nums = []] = fields.map((field) => listed(row[field] ?? []) as number[]);
    return types.flatMap((type, slot): Goods[] => (type > 0 ? [[type, ids[slot] ?? 0, nums[slot] ?? 0]] : []));
  });
  return Math.round(sumOf(goods, worthOf));
}
