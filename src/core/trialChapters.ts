import { range } from './numbers';
import type { VipLimit } from './playerTables';
import { res } from './res';
import { getJsonDataById } from './tables';

/** By chapter: the VIP privilege that says how many attempts may be bought in a day. */
const PURCHASE_LIMITS: readonly VipLimit[] = ['var9', 'var10', 'var11', 'var12', 'var18', 'var19', 'var20', 'var21'];

export const CHAPTERS = range(1, PURCHASE_LIMITS.length);

export const trialStage = (id: number) => getJsonDataById(res.Json.JSON_kruv, 'id', id);

export const purchaseLimitOf = (chapter: number) => PURCHASE_LIMITS[chapter - 1];
