/** What client and server both know of slots, rows and support. */

import { sumOf } from '../numbers';
import { res } from '../res';
import { getJsonDataById } from '../tables';
import { type HeroRecord, heroFamily } from './records';
import { heroRow, type SlotRow } from './tables';

const { Json } = res;

/** A hero's `position`. */
export const ROW = { front: 1, back: 2 } as const;
export const PLACES_IN_ROW = 3;
export const SUPPORT_SLOTS = 10;

export const rowOfPlace = (place: number) => (place <= PLACES_IN_ROW ? ROW.front : ROW.back);
export const rowOfHero = (heroid: number) => heroRow(heroid)?.position;

/** Where a place stands in its column, from the top: 6 stands behind 1, and 4 behind 3. */
export const lineOfPlace = (place: number) => (place <= PLACES_IN_ROW ? place - 1 : 2 * PLACES_IN_ROW - place);

/** Where the lit square of a place lies on the small picture of the formation. */
export const markerOfPlace = (place: number) => ({
  x: rowOfPlace(place) === ROW.front ? 25 : 7,
  y: [4, 22, 41][lineOfPlace(place)] ?? 0,
});

/** A slot that the table lacks never opens. */
const unlockOf = (row: SlotRow | null) => row?.unlock ?? Infinity;

/** The player's level that opens a slot, counted from 0. */
export const lineUpUnlock = (slot: number) => unlockOf(getJsonDataById(Json.JSON_HeroPosition, 'id', slot + 1));
export const supportUnlock = (slot: number) => unlockOf(getJsonDataById(Json.JSON_Combat, 'id', slot + 1));

/** What a support hero adds to all statistics of the line-up, in basis points. */
export function supportBonus({ heroid, adv }: Pick<HeroRecord, 'heroid' | 'adv'>) {
  const row = getJsonDataById(Json.JSON_HeroFetter, 'id', heroid);
  return row ? row.basiccombat + row.growthcombat * adv : 0;
}

/** What the fetters between a partner and these heroes give them in all, in basis points: of one type, or of any. */
export function fetterGain(partner: number, heroids: readonly number[], type?: number) {
  const fetters = heroids
    .flatMap((heroid) => getJsonDataById(Json.JSON_HeroFetter, 'id', heroid)?.fetterid ?? [])
    .flatMap((id) => getJsonDataById(Json.JSON_FetterData, 'id', id) ?? [])
    .filter((fetter) => fetter.fetterhero.some((id) => heroFamily(id) === heroFamily(partner)));
  return sumOf(fetters, (fetter) => (type === undefined || fetter.type === type ? fetter.percentage : 0));
}
