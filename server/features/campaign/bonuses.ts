/** What raises the experience of idle battles and sweeps. */
import { ITEM_TYPE } from '@/core/enums';
import { clamp, NONE, sumOf } from '@/core/numbers';
import type { ExpBonuses } from '@/core/records';
import type { Reward } from '@/core/rewards';
import { consoleCommand, type Player, playerSlice } from '../../core';

const PERCENT = { month: 30, ever: 20, newbattlewin: 5 };
type Kind = keyof typeof PERCENT;
const KINDS = Object.keys(PERCENT) as Kind[];

/** Whichever feature awards one of them switches it on and off here. */
const expBonuses = playerSlice('expBonuses', () => ({
  month: false,
  ever: false,
  newbattlewin: false,
}));

const ends = new Map<Kind, (player: Player) => number>();

/** For a bonus that runs out by the clock, perhaps while the player is away: its last moment. */
export function bonusSource(kind: Kind, endOf: (player: Player) => number) {
  ends.set(kind, endOf);
}

const expIn = (income: readonly Reward[]) => income.find(({ type }) => type === ITEM_TYPE.TYPE_PLAYER_EXP)?.num ?? 0;

/**
 * An income with the player's bonuses in its experience, and what he is told about them.
 * @param incomeWith the income whose experience is so many percent of the usual
 * @param since when he began to earn it: a bonus that has run out meanwhile raises what he earned until then
 * @param paid how many milliseconds of that time are paid
 */
export function withBonuses(
  player: Player,
  incomeWith: (expPercent: number) => Reward[],
  since = player.now,
  paid = 1,
): { rewards: Reward[]; bonuses: ExpBonuses } {
  function shareOf(kind: Kind) {
    const end = expBonuses(player)[kind] ? Infinity : (ends.get(kind)?.(player) ?? NONE);
    return end < player.now ? clamp((end + 1 - since) / paid, 0, 1) : 1;
  }
  const shares = KINDS.map((kind) => [kind, shareOf(kind)] as const);
  const rewards = incomeWith(100 + sumOf(shares, ([kind, share]) => PERCENT[kind] * share));
  const active = Object.fromEntries(shares.map(([kind, share]) => [kind, share > 0]));
  return { rewards, bonuses: { ...active, add: expIn(rewards) - expIn(incomeWith(100)) } };
}

consoleCommand('bonus month | ever | newbattlewin [off]: switches an experience bonus', (player, word, off) => {
  const kind = KINDS.find((known) => known === word);
  if (!kind) throw new Error(`No such bonus: ${word}`);
  expBonuses(player)[kind] = off !== 'off';
});
