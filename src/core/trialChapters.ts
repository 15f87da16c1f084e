import { range } from './numbers';
import { PRIVILEGE } from './privileges';
import { res } from './res';
import { getJsonDataById } from './tables';

const PURCHASE_LIMITS = [
  PRIVILEGE.trialChapter1,
  PRIVILEGE.trialChapter2,
  PRIVILEGE.trialChapter3,
  PRIVILEGE.trialChapter4,
  PRIVILEGE.trialChapter5,
  PRIVILEGE.trialChapter6,
  PRIVILEGE.trialChapter7,
  PRIVILEGE.trialChapter8,
];

export const CHAPTERS = range(1, PURCHASE_LIMITS.length);

export const trialStage = (id: number) => getJsonDataById(res.Json.JSON_kruv, 'id', id);

/** The privilege that says how many attempts of a chapter may be bought in a day. */
export const purchaseLimitOf = (chapter: number) => PURCHASE_LIMITS[chapter - 1];
