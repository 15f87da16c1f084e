import { isToday } from '@/core/clock';
import { res } from '@/core/res';
import { claimableFirst, claimState } from '@/core/rewards';
import { tableRows } from '@/core/tables';
import { ACHIEVEMENT_KIND as KIND } from '@/hud/tasks/goals';
import type { Carnival, Holiday } from './messages';
import type { CarnivalRow, HolidayRow } from './tables';

export const carnivalRows = () => tableRows(res.Json.JSON_ActSevenday);

/** The kinds whose qualifier comes first. */
const TARGET_SECOND = [4, 5, 6, 7, 8, 10, 11, 12, 13, 14, 15];

/** A task's target. */
export const CountShow = ({ finish, finishref }: CarnivalRow) =>
  finish === KIND.city ? 1 : (finishref[TARGET_SECOND.includes(finish) ? 1 : 0] ?? 0);

export const isTaskFinished = (row: CarnivalRow, value: number) =>
  row.finish === KIND.arenaRank ? value > 0 && value <= CountShow(row) : value >= CountShow(row);

function taskOf(row: CarnivalRow, { finish, rewards }: Carnival) {
  const value = finish?.[row.id]?.value ?? 0;
  const isFinished = isTaskFinished(row, value);
  const state = claimState(rewards?.includes(row.id) ?? false, isFinished);
  const isRank = row.finish === KIND.arenaRank;
  return { row, state, progress: isRank ? Number(isFinished) : value, target: isRank ? 1 : CountShow(row) };
}

/** One tab for each kind of the day's tasks, with what can be claimed on top. */
export function carnivalTabs(daynum: number, carnival: Carnival) {
  const rows = carnivalRows().filter((row) => row.daynum === daynum);
  return [...new Set(rows.map(({ finish }) => finish))].map((type) => {
    const own = rows.filter(({ finish }) => finish === type);
    const tasks = claimableFirst(own.map((row) => taskOf(row, carnival)));
    const isRed = daynum <= (carnival.day ?? 0) && tasks[0]?.state === 'claimable';
    return { type, name: own[0]?.name ?? '', tasks, isRed };
  });
}

/** The `rank` of the competition's reward for taking part. */
export const TAKING_PART = 9999;
export const RACE_PLACES = 10;

export const raceRows = (daynum: number) =>
  tableRows(res.Json.JSON_ActCompetition)
    .filter((row) => row.daynum === daynum)
    .sort((a, b) => a.rank - b.rank);

export const isInHundredths = (finish?: number) => finish === KIND.supportBonus || finish === KIND.refineBonus;

/** The day just signed stays the current one until the date changes. */
export const currentHoliday = ({ index, time }: Holiday) => (isToday(time) ? index - 1 : index);

export const isSigned = ({ reward }: Holiday, { id }: HolidayRow) => String(reward).includes(String(id));
