import type { Shown } from '@/core/bag/tables';
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import type { RelicRow } from '../bonus';

declare module '@/core/tables' {
  interface Tables {
    affixbook: BookRow;
    affixseal: SealRow;
    affixdate: AffixRow;
    affixposition: { id: number; bookid: number; unlock: number[] };
  }
}

export interface BookRow extends RelicRow {
  /** The pages that repair it. */
  itemid: number;
  alllv: number;
  onelv: number;
}

export interface SealRow {
  id: number;
  name: string;
  /** Rich text. */
  describe: string;
  /** The level that every book must have reached. */
  condition: number;
  icno: string;
  next: number;
  /** Attribute types with their basis points, padded with -1. */
  type: number[];
  parameter1: number[];
}

export interface AffixRow extends Shown {
  book: number;
  lv: number;
  attributetype: number[];
  attributenum: number[];
  /** The pages that it is worth, as a reward triple. */
  presstype: number;
  pressid: number;
  pressnum: number;
}

export const bookRows = () => tableRows(res.Json.JSON_AffixBook);
export const bookRow = (id: number) => getJsonDataById(res.Json.JSON_AffixBook, 'id', id);
export const sealRows = () => tableRows(res.Json.JSON_AffixSeal);
export const affixRow = (id = -1) => getJsonDataById(res.Json.JSON_AffixDate, 'id', id);

/** For each slot of a book, the level that opens it. */
export const slotLevels = (book: number) => getJsonDataById(res.Json.JSON_AffixPosition, 'bookid', book)?.unlock ?? [];
