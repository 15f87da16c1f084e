/** The daily tasks, and the chain of main tasks. */
import { DEED } from '@/core/deeds';
import { PUSH_MAIN_TASK } from '@/core/messages';
import { NONE } from '@/core/numbers';
import { res } from '@/core/res';
import { getJsonDataById } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import type { TaskRow } from '@/hud/tables';
import { dailyGoals, IsCanGet, TASK_TYPE, taskRewards, tasksOfType } from '@/hud/tasks/goals';
import { CMD_TASK_INFO, CMD_TASK_REWARD, PUSH_TASK, type TaskProgress } from '@/hud/tasks/messages';
import {
  consoleCommand,
  count,
  dailySlice,
  endOfDay,
  grant,
  identity,
  keepPushed,
  mailNextDay,
  onCreate,
  onNewDay,
  type Player,
  playerSlice,
  redPoint,
  serve,
  wholeNumber,
} from '../../../core';
import { taskProgress } from './measures';
import { doneToday } from './tally';

const daily = dailySlice('dailyTasks', () => ({ claimed: [] as number[] }));
/** Older saves know only the task that was next, or that none was left; the numbers rose along the chain then. */
const nextOfOld = playerSlice('mainTask', () => ({ id: 0 }));
const main = playerSlice('mainTasks', (player) => {
  const { id: next } = nextOfOld(player);
  const done = tasksOfType(TASK_TYPE.main).filter(({ id }) => next === NONE || id < next);
  return { claimed: done.map(({ id }) => id) };
});

/** The chain goes on with the first that is not claimed, so that it may be changed under those who are on their way. */
function nextMainTask(player: Player) {
  const { claimed } = main(player);
  return tasksOfType(TASK_TYPE.main).find(({ id }) => !claimed.includes(id));
}

/** As if all tasks before it, or simply all, had been claimed. */
function skipTo(player: Player, id: number) {
  const chain = tasksOfType(TASK_TYPE.main).map((task) => task.id);
  main(player).claimed = id === NONE ? chain : chain.slice(0, chain.indexOf(id));
}

const taskRow = (id: number) => getJsonDataById(res.Json.JSON_Task, 'id', id);

function dailyStanding(player: Player) {
  const tasks = tasksOfType(TASK_TYPE.daily);
  const progress: TaskProgress = Object.fromEntries(tasks.map(({ id, finish }) => [id, doneToday(player, finish)]));
  const done = tasks.filter((task) => task.finish !== DEED.dailyTask && IsCanGet(progress, task)).length;
  for (const { id, finish } of tasks) if (finish === DEED.dailyTask) progress[id] = done;
  return { claimed: daily(player).claimed, progress };
}

const claimableDaily = (player: Player) =>
  dailyGoals(dailyStanding(player)).filter(({ state }) => state === 'claimable');

function isFinished(player: Player, task: TaskRow) {
  // What is finished need not be claimed first.
  const unclaimed = task.finish === DEED.dailyTask ? claimableDaily(player).length : 0;
  return IsCanGet({ [task.id]: taskProgress(player, task.finish, task.finishref) + unclaimed }, task);
}

// The first task is the guide's. The demo has one to claim, and the next leads on from where it stands.
onCreate((player) => {
  if (identity(player).isGuided) return;
  const stages = tasksOfType(TASK_TYPE.main).filter(({ finish }) => finish === DEED.stageCleared);
  const task = stages.findLast((each) => isFinished(player, each)) ?? stages[0];
  if (task) skipTo(player, task.id);
});

/** Why the task cannot be claimed now, if it cannot. */
function refusal(player: Player, task: TaskRow) {
  if (task.type === TASK_TYPE.main) {
    if (main(player).claimed.includes(task.id)) return 'claimed';
    return task.id === nextMainTask(player)?.id && isFinished(player, task) ? undefined : 'notYet';
  }
  const goal = dailyGoals(dailyStanding(player)).find(({ id }) => id === task.id);
  if (!goal) return 'failed';
  return goal.state === 'claimable' ? undefined : goal.state;
}

serve(CMD_TASK_INFO, (player) => dailyStanding(player));

serve(CMD_TASK_REWARD, (player, { id }) => {
  const task = taskRow(id);
  if (!task) return 'failed';
  const refused = refusal(player, task);
  if (refused) return refused;
  if (task.type === TASK_TYPE.main) main(player).claimed.push(task.id);
  else {
    daily(player).claimed.push(id);
    count(player, DEED.dailyTask);
  }
  return { claimed: daily(player).claimed, ...grant(player, taskRewards(task)) };
});

mailNextDay(
  () => '每日任务',
  (then) => claimableDaily(then).flatMap(({ rewards }) => rewards),
  endOfDay,
);
onNewDay((player) => count(player, DEED.dailyTask, player.recall(claimableDaily).length));

keepPushed(PUSH_TASK, (player) => ({ unused: 0, progress: dailyStanding(player).progress }));
redPoint(TIP_TYPE.TYPE_TASK, (player) => claimableDaily(player).length > 0);

keepPushed(PUSH_MAIN_TASK, (player) => {
  const task = nextMainTask(player);
  return { task: { mainid: task?.id ?? NONE, finish: task !== undefined && isFinished(player, task) } };
});

consoleCommand('maintask ID: makes this the current main task; -1 ends the chain', (player, word) => {
  const id = wholeNumber(word);
  if (id !== NONE && taskRow(id)?.type !== TASK_TYPE.main) throw new Error(`No such main task: ${id}`);
  skipTo(player, id);
});
