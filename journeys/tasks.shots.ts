/*
 * Brings the game to the task list, its achievements and one description; each way logs in for
 * itself, and the deeds are counted before the list opens.
 */
import type { Shots } from './harness';

export const shots: Shots = {
  async TaskLayer(game) {
    await game.login();
    for (const deed of ['8 7', '13 10', '1 1', '2 2']) await game.server.command(`count ${deed}`);
    await game.open('TaskLayer');
  },
  async 'TaskLayer-achievements'(game) {
    await game.login();
    await game.open('TaskLayer');
    await game.tap('TaskLayer/tab_page/1');
  },
  async 'DescriptionLayer-siege'(game) {
    await game.login();
    await game.open('DescriptionLayer', 'GangBattleMainLayer', 0);
  },
};
