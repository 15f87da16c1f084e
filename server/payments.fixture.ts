import { Command, type CommandDefinition } from '@/core/net';
import { res } from '@/core/res';
import { packageRewards, type Reward, rewardsFrom } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { commodityRow, goodsOf } from '@/shop/commodities';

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

let payments: Map<number, Set<string>> | undefined;

/** By the ids of the rows of all tables. */
function paymentsById() {
  const byId = new Map<number, Set<string>>();
  for (const row of Object.values(res.Json).flatMap((path) => tableRows(path) as readonly Row[])) {
    const id = Number(row.id);
    byId.set(id, new Set([...(byId.get(id) ?? []), ...paymentsOf(row)]));
  }
  return byId;
}

/**
 * Whoever claims or buys a row of a table gets just what some row of that id pays, as often as he has asked for it.
 * Some requests call the id `curid` or `target`; a negative one asks for several rows at once.
 */
export function expectRowsPay({ id: command }: CommandDefinition, request: object, reply: object) {
  const { curid, target, id = curid ?? target, num = 1 } = request as Record<string, number | undefined>;
  const { rewards } = reply as { rewards?: readonly Reward[] };
  if (typeof id !== 'number' || id < 0 || !rewards || PAY_NO_ROW.has(command)) return;
  payments ??= paymentsById();
  const paid = textOf(rewards.map((reward) => ({ ...reward, num: reward.num / num })));
  if (payments.get(id)?.has(paid)) return;
  throw new Error(
    `Command ${command} paid "${paid}" (type id num), which no table's row ${id} does. ` +
      `If ${id} is no row's id, name the command in PAY_NO_ROW.`,
  );
}
