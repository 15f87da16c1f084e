/*
 * Claims a task and then pays for a sweep in the real page, while the server has all its habits
 * switched on. The line is cut before the first popup is dismissed, so all that follows runs on a
 * renewed one.
 */
import { expect, test } from 'vitest';
import { play } from '../harness';

const firstRow = (control: string) => `TaskLayer/lst_task/0/${control}`;

test('the game plays against a server with other habits, which also loses a request', () =>
  play(
    async (game) => {
      await game.begin('count 8 50');
      await game.cutLine();
      await game.dismissPopups();
      await game.open('TaskLayer');
      // This red point came before the line broke, and at no other time.
      await game.waitFor('TaskLayer/tab_page/0/img_red');

      await game.waitForText(firstRow('btn_get'), '领取');
      // Kept to tell later that another task has moved up into the first row.
      const task = (await game.waitFor(firstRow('lab_name'))).text;
      await game.tap(firstRow('btn_get'));
      const reward = (await game.waitFor('FloatRewardLayer/0/lab_num')).text;
      // A push that leaves the claimed task out does not take the claim back.
      await game.server.command('push 3 0 {}');
      await game.server.command('count 8 1');
      await game.waitForText('TaskLayer/img_bot/lab_name', /\(1\/\d+\)/);
      await game.settle();
      expect((await game.find(firstRow('lab_name')))?.text).not.toBe(task);
      await game.server.command('push 12 null');
      await game.dismissPopups();

      await game.open('SweepLayer');
      await game.settle();
      // Must be armed before the tap. The lost sweep ends in a tip and a closed layer, so the
      // second try opens it anew.
      await game.server.command('lose CMD_MAP_SWEEP_CMD');
      await game.tap('SweepLayer/btn_sweep');
      await game.passUntil('TipLayer');
      await game.waitForClosed('SweepLayer');
      await game.open('SweepLayer');
      await game.tap('SweepLayer/btn_sweep');
      // The task's reward floated at this same path, so only a different text proves that the
      // sweep has paid.
      await game.until('the sweep to pay', async () => {
        const line = await game.find('FloatRewardLayer/0/lab_num');
        return line?.visible && line.text !== reward;
      });
    },
    { prepare: (game) => game.server.command('habits all') },
  ));
