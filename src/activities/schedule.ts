import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

const activityRow = (type: number) => getJsonDataById(res.Json.JSON_ActControl, 'type', type);

/** When an activity begins and ends, each as `[year, month, day, time]`; empty when it has no row. */
export function getActionDate(type: number): string[][] {
  const row = activityRow(type);
  return row ? [row.begintime, row.endtime].map((time) => time.split(/[-#]/)) : [];
}
