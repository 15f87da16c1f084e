/*
 * Ties the treasure table to its row type, so that lookups are typed; extending `RelicRow` is what
 * lets a row be passed to `relicBonus`.
 */
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import type { RelicRow } from '../bonus';

declare module '@/core/tables' {
  interface Tables {
    altardate: TreasureRow;
  }
}

export interface TreasureRow extends RelicRow {
  /** Its picture. */
  res: string;
  /** How many stars it has. */
  lvmax: number;
  /** -1 on the last. */
  next: number;
}

export const treasureRows = () => tableRows(res.Json.JSON_Altardate);
export const treasureRow = (id: number) => getJsonDataById(res.Json.JSON_Altardate, 'id', id);
