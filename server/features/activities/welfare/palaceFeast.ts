/** A free meal, three times a day. */

import { CMD_FEAST_REWARD, PALACE_FEAST_INFO } from '@/activities/welfare/messages';
import { mealAt } from '@/activities/welfare/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { rewardsOf } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { grant, type Player, playerSlice, redPoint, serve } from '../../../core';
import { isActivityOpen } from '../calendar';

/**
 * A time of 0 lies before every meal, so a new guest has eaten none.
 */
const guest = playerSlice('palaceFeast', () => ({ ateAt: 0 }));

const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_帝王盛宴);

function isMealWaiting(player: Player) {
  const meal = mealAt(player.now);
  // One time is enough for all meals: having eaten at noon lies after the start of that meal but
  // before the start of the next. Outside the hours there is no meal to wait for.
  return meal !== undefined && isOpen(player) && guest(player).ateAt < meal.start;
}

const standing = (player: Player) => ({ display: isMealWaiting(player), updatetime: guest(player).ateAt });

serve(PALACE_FEAST_INFO, (player) => ({ feast: standing(player) }));

serve(CMD_FEAST_REWARD, (player) => {
  const meal = mealAt(player.now);
  if (!isOpen(player)) return 'closed';
  if (!meal) return 'notYet';
  // The activity and the hour are already checked, so the one reason left is that he has eaten.
  if (!isMealWaiting(player)) return 'claimed';
  // The time is noted before the standing is built, so the reply shows the meal as eaten.
  guest(player).ateAt = player.now;
  return { feast: standing(player), ...grant(player, rewardsOf(meal.row)) };
});

redPoint(TIP_TYPE.TYPE_DWSY, isMealWaiting);
