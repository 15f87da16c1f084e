/** Which activities are open for a player, and from when to when. */
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { DAY, SECOND, startOfServerDay } from '@/core/clock';
import { CMD_ACT_OPEN } from '@/core/messages';
import { consoleCommand, identity, keepPushed, type Player, playerSlice, type Schedule, schedule } from '../../core';

const ALL = Object.values(ACT);
const WEEK = 7 * DAY;
/** Open from a role's first day on, for this long. */
const FOR_NEWCOMERS: Record<number, number | undefined> = {
  [ACT.TYPE_七日狂欢]: WEEK,
  [ACT.TYPE_至尊礼包]: 3 * DAY,
  [ACT.TYPE_充值三倍]: 3 * DAY,
  [ACT.TYPE_限时冲级]: WEEK,
};

/** `days` divides the four weeks, so that runs out of season end where the next season begins. */
const season = (name: string, fromDay: number, days: 4 | 7) =>
  schedule(name, { everyDays: 28, fromDay, phases: { open: '0 00:00', closed: `${days} 00:00` } });

/** The activities that come round every four weeks, for everybody at once. */
const SEASONS = {
  [ACT.TYPE_开服竞赛]: season('openingRace', 0, 7),
  [ACT.TYPE_敲敲乐]: season('eggs', 2, 4),
  [ACT.TYPE_限时抢购]: season('flashSale', 4, 7),
  [ACT.TYPE_欢乐转盘]: season('wheel', 6, 4),
  [ACT.TYPE_七日盛宴]: season('feast', 7, 7),
  [ACT.TYPE_消费排行]: season('spendingRank', 10, 4),
  [ACT.TYPE_点将谱]: season('generalsRoll', 14, 7),
  [ACT.TYPE_七日签到]: season('holiday', 14, 7),
  [ACT.TYPE_富甲天下]: season('riches', 21, 7),
};
const seasons: Record<number, Schedule<'open' | 'closed'> | undefined> = SEASONS;

const calendar = playerSlice('activities', () => ({ forced: {} as Record<number, boolean | undefined> }));

const firstMidnight = (player: Player) => startOfServerDay(identity(player).createdAt);

const stillOwed = new Map<number, (player: Player) => boolean>();

/** Keeps an activity open beyond its time for a player who has paid for what it has yet to give. */
export function keepOpen(type: number, isOwed: (player: Player) => boolean) {
  stillOwed.set(type, isOwed);
}

export function isActivityOpen(player: Player, type: number) {
  const forced = calendar(player).forced[type];
  if (forced !== undefined) return forced;
  if (player.isDemo || stillOwed.get(type)?.(player)) return true;
  const lasts = FOR_NEWCOMERS[type];
  if (lasts) return player.now < firstMidnight(player) + lasts;
  return seasons[type]?.at(player).phase !== 'closed';
}

/**
 * The run of an open activity that is under way; `day` counts from 1, and `lastSecond` is the end that players read.
 * One without a season runs by the weeks of the role. Whatever is open beyond its time, for `demo` or by the console,
 * begins again as soon as it ends.
 */
export function activityDates(player: Player, type: number) {
  const event = seasons[type];
  const first = event ? event.startOf(player, 'open') : firstMidnight(player);
  const length = event ? event.startOf(player, 'closed') - first : (FOR_NEWCOMERS[type] ?? WEEK);
  const start = first + Math.floor((player.now - first) / length) * length;
  const end = start + length;
  return { start, end, lastSecond: end - SECOND, day: 1 + Math.floor((player.now - start) / DAY) };
}

for (const type of ALL) keepPushed(CMD_ACT_OPEN, (player) => ({ type, open: isActivityOpen(player, type) }));

consoleCommand('activity TYPE | all [on | off | usual]: opens or closes activities', (player, name, word = 'on') => {
  const types = ALL.filter((type) => name === 'all' || type === Number(name));
  if (types.length === 0) throw new Error(`No such activity: ${name}`);
  if (!['on', 'off', 'usual'].includes(word)) throw new Error('Say on, off or usual');
  for (const type of types) calendar(player).forced[type] = word === 'usual' ? undefined : word === 'on';
});
