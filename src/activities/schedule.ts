import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

const activityRow = (type: number) => getJsonDataById(res.Json.JSON_ActControl, 'type', type);

/** An activity's beginning and end, each as year, month, day and time of day; empty when it has no row. */
export function getActionDate(type: number): string[][] {
  const row = activityRow(type);
  return row ? [row.begintime, row.endtime].map((time) => time.split(/[-#]/)) : [];
}
