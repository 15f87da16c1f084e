/** Who has spent the most diamonds during the run, of all servers. */

import { CMD_MONEY_SERVER_FENZU, SPENDING_INFO } from '@/activities/seasonal/messages';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, serverDay } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { fufeipaihangzuidixiaofei } from '@/core/formulas/limits';
import { BR, span } from '@/core/markup';
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { Dice, onCount, payRanks, personOfRole, redPoint, rivalsNow, serve, serverFor, type Turn } from '../../../core';
import { SERVERS } from '../../../runtime/serverList';
import { activityDates, isActivityOpen } from '../calendar';
import { entrants, onDayEnd, runSlice } from '../runs';

const SPENDING = ACTIONLIST_TYPE.TYPE_消费排行;
/** Times the cube of his VIP level: the most that a rival spends in a run. */
const RIVALS_PURSE = 40;

/**
 * The number of rows in this table also sets how many places the list shows.
 */
const rows = () => tableRows(res.Json.JSON_ActCostRank);
/**
 * One slice holds both the sum spent and whether the list has been opened. It is read by player
 * and, in spenders, by role.
 */
const mine = runSlice(SPENDING, 'spending', () => ({ score: 0, hasLooked: false }));

// Diamonds are added as they are spent, and while the run is open: what went before it leaves no
// trace in the score.
onCount((player, deed, amount) => {
  if (deed === DEED.diamondsSpent && isActivityOpen(player, SPENDING)) mine(player).score += amount;
});

/** All who are above the threshold, the greatest spender first. */
function spenders(turn: Turn, { start, end }: { start: number; end: number }) {
  // Rivals spend quickly at first and slowly later. A quarter of the way through the run the root
  // gives 0.5, so a rival of VIP 5 with a zeal of 1 stands at 40 * 125 * 0.5 = 2500.
  const gone = Math.sqrt((turn.now - start) / (end - start));
  const rivals = rivalsNow(turn).map((person) => {
    // The seed is the person and the first day of the run, so his zeal stays the same from one
    // request to the next and up to the payment. A fresh throw here would shuffle the ranks at
    // every look.
    const zeal = 0.3 + 0.7 * Dice.of(person.id, serverDay(start)).next();
    return { person, score: Math.round(RIVALS_PURSE * person.vip ** 3 * zeal * gone) };
  });
  const roles = entrants(turn, SPENDING).map((role) => ({ person: personOfRole(role), score: mine(role).score }));
  // The sort is stable and the roles stand first, so at equal scores a role ranks before a rival.
  // A score equal to the threshold does not count.
  return [...roles, ...rivals]
    .filter(({ score }) => score > fufeipaihangzuidixiaofei())
    .sort((a, b) => b.score - a.score);
}

onDayEnd(SPENDING, (turn, run) => {
  // Prizes wait for the last day. In a run of three days, days 1 and 2 fall short of the end and
  // return, and day 3 reaches it.
  if (run.start + run.day * DAY < run.end) return;
  const places = spenders(turn, run).map(({ person }) => person.id);
  payRanks(turn, places, rows(), '消费排行');
});

serve(SPENDING_INFO, (player) => {
  if (!isActivityOpen(player, SPENDING)) return 'failed';
  mine(player).hasLooked = true;
  const run = activityDates(player, SPENDING);
  const all = spenders(player.turn, run);
  const ranks = all.slice(0, rows().length).map(({ person: { id, name, head, vip }, score }, index) => {
    return { rank: index + 1, svrname: `${serverFor(player, id)}区`, pname: name, head, vip, score };
  });
  // Whoever is not among the spenders has index -1, which becomes 0 and then -1; the first has
  // index 0 and rank 1. He may rank below the rows shown and still learn his place.
  const myrank = all.findIndex(({ person }) => person.id === player.id) + 1 || -1;
  const period: [number, number] = [run.start, run.lastSecond];
  return { spending: { ranks, myrank, myscore: mine(player).score, period } };
});

/** It is read on lacquer. */
const line = (text: string, color = '#f3eddb') => span(text, { color, size: 22, bold: true });

serve(CMD_MONEY_SERVER_FENZU, () => {
  const names = SERVERS.toReversed().map(({ name }) => line(name));
  return { division: [line('以下区服共同排名：', '#ffd200'), ...names].join(BR) };
});

redPoint(TIP_TYPE.TYPE_XFPH, (player) => isActivityOpen(player, SPENDING) && !mine(player).hasLooked);
