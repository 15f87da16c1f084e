import { DAY } from '@/core/clock';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';

/** The row of the feast's current day. Its days change every 24 hours from its start, not at midnight. */
export const feastDay = (start: number, now: number) =>
  getJsonDataById(res.Json.JSON_ActSevendayFeas, 'day', 1 + Math.floor(Math.abs(now - start) / DAY));
