/** What raises the experience of offline earnings and sweeps. */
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

/** An income with the player's bonuses added to its experience, and what he is told about them. */
export function withBonuses(player: Player, income: readonly Reward[]): { rewards: Reward[]; bonuses: ExpBonuses } {
  const active = { ...expBonuses(player) };
  for (const [kind, isActive] of sources) active[kind] ||= isActive(player);
  const percent = sumOf(KINDS, (kind) => (active[kind] ? PERCENT[kind] : 0));
  const exp = income.find(({ type }) => type === ITEM_TYPE.TYPE_PLAYER_EXP);
  const add = Math.floor(((exp?.num ?? 0) * percent) / 100);
  const rewards = income.map((reward) => (reward === exp ? { ...reward, num: reward.num + add } : reward));
  return { rewards, bonuses: { ...active, add } };
}

consoleCommand('bonus month | ever | newbattlewin [off]: switches an experience bonus', (player, word, off) => {
  const kind = KINDS.find((known) => known === word);
  if (!kind) throw new Error(`No such bonus: ${word}`);
  expBonuses(player)[kind] = off !== 'off';
});
