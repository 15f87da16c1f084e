import { range } from '@/core/numbers';
import type { Reward } from '@/core/rewards';
import type { Player } from './player';
import { canAfford, grant, isCount, spend, summed } from './rewards';

export interface ExchangeRules<Row, Short, Closed> {
  rows(player: Player): readonly Row[];
  /** Times bought by id, in a slice of the feature's: that decides when the limits begin anew. */
  bought(player: Player): Record<number, number>;
  /** Of the row's n-th purchase, from 1. */
  cost(row: NoInfer<Row>, nth: number): readonly Reward[];
  /** Of one purchase; asked for each, so it may roll the dice. */
  goods(row: NoInfer<Row>, player: Player): readonly Reward[];
  /** Purchases at most. None, or a negative one, is no limit. */
  limit?(row: NoInfer<Row>, player: Player): number;
  isOpen?(row: NoInfer<Row>, player: Player): boolean;
  /** The command's words for a buyer who cannot pay (else `noItems`) and for a row that is not open (else `failed`). */
  refusals?: { short?: Short; closed?: Closed };
}

/** Goods for a price, with limits: shops, exchanges, packs. */
export function exchange<
  Row extends { id: number },
  const Short extends string = 'noItems',
  const Closed extends string = 'failed',
>(rules: ExchangeRules<Row, Short, Closed>) {
  const { rows, bought, cost, goods, limit, isOpen = () => true, refusals = {} } = rules;
  const { short = 'noItems' as Short, closed = 'failed' as Closed } = refusals;
  const timesBought = (player: Player, row: Row) => bought(player)[row.id] ?? 0;

  function left(player: Player, row: Row) {
    const most = limit?.(row, player) ?? -1;
    return most < 0 ? Number.POSITIVE_INFINITY : Math.max(0, most - timesBought(player, row));
  }

  /** For red points. */
  const canBuy = (player: Player, row: Row) =>
    isOpen(row, player) && left(player, row) > 0 && canAfford(player, cost(row, timesBought(player, row) + 1));

  /**
   * The answer to a purchase: what was bought, or why not.
   * @param afterwards what else the reply holds then, such as the new standing
   */
  function buy<More extends object>(player: Player, id: number, num: number, afterwards = (_: Player) => ({}) as More) {
    const row = rows(player).find((candidate) => candidate.id === id);
    if (!row || !isCount(num)) return 'failed';
    if (!isOpen(row, player)) return closed;
    if (num > left(player, row)) return 'limit';
    const before = timesBought(player, row);
    const purchases = range(before + 1, before + num);
    const costs = purchases.flatMap((nth) => cost(row, nth));
    if (!spend(player, costs)) return short;
    bought(player)[id] = before + num;
    return { ...grant(player, summed(purchases.flatMap(() => goods(row, player)))), ...afterwards(player) };
  }

  return { left, canBuy, buy };
}
