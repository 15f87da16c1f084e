import { basename } from 'node:path';
import { ITEM_TYPE } from '@/core/enums';
import { Command, type CommandDefinition } from '@/core/net';
import { res } from '@/core/res';
import { packageRewards, type Reward, rewardsFrom } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { commodityRow, goodsOf } from '@/shop/commodities';
import { KEPT, KEPT_OTHERWISE } from '../data/kept.fixture';
import { GOODS_TABLES } from '../data/references.fixture';
import { passingSlices } from './core/player';
import type { Document } from './core/store';

type Row = Record<string, unknown>;

/** Their `id` is no row's, or the prize is rolled. */
const PAY_NO_ROW = new Set<number>([
  Command.CMD_BAG_ITEM_USE,
  Command.CMD_SHOP_PAY,
  Command.CMD_EMAIL_REWARD,
  Command.CMD_KRUV_FIGHT,
  Command.CMD_ACT_GUESS_RND,
  Command.CMD_UNION_TASK_REWARD,
]);

/** As `type id num`, in an order of its own. */
const textOf = (rewards: readonly Reward[]) =>
  rewards
    .map(({ type, id, num }) => `${type} ${id} ${num}`)
    .sort()
    .join(', ');

/** Whatever stands in a row as `…type`, `…id` and `…num`, and the goods, packages and generals that it names. */
function paymentsOf(row: Row) {
  const column = (name: string) => [row[name] ?? []].flat() as number[];
  const stems = Object.keys(row).flatMap((key) => /^(.*)num$/.exec(key)?.[1] ?? []);
  const goods = column('commodityid').flatMap((id) => commodityRow(id) ?? []);
  return [
    ...stems.map((stem) => rewardsFrom(column(`${stem}type`), column(`${stem}id`), column(`${stem}num`))),
    ...column('packid').map(packageRewards),
    ...goods.map(goodsOf),
    ...column('heroid').map((id) => [{ type: ITEM_TYPE.TYPE_HERO, id, num: 1 }]),
  ].flatMap((rewards) => textOf(rewards) || []);
}

/** By what a row pays: the tables with such a row, by its id. */
let payers: Map<string, Map<number, string[]>> | undefined;

function tablesByPayment() {
  const byPayment: NonNullable<typeof payers> = new Map();
  for (const path of Object.values(res.Json)) {
    for (const row of tableRows(path) as readonly Row[]) {
      const id = Number(row.id);
      for (const paid of paymentsOf(row)) {
        const tables = byPayment.get(paid) ?? new Map<number, string[]>();
        byPayment.set(paid, tables.set(id, [...(tables.get(id) ?? []), basename(path, '.json')]));
      }
    }
  }
  return byPayment;
}

const WATCHED: string[] = [
  ...KEPT.map(([table]) => table),
  ...Object.values(KEPT_OTHERWISE).flat(),
  ...Object.values(GOODS_TABLES),
];

/** The slices that have no rows by their ids, but kinds of goods, deeds, or things that are numbered as they come. */
const NUMBERED_OTHERWISE = ['stock', 'deeds', 'army', 'runes', 'jade'];

/**
 * The ids that a slice may mean: those in its lists, those that are called so, and those under which it keeps something, with
 * what that is.
 */
function idsIn(value: unknown): string[] {
  if (typeof value !== 'object' || !value) return [];
  const own = Object.entries(value).flatMap(([key, kept]) => {
    if (!Array.isArray(value) && /^\d+$/.test(key)) return `${key} ${JSON.stringify(kept)}`;
    return Number.isInteger(kept) && (Array.isArray(value) || /id$/i.test(key)) ? String(kept) : [];
  });
  return [...own, ...Object.values(value).flatMap(idsIn)];
}

/** What a save keeps for good of a row is its id, so somebody must see to it that the id goes on meaning that row. */
function expectIdsWatched(rows: ReadonlyMap<number, string[]>, before: Document, after: Document) {
  for (const [slice, text] of Object.entries(after)) {
    if (text === before[slice] || NUMBERED_OTHERWISE.includes(slice) || passingSlices.has(slice)) continue;
    const known = new Set(idsIn(JSON.parse(before[slice] ?? 'null')));
    for (const said of idsIn(JSON.parse(text)).filter((one) => !known.has(one))) {
      const id = Number.parseInt(said, 10);
      const tables = rows.get(id) ?? [];
      if (tables.length === 0 || tables.some((table) => WATCHED.includes(table))) continue;
      throw new Error(
        `The slice "${slice}" keeps for good that a player has had row ${id} of ${tables.join(' or ')}, and knows it by ` +
          `that id alone. So write the ids of its rows out instead of counting them, and name the table in data/kept.fixture.ts.`,
      );
    }
  }
}

/**
 * Whoever claims or buys a row of a table gets just what some row of that id pays, as often as he has asked for it.
 * Some requests call the id `curid` or `target`; a negative one asks for several rows at once.
 * @param before the player as he was saved before the request; `after` likewise
 */
export function expectRowsPay(
  { id: command }: CommandDefinition,
  request: object,
  reply: object,
  before: Document,
  after: Document,
) {
  const { curid, target, id = curid ?? target, num = 1 } = request as Record<string, number | undefined>;
  const { rewards } = reply as { rewards?: readonly Reward[] };
  if (!rewards) return;
  payers ??= tablesByPayment();
  const paid = textOf(rewards.map((reward) => ({ ...reward, num: reward.num / num })));
  const rows = payers.get(paid);
  if (rows) expectIdsWatched(rows, before, after);
  if (typeof id !== 'number' || id < 0 || PAY_NO_ROW.has(command) || rows?.has(id)) return;
  throw new Error(
    `Command ${command} paid "${paid}" (type id num), which no table's row ${id} does. ` +
      `If ${id} is no row's id, name the command in PAY_NO_ROW.`,
  );
}
