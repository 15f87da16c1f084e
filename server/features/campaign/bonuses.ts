/** What raises the experience of idle battles and sweeps. */
import { ITEM_TYPE } from '@/core/enums';
import { sumOf } from '@/core/numbers';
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

const sources = new Map<Kind, (player: Player) => boolean>();

/** For a bonus that runs out by the clock, which nobody is there to switch off. */
export function bonusSource(kind: Kind, isActive: (player: Player) => boolean) {
  sources.set(kind, isActive);
}

const expIn = (income: readonly Reward[]) => income.find(({ type }) => type === ITEM_TYPE.TYPE_PLAYER_EXP)?.num ?? 0;

/**
 * An income with the player's bonuses in its experience, and what he is told about them.
 * @param incomeWith the income whose experience is so many percent of the usual
 */
export function withBonuses(
  player: Player,
  incomeWith: (expPercent: number) => Reward[],
): { rewards: Reward[]; bonuses: ExpBonuses } {
  const active = { ...expBonuses(player) };
  for (const [kind, isActive] of sources) active[kind] ||= isActive(player);
  const rewards = incomeWith(100 + sumOf(KINDS, (kind) => (active[kind] ? PERCENT[kind] : 0)));
  return { rewards, bonuses: { ...active, add: expIn(rewards) - expIn(incomeWith(100)) } };
}

consoleCommand('bonus month | ever | newbattlewin [off]: switches an experience bonus', (player, word, off) => {
  const kind = KINDS.find((known) => known === word);
  if (!kind) throw new Error(`No such bonus: ${word}`);
  expBonuses(player)[kind] = off !== 'off';
});
