/** Four packs a day, each once. */

import { CMD_ACT_JRTH_PREBUY, SPECIALS_INFO } from '@/activities/paid/messages';
import { specialPacks } from '@/activities/paid/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, SECOND, serverDay, startOfServerDay } from '@/core/clock';
import { res } from '@/core/res';
import { packageRewards } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { CHARGE_TYPE } from '@/shop/tables';
import { dailySlice, type Player, serve } from '../../../core';
import { sell } from '../../purchases';
import { isActivityOpen } from '../calendar';

/**
 * Lasts for the day only, so a pack bought today does not count against tomorrow.
 */
const today = dailySlice('specials', () => ({ buyarray: [] as number[] }));

/**
 * The set follows from the day number alone and is the same for all players: with ten rows, day 23
 * shows index 3. The time left is in whole seconds until midnight.
 */
const standing = (player: Player) => ({
  index: serverDay(player.now) % tableRows(res.Json.JSON_ActTimeLimit).length,
  buyarray: today(player).buyarray,
  resttime: Math.floor((startOfServerDay(player.now) + DAY - player.now) / SECOND),
});

/**
 * Gives the pack if it can be bought now, or the reason why not. A pack of another day is
 * 'closed', like the activity itself.
 */
function offerOf(player: Player, id: number) {
  const pack = specialPacks(standing(player).index)?.find(({ charge }) => charge === id);
  if (!pack || !isActivityOpen(player, ACTIONLIST_TYPE.TYPE_今日特惠)) return 'closed';
  return today(player).buyarray.includes(id) ? 'bought' : pack;
}

serve(SPECIALS_INFO, (player) => ({ specials: standing(player) }));

// Only tells whether a payment would be accepted; nothing is entered yet.
serve(CMD_ACT_JRTH_PREBUY, (player, { id }) => {
  const offer = offerOf(player, id);
  return typeof offer === 'string' ? offer : { id };
});

sell(CHARGE_TYPE.dailyPack, (player, { id }) => {
  // Checked again, as the day may have turned or the pack been bought since the client asked.
  const offer = offerOf(player, id);
  if (typeof offer === 'string') return offer;
  today(player).buyarray.push(id);
  return { rewards: packageRewards(offer.packageId), state: standing(player) };
});
