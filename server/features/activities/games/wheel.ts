/*
 * Runs a prize wheel with a ticket shop and boxes for the total of spins. A spin uses up a free
 * one or costs diamonds, and then raises the run's total, which opens the boxes. Free spins and
 * shop purchases are counted by the day, spins and claimed boxes by the run, so the two slices
 * must not be mixed up.
 */
import * as messages from '@/activities/games/messages';
import { WHEEL_TICKET, wheelSet } from '@/activities/games/rules';
import { milestoneRewards } from '@/activities/games/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { ITEM_TYPE } from '@/core/enums';
import { huanlezhuanpanmeirichongzhicishu } from '@/core/formulas/limits';
import { res } from '@/core/res';
import { diamonds, itemsOf, tripleOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  claimLadder,
  consoleCommand,
  dailySlice,
  exchange,
  grant,
  onCreate,
  owned,
  type Player,
  spend,
  wholeNumber,
} from '../../../core';
import { activityDates } from '../calendar';
import { mailAfterRun, runSlice } from '../runs';
import { whileOpen } from './serving';

const WHEEL = ACTIONLIST_TYPE.TYPE_欢乐转盘;
const SPIN_PRICE = 200;
const DEMO_TICKETS = 300;

const { serve, redPoint } = whileOpen(WHEEL);
const today = dailySlice('wheelToday', () => ({ freeSpins: 0, bought: {} as Record<number, number> }));
const run = runSlice(WHEEL, 'wheelRun', () => ({ spins: 0, claimed: [] as number[] }));

/**
 * The limit comes from a formula, and the count goes up only with free spins, so paid ones never
 * touch it.
 */
const hasFreeSpin = (player: Player) => today(player).freeSpins < huanlezhuanpanmeirichongzhicishu();

function wheelOf(player: Player): messages.Wheel {
  const { start, lastSecond } = activityDates(player, WHEEL);
  // The price of the next spin, not of the one just made.
  const cost = hasFreeSpin(player) ? 0 : SPIN_PRICE;
  return { starttime: start, endtime: lastSecond, cost, times: today(player).freeSpins, totaltimes: run(player).spins };
}

serve(messages.CMD_ACT_HLZP_INFO, (player) => ({ info: wheelOf(player) }));

serve(messages.CMD_ACT_HLZP_ROLL, (player, { type }) => {
  const cells = wheelSet(type);
  // An unknown type has no cells. It is refused here, before it could use up a free spin or cost
  // diamonds.
  if (cells.length === 0) return 'failed';
  // Free spins go first, and diamonds are asked for only when none is left.
  if (hasFreeSpin(player)) today(player).freeSpins++;
  else if (!spend(player, [diamonds(SPIN_PRICE)])) return 'noDiamonds';
  run(player).spins++;
  // A cell's chance is its share of the summed weights: of two cells weighing 10 and 30, the first
  // comes up one time in four.
  const cell = player.dice.weighted(cells, ({ weight }) => weight);
  // The info is read after the counts have changed, so it already shows this spin and the next
  // one's price.
  return { info: wheelOf(player), prize: cell.id, ...grant(player, [tripleOf(cell, 'reward')]) };
});

const shop = exchange({
  rows: () => tableRows(res.Json.JSON_act_actturntableshop),
  // The counts are the day's, so the limits below are daily ones.
  bought: (player) => today(player).bought,
  cost: (row) => [tripleOf(row, 'cost')],
  goods: (row) => [tripleOf(row, 'reward')],
  // In this table the condition is how many may be bought. In the boxes' table, the column of the
  // same name is the number of spins needed.
  limit: (row) => row.condition,
});

const shopOf = (player: Player) => ({
  shop: today(player).bought,
  itemcount: owned(player, ITEM_TYPE.TYPE_ITEM, WHEEL_TICKET),
});

serve(messages.CMD_ACT_HLZP_SHOP_INFO, (player) => ({ info: shopOf(player) }));
serve(messages.CMD_ACT_HLZP_SHOP_BUY, (player, { id }) => shop.buy(player, id, 1, () => ({ info: shopOf(player) })));

const boxes = claimLadder({
  rows: () => tableRows(res.Json.JSON_act_actturntablereward),
  claimed: (player) => run(player).claimed,
  // Free and paid spins count alike towards a box.
  isReached: (player, { condition }) => run(player).spins >= condition,
  rewards: milestoneRewards,
});
// Boxes that were reached but not opened are handed over through the ladder's takeAll after the
// run.
mailAfterRun(WHEEL, boxes.takeAll);

const boxesOf = (player: Player) => ({
  totaltimes: run(player).spins,
  redeemed: Object.fromEntries(run(player).claimed.map((id) => [id, 1])),
});

serve(messages.CMD_ACT_HLZP_SHOP2_INFO, (player) => ({ info: boxesOf(player) }));
serve(messages.CMD_ACT_HLZP_SHOP2_BUY, (player, { id }) => boxes.claim(player, id, () => ({ info: boxesOf(player) })));

redPoint(TIP_TYPE.TYPE_HLZP_TIMES, hasFreeSpin);
// Lit while a box is reached and not yet claimed.
redPoint(TIP_TYPE.TYPE_HLZP_REWARD, boxes.hasClaimable);

onCreate((player) => {
  if (player.isDemo) grant(player, [itemsOf(WHEEL_TICKET, DEMO_TICKETS)]);
});

consoleCommand('spins TOTAL [FREE_USED]: sets the spins of the happy wheel', (player, total, used) => {
  run(player).spins = wholeNumber(total);
  // Without the second argument the count goes back to 0, which gives back the whole day's free
  // spins.
  today(player).freeSpins = wholeNumber(used, 0);
});
