/**
 * Diamonds for silver or hero experience, now and then many times over. Whoever asks for more exchanges than the day has
 * left gets, and pays, those that are left: without VIP there are never five.
 */
import { EXCHANGES, exchangePrice, yieldAt } from '@/activities/welfare/rules';
import { BASIS, range, sumOf } from '@/core/numbers';
import { amountOf, diamonds } from '@/core/rewards';
import { count, dailySlice, grant, isCount, profile, serve, spend, vipLimit } from '../../../core';
import { isActivityOpen } from '../calendar';

for (const exchange of EXCHANGES) {
  const today = dailySlice(`exchange${exchange.type}`, () => ({ num: 0 }));

  serve(exchange.info, (player) => ({ today: today(player) }));

  serve(exchange.command, (player, { num: wanted }) => {
    const done = today(player).num;
    const num = Math.min(wanted, vipLimit(player, exchange.limit) - done);
    if (!isCount(wanted)) return 'invalid';
    if (!isActivityOpen(player, exchange.type)) return 'closed';
    if (num <= 0) return 'limit';
    if (!spend(player, [diamonds(exchangePrice(exchange, done, num))])) return 'noDiamonds';

    const { amount, doubling } = yieldAt(exchange, profile(player).level);
    const yields = range(1, num).map(() => {
      const roll = player.dice.between(1, BASIS);
      const times = 1 + doubling.filter((chance) => roll <= chance).length;
      return { value: amount * times, times };
    });
    today(player).num += num;
    count(player, exchange.deed, num);
    const total = sumOf(yields, ({ value }) => value);
    return { today: today(player), ...grant(player, [amountOf(exchange.currency, total)]), yields };
  });
}
