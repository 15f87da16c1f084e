/** Keeps score of everything that the features announce with `count`. */
import { RECORD_DEEDS } from '@/core/deeds';
import { dailySlice, onCount, type Player, playerSlice } from '../../core';

type Tally = Partial<Record<number, number>>;

const ever = playerSlice('deeds', (): Tally => ({}));
const today = dailySlice('deedsToday', (): Tally => ({}));

onCount((player, deed, amount) => {
  for (const tally of [ever(player), today(player)]) {
    const before = tally[deed] ?? 0;
    tally[deed] = RECORD_DEEDS.includes(deed) ? Math.max(before, amount) : before + amount;
  }
});

export const doneEver = (player: Player, deed: number) => ever(player)[deed] ?? 0;
export const doneToday = (player: Player, deed: number) => today(player)[deed] ?? 0;
