/*
 * Leads to the task and description screens in the states worth a picture, without logging in.
 */
import { res } from '@/core/res';
import { tableRows } from '@/core/tables';
import { ACHIEVEMENT_KIND } from '@/hud/tasks/goals';
import type { Ways } from '../harness';

export const ways: Ways = {
  async TaskLayer(game) {
    for (const deed of ['8 7', '13 10', '1 1', '2 2']) await game.server.command(`count ${deed}`);
    await game.open('TaskLayer');
  },
  async 'TaskLayer-achievements'(game) {
    await game.open('TaskLayer');
    await game.tap('TaskLayer/tab_page/1');
  },
  /** The last achievement of every chain, with the largest numbers. */
  async 'TaskLayer-longest'(game) {
    await game.open('TaskLayer');
    await game.tap('TaskLayer/tab_page/1');
    // The first list must be there before the made-up one is sent, or the two could arrive the
    // wrong way round.
    await game.waitForText('TaskLayer/lst_task/0/lab_name', /^主公等级/);
    const rows = tableRows(res.Json.JSON_Achievement);
    // A row ends its chain when the next row has another group or is missing: groups 1, 1, 2 keep
    // the second and third rows. This needs the rows of a group to be adjacent.
    const last = rows.filter(({ group }, index) => rows[index + 1]?.group !== group);
    const claimed = rows.filter((row) => !last.includes(row)).map(({ id }) => id);
    // With all earlier links claimed, each chain shows its last one, and this progress fills it.
    const progress = Object.fromEntries(
      last.map(({ id, finish, fref }) => [id, { value: finish === ACHIEVEMENT_KIND.city ? 1 : fref[0] }]),
    );
    await game.server.command(`send CMD_ACHIEVE_INFO 1 ${JSON.stringify(claimed)} ${JSON.stringify(progress)}`);
    await game.waitForText('TaskLayer/lst_task/0/lab_name', /100级/);
  },
  'DescriptionLayer-odds': (game) => game.open('DescriptionLayer', 'ActHLZPLayer'),
  DescriptionLayer: (game) => game.open('DescriptionLayer', 'GangBattleMainLayer', 0),
};
