/*
 * Starts one game from the fixture's saves and walks through the table, opening the screen of each
 * entry, checking the page, and tapping the entry once it is known to be shown. All entries share
 * that game, so the first failure ends the walk and leaves the later ones untried.
 */
import { expect, test } from 'vitest';
import { ACTIONLAYER_TYPE, ACTIONLIST_TYPE } from '@/core/activityKinds';
import { demoSaves, HINT } from '../../server/runtime/demoSaves.fixture';
import { play } from '../harness';

/** An entry of each list that is saved, and what its screen is opened with. */
const ENTRIES: [path: string, ...args: number[]][] = [
  ['MailLayer/lst_mail/0'],
  ['ChatLayer/panel_chat/-1'],
  ['ArenaLogLayer/lst_log/0', 1],
  ['QxzlLogLayer/lst_log/0'],
  ['GangLogLayer/list_array/0'],
  ['GangManagerLayer/list_array/0'],
  ['GangApplyLayer/lst_items/0'],
  ['GangPatrolMainLayer/lst_task/2'],
  ['GangBattleLogLayer/lst_log/0/img_1'],
  ['QFZBXiaZhuLayer/list_array/0'],
  ['QFZBBaZhuLayer/list_array/0'],
  ['OfferMainLayer/list_array/0'],
  ['MysteryLayer/btn_buy'],
  ['ActionBgLayer/list_array/0', ACTIONLAYER_TYPE.TYPE_WELFARE, ACTIONLIST_TYPE.TYPE_江东富商],
  ['ActCompetitionLayer/list_rank/0'],
  ['BagLayer/list_bag/0'],
  ['CampLayer/list_array/0'],
];

test('the lists that an earlier version has saved are shown', () =>
  play(
    async (game) => {
      await game.begin();
      for (const [path, ...args] of ENTRIES) {
        // The path's first part names the screen: `ArenaLogLayer/lst_log/0` with 1 opens
        // `ArenaLogLayer` with the argument 1.
        await game.open(path.replace(/\/.*/, ''), ...args);
        await game.settle();
        await game.checkPage();
        // The path serves as the message, since the loop would not otherwise tell which entry
        // failed.
        expect(await game.isShown(path), path).toBe(true);
        await game.tap(path);
        await game.settle();
        await game.closeDialogs();
      }
    },
    { saves: demoSaves() },
  ).catch((cause) => {
    // Any failure above ends up here, and `cause` keeps the path that failed.
    throw new Error(HINT, { cause });
  }));
