/** Who was the first to capture each city. */
import { bossStageOf, cityRow } from '@/campaign/stages';
import { type InTurn, type Person, type Player, profile, rivalsNow, rivalsOn, worldSlice } from '../../core';
import { announce, news } from '../social/lines';

/** By city: the names of the players who came before all rivals. */
export const firstConquerors = worldSlice('firstConquerors', (): Record<number, string> => ({}));

/** Those who were past a city when the world opened take turns; the later ones fall to the best of them. */
function rivalConqueror(at: InTurn, city: number) {
  const isPast = ({ isLocal, stage = 0 }: Person) => isLocal && stage >= bossStageOf(city);
  const founders = rivalsOn(0).filter(isPast).slice(0, 10);
  return (founders[city % founders.length] ?? rivalsNow(at).find(isPast))?.name;
}

export const firstConqueror = (at: InTurn, city: number) => firstConquerors(at)[city] ?? rivalConqueror(at, city);

export function conquer(player: Player, city: number) {
  if (firstConqueror(player, city)) return;
  const { name } = profile(player);
  firstConquerors(player)[city] = name;
  announce(player, news`${name}一马当先，率先攻克了${cityRow(city)?.name ?? ''}！`, { rank: 2 });
}
