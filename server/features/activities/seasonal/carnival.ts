/** A role's first week: each day opens more tasks, which count all that he has ever done. */

import { CARNIVAL_INFO, CMD_ACT_SEVEN_GET } from '@/activities/seasonal/messages';
import { carnivalRows, isTaskFinished } from '@/activities/seasonal/rules';
import type { CarnivalRow } from '@/activities/seasonal/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { claimLadder, type Player, redPoint, serve } from '../../../core';
import { achievementProgress } from '../../hud/tasks/measures';
import { activityDates, isActivityOpen } from '../calendar';
import { mailAfterRun, runSlice } from '../runs';

/**
 * Opens the tasks of the week by day and pays each once per run. The day comes from the calendar
 * and is 0 while the activity is closed, which leaves openTasks empty and so switches off claims
 * and the red point together. Progress is read from the achievements; only the claimed ids are
 * stored here.
 */
const CARNIVAL = ACTIONLIST_TYPE.TYPE_七日狂欢;

const mine = runSlice(CARNIVAL, 'carnival', () => ({ claimed: [] as number[] }));
const dayOf = (player: Player) => (isActivityOpen(player, CARNIVAL) ? activityDates(player, CARNIVAL).day : 0);
const progress = (player: Player, row: CarnivalRow) => achievementProgress(player, row.finish, row.finishref);

function openTasks(player: Player) {
  const day = dayOf(player);
  return carnivalRows().filter(({ daynum }) => daynum <= day);
}

const tasks = claimLadder({
  rows: openTasks,
  // The ladder works on the stored list: nothing else here adds an id, yet standing and the red
  // point read it.
  claimed: (player) => mine(player).claimed,
  isReached: (player, row) => isTaskFinished(row, progress(player, row)),
  rewards: rewardsOf,
});

const standing = (player: Player) => ({
  day: dayOf(player),
  finish: Object.fromEntries(carnivalRows().map((row) => [row.id, { value: progress(player, row) }])),
  rewards: mine(player).claimed,
});

serve(CARNIVAL_INFO, (player) => (dayOf(player) ? { carnival: standing(player) } : 'failed'));

serve(CMD_ACT_SEVEN_GET, (player, { id }) => {
  // Later tasks are missing from openTasks, so without this check they would be answered like an
  // unknown id. With day 0 it refuses the known tasks of a closed week too.
  if (carnivalRows().some((row) => row.id === id && row.daynum > dayOf(player))) return 'closed';
  return tasks.claim(player, id, () => ({ unused: 0, carnival: standing(player) }));
});

// Every turn asks, so it stops at the first.
redPoint(TIP_TYPE.TYPE_QRKH, (player) => {
  const { claimed } = mine(player);
  return openTasks(player).some((row) => !claimed.includes(row.id) && isTaskFinished(row, progress(player, row)));
});

// No other end is passed, so unclaimed tasks are mailed after the whole run, not after each day.
mailAfterRun(CARNIVAL, tasks.takeAll);
