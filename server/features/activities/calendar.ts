/** Which activities are open for a player. */
import { ACTIONLIST_TYPE as ACT } from '@/activities/kinds';
import { DAY, startOfServerDay } from '@/core/clock';
import { CMD_ACT_OPEN } from '@/core/session';
import { LEVEL_RUSH_INFO } from '@/hud/messages';
import { consoleCommand, identity, keepPushed, type Player, playerSlice, serve } from '../../core';

const ALL = Object.values(ACT);
const FIRST_DAYS = 7;
const FOR_NEWCOMERS: number[] = [ACT.TYPE_七日狂欢, ACT.TYPE_充值三倍, ACT.TYPE_限时冲级];
/** Only the console opens these. */
const SEASONAL: number[] = [
  ACT.TYPE_开服竞赛,
  ACT.TYPE_七日盛宴,
  ACT.TYPE_消费排行,
  ACT.TYPE_富甲天下,
  ACT.TYPE_敲敲乐,
  ACT.TYPE_欢乐转盘,
  ACT.TYPE_点将谱,
];

const calendar = playerSlice('activities', () => ({ forced: {} as Record<number, boolean | undefined> }));

const endOfFirstDays = (player: Player) => startOfServerDay(identity(player).createdAt) + FIRST_DAYS * DAY;
const isNewcomer = (player: Player) => !player.isDemo && player.now < endOfFirstDays(player);

export function isActivityOpen(player: Player, type: number) {
  return (
    calendar(player).forced[type] ?? (FOR_NEWCOMERS.includes(type) ? isNewcomer(player) : !SEASONAL.includes(type))
  );
}

for (const type of ALL) keepPushed(CMD_ACT_OPEN, (player) => ({ type, open: isActivityOpen(player, type) }));

serve(LEVEL_RUSH_INFO, (player) => {
  // Opened by the console at a later time, it lasts until midnight.
  const end = Math.max(endOfFirstDays(player), startOfServerDay(player.now) + DAY);
  return { code: 1, rush: { end, array: [] } };
});

consoleCommand('activity TYPE | all [on | off | usual]: opens or closes activities', (player, name, word = 'on') => {
  const types = ALL.filter((type) => name === 'all' || type === Number(name));
  if (types.length === 0) throw new Error(`No such activity: ${name}`);
  if (!['on', 'off', 'usual'].includes(word)) throw new Error('Say on, off or usual');
  for (const type of types) calendar(player).forced[type] = word === 'usual' ? undefined : word === 'on';
});
