/** The guide's record belongs to the client; the server only keeps it. */
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { CMD_GUIDE, GUIDE_OP, type GuideRecord } from '@/hud/guide/messages';
import { FIRST_POSITION } from '@/hud/guide/position';
import { consoleCommand, identity, onCreate, playerSlice, serve, wholeNumber } from '../../core';

/** Beyond the last step. */
const GUIDE_OVER = 1000;
/**
 * Counted in characters of the record's JSON text.
 */
const LONGEST_RECORD = 4000;

const recordAt = (newtaskid: number): Partial<GuideRecord> => ({ newtaskid, openui: [], skip: 0 });
const guide = playerSlice('guide', () => ({ record: recordAt(GUIDE_OVER) }));

onCreate((player) => {
  // Replaces the whole record, so it has to come before the demo's `openui` is filled in below.
  // Players who are not guided keep the default, which starts out as finished.
  if (identity(player).isGuided) guide(player).record = recordAt(FIRST_POSITION);
  if (!player.isDemo) return;
  guide(player).record.openui = [...new Set(tableRows(res.Json.JSON_Coordinate).map((row) => row.scenarioid))];
});

/**
 * `typeof null` is 'object' too, hence the second condition; arrays are turned away separately.
 */
const isRecord = (record: unknown) =>
  typeof record === 'object' && record && !Array.isArray(record) && JSON.stringify(record).length <= LONGEST_RECORD;

serve(CMD_GUIDE, (player, request) => {
  if (request.op === GUIDE_OP.load) return { op: request.op, record: guide(player).record };
  if (!isRecord(request.record)) return 'failed';
  // Stored as it came, unknown fields included, so the client may add some without a change here.
  guide(player).record = request.record;
  return { op: request.op };
});

consoleCommand('guide [POSITION]: a fresh guide record, with every story untold (then drop)', (player, position) => {
  guide(player).record = recordAt(wholeNumber(position, GUIDE_OVER));
});
