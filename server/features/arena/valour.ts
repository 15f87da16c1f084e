/** The tournament's first stage: duels for points. */
import {
  CMD_WF_BRAVE_BUYTIMES,
  CMD_WF_BRAVE_DAILYWIN,
  CMD_WF_BRAVE_DAILYWIN_REWARD,
  CMD_WF_BRAVE_FIGHT,
  CMD_WF_BRAVE_INFO,
} from '@/arena/tournament/messages';
import { ITEM_TYPE } from '@/core/enums';
import * as limits from '@/core/formulas/limits';
import { clamp } from '@/core/numbers';
import { res } from '@/core/res';
import { amountOf, diamonds, rewardsOf } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import {
  claimLadder,
  combatPower,
  consoleCommand,
  dailySlice,
  endOfDay,
  grant,
  mailNextDay,
  type Player,
  peopleOf,
  personOfRole,
  redPoint,
  serve,
  spend,
  strongestFirst,
  wholeNumber,
} from '../../core';
import { challenge } from '../../fight';
import {
  attemptsOf,
  buyFights,
  entrantOf,
  isRunning,
  rivalEntrants,
  tournament,
  valourFights,
  valourScores,
  valourStanding,
  week,
} from './week';

const OPPONENTS = 6;
/** They are those of other servers among so many of the next stronger and the next weaker. */
const NEIGHBOURS = { stronger: 8, weaker: 22 };
const VALOUR_FOR_A_DEFEAT = 10;
const DEMO_PLACE = 30;

const draw = tournament.playerSlice(() => ({ ids: [] as number[], beaten: [] as number[] }));
const today = dailySlice('valourDay', () => ({ refreshes: 0, wins: 0, claimed: [] as number[] }));

const winRewards = claimLadder({
  rows: () => tableRows(res.Json.JSON_yongwudaily),
  claimed: (player) => today(player).claimed,
  isReached: (player, { condition }) => today(player).wins >= condition,
  rewards: rewardsOf,
});

/** `demo` joins each week among the leaders. */
export function giveDemoPoints(player: Player) {
  if (!player.isDemo || !isRunning(player, 'valour')) return;
  week(player).points[player.id] ??= valourScores(player)[DEMO_PLACE - 1]?.[1] ?? 0;
}

function drawOpponents(player: Player) {
  const people = strongestFirst(rivalEntrants(player));
  const power = combatPower(player);
  const breadth = NEIGHBOURS.stronger + NEIGHBOURS.weaker;
  const stronger = people.filter((other) => other.power > power).length;
  const first = clamp(stronger - NEIGHBOURS.stronger, 0, people.length - breadth);
  const equals = people.slice(first, first + breadth).filter(({ isLocal }) => !isLocal);
  const drawn = player.dice.shuffled(equals).slice(0, OPPONENTS);
  Object.assign(draw(player), { ids: strongestFirst(drawn).map(({ id }) => id), beaten: [] });
}

serve(CMD_WF_BRAVE_INFO, (player, { refresh }) => {
  if (!isRunning(player, 'valour')) return 'closed';
  giveDemoPoints(player);
  if (refresh) {
    const price = limits.yongwuchangshuaxinduishouhaufei(++today(player).refreshes);
    if (!spend(player, [diamonds(price)])) return 'noDiamonds';
  }
  if (refresh || draw(player).ids.length === 0) drawOpponents(player);
  const { ids, beaten } = draw(player);
  const array = peopleOf(player, ids).map((person) => ({
    ...entrantOf(player, person),
    level: person.level,
    code: String(person.id),
    flag: beaten.includes(person.id),
  }));
  const info = { self: valourStanding(player), array };
  return { refreshTimes: today(player).refreshes, info, attempts: attemptsOf(valourFights(player)) };
});

serve(CMD_WF_BRAVE_BUYTIMES, (player, { count }) =>
  isRunning(player, 'valour') ? buyFights(valourFights(player), count, 'full') : 'failed',
);

serve(
  CMD_WF_BRAVE_FIGHT,
  (player, { opponent }) => {
    const fights = valourFights(player);
    const unfought = () => ({ script: undefined, attempts: attemptsOf(fights) });
    if (!isRunning(player, 'valour')) return { outcome: 'failed', ...unfought() };
    const { ids, beaten } = draw(player);
    const foe = peopleOf(player, ids).find(({ id }) => String(id) === opponent && !beaten.includes(id));
    if (!foe) return { outcome: 'outdated', ...unfought() };
    if (!fights.use()) return { outcome: 'noAttempts', ...unfought() };
    const { script, won } = challenge(personOfRole(player), foe, player.dice.next);
    if (won) {
      const { points } = week(player);
      points[player.id] = (points[player.id] ?? 0) + limits.yongwuchangjifenhuode(foe.level);
      beaten.push(foe.id);
      today(player).wins++;
    }
    const valour = won ? limits.yongwuchangyongwuhuode(foe.level) : VALOUR_FOR_A_DEFEAT;
    const paid = grant(player, [amountOf(ITEM_TYPE.TYPE_勇武, valour)]);
    return { outcome: won ? 'won' : 'lost', script, attempts: attemptsOf(fights), ...paid, ...valourStanding(player) };
  },
  { alsoSaves: ['lost'] },
);

serve(CMD_WF_BRAVE_DAILYWIN, (player) => {
  const { wins, claimed } = today(player);
  return { wins, claimed, rank: valourStanding(player).rank };
});

serve(CMD_WF_BRAVE_DAILYWIN_REWARD, (player, { id }) =>
  winRewards.claim(player, id, () => ({ claimed: today(player).claimed })),
);

mailNextDay(() => '勇武对决', winRewards.takeAll, endOfDay);

// The way to them closes with the stage.
redPoint(TIP_TYPE.TYPE_YW_RANK, (player) => isRunning(player, 'valour') && winRewards.hasClaimable(player));
redPoint(TIP_TYPE.TYPE_YW_TIMES, (player) => isRunning(player, 'valour') && valourFights(player).left > 0);

consoleCommand("valour POINTS [WINS]: sets the week's points and the day's wins", (player, points, wins) => {
  week(player).points[player.id] = wholeNumber(points);
  today(player).wins = wholeNumber(wins, today(player).wins);
});
