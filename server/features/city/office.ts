/*
 * Leads a player up a ladder of offices. The profile's rank holds the sortid of the present
 * office, and its table row yields the salary, the bonus in fights and the tasks to fulfil for
 * promotion. Progress on those tasks is measured anew on each request and not stored here. Only
 * the daily salary has a state of its own.
 */
import { conditionOf, nextOffice, promotionTasks } from '@/city/office/ladder';
import { CMD_OFFICAL_GET, CMD_OFFICAL_INFO, CMD_OFFICAL_UPGRADE } from '@/city/office/messages';
import { DEED } from '@/core/deeds';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { getTaskCompleteCount, type TaskRow } from '@/hud/tables';
import { RANK_TYPE } from '@/social/messages';
import {
  consoleCommand,
  count,
  dailySlice,
  grant,
  locals,
  type Player,
  profile,
  ranking,
  rankPeople,
  redPoint,
  serve,
  strengthSource,
  wholeNumber,
} from '../../core';
import { taskProgress } from '../hud/tasks/measures';
import { announce, news } from '../social/lines';

/** The lowest office that is news to everybody. */
const ANNOUNCED_FROM = 401;

const salary = dailySlice('salary', () => ({ isDrawn: false }));

/**
 * Throws on an unknown sortid, so the console command fails before it stores a wrong rank.
 */
function officeRow(sortid: number) {
  const row = getJsonDataById(res.Json.JSON_Offical, 'sortid', sortid);
  if (!row) throw new Error(`No office ${sortid}`);
  return row;
}

/** Its `limit` is the cap of fame. */
export const officeOf = (player: Player) => officeRow(profile(player).rank);

function progressOf(player: Player, task: TaskRow) {
  const done = taskProgress(player, task.finish, task.finishref);
  // A stage condition is reported as met or not: with 40 needed, 30 gives 0 and 45 gives 1. Other
  // tasks report the plain count.
  return task.finish === DEED.stageCleared ? Number(done >= getTaskCompleteCount(task)) : done;
}

function standing(player: Player) {
  const office = officeOf(player);
  const progress = Object.fromEntries(promotionTasks(office).map((task) => [task.id, progressOf(player, task)]));
  return { sortid: office.sortid, progress };
}

/**
 * Uses the same progress that the client is shown, so display and promotion agree.
 */
const meetsConditions = (player: Player) =>
  promotionTasks(officeOf(player)).every((task) => conditionOf(task, { [task.id]: progressOf(player, task) }).isMet);

serve(CMD_OFFICAL_INFO, (player) => standing(player));

serve(CMD_OFFICAL_UPGRADE, (player) => {
  const next = nextOffice(officeOf(player));
  if (!next) return 'limit';
  if (!meetsConditions(player)) return 'notYet';
  profile(player).rank = next.sortid;
  if (next.sortid >= ANNOUNCED_FROM) announce(player, news`${profile(player).name}功勋卓著，官拜${next.position}！`);
  // Read after the rank has changed, so it already lists the conditions for the following office.
  return standing(player);
});

serve(CMD_OFFICAL_GET, (player) => {
  if (salary(player).isDrawn) return 'claimed';
  salary(player).isDrawn = true;
  return grant(player, rewardsOf(officeOf(player)));
});

redPoint(TIP_TYPE.TYPE_OFFICAL_GET, (player) => !salary(player).isDrawn);
// The check for a next office comes first, since every() is true for an empty list of tasks.
redPoint(TIP_TYPE.TYPE_OFFICAL_UPGRADE, (player) => nextOffice(officeOf(player)) !== null && meetsConditions(player));

strengthSource((player) => {
  // The first two values of the row are attack and health, added as flat amounts.
  const [atk, hp] = officeOf(player).property;
  return [{ flat: { atk, hp } }];
});

ranking(RANK_TYPE.TYPE_OFFICAL, (asker) => rankPeople(asker, locals(asker), ({ office }) => office));

consoleCommand(
  'office SORTID [ready]: appoints, 101 to 1003; ready counts the deeds for the next',
  (player, sortid, ready) => {
    // The rank is set first, because the tasks made ready below are those of the new office.
    profile(player).rank = officeRow(wholeNumber(sortid)).sortid;
    if (ready)
      for (const task of promotionTasks(officeOf(player))) count(player, task.finish, getTaskCompleteCount(task));
  },
);
