/** The merchant's subscriptions: each bought once, then a package a day for thirty days. */

import { CMD_ACT_TREASURY_GET, SUBSCRIPTIONS_INFO, type Subscription } from '@/activities/paid/messages';
import { subscriptionState } from '@/activities/paid/rules';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { CHARGE_TYPE } from '@/shop/tables';
import { endOfDay, grant, type Player, playerSlice, profile, redPoint, serve } from '../../../core';
import { sell } from '../../purchases';
import { isActivityOpen } from '../calendar';
import { mailAfterRun } from '../runs';

/**
 * Sells subscriptions from a table, records when each was bought and last claimed, and pays out
 * one package at a time. A purchase only stores the times. The packages come later, through the
 * claim that stamps gettime or by mail at the end of a day. The claim, the mail and the red point
 * all let subscriptionState judge the same record against the player's clock.
 */
const rows = () => tableRows(res.Json.JSON_ActTreasury);
const isOpen = (player: Player) => isActivityOpen(player, ACTIONLIST_TYPE.TYPE_江东富商);

const held = playerSlice('subscriptions', () => ({}) as Record<number, Subscription | undefined>);

/**
 * Rows he has not bought get an entry with both times NONE, so the reply holds one entry for each
 * table row.
 */
const standing = (player: Player) => ({
  array: rows().map(({ id }) => held(player)[id] ?? { id, buytime: NONE, gettime: NONE }),
});

serve(SUBSCRIPTIONS_INFO, (player) => ({ subscriptions: standing(player) }));

sell(CHARGE_TYPE.subscription, (player, product) => {
  const row = rows().find(({ chargeid }) => chargeid === product.id);
  if (!row || !isOpen(player) || profile(player).level < row.condition) return 'closed';
  // Nothing here removes a record, so a second purchase is refused even after the packages have
  // run out.
  if (held(player)[row.id]) return 'bought';
  held(player)[row.id] = { id: row.id, buytime: player.now, gettime: NONE };
  return { rewards: [], state: standing(player) };
});

serve(CMD_ACT_TREASURY_GET, (player, { id }) => {
  const row = rows().find((candidate) => candidate.id === id);
  const mine = held(player)[id];
  if (!row) return 'failed';
  if (!isOpen(player)) return 'closed';
  if (!mine) return 'noSubscription';
  if (subscriptionState(mine, player.now) !== 'claimable') return 'unavailable';
  // Stamped before the reply is built, so that standing already shows this claim and the next
  // request is judged by the new time.
  mine.gettime = player.now;
  return { subscriptions: standing(player), ...grant(player, rewardsOf(row)) };
});

const duePackages = (player: Player) =>
  rows().filter(({ id }) => {
    const mine = held(player)[id];
    return mine && subscriptionState(mine, player.now) === 'claimable';
  });

// The thirty-first is for whoever comes before the hour of the purchase: by midnight nothing is due any more.
mailAfterRun(ACTIONLIST_TYPE.TYPE_江东富商, (then) => duePackages(then).flatMap(rewardsOf), endOfDay);
redPoint(TIP_TYPE.TYPE_HJBK, (player) => isOpen(player) && duePackages(player).length > 0);
