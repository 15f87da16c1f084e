/** What a player must not miss. A message that was sent may still be lost, with the line or with the page. */
import { type Player, playerSlice } from './player';

const lists: ((player: Player) => unknown[])[] = [];

/** What he has not heard yet. Whoever keeps it here tells it again at every entry. */
export function untoldList<T>(name: string) {
  const all = playerSlice(name, (): T[] => []);
  lists.push(all);
  return {
    all,
    add(player: Player, entry: T) {
      all(player).push(entry);
      player.hearsUntold = true;
    },
  };
}

export function forgetHeard(player: Player) {
  for (const untold of lists) untold(player).splice(0);
}
