/*
 * Follows daily tasks and achievements through the task screen: progress, claim, a new day, and
 * the jump to another screen. Expected texts, targets and rewards come from the game's own goal
 * functions, so changed tables do not break the test. Rows are addressed by position, which makes
 * the sorting part of what is tested.
 */
import { expect, test } from 'vitest';
import { DEED } from '@/core/deeds';
import { ACHIEVEMENT_KIND, achievementGoals, dailyGoals, type Goal } from '@/hud/tasks/goals';
import { asDemo } from '../harness/tourist';

/**
 * Throws instead of returning undefined, so that a kind missing from the tables is named at once.
 */
function goalOf(kind: number, goals: Goal[]) {
  const goal = goals.find((one) => one.kind === kind);
  if (!goal) throw new Error(`The tables have no goal of the kind ${kind}`);
  return goal;
}
const daily = (deed: number) => goalOf(deed, dailyGoals({ claimed: [], progress: {} }));
/**
 * Gives the level achievement that is on show once the given ids are claimed; without ids it is
 * the first of the chain.
 */
const levelAfter = (...claimed: number[]) =>
  goalOf(ACHIEVEMENT_KIND.level, achievementGoals({ claimed, progress: {} }));

const row = (index: number, control: string) => `TaskLayer/lst_task/${index}/${control}`;

test('a daily task is finished, claimed and new again at midnight; an achievement gives way to the next', () =>
  asDemo(async (game) => {
    const [first, arena, all] = [daily(DEED.strengthen), daily(DEED.arena), daily(DEED.dailyTask)];
    await game.open('TaskLayer');
    await game.waitForText(row(0, 'lab_pro'), `0/${first.target}`);

    // Two more than needed: a target of 5 must read 7/5, uncapped, and the finished task must rise
    // to the top row.
    await game.server.command(`count ${DEED.arena} ${arena.target + 2}`);
    await game.waitForText(row(0, 'lab_name'), arena.text);
    await game.waitForText(row(0, 'lab_pro'), `${arena.target + 2}/${arena.target}`);
    await game.waitFor('TaskLayer/tab_page/0/img_red');
    await game.tap(row(0, 'btn_get'));
    await game.waitForText(row(0, 'lab_name'), first.text);
    await game.waitForText('FloatRewardLayer/0/lab_num', `x${arena.rewards[0]?.num}`);
    expect(await game.isShown('TaskLayer/tab_page/0/img_red')).toBe(false);

    await game.server.command('clock +1d');
    await game.waitForText('TaskLayer/img_bot/lab_name', `${all.text} (0/${all.target})`);
    await game.server.command(`count ${DEED.arena} ${arena.target}`);
    await game.waitForText(row(0, 'btn_get'), '领取');

    await game.tap('TaskLayer/tab_page/1');
    await game.waitForText(row(0, 'lab_name'), levelAfter().text);
    await game.tap(row(0, 'btn_get'));
    await game.waitForText(row(0, 'lab_name'), levelAfter(levelAfter().id).text);

    await game.tap('TaskLayer/tab_page/0');
    // The arena task, finished again but unclaimed, holds row 0, so row 1 is an unfinished one
    // whose button jumps instead of claiming.
    await game.waitForText(row(1, 'btn_get'), '跳转');
    await game.tap(row(1, 'btn_get'));
    await game.waitForScreen('RoleLayer');
    await game.waitForClosed('TaskLayer');
  }));
