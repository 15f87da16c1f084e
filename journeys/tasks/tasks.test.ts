import { expect, test } from 'vitest';
import { asDemo } from '../harness/tourist';

const row = (index: number, control: string) => `TaskLayer/lst_task/${index}/${control}`;

test('a daily task is finished, claimed and new again at midnight; an achievement gives way to the next', () =>
  asDemo(async (game) => {
    await game.open('TaskLayer');
    await game.waitForText(row(0, 'lab_pro'), '0/2');

    await game.server.command('count 8 7');
    await game.waitForText(row(0, 'lab_name'), '完成竞技场5次');
    await game.waitForText(row(0, 'lab_pro'), '7/5');
    await game.waitFor('TaskLayer/tab_page/0/img_red');
    await game.tap(row(0, 'btn_get'));
    await game.waitForText(row(0, 'lab_name'), '进行装备强化2次');
    await game.waitForText('FloatRewardLayer/0/lab_num', 'x700000');
    expect(await game.isShown('TaskLayer/tab_page/0/img_red')).toBe(false);

    await game.server.command('clock +1d');
    await game.waitForText('TaskLayer/img_bot/lab_name', '完成每日任务10次 (0/10)');
    await game.server.command('count 8 5');
    await game.waitForText(row(0, 'btn_get'), '领取');

    await game.tap('TaskLayer/tab_page/1');
    await game.waitForText(row(0, 'lab_name'), '主公等级达到5级');
    await game.tap(row(0, 'btn_get'));
    await game.waitForText(row(0, 'lab_name'), '主公等级达到10级');

    await game.tap('TaskLayer/tab_page/0');
    await game.waitForText(row(1, 'btn_get'), '跳转');
    await game.tap(row(1, 'btn_get'));
    await game.waitForScreen('RoleLayer');
    await game.waitForClosed('TaskLayer');
  }));
