/** The stage rush: a ladder of free packages, claimed one after the other as their stages are cleared. */
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { FIRST_STAGE, getDeltaByMapID } from '../stages';

const FIRST_PACKAGE = 101;

const rushRow = (id: number) => getJsonDataById(res.Json.JSON_sprintpackage, 'id', id);

/** The next package, and the way to it from the stage that the player stands on. Nothing after the last. */
export function rushStanding(claimed: readonly number[], stageId: number) {
  const highest = Math.max(FIRST_PACKAGE - 1, ...claimed);
  const row = rushRow(highest + 1);
  if (!row) return undefined;
  // The last package's own stage counts as the first of the new span.
  const start = rushRow(highest)?.condition ?? FIRST_STAGE;
  const lastCleared = stageId - 1;
  return {
    row,
    left: Math.max(0, getDeltaByMapID(lastCleared, row.condition)),
    done: Math.max(0, getDeltaByMapID(start, lastCleared) + 1),
    total: Math.max(1, getDeltaByMapID(start, row.condition) + 1),
  };
}
