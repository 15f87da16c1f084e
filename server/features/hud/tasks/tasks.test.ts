/*
 * Plays the daily tasks, the main tasks and the achievements through a client, as requests, pushes
 * and red points show them. Deeds are counted by console command, and targets are read from the
 * tables, so that the tests follow the data. A claim answers with an outcome such as 'notYet',
 * 'done' or 'claimed', and the lists of outcomes below depend on the order of the claims. Moving
 * the clock past midnight shows what ends with the day and what stays.
 */
import { expect, onTestFinished, test } from 'vitest';
import { DEED } from '@/core/deeds';
import { ITEM_TYPE } from '@/core/enums';
import { PUSH_MAIN_TASK } from '@/core/messages';
import { res } from '@/core/res';
import { setTable, tableRows } from '@/core/tables';
import { TIP_TYPE } from '@/core/tipTypes';
import { getAchCompleteCount, getTaskCompleteCount } from '@/hud/tables';
import { TASK_TYPE, taskRewards, tasksOfType, taskText } from '@/hud/tasks/goals';
import {
  CMD_ACHIEVE_INFO,
  CMD_ACHIEVE_REWARD,
  CMD_TASK_INFO,
  CMD_TASK_REWARD,
  PUSH_ACHIEVE,
  PUSH_TASK,
} from '@/hud/tasks/messages';
import { installTables } from '../../../../data';
import { count } from '../../../core';
import { rowOf, testServer } from '../../../testing';

const ARENA_TASK = 30008;
const LAST_TASK = 30015;

const targetOf = (id: number) => getTaskCompleteCount(rowOf(res.Json.JSON_Task, id));

test('a daily task is counted, claimed once, and begins anew at midnight', () => {
  const client = testServer().enter();
  const claim = () => client.ask(CMD_TASK_REWARD, { id: ARENA_TASK });
  const isLit = () => client.redPoint(TIP_TYPE.TYPE_TASK)?.display;
  const target = targetOf(ARENA_TASK);
  client.command(`count ${DEED.arena} ${target - 1}`);
  expect([claim().outcome, isLit()]).toEqual(['notYet', false]);

  // The score was one short, so 3 more make target + 2: the pushed progress is not cut off at the
  // target.
  client.command(`count ${DEED.arena} 3`);
  expect([client.pushes(PUSH_TASK).at(-1)?.progress[ARENA_TASK], isLit()]).toEqual([target + 2, true]);
  // The update carries the new total of silver and not the amount gained.
  expect(claim()).toMatchObject({
    claimed: [ARENA_TASK],
    updates: [
      { type: ITEM_TYPE.TYPE_SILVER, value: client.record.coin + rowOf(res.Json.JSON_Task, ARENA_TASK).rewardnum },
    ],
  });
  expect([claim().outcome, isLit()]).toEqual(['claimed', false]);

  // Twelve hours cross midnight here, which clears both the day's score and the list of claims.
  client.command('clock +12h');
  expect(client.pushes(PUSH_TASK).at(-1)?.progress[ARENA_TASK]).toBe(0);
  expect(client.succeed(CMD_TASK_INFO, {}).claimed).toEqual([]);
});

test('enough finished tasks finish the last one; promotions and unknown ids pay nothing', () => {
  const client = testServer().enter('demo');
  const claim = (id: number) => client.ask(CMD_TASK_REWARD, { id }).outcome;
  // The last task asks for a number of finished daily tasks, so exactly that many others are
  // taken.
  const others = tasksOfType(TASK_TYPE.daily).slice(0, targetOf(LAST_TASK));
  // Tries the last task after each of the others is finished. None of those is claimed, which
  // shows that finishing them is enough, and the claim succeeds with the very last one.
  const outcomes = others.map(({ id, finish }) => {
    client.command(`count ${finish} ${targetOf(id)}`);
    return claim(LAST_TASK);
  });
  expect(outcomes).toEqual([...others.slice(1).map(() => 'notYet'), 'done']);
  // Both fail, but in different places: an id without a row at the lookup, and a row that is
  // neither a main nor a daily task because it is not among the daily goals.
  expect([40001, 7].map(claim)).toEqual(['failed', 'failed']);
});

test('main tasks follow one another, one at a time', () => {
  const client = testServer().enter('beginner');
  const current = () => client.pushes(PUSH_MAIN_TASK).at(-1)?.task;
  const claim = (id: number) => client.ask(CMD_TASK_REWARD, { id }).outcome;
  expect([current(), claim(50001)]).toEqual([{ mainid: 50001, finish: false }, 'notYet']);

  client.command(`count ${DEED.equipSummon} ${targetOf(50001)}`);
  // Finishing the current task does not move the chain on; 60002 has to wait until 50001 is
  // claimed.
  expect([current(), claim(60002)]).toEqual([{ mainid: 50001, finish: true }, 'notYet']);
  expect([claim(50001), current(), claim(50001)]).toEqual(['done', { mainid: 60002, finish: false }, 'claimed']);
});

