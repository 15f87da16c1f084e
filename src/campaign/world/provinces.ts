/** Provinces are known by their `state`, but conquered in the order of their `shunxu`. */
import { res } from '@/core/res';
import { getJsonDataById, tableRows } from '@/core/tables';
import type { CityRow } from '../tables';

const EMPTY_SLOT = 9999;

export const citiesOf = (province: number) => tableRows(res.Json.JSON_World).filter(({ state }) => state === province);

export type Conquest = 'conquered' | 'current' | 'ahead';

/** What a province is to a player who stands in this city. */
export function conquestOf(province: number, city: CityRow): Conquest {
  if (province === city.state) return 'current';
  const first = getJsonDataById(res.Json.JSON_World, 'state', province);
  return first && first.shunxu < city.shunxu ? 'conquered' : 'ahead';
}

/** The march out of a province, in the coordinates of the map's picture. The last province has none. */
export function routeFrom(province: number) {
  const row = getJsonDataById(res.Json.JSON_mappoint, 'id', province);
  if (!row) return undefined;
  const dots = row.x.flatMap((x, slot) => (x === EMPTY_SLOT ? [] : [{ x, y: row.y[slot] ?? 0 }]));
  return { destination: row.desid, stepMs: row.protime, dots };
}

export type Route = NonNullable<ReturnType<typeof routeFrom>>;
