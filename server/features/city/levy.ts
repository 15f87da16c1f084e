/*
 * Pays out levies from an allowance that refills with time. The player's level selects the table
 * row that sets both the free maximum and the yield of one levy. Tokens are bought for diamonds
 * within a daily VIP limit and add to the allowance when used as items. The same snapshot of the
 * allowance goes into the answers, the login record and the push.
 */
import { CMD_TAX_CARD_BUY, CMD_TAX_COLLECT, CMD_TAX_INFO, LEVY_MODE } from '@/city/levy/messages';
import { LEVIES_IN_TOKEN, levyRowAt, mayLevyAll } from '@/city/levy/rules';
import { ITEM } from '@/core/bag/entries';
import { MINUTE } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { zhengshoulingjiage } from '@/core/formulas/limits';
import { PUSH_LEVY } from '@/core/messages';
import { range } from '@/core/numbers';
import { PRIVILEGE } from '@/core/privileges';
import type { Levy } from '@/core/records';
import { diamonds, itemsOf, rewardsOf } from '@/core/rewards';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { RANDOM_POOLS } from '../../../data/goods/randomPools';
import { asReward } from '../../../data/rewards';
import {
  attempts,
  consoleCommand,
  count,
  dailySlice,
  grant,
  hasUnlocked,
  keepPushed,
  loginRecord,
  owned,
  type Player,
  playerSlice,
  profile,
  serve,
  spend,
  summed,
  vipLimit,
  wholeNumber,
} from '../../core';
import { ITEM_USE, itemEffect } from '../bag/use';

/**
 * Seven entries of ten pay once, two double and one triple, which averages 1.4 if each is equally
 * likely.
 */
const MULTIPLIERS = [1, 1, 1, 1, 1, 1, 1, 2, 2, 3];
const FIND_CHANCE = 0.05;

const tokens = (num: number) => itemsOf(ITEM.levyToken, num);
const rowOf = (player: Player) => levyRowAt(profile(player).level);
const isOpen = (player: Player) => hasUnlocked(player, FUNCTION_OPEN.TYPE_征收);

/**
 * The maximum is looked up for the player's present level, and a level without a row has no free
 * levies.
 */
const levies = attempts('levy', { free: (player) => rowOf(player)?.maximum ?? 0, regain: 30 * MINUTE });
/**
 * Kept per player and not per day, so the free use does not come back with a new day.
 */
const allAtOnce = playerSlice('levy', () => ({ isFree: true }));
const purchases = dailySlice('levyTokens', () => ({ bought: 0 }));

function levyOf(player: Player): Levy {
  const { left, regainAt } = levies(player);
  return { usenum: left, time: regainAt, isfree: allAtOnce(player).isFree };
}

const stockOf = (player: Player) => ({
  levy: levyOf(player),
  card: { dataid: ITEM.levyToken, num: owned(player, ITEM_TYPE.TYPE_ITEM, ITEM.levyToken) },
});

// These levies come on top of what is left, even beyond the free maximum.
itemEffect(ITEM_USE.levyToken, (player, num) => {
  levies(player).add(LEVIES_IN_TOKEN * num);
  return { levy: levyOf(player) };
});

function yieldOfOne(player: Player) {
  const row = rowOf(player);
  const finds = RANDOM_POOLS.get(row?.randomid ?? 0);
  // Without a pool the dice are not rolled at all. With one, a levy brings an extra find in 5 of
  // 100 cases.
  if (!finds || !player.dice.chance(FIND_CHANCE)) return rewardsOf(row);
  return [...rewardsOf(row), asReward(player.dice.pick(finds))];
}

serve(CMD_TAX_INFO, (player) => (isOpen(player) ? stockOf(player) : 'levelTooLow'));

serve(CMD_TAX_COLLECT, (player, { mode }) => {
  const isAll = mode === LEVY_MODE.all;
  if (!isOpen(player) || !(isAll || mode === LEVY_MODE.one)) return 'failed';
  const times = isAll ? levies(player).left : 1;
  if (!levies(player).use(times)) return 'noAttempts';
  if (isAll) {
    const { vipLevel, level } = profile(player);
    if (!mayLevyAll(allAtOnce(player).isFree, vipLevel, level)) return 'locked';
    allAtOnce(player).isFree = false;
  }
  // Drawn once for the whole batch, while finds are rolled for each levy. Seven levies at 2 pay
  // fourteen times the row, and their finds are doubled too.
  const critnum = player.dice.pick(MULTIPLIERS);
  const levied = summed(range(1, times).flatMap(() => yieldOfOne(player)));
  const granted = grant(
    player,
    levied.map((reward) => ({ ...reward, num: reward.num * critnum })),
  );
  count(player, DEED.levy, times);
  return { critnum, levy: levyOf(player), ...granted };
});

serve(CMD_TAX_CARD_BUY, (player) => {
  if (!isOpen(player)) return 'failed';
  // The limit is checked before the payment, so a refused purchase costs nothing.
  if (purchases(player).bought >= vipLimit(player, PRIVILEGE.levyTokens)) return 'limit';
  if (!spend(player, [diamonds(zhengshoulingjiage())])) return 'noDiamonds';
  purchases(player).bought++;
  grant(player, [tokens(1)]);
  return stockOf(player);
});

loginRecord((player) => ({ levy: JSON.stringify(levyOf(player)) }));
keepPushed(PUSH_LEVY, (player) => ({ levy: levyOf(player) }));

// Adds the difference, which may be negative: with 7 left and 2 wanted it adds -5. A wish below 0
// counts as 0.
consoleCommand('levies N: sets how many levies are left', (player, left) =>
  levies(player).add(Math.max(0, wholeNumber(left)) - levies(player).left),
);
