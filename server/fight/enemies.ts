import { NAMELESS_SOLDIER } from '@/battle/script';
import { zhandouli } from '@/core/formulas/growth';
import { fightInfoOf, noSecondary } from '@/core/heroes/statistics';
import { sumOf } from '@/core/numbers';
import { BASIS } from './balance';
import type { Combatant } from './Fighter';

/** What a stage, a tower floor or any such row says about its defenders. */
export interface Garrison {
  /** Hero ids from the top; -1 is an empty place. */
  front: readonly number[];
  after: readonly number[];
  /** Their combat power together. */
  dps: number;
}

const NORMAL_HIT = 9800;
/** However low the row's power, its heroes keep this share of it in attack, defences and HP. */
const LEAST_MAIN_SHARE = 0.25;

const mainPower = ({ atk, def, res, hp }: Combatant) => zhandouli(atk, def, res, hp, 0, 0, NORMAL_HIT, 0, 0, 0);

function scaled(hero: Combatant, factor: number): Combatant {
  const times = (value: number) => Math.max(1, Math.round(value * factor));
  return { ...hero, atk: times(hero.atk), def: times(hero.def), res: times(hero.res), hp: times(hero.hp) };
}

/** The row's heroes on their places, made so strong that their powers add up to the `dps` which the player is shown. */
export function enemiesOf({ front, after, dps }: Garrison): Combatant[] {
  const places = [
    ...front.map((heroid, lane) => ({ heroid, pos: lane + 1 })),
    ...after.map((heroid, lane) => ({ heroid, pos: 6 - lane })),
  ];
  const heroes = places
    .filter(({ heroid }) => heroid > 0)
    .map(({ heroid, pos }) => ({ ...fightInfoOf({ uniqueid: 0, heroid, lv: 1, adv: 0 }), pos }));
  const main = sumOf(heroes, mainPower);
  const fixed = sumOf(heroes, ({ p }) => p) - main;
  return heroes.map((hero) => scaled(hero, Math.max(dps - fixed, dps * LEAST_MAIN_SHARE) / Math.max(1, main)));
}

/** A front-row soldier whose figure the client picks anew for every wave. */
export function namelessSoldier(pos: number): Combatant {
  return { ...noSecondary(), heroid: NAMELESS_SOLDIER, pos, atk: 1, def: 1, res: 1, hp: 1, hit: BASIS };
}
