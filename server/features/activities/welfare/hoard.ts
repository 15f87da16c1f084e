/** A diamond a minute gathers for everybody, but only a VIP may collect. */

import { CMD_ACT_VIP1_MAPREWARD, HOARD_INFO } from '@/activities/welfare/messages';
import { HOARD_VIP } from '@/activities/welfare/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, MINUTE } from '@/core/clock';
import { clamp } from '@/core/numbers';
import { diamonds } from '@/core/rewards';
import { TIP_TYPE } from '@/core/tipTypes';
import { grant, identity, type Player, playerSlice, profile, redPoint, serve } from '../../../core';
import { isActivityOpen } from '../calendar';

const MOST = 10_000;
/** With less, the dot would be back a minute after each visit. */
const WORTH_A_DOT = 240;

/**
 * No sum is stored, just the moment from which it grows. The demo begins two days back, with 2880
 * diamonds gathered.
 */
const hoard = playerSlice('hoard', (player) => ({ since: identity(player).createdAt - (player.isDemo ? 2 * DAY : 0) }));

/**
 * Whole minutes count, up to MOST, which is reached a little before the seventh day is over.
 */
const gathered = (player: Player) => clamp(Math.floor((player.now - hoard(player).since) / MINUTE), 0, MOST);
const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_一本万利);
const isVip = (player: Player) => profile(player).vipLevel >= HOARD_VIP;

serve(HOARD_INFO, (player) => ({ hoard: { gold: gathered(player) } }));

serve(CMD_ACT_VIP1_MAPREWARD, (player) => {
  // The sum must be read before the start is moved to now, or it would be 0.
  const gold = gathered(player);
  if (!isOpen(player)) return 'closed';
  if (!isVip(player)) return 'vipTooLow';
  if (gold === 0) return 'empty';
  // The new count starts from this moment, so a part of a minute is dropped: after 90 seconds he
  // gets one diamond, and the other 30 seconds are gone.
  hoard(player).since = player.now;
  return { hoard: { gold: 0 }, ...grant(player, [diamonds(gold)]) };
});

redPoint(TIP_TYPE.TYPE_YBWL, (player) => isOpen(player) && isVip(player) && gathered(player) >= WORTH_A_DOT);