test('a main task counts daily tasks that are finished, claimed or not, and keeps them overnight', () => {
  const client = testServer().enter();
  const task = tasksOfType(TASK_TYPE.main).find(({ finish }) => finish === DEED.dailyTask);
  if (!task) throw new Error('No main task asks for daily tasks');
  client.command(`maintask ${task.id}`);
  const isFinished = () => client.pushes(PUSH_MAIN_TASK).at(-1)?.task.finish;
  const dailies = tasksOfType(TASK_TYPE.daily).slice(0, getTaskCompleteCount(task));
  // Holds back one of the daily tasks needed, so that the main task stays one short on the first
  // day.
  const [last, ...others] = dailies;
  const finish = (one = last) => client.command(`count ${one?.finish} ${targetOf(one?.id ?? 0)}`);
  // `forEach` also passes an index, which `finish` ignores.
  others.forEach(finish);
  // One is claimed and the rest are not. The claimed one is in the lifetime score already, while
  // the others are added by `isFinished` for today and by the new day's count afterwards.
  client.succeed(CMD_TASK_REWARD, { id: others[0]?.id ?? 0 });
  expect(isFinished()).toBe(false);
  client.command('clock +1d');
  // The one held back is finished a day later and completes the number, so yesterday's unclaimed
  // tasks must have been kept.
  finish();
  expect(isFinished()).toBe(true);
  // By now no daily task of those days is left to claim, and the main task can still be claimed
  // from the lifetime score alone.
  client.command('clock +2d');
  expect(client.succeed(CMD_TASK_REWARD, { id: task.id }).rewards).toEqual(taskRewards(task));
});

test('whoever has done all that the main tasks ask for gets to the end of their chain', () => {
  const client = testServer().enter('demo');
  const tasks = tasksOfType(TASK_TYPE.main);
  // Some entries of `DEED` are functions of quality. Typed as unknown, the list can be searched
  // for any task's `finish`, and the functions match none.
  const deeds: unknown[] = Object.values(DEED);
  client.command(`maintask ${tasks[0]?.id}`);
  client.command('level 150');
  client.act((player) => {
    // Everything is counted before the first claim, so a task that started counting only on
    // becoming current would get stuck. Kinds that are no deeds are read off the player, here the
    // demo at level 150.
    for (const task of tasks) if (deeds.includes(task.finish)) count(player, task.finish, getTaskCompleteCount(task));
  });
  // `find` claims the tasks one by one in the order of the chain and stops at the first that is
  // refused.
  const stuck = tasks.find(({ id }) => client.ask(CMD_TASK_REWARD, { id }).outcome !== 'done');
  expect(stuck && `task ${stuck.id}, ${taskText(stuck)}, is never finished`).toBeUndefined();
  expect(client.pushes(PUSH_MAIN_TASK).at(-1)?.task).toEqual({ mainid: -1, finish: false });
});

test('whoever is on his way loses no main task and claims none twice when the chain changes', () => {
  // `setTable` changes a table for the tests that follow too, so the tables are installed again
  // however this test ends.
  onTestFinished(installTables);
  const client = testServer().enter('beginner');
  const chain = tasksOfType(TASK_TYPE.main);
  // Targets of zero make each task finished at once, which leaves the order of the chain as the
  // only thing tested.
  const [first, second, third, fourth, ...later] = chain.map((task) => ({ ...task, finishref: [0, 0] }));
  const follow = (...tasks: unknown[]) => setTable(res.Json.JSON_Task, tasks);
  const claimAll = () => {
    const claimed: number[] = [];
    for (;;) {
      // The request comes first so that the push read next goes by the table just set.
      client.succeed(CMD_TASK_INFO, {});
      const { mainid = 0 } = client.pushes(PUSH_MAIN_TASK).at(-1)?.task ?? {};
      if (mainid === -1) return claimed;
      client.succeed(CMD_TASK_REWARD, { id: mainid });
      claimed.push(mainid);
    }
  };
  follow(first, second, third);
  expect(claimAll()).toEqual([first?.id, second?.id, third?.id]);
  // Of the new chain, `third` and `first` are claimed already and are passed over, wherever they
  // now stand; `second` is gone and is not missed.
  follow(fourth, third, later[0], first);
  expect(claimAll()).toEqual([fourth?.id, later[0]?.id]);
});

test('achievements are claimed in the order of their chain, and outlast the day', () => {
  const client = testServer().enter();
  const claim = (id: number) => client.ask(CMD_ACHIEVE_REWARD, { id }).outcome;
  const level = getAchCompleteCount(rowOf(res.Json.JSON_Achievement, 10102));
  client.command(`level ${level}`);
  // The level is enough for 10102 from the start, yet it has to wait for 10101. The last two are a
  // target not reached and an id without a row.
  expect([10102, 10101, 10101, 10102, 10103, 1].map(claim)).toEqual([
    'notYet',
    'done',
    'claimed',
    'done',
    'notYet',
    'failed',
  ]);
  client.command('clock +1d');
  expect(client.succeed(CMD_ACHIEVE_INFO, {})).toMatchObject({
    claimed: [10101, 10102],
    progress: { 10103: { value: level } },
  });
});

test('a city counts once its last stage is cleared, and gains count by quality', () => {
  const client = testServer().enter();
  const progress = () => client.pushes(PUSH_ACHIEVE).at(-1)?.progress;
  const orange = tableRows(res.Json.JSON_EquipData).find(({ quality }) => quality === 5);
  // Stage 1094 is one short of the city's last, 1095, so the city stays at 0 although the chapter
  // is nearly done.
  client.command(`count ${DEED.stageCleared} 1094`);
  client.command(`give ${ITEM_TYPE.TYPE_EQUIP} 2 ${orange?.id}`);
  expect(progress()).toMatchObject({ 30101: { value: 0 }, 50101: { value: 0 }, 70101: { value: 2 } });
  client.command(`count ${DEED.stageCleared} 1095`);
  expect(progress()).toMatchObject({ 30101: { value: 1 } });
});
