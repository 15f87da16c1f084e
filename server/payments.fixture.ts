import { basename } from 'node:path';
import { Command, type CommandDefinition } from '@/core/net';
import { res } from '@/core/res';
import { packageRewards, type Reward, rewardsFrom } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { commodityRow, goodsOf } from '@/shop/commodities';
import { KEPT, KEPT_OTHERWISE } from '../data/kept.fixture';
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

/** Whatever stands in a row as `…type`, `…id` and `…num`, and in the goods and packages that it names. */
function paymentsOf(row: Row) {
  const column = (name: string) => [row[name] ?? []].flat() as number[];
  const stems = Object.keys(row).flatMap((key) => /^(.*)num$/.exec(key)?.[1] ?? []);
  const goods = column('commodityid').flatMap((id) => commodityRow(id) ?? []);
  return [
    ...stems.map((stem) => rewardsFrom(column(`${stem}type`), column(`${stem}id`), column(`${stem}num`))),
    ...column('packid').map(packageRewards),
    ...goods.map(goodsOf),
  ].flatMap((rewards) => textOf(rewards) || []);
}

let payers: Map<string, string[]> | undefined;

/** The tables with a row of an id that pays something, by `id: payment`. */
function tablesByPayment() {
  const tables = new Map<string, string[]>();
  for (const path of Object.values(res.Json)) {
    const payments = (tableRows(path) as readonly Row[]).flatMap((row) =>
      paymentsOf(row).map((paid) => `${Number(row.id)}: ${paid}`),
    );
    for (const payment of payments) tables.set(payment, [...(tables.get(payment) ?? []), basename(path, '.json')]);
  }
  return tables;
}

/** Slices that begin anew each day, run or round say first which it is. */
const BEGINS_ANEW = /^{"(day|start|round)":/;
const WATCHED: string[] = [...KEPT.map(([table]) => table), ...Object.values(KEPT_OTHERWISE).flat()];

/** What a slice says of an id: that it stands in a list, and what is kept under it. */
function saidOf(id: number, value: unknown): unknown[] {
  if (typeof value !== 'object' || !value) return [];
  const said = Array.isArray(value) ? value.includes(id) || undefined : (value as Row)[id];
  const inner = Object.values(value).flatMap((member) => saidOf(id, member));
  return said === undefined ? inner : [said, ...inner];
}

/** What a save keeps for good of a row is its id, so somebody must see to it that the id goes on meaning that row. */
function expectIdWatched(id: number, tables: string[], before: Document, after: Document) {
  if (tables.some((table) => WATCHED.includes(table))) return;
  const said = (text = 'null') => JSON.stringify(saidOf(id, JSON.parse(text)));
  const keeper = Object.entries(after).find(
    ([name, text]) => text !== before[name] && !BEGINS_ANEW.test(text) && said(text) !== said(before[name]),
  );
  if (!keeper) return;
  throw new Error(
    `The slice "${keeper[0]}" keeps for good that a player has had row ${id} of ${tables.join(' or ')}, and knows it by ` +
      `that id alone. So write the ids of its rows out instead of counting them, and name the table in data/kept.fixture.ts.`,
  );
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
  if (typeof id !== 'number' || id < 0 || !rewards || PAY_NO_ROW.has(command)) return;
  payers ??= tablesByPayment();
  const paid = textOf(rewards.map((reward) => ({ ...reward, num: reward.num / num })));
  const tables = payers.get(`${id}: ${paid}`);
  if (tables) return expectIdWatched(id, tables, before, after);
  throw new Error(
    `Command ${command} paid "${paid}" (type id num), which no table's row ${id} does. ` +
      `If ${id} is no row's id, name the command in PAY_NO_ROW.`,
  );
}
