/** Which activities are open for a player, and from when to when. */
import { ACTIONLIST_TYPE as ACT } from '@/core/activityKinds';
import { DAY, SECOND, startOfServerDay } from '@/core/clock';
import { CMD_ACT_OPEN } from '@/core/messages';
import { consoleCommand, identity, keepPushed, type Player, playerSlice, type Schedule, schedule } from '../../core';

const ALL = Object.values(ACT);
const WEEK = 7 * DAY;

interface Opening {
  /** Comes round for everybody at once. */
  season?: Schedule<'open' | 'closed'>;
  /** Open from a role's first day on, for this long. */
  lasts?: number;
}

/** Never closes, and begins anew with each week of the role. */
const ALWAYS: Opening = {};
const forNewcomers = (days: number): Opening => ({ lasts: days * DAY });
/**
 * Every four weeks. Whoever has it open out of season, as `demo` has, goes through runs of `days` one after the other: with
 * 4 or 7 the last of them ends as the next season begins, with 5 it would not.
 */
const season = (name: string, fromDay: number, days: 4 | 7): Opening => ({
  season: schedule(name, { everyDays: 28, fromDay, phases: { open: '0 00:00', closed: `${days} 00:00` } }),
});

const SEASONS: Record<ACT, Opening> = {
  [ACT.TYPE_首充]: ALWAYS,
  [ACT.TYPE_月卡]: ALWAYS,
  [ACT.TYPE_累充]: ALWAYS,
  [ACT.TYPE_单充]: ALWAYS,
  [ACT.TYPE_分享]: ALWAYS,
  [ACT.TYPE_至尊礼包]: forNewcomers(3),
  [ACT.TYPE_幸运摇奖]: ALWAYS,
  [ACT.TYPE_开服竞赛]: season('openingRace', 0, 7),
  [ACT.TYPE_今日特惠]: ALWAYS,
  [ACT.TYPE_七日狂欢]: forNewcomers(7),
  [ACT.TYPE_限时抢购]: season('flashSale', 4, 7),
  [ACT.TYPE_资助商贾]: ALWAYS,
  [ACT.TYPE_召唤稀有]: ALWAYS,
  [ACT.TYPE_消费排行]: season('spendingRank', 10, 4),
  [ACT.TYPE_富甲天下]: season('riches', 21, 7),
  [ACT.TYPE_敲敲乐]: season('eggs', 2, 4),
  [ACT.TYPE_充值三倍]: forNewcomers(3),
  [ACT.TYPE_七日盛宴]: season('feast', 7, 7),
  [ACT.TYPE_单日累充]: ALWAYS,
  [ACT.TYPE_七日签到]: season('holiday', 14, 7),
  [ACT.TYPE_欢乐转盘]: season('wheel', 6, 4),
  [ACT.TYPE_点将谱]: season('generalsRoll', 14, 7),
  [ACT.TYPE_银币]: ALWAYS,
  [ACT.TYPE_武将]: ALWAYS,
  [ACT.TYPE_成长]: ALWAYS,
  [ACT.TYPE_签到]: ALWAYS,
  [ACT.TYPE_特权]: ALWAYS,
  [ACT.TYPE_帝王盛宴]: ALWAYS,
  [ACT.TYPE_一本万利]: ALWAYS,
  [ACT.TYPE_等级礼包]: ALWAYS,
  [ACT.TYPE_神秘豪礼]: ALWAYS,
  [ACT.TYPE_江东富商]: ALWAYS,
  [ACT.TYPE_在线礼包]: ALWAYS,
  [ACT.TYPE_限时冲级]: forNewcomers(7),
  [ACT.TYPE_冲关礼包]: ALWAYS,
};

const calendar = playerSlice('activities', () => ({ forced: {} as Record<number, boolean | undefined> }));

const firstMidnight = (player: Player) => startOfServerDay(identity(player).createdAt);

const stillOwed = new Map<ACT, (player: Player) => boolean>();

/** Keeps an activity open beyond its time for a player who has paid for what it has yet to give. */
export function keepOpen(type: ACT, isOwed: (player: Player) => boolean) {
  stillOwed.set(type, isOwed);
}

export function isActivityOpen(player: Player, type: ACT, time = player.now) {
  const forced = calendar(player).forced[type];
  if (forced !== undefined) return forced;
  if (player.isDemo || stillOwed.get(type)?.(player)) return true;
  const { lasts, season } = SEASONS[type];
  if (lasts) return time < firstMidnight(player) + lasts;
  return season?.at(player, time).phase !== 'closed';
}

/**
 * The run of an open activity that is under way; `day` counts from 1, and `lastSecond` is the end that players read.
 * One without a season runs by the weeks of the role. Whatever is open beyond its time, for `demo` or by the console,
 * begins again as soon as it ends.
 */
export function activityDates(player: Player, type: ACT) {
  const { lasts = WEEK, season } = SEASONS[type];
  const first = season ? season.startOf(player, 'open') : firstMidnight(player);
  const length = season ? season.startOf(player, 'closed') - first : lasts;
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
