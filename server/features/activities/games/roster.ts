/*
 * Sells the roster's offers for their costs, within a daily limit. The exchange takes its rows
 * from one fixed group and its counts from a daily slice, and both commands answer with those
 * counts.
 */
import { CMD_ACT_DJP_EXCHANGE, CMD_ACT_DJP_INFO } from '@/activities/games/messages';
import { rosterRows } from '@/activities/games/rules';
import { rosterCosts } from '@/activities/games/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { itemsOf, tripleOf } from '@/core/rewards';
import { dailySlice, exchange, grant, onCreate, type Player } from '../../../core';
import { activityDates } from '../calendar';
import { whileOpen } from './serving';

const ROSTER = ACTIONLIST_TYPE.TYPE_点将谱;
const GROUP = 1;
const DEMO_ORDERS = itemsOf(51046, 80);

const { serve } = whileOpen(ROSTER);
/**
 * Maps an offer's id to the number bought today: { 101: 1 } after one purchase of 101.
 */
const today = dailySlice('heroRosterToday', () => ({ bought: {} as Record<number, number> }));

const offers = exchange({
  rows: () => rosterRows(GROUP),
  bought: (player) => today(player).bought,
  cost: rosterCosts,
  goods: (row) => [tripleOf(row, 'shop')],
  limit: (row) => row.limit,
});

const infoOf = (player: Player) => ({
  endtime: activityDates(player, ROSTER).end,
  group: GROUP,
  shop: today(player).bought,
});

serve(CMD_ACT_DJP_INFO, (player) => ({ info: infoOf(player) }));
// One piece is bought at a time. The info is built by a callback, so it can show the new count.
serve(CMD_ACT_DJP_EXCHANGE, (player, { id }) => offers.buy(player, id, 1, () => ({ info: infoOf(player) })));

onCreate((player) => {
  if (player.isDemo) grant(player, [DEMO_ORDERS]);
});
