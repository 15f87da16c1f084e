import type { UnitRecord } from '@/core/fightScript';
import { type HeroRow, heroRow } from '@/core/heroes/tables';
import { NONE, random } from '@/core/numbers';
import { ArcherIds, isBackRow, WarriorIds } from './constants';
import { NAMELESS_SOLDIER } from './script';

/** The rows that a record may be shown as: one for a hero, several for a nameless soldier. */
export function figureIdsOf({ heroid, pos }: Pick<UnitRecord, 'heroid' | 'pos'>): readonly number[] {
  if (heroid !== NAMELESS_SOLDIER) return [heroid];
  return isBackRow(pos) ? ArcherIds : WarriorIds;
}

export function figureRowOf(record: Pick<UnitRecord, 'heroid' | 'pos'>) {
  const ids = figureIdsOf(record);
  return neededRow(ids[random(0, ids.length - 1)] ?? record.heroid);
}

export function soldierRowOf({ soldierid = -1 }: Pick<UnitRecord, 'soldierid'>, leader: HeroRow) {
  return neededRow(soldierid === NONE ? leader.arms : soldierid);
}

function neededRow(id: number) {
  const row = heroRow(id);
  if (!row) console.error(`not found heroJson!!! id = ${id}`);
  return row;
}

/** A soldier's file in the enemy's colour; any other figure has only the one. */
export const foeTwinOf = (animation: string) => animation.replace(/(\/soldier\/.+)\.ani$/, '$1_foe.ani');

/** A line-up as the tables write it: hero ids from the top, -1 for an empty place. */
export interface LineUpRows {
  front: readonly number[];
  after: readonly number[];
}

/** Who stands on which of the places 1 to 6. */
export const placesOf = ({ front, after }: LineUpRows) =>
  [
    ...front.map((heroid, lane) => ({ heroid, pos: lane + 1 })),
    ...after.map((heroid, lane) => ({ heroid, pos: 6 - lane })),
  ].filter(({ heroid }) => heroid > 0);

/** The same as a script writes the enemy's side. */
export const foesOf = (rows: LineUpRows) => placesOf(rows).map(({ heroid, pos }) => ({ heroid, pos: -pos }));

/** The tables write a boss's HP as two factors. */
export interface BossLife {
  life: readonly number[];
}

export const fullLifeOf = ({ life }: BossLife) => life.reduce((product, factor) => product * factor, 1);
