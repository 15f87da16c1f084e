/** The top-grade bounties: so many at each posting, for rivals and players to race for. */

import { POSTING_TIMES, qualityRow, TOP_QUALITY, taskOf } from '@/city/bounty/quests';
import { DAY, MINUTE, startOfServerDay } from '@/core/clock';
import { range } from '@/core/numbers';
import { taskText } from '@/hud/tasks/goals';
import { CMD_UNION_TASK_LOG } from '@/logs/messages';
import { Dice, locals, logPage, logText, type Player, personOf, serve, worldSlice } from '../../core';

const DAYS_IN_LOG = 6;
const RIVAL_DRAWS = 6;
/** Rivals have taken theirs by then. */
const RUSH = 180 * MINUTE;

interface Draw {
  time: number;
  taskid: number;
  /** A real role; or else a number that picks the rival. */
  who: { id: number } | { lot: number };
}

const drawsOfRoles = worldSlice('bountyDraws', () => ({ draws: [] as Draw[] }));

/** The postings of the last days, the oldest first. */
const postingsUntil = (now: number) =>
  range(-DAYS_IN_LOG, 0)
    .flatMap((day) => POSTING_TIMES.map((time) => startOfServerDay(now) + day * DAY + time))
    .filter((time) => time <= now);

export const lastPosting = (now: number) => postingsUntil(now).at(-1) ?? 0;

export const questsOfQuality = (quality: number) => qualityRow(quality)?.taskid.filter((id) => id > 0) ?? [];

const postedEachTime = () => qualityRow(TOP_QUALITY)?.nummax ?? 0;

/** In the order of time. A rival who comes when all are gone gets none. */
function drawsFrom(player: Player, posting: number): Draw[] {
  const dice = Dice.of(posting / MINUTE);
  const ofRivals = range(1, RIVAL_DRAWS).map(() => ({
    time: posting + dice.between(MINUTE, RUSH),
    taskid: dice.pick(questsOfQuality(TOP_QUALITY)),
    who: { lot: dice.next() },
  }));
  const ofRoles = drawsOfRoles(player).draws.filter(({ time }) => lastPosting(time) === posting);
  return [...ofRivals, ...ofRoles]
    .filter(({ time }) => time <= player.now)
    .sort((a, b) => a.time - b.time)
    .slice(0, postedEachTime());
}

export const topQuestsLeft = (player: Player) => postedEachTime() - drawsFrom(player, lastPosting(player.now)).length;

export function takeTopQuest(player: Player, taskid: number) {
  const kept = drawsOfRoles(player).draws.filter(({ time }) => time > player.now - (DAYS_IN_LOG + 1) * DAY);
  drawsOfRoles(player).draws = [...kept, { time: player.now, taskid, who: { id: player.id } }];
}

serve(CMD_UNION_TASK_LOG, (player, page) => {
  const rivals = locals(player).filter(({ isRival }) => isRival);
  const draws = postingsUntil(player.now).flatMap((posting) => drawsFrom(player, posting));
  const lines = draws.reverse().flatMap((draw) => {
    const person = 'id' in draw.who ? personOf(player, draw.who.id) : rivals[Math.floor(draw.who.lot * rivals.length)];
    const task = taskOf(draw);
    return person && task ? { time: draw.time, text: logText(person.name, '揭下了绝品皇榜：', taskText(task)) } : [];
  });
  return logPage(lines, page);
});
