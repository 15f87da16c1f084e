import { ATTACK_KIND } from '@/battle/kinds';
import { fightInfoOf } from '@/core/heroes/statistics';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { Dice } from '../core/dice';
import type { Roll } from './blows';

const ENGINE_CHANCE = 0.05;

export const seededRoll = (seed: number): Roll => new Dice({ state: seed }).next;

/** Generals of any form on random places, melee before the others: for tests, benchmarks and the developers' page. */
export function randomSide(roll: Roll, size: number, lv: number, quality?: number) {
  const rows = tableRows(res.Json.JSON_HeroData);
  const anyOf = (some: readonly { id: number }[]) => some[Math.floor(roll() * some.length)]?.id ?? 0;
  const engines = rows.filter(({ type }) => type === ATTACK_KIND.siege);
  const generals = rows.filter(
    (row) => row.position > 0 && row.fullanger > 0 && row.quality === (quality ?? row.quality),
  );
  const places = [1, 2, 3, 4, 5, 6];
  while (places.length > size) places.splice(Math.floor(roll() * places.length), 1);
  return places.map((pos) => {
    const suited = generals.filter((row) => row.position === (pos > 3 ? 2 : 1));
    const general = fightInfoOf({ uniqueid: pos, heroid: anyOf(suited), lv, adv: 0 });
    // An engine has no statistics of its own: it takes those of the general whom it replaces.
    return { ...general, pos, heroid: pos > 3 && roll() < ENGINE_CHANCE ? anyOf(engines) : general.heroid };
  });
}
