/** The opening competition: a race on each of seven days, fixed at midnight and paid by mail after the last. */

import { CMD_ACT_OPENSER_RANK, COMPETITION_INFO, type RacePlace } from '@/activities/seasonal/messages';
import { RACE_PLACES, raceRows } from '@/activities/seasonal/rules';
import type { CompetitionRow } from '@/activities/seasonal/tables';
import { ACTIONLIST_TYPE } from '@/core/activityKinds';
import { DAY, serverDay, startOfServerDay } from '@/core/clock';
import { DEED } from '@/core/deeds';
import { rewardsOf } from '@/core/rewards';
import { ACHIEVEMENT_KIND as KIND } from '@/hud/tasks/goals';
import {
  Dice,
  type Person,
  type Player,
  profile,
  rivalsNow,
  sendMail,
  serve,
  type Turn,
  worldSlice,
} from '../../../core';
import { achievementProgress } from '../../hud/tasks/measures';
import { doneToday } from '../../hud/tasks/tally';
import { activityDates, isActivityOpen } from '../calendar';
import { entrants, onDayEnd } from '../runs';

/**
 * Ranks roles and computed rivals in one race per day, stores each day's result at its end and
 * mails the prizes after the last race. raceNow builds a result from current values. The day's end
 * puts it into the shared world slice, while a request for today computes it afresh and one for an
 * earlier day reads the slice. The slice belongs to one run, known by its start.
 */
const RACE = ACTIONLIST_TYPE.TYPE_开服竞赛;
/** Draws count on their own day only. */
const DRAWS: Record<number, number | undefined> = {
  [KIND.diamondHeroSummon]: DEED.diamondHeroSummon,
  [KIND.diamondEquipSummon]: DEED.treasureHunt,
};
/** A rival of this level has at best what the first place requires. */
const CHAMPIONS_LEVEL = 80;
/** Refining comes to an end: beyond this level a rival has no more of it, so that players can surpass them all. */
const REFINERS_LEVEL = 90;

interface Result {
  top: RacePlace[];
  /** By real role. */
  roles: Record<number, { rank: number; value: number }>;
}

const finished = worldSlice('competition', () => ({ start: 0, days: {} as Record<number, Result> }));

function valueOfRole(role: Player, { finish }: CompetitionRow) {
  const deed = DRAWS[finish];
  return deed ? doneToday(role, deed) : achievementProgress(role, finish);
}

function valueOfRival({ now }: Turn, rival: Person, { finish, fref }: CompetitionRow) {
  if (finish === KIND.rankedLevel) return rival.level;
  if (finish === KIND.rankedPower) return rival.power;
  // The die is made from the rival and the server day, so zeal does not depend on the hour of the
  // request.
  const zeal = 0.5 + 0.5 * Dice.of(rival.id, serverDay(now)).next();
  const dayGone = (now - startOfServerDay(now)) / DAY;
  const level = finish === KIND.refineBonus ? Math.min(rival.level, REFINERS_LEVEL) : rival.level;
  // For draws, a rival of VIP 6 at noon has a share of 0.5 squared times 0.5, which is 0.125 of
  // the first place's requirement before zeal. In the other races level 40 gives 0.5 cubed, also
  // 0.125.
  const share = DRAWS[finish] ? (rival.vip / 12) ** 2 * dayGone : (level / CHAMPIONS_LEVEL) ** 3;
  return Math.round(fref * share * zeal);
}

/** A place stays vacant when the next best has less than it requires. */
function raceNow(turn: Turn, day: number): Result {
  const places = raceRows(day).slice(0, RACE_PLACES);
  // The first row's finish measures the whole field and its fref scales the rivals, so the first
  // place must head the table rows of a day.
  const [first] = places;
  if (!first) return { top: [], roles: {} };
  const roles = entrants(turn, RACE).map((role) => ({
    pid: role.id,
    name: profile(role).name,
    value: valueOfRole(role, first),
  }));
  const rivals = rivalsNow(turn)
    .filter(({ isLocal }) => isLocal)
    .map((rival) => ({ pid: rival.id, name: rival.name, value: valueOfRival(turn, rival, first) }));
  // The sort is stable and roles stand before rivals, so a role wins a tie against a rival.
  const field = [...roles, ...rivals].sort((a, b) => b.value - a.value);
  // With places requiring 100, 80 and 50 and values of 90, 70 and 60, the first stays empty, 90
  // takes the second and 70 the third.
  const top = places.map(({ fref }): RacePlace => ((field[0]?.value ?? 0) >= fref && field.shift()) || {});
  // Vacant places stay in the order and count: the 60 of that example is ranked fourth. indexOf
  // compares objects, so the roles must be the same objects as in the field.
  const order = [...top, ...field];
  const ranked = roles.map((role) => [role.pid, { rank: order.indexOf(role) + 1, value: role.value }]);
  return { top, roles: Object.fromEntries(ranked) };
}

/** The row of his place, or that for taking part. */
const prizeOf = (day: number, { rank, value }: Result['roles'][number]) =>
  raceRows(day).find((row) => (rank > RACE_PLACES ? row.rank > RACE_PLACES : row.rank === rank) && value >= row.fref);

function pay(turn: Turn, day: number, { roles }: Result) {
  for (const [id, own] of Object.entries(roles)) {
    const prize = prizeOf(day, own);
    if (!prize) continue;
    const feat = own.rank > RACE_PLACES ? '达成目标' : `位列第${own.rank}`;
    const text = `主公在开服争霸第${day}天的“${prize.name}”中${feat}，特此奉上奖励，请查收。`;
    sendMail(turn, Number(id), { title: '开服争霸奖励', text, rewards: rewardsOf(prize) });
  }
}

onDayEnd(RACE, (turn, { start, day }) => {
  const run = finished(turn);
  // A new start means a new run; the old results must go, or they would be paid again with the new
  // ones.
  if (run.start !== start) Object.assign(run, { start, days: {} });
  run.days[day] = raceNow(turn, day);
  // Only a day with no race after it goes on to pay. Its own result is stored by then, so it is
  // paid with the others.
  if (raceRows(day + 1).length > 0) return;
  for (const [past, result] of Object.entries(run.days)) pay(turn, Number(past), result);
});

serve(COMPETITION_INFO, (player) => ({ race: { day: activityDates(player, RACE).day } }));

serve(CMD_ACT_OPENSER_RANK, (player, { day }) => {
  if (raceRows(day).length === 0) return 'failed';
  const { start, day: today } = activityDates(player, RACE);
  if (!isActivityOpen(player, RACE) || day > today) return 'closed';
  const run = finished(player.turn);
  const result = day === today ? raceNow(player.turn, day) : run.start === start ? run.days[day] : undefined;
  const own = result?.roles[player.id];
  // True only for the prize for taking part; whoever holds a place gets false.
  const isComplete = own !== undefined && own.rank > RACE_PLACES && prizeOf(day, own) !== undefined;
  return { top: result?.top ?? [], own: own ?? {}, isComplete };
});
