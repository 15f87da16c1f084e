/*
 * Chooses the pictures of the patrol: a landscape by a region's place in its table, and fixed
 * paths for the scout and the encounters.
 */
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import type { RegionRow } from './rules';

const LANDS = [1, 2, 3, 4, 5].map((number) => `res/ui/xuncha_${number}.png`);

/**
 * Needs the row object from the table itself, as indexOf compares by identity. The sixth row takes
 * the first picture again, since 5 % 5 = 0.
 */
export const landOf = (region: RegionRow) =>
  LANDS[tableRows(res.Json.JSON_unionpatrol).indexOf(region) % LANDS.length] ?? '';

export const SCOUT = 'res/ani/hero/machao.ani';

export const ENCOUNTER = {
  fair: 'res/ui/xuncha_jishi.png',
  pedlar: 'res/ui/xuncha_huolang.png',
  dog: 'res/ui/xuncha_ahuang.png',
};
