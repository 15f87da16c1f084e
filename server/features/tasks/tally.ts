/** Keeps score of everything that the features announce with `count`. */
import { scoreAfter } from '@/core/deeds';
import { dailySlice, onCount, type Player, playerSlice } from '../../core';

/**
 * A deed that has not been counted yet has no entry, and reads as 0 below.
 */
type Tally = Partial<Record<number, number>>;

const ever = playerSlice('deeds', (): Tally => ({}));
const today = dailySlice('deedsToday', (): Tally => ({}));

onCount((player, deed, amount) => {
  // The old score is undefined the first time. `scoreAfter` gets the deed too, so the deed can
  // decide how scores combine.
  for (const tally of [ever(player), today(player)]) tally[deed] = scoreAfter(deed, tally[deed], amount);
});

export const doneEver = (player: Player, deed: number) => ever(player)[deed] ?? 0;
export const doneToday = (player: Player, deed: number) => today(player)[deed] ?? 0;
