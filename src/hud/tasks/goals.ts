/** What tasks and achievements ask and pay. Client and server judge by these same rules. */
import { DEED } from '@/core/deeds';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { type ClaimState, claimState, type Reward, rewardsFrom } from '@/core/rewards';
import { getJsonDataById, tableRows } from '@/core/tables';
import { type AchievementRow, getAchCompleteCount, getTaskCompleteCount, type TaskRow } from '../tables';
import type { AchievementProgress, TaskProgress } from './messages';

export const TASK_TYPE = { daily: 0, main: 1 } as const;

/** The `finish` kinds of tasks that are no `DEED`. */
export const TASK_KIND = {
  lineUpAtLevel: 17,
  heroAdvance: 18,
  orangeWorn: 20,
  fullyEquipped: 21,
  power: 25,
  orangeInLineUp: 26,
  lineUpSize: 29,
  rank: 31,
  level: 35,
  heroesAtLevel: 36,
  equippedAtLevel: 39,
  yellowHeroes: 40,
} as const;

/** Achievements number their kinds in their own way, which the carnival and the opening competition share. */
export const ACHIEVEMENT_KIND = {
  power: 2,
  city: 3,
  towerFloor: 9,
  loggedIn: 16,
  level: 17,
  synthesis: 18,
  levy: 19,
  heroesAtLevel: 20,
  arena: 21,
  heroSummon: 22,
  sweep: 23,
  trial: 24,
  equipSummon: 25,
  /** Smaller is better; 0 is no place. */
  arenaRank: 26,
  heroesOfStars: 27,
  master: 28,
  warlordsContest: 29,
  equipSynthesised: 30,
  diamondEquipSummon: 33,
  equipGained: 37,
  heroesGained: 38,
  diamondHeroSummon: 41,
  rankedLevel: 42,
  rankedPower: 43,
  supportBonus: 44,
  jadeScore: 45,
  refineBonus: 47,
} as const;

export interface Goal {
  id: number;
  kind: number;
  text: string;
  progress: number;
  target: number;
  rewards: Reward[];
  state: ClaimState;
}

/** Where a player stands. */
export interface Standing<Progress> {
  claimed: readonly number[];
  progress: Progress;
}

const sentence = (row: TaskRow | AchievementRow, target: string | number) =>
  [row.description1, target, row.description2].filter((words) => words !== NONE).join('');

/** "通关司隶-洛阳-5", "升级武将3次": a stage or a rank stands there by its name. */
export function taskText(task: TaskRow) {
  const target = getTaskCompleteCount(task);
  if (task.finish === DEED.stageCleared)
    return sentence(task, getJsonDataById(res.Json.JSON_Map, 'id', target)?.name ?? '');
  if (task.finish !== TASK_KIND.rank) return sentence(task, target);
  return sentence(task, getJsonDataById(res.Json.JSON_Offical, 'id', target)?.position ?? '');
}

export const taskRewards = (task: TaskRow) => rewardsFrom([task.rewardtype], [task.rewardid], [task.rewardnum]);

export const tasksOfType = (type: number) =>
  tableRows(res.Json.JSON_Task).filter((task) => task.type === type && task.ifopen === 1);

export const IsCanGet = (progress: TaskProgress, task: TaskRow) =>
  (progress[task.id] ?? 0) >= getTaskCompleteCount(task);

/** All daily tasks in table order, the one for finishing the others included. */
export const dailyGoals = ({ claimed, progress }: Standing<TaskProgress>): Goal[] =>
  tasksOfType(TASK_TYPE.daily).map((task) => ({
    id: task.id,
    kind: task.finish,
    text: taskText(task),
    progress: progress[task.id] ?? 0,
    target: getTaskCompleteCount(task),
    rewards: taskRewards(task),
    state: claimState(claimed.includes(task.id), IsCanGet(progress, task)),
  }));

type Achievable = Pick<AchievementRow, 'id' | 'finish' | 'fref'>;

/** A city is passed or not. */
const achievementTarget = (row: Achievable) => (row.finish === ACHIEVEMENT_KIND.city ? 1 : getAchCompleteCount(row));

const isCanGetAch = (progress: AchievementProgress, row: Achievable) =>
  row.fref !== undefined && (progress[row.id]?.value ?? 0) >= achievementTarget(row);

function achievementText(row: AchievementRow) {
  if (row.finish !== ACHIEVEMENT_KIND.city) return sentence(row, getAchCompleteCount(row));
  const city = getJsonDataById(res.Json.JSON_World, 'id', getAchCompleteCount(row));
  return city ? sentence(row, city.name) : '';
}

/** The first unclaimed achievement of every chain that has one left. */
export function nextAchievements(claimed: readonly number[]): AchievementRow[] {
  const done = new Set(claimed);
  const byChain = new Map<number, AchievementRow>();
  for (const row of tableRows(res.Json.JSON_Achievement)) {
    if (row.ifopen === 1 && !done.has(row.id) && !byChain.has(row.group)) byChain.set(row.group, row);
  }
  return [...byChain.values()].sort((a, b) => a.group - b.group);
}

export const achievementGoals = ({ claimed, progress }: Standing<AchievementProgress>): Goal[] =>
  nextAchievements(claimed).map((row) => ({
    id: row.id,
    kind: row.finish,
    text: achievementText(row),
    progress: progress[row.id]?.value ?? 0,
    target: achievementTarget(row),
    rewards: rewardsFrom(row.rwtype, row.rwid, row.rwnum),
    state: claimState(false, isCanGetAch(progress, row)),
  }));
