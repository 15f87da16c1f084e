/*
 * Mails what a player left unclaimed in an activity, by joining its table name, its unclaimed
 * rewards and the end of its run for the daily mailing.
 */
import { res } from '@/core/res';
import type { Reward } from '@/core/rewards';
import { getJsonDataById } from '@/core/tables';
import { mailNextDay, type Player } from '../../core';
import { activityDates, isActivityOpen } from './calendar';

const endOfRun = (player: Player, type: number) => activityDates(player, type).end;

/** Once a run is over nobody can claim its rewards any more. */
export function mailAfterRun(type: number, unclaimed: (player: Player) => readonly Reward[], endOf = endOfRun) {
  const name = () => getJsonDataById(res.Json.JSON_ActControl, 'type', type)?.name ?? '';
  // An activity that was not open gets Infinity, an end that never comes.
  mailNextDay(name, unclaimed, (then) => (isActivityOpen(then, type) ? endOf(then, type) : Infinity));
}
