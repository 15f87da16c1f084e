import { fightInfoOf } from '@/core/heroes/statistics';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { Roll } from './blows';
import type { Combatant } from './Fighter';

/** Generals of any form on random places, melee before the others: for tests, benchmarks and the developers' page. */
export function randomSide(roll: Roll, size: number, lv: number, quality?: number): Combatant[] {
  const generals = tableRows(res.Json.JSON_HeroData).filter(
    (row) => row.position > 0 && row.fullanger > 0 && row.quality === (quality ?? row.quality),
  );
  const places = [1, 2, 3, 4, 5, 6];
  while (places.length > size) places.splice(Math.floor(roll() * places.length), 1);
  return places.map((pos) => {
    const suited = generals.filter((row) => row.position === (pos > 3 ? 2 : 1));
    const heroid = suited[Math.floor(roll() * suited.length)]?.id ?? 0;
    return { ...fightInfoOf({ uniqueid: pos, heroid, lv, adv: 0 }), pos };
  });
}
