/** The six soldier lines. Each hero leads one, and from the opening of the barracks on it adds to his strength. */

import type { SoldierLine } from '@/core/heroes/records';
import { CountCampData } from '@/core/heroes/statistics';
import { heroRow } from '@/core/heroes/tables';
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import { FUNCTION_OPEN } from '@/core/unlocks';
import { flatBoost, hasUnlocked, loginRecord, playerSlice, strengthSource } from '../../../core';

const { JSON_SoldierAdvanced } = res.Json;

/**
 * Rows whose id equals their type are the starting steps, one for each line. Advancing later
 * changes id, while type stays as the key by which requests and heroes find the line.
 */
export const soldierLines = playerSlice('soldierLines', (): SoldierLine[] =>
  tableRows(JSON_SoldierAdvanced)
    .filter(({ id, type }) => id === type)
    .map(({ id }) => ({ type: id, id, lv: 1, exp: 0, adv: 0 })),
);

strengthSource((player, { heroid }) => {
  if (!hasUnlocked(player, FUNCTION_OPEN.TYPE_兵营)) return [];
  const line = soldierLines(player).find(({ type }) => type === heroRow(heroid)?.arms);
  if (!line) return [];
  // The special value is kept apart from the flat figures because the attribute it raises is named
  // by the table row of the line's current step; without a row the type falls back to -1.
  const { special, ...flat } = CountCampData(line);
  const specialType = getJsonDataById(JSON_SoldierAdvanced, 'id', line.id)?.adattributetype ?? -1;
  return [{ flat, soldierid: line.id }, flatBoost(specialType, special)];
});

loginRecord((player) => ({ soldierinfo: JSON.stringify(soldierLines(player)) }));
