/** What lies in the bag, as its listings carry it. */
import type { EquipRecord, FormationEntry } from '../heroes/records';

export const BAGLAYER_TYPE = { TYPE_ITEM: 0, TYPE_HERO: 1, TYPE_EQUIP: 2, TYPE_RUNE: 3, TYPE_GEM: 4 } as const;
export type BAGLAYER_TYPE = (typeof BAGLAYER_TYPE)[keyof typeof BAGLAYER_TYPE];

/** What a query for material lists. The first two also name the kind of a synthesis. */
export const MIX_TYPE = {
  TYPE_HERO: 0,
  TYPE_EQUIP: 1,
  TYPE_AUTOHERO: 2,
  TYPE_AUTOEQUIP: 3,
  TYPE_ALLHERO: 4,
  TYPE_ALLEQUIP: 5,
} as const;

export const ANY_QUALITY = -1;

export const ITEM = {
  levyToken: 51000,
  equipTicket: 51001,
  heroTicket: 51002,
  rebellionToken: 51013,
  heroCard: (quality: number) => 60001 + 1000 * quality,
  equipCard: (quality: number) => 70001 + 1000 * quality,
} as const;

export interface ItemEntry {
  dataid: number;
  num: number;
}

/** `pos` is his place in the line-up, -99 in support, and -1 (or absent) elsewhere. */
export type HeroEntry = FormationEntry;

export interface EquipEntry extends EquipRecord {
  /** The wearer's table id, or -1. */
  equiphero: number;
  equipname: string;
}

interface InlayEntry {
  uniqueid: number;
  /** The line-up slot 0-5 that wears it, or -1; `pos` is its place there, from 1. */
  equipform: number;
  pos?: number;
  equipname: string;
}

export interface RuneEntry extends InlayEntry {
  runeid: number;
  lv: number;
  exp: number;
  adv: number;
}

export interface JadeEntry extends InlayEntry {
  jewelid: number;
}

export interface EntryOfKind {
  [BAGLAYER_TYPE.TYPE_ITEM]: ItemEntry;
  [BAGLAYER_TYPE.TYPE_HERO]: HeroEntry;
  [BAGLAYER_TYPE.TYPE_EQUIP]: EquipEntry;
  [BAGLAYER_TYPE.TYPE_RUNE]: RuneEntry;
  [BAGLAYER_TYPE.TYPE_GEM]: JadeEntry;
}

export type BagEntry = EntryOfKind[BAGLAYER_TYPE];
export type Material = HeroEntry | EquipEntry;

export interface QualityCount {
  quality: number;
  num: number;
}

export const countOf = (items: readonly ItemEntry[], id: number) => items.find(({ dataid }) => dataid === id)?.num ?? 0;
