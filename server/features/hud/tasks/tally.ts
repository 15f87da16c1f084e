/** Keeps score of everything that the features announce with `count`. */
import { DEED, scoreAfter } from '@/core/deeds';
import { QUALITY_MAX } from '@/core/enums';
import { range } from '@/core/numbers';
import { TASK_KIND } from '@/hud/tasks/goals';
import { dailySlice, onCount, type Player, playerSlice } from '../../../core';

/** Of two kinds with one number, each would count for the other. */
export function refuseSharedNumbers(...lists: Record<string, number | ((quality: number) => number)>[]) {
  const names = new Map<number, string>();
  for (const [name, kind] of lists.flatMap((kinds) => Object.entries(kinds))) {
    // A kind that depends on quality takes one number for each quality from 1 to `QUALITY_MAX`,
    // and each of them is checked.
    for (const number of typeof kind === 'number' ? [kind] : range(1, QUALITY_MAX).map(kind)) {
      const other = names.get(number);
      if (other) throw new Error(`Two deeds have the number ${number}: ${other} and ${name}`);
      names.set(number, name);
    }
  }
}
// Runs when the module loads, so a clash stops the server at its start and not at some later
// count.
refuseSharedNumbers(DEED, TASK_KIND);

type Tally = Partial<Record<number, number>>;

/**
 * A deed has no entry until it is first counted; `doneEver` reads the gap as 0.
 */
const ever = playerSlice('deeds', (): Tally => ({}));
const today = dailySlice('deedsToday', (): Tally => ({}));

onCount((player, deed, amount) => {
  // Both tallies follow the deed's own rule of scoring, and `scoreAfter` gets undefined for the
  // first count.
  for (const tally of [ever(player), today(player)]) tally[deed] = scoreAfter(deed, tally[deed], amount);
});

export const doneEver = (player: Player, deed: number) => ever(player)[deed] ?? 0;
export const doneToday = (player: Player, deed: number) => today(player)[deed] ?? 0;
