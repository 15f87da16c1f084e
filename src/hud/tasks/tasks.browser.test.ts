/*
 * Plays a refused change of page against a fake server and checks that the task screen is left
 * empty.
 */
import { beforeEach, expect, test } from 'vitest';
import { fakeServer } from '@/session/line/testing';
import { goTo } from '@/ui/kit/navigation';
import { freshGame, opened, pass, tap } from '@/ui/testing';
import { CMD_ACHIEVE_INFO, CMD_TASK_INFO } from './messages';

beforeEach(freshGame);

test('achievements that are refused leave nothing of the daily tasks in sight', () => {
  const server = fakeServer();
  const screen = opened(goTo('TaskLayer'));
  // Empty progress still gives rows, because the goals come from the task table.
  server.reply(CMD_TASK_INFO, { claimed: [], progress: {} });
  pass(400);
  const shown = () => [screen.lst_task.list.length > 0, screen.img_bot.visible];
  // Without this check, the two `false` at the end could pass on a screen that never drew
  // anything.
  expect(shown()).toEqual([true, true]);
  tap(screen.tab_page.tabs[1]);
  server.reply(CMD_ACHIEVE_INFO, 'failed');
  pass(50);
  expect(shown()).toEqual([false, false]);
});
