import { NAMELESS_SOLDIER } from '@/battle/script';
import { type BossLife, fullLifeOf, type LineUpRows, placesOf } from '@/battle/unitRows';
import { fightInfoOf, noSecondary } from '@/core/heroes/statistics';
import { worthOf } from '@/core/heroes/statisticTable';
import { BASIS, sumOf } from '@/core/numbers';
import { type Combatant, changed } from './Fighter';

/** What a stage, a tower floor or any such row says about its defenders. */
export interface Garrison extends LineUpRows {
  /** Their combat power together. */
  dps: number;
}

/** However low the row's power, its heroes keep this share of it in attack, defences and HP. */
const LEAST_MAIN_SHARE = 0.25;

/**
 * With 1, the defenders would share the row's power as their strengths are; with 0, all alike. A giant among dwarfs keeps
 * his blows until he falls, and is worth far more than his figure: the less of that, the truer the figure.
 */
const INEQUALITY = 0.25;

const mainPower = ({ atk, def, res, hp }: Combatant) => Math.max(1, worthOf({ atk, def, res, hp }));

/** The row's heroes on their places, made so strong that their powers add up to the `dps` which the player is shown. */
export function enemiesOf({ dps, ...rows }: Garrison): Combatant[] {
  const heroes = placesOf(rows).map(({ heroid, pos }) => ({
    ...fightInfoOf({ uniqueid: 0, heroid, lv: 1, adv: 0 }),
    pos,
  }));
  const weight = (hero: Combatant) => mainPower(hero) ** INEQUALITY;
  const allWeights = sumOf(heroes, weight);
  return heroes.map((hero) => {
    const power = (dps * weight(hero)) / allWeights;
    const main = mainPower(hero);
    const fixed = hero.p - main;
    const factor = Math.max(power - fixed, power * LEAST_MAIN_SHARE) / main;
    return changed(hero, (value) => Math.max(1, Math.round(value * factor)));
  });
}

/** What the row of a rebel, an alliance's boss or any such giant says about him. */
export interface BossRow extends BossLife {
  /** His hero id. */
  front: number;
  herolv: number;
}

/** The row's hero at its level and with its life, or with what earlier attackers have left of that. */
export function bossOf(row: BossRow, curhp?: number): Combatant {
  const hero = fightInfoOf({ uniqueid: 0, heroid: row.front, lv: row.herolv, adv: 0 });
  return { ...hero, pos: 2, hp: fullLifeOf(row), curhp };
}

/** A front-row soldier whose figure the client picks anew for every wave. */
export function namelessSoldier(pos: number): Combatant {
  return { ...noSecondary(), heroid: NAMELESS_SOLDIER, pos, atk: 1, def: 1, res: 1, hp: 1, hit: BASIS };
}
