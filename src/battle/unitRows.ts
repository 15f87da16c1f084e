import { type HeroRow, heroRow } from '@/core/heroes/tables';
import { random } from '@/core/numbers';
import { ArcherIds, isBackRow, WarriorIds } from './constants';
import { NAMELESS_SOLDIER, type UnitRecord } from './script';

/** The rows that a record may be shown as: one for a hero, several for a nameless soldier. */
export function figureIdsOf({ heroid, pos }: Pick<UnitRecord, 'heroid' | 'pos'>): readonly number[] {
  if (heroid !== NAMELESS_SOLDIER) return [heroid];
  return isBackRow(pos) ? ArcherIds : WarriorIds;
}

export function figureRowOf(record: Pick<UnitRecord, 'heroid' | 'pos'>) {
  const ids = figureIdsOf(record);
  return neededRow(ids[random(0, ids.length - 1)] ?? record.heroid);
}

export function soldierRowOf({ soldierid = -1 }: UnitRecord, leader: HeroRow) {
  return neededRow(soldierid === -1 ? leader.arms : soldierid);
}

function neededRow(id: number) {
  const row = heroRow(id);
  if (!row) console.error(`not found heroJson!!! id = ${id}`);
  return row;
}

/** A soldier's file in the enemy's colour; any other figure has only the one. */
export const foeTwinOf = (animation: string) => animation.replace(/(\/soldier\/.+)\.ani$/, '$1_foe.ani');
