import { Command, type CommandDefinition } from '@/core/net';
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { commodityRow } from '@/shop/commodities';

type Row = Record<string, unknown>;

/** Their `id` is no row's, or the prize is rolled. */
const PAY_NO_ROW = new Set<number>([
  Command.CMD_BAG_ITEM_USE,
  Command.CMD_SHOP_PAY,
  Command.CMD_EMAIL_REWARD,
  Command.CMD_KRUV_FIGHT,
  Command.CMD_SDK_PACK_REWARD,
  Command.CMD_ACT_GUESS_RND,
  Command.CMD_UNION_TASK_REWARD,
]);

const textOf = (rewards: readonly Reward[]) =>
  rewards
    .map(({ type, id, num }) => (type > 0 ? `${type} ${id} ${num}` : ''))
    .sort()
    .join(' ')
    .trim();

/** Whatever stands in a row as `…type`, `…id` and `…num`, and the goods that it names. */
function paymentsOf(row: Row): string[] {
  const listed = Object.keys(row).flatMap((key) => {
    const stem = key.replace(/type$/, '');
    if (!(`${stem}type` in row && `${stem}num` in row)) return [];
    const [types = [], ids = [], nums = []] = ['type', 'id', 'num'].map((end) => [row[stem + end]].flat() as number[]);
    return textOf(types.map((type, slot) => ({ type, id: ids[slot] ?? -1, num: nums[slot] ?? 0 })));
  });
  const goods = [row.commodityid ?? []].flat().flatMap((id) => commodityRow(Number(id)) ?? []);
  return [...listed, ...goods.flatMap((bundle) => paymentsOf({ ...bundle }))].filter(Boolean);
}

let payments: Map<number, Set<string>> | undefined;

/** By the ids of the rows of all tables. */
function paymentsById() {
  const byId = new Map<number, Set<string>>();
  for (const row of Object.values(res.Json).flatMap((path) => tableRows(path) as readonly Row[])) {
    for (const payment of paymentsOf(row)) {
      byId.set(Number(row.id), (byId.get(Number(row.id)) ?? new Set()).add(payment));
    }
  }
  return byId;
}

/** Whoever claims or buys a row of a table gets just what some row of that id pays, as often as he has asked for it. */
export function expectRowsPay({ id: command }: CommandDefinition, request: object, reply: object) {
  const { id, num = 1 } = request as { id?: unknown; num?: number };
  const { rewards } = reply as { rewards?: readonly Reward[] };
  if (typeof id !== 'number' || id < 0 || !rewards || PAY_NO_ROW.has(command)) return;
  payments ??= paymentsById();
  const paid = textOf(rewards.map((reward) => ({ ...reward, num: reward.num / num })));
  if (!payments.get(id)?.has(paid)) throw new Error(`Command ${command} paid "${paid}", which no row ${id} does`);
}
