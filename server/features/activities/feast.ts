/*
 * Answers the feast's info command with code 1 and the start date while the activity is open, and
 * with a bare code 2 while it is closed.
 */
import { FEAST_INFO } from '@/activities/feast/messages';
import { ACTIONLIST_TYPE } from '@/activities/kinds';
import { type Player, serve } from '../../core';
import { activityDates, isActivityOpen } from './calendar';

const FEAST = ACTIONLIST_TYPE.TYPE_七日盛宴;

/** Nothing while there is no feast. */
export const feastStart = (player: Player) =>
  isActivityOpen(player, FEAST) ? activityDates(player, FEAST).start : undefined;

serve(FEAST_INFO, (player) => {
  const start = feastStart(player);
  return start === undefined ? { code: 2 } : { code: 1, feast: { start } };
});
