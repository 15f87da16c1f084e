/** What the player owns, as the bag's messages carry it, and in the order in which it is listed. */

import { pieceRow } from '@/bag/tables';
import type { EquipEntry, ItemEntry } from '@/core/bag/entries';
import { ITEM_TYPE } from '@/core/enums';
import { type EquipRecord, heroFamily } from '@/core/heroes/records';
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { army, formation, type OwnedHero, type Player, stock, wearerOf } from '../../core';

const { Json } = res;

export const itemRow = (id: number) => getJsonDataById(Json.JSON_Item, 'id', id);

export function equipEntry(player: Player, piece: EquipRecord): EquipEntry {
  const equiphero = wearerOf(player, piece)?.heroid ?? -1;
  return { ...piece, equiphero, equipname: heroRow(equiphero)?.name ?? '' };
}

/** A rune or a stone with the name of the hero in its slot. */
export function inlayEntry<Inlay extends { equipform: number }>(player: Player, inlay: Inlay) {
  const { lineUp, heroes } = army(player);
  const wearer = heroes.find(({ uniqueid }) => uniqueid === lineUp[inlay.equipform]?.uniqueid);
  return { ...inlay, equipname: heroRow(wearer?.heroid ?? -1)?.name ?? '' };
}

/** Lower keys first; entries with equal keys keep their order. */
export function orderedBy<Entry>(entries: readonly Entry[], keysOf: (entry: Entry) => number[]) {
  const keyed = entries.map((entry) => ({ entry, keys: keysOf(entry) }));
  keyed.sort((a, b) => a.keys.reduce((order, key, index) => order || key - (b.keys[index] ?? 0), 0));
  return keyed.map(({ entry }) => entry);
}

/** Tells the copies of the generals in the line-up: they cannot stand beside them, and awakening needs them. */
export function copiesOfFielded(player: Player) {
  const families = formation(player).map(({ heroid }) => heroFamily(heroid));
  return ({ heroid }: OwnedHero) => families.includes(heroFamily(heroid));
}

// The best first. No key changes as an entry grows, or the pages that follow a step of growth would miss entries.
export function heroOrder({ heroid }: OwnedHero) {
  const { quality = 0, god = 0 } = heroRow(heroid) ?? {};
  return [-quality, -god, heroFamily(heroid)];
}

export function pieceOrder(piece: EquipRecord) {
  const { quality = 0, god = 0, position = 0 } = pieceRow(piece) ?? {};
  return [-quality, -god, position];
}

export const heldItems = (player: Player): ItemEntry[] =>
  Object.entries(stock(player)[ITEM_TYPE.TYPE_ITEM] ?? {}).flatMap(([id, num]) =>
    num > 0 && itemRow(Number(id)) ? { dataid: Number(id), num } : [],
  );

export const pageOf = <Entry>(all: readonly Entry[], { start, end }: { start: number; end: number }) =>
  all.slice(Math.max(0, start), Math.max(0, end));
