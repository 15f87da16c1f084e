/** The beginner's guide points at fixed places of the stage, so the controls there must not move. */
import { expect, test } from 'vitest';
import { play } from '../harness';

/** The screen to open first, with its arguments, where the control is not on the main screen. */
const POINTS: [control: string, x: number, y: number, screen?: string, ...args: unknown[]][] = [
  ['MainMenuUI/btn_hero', 70, 1080],
  ['MainMenuUI/btn_call', 280, 1080],
  ['MainMenuUI/btn_mix', 380, 1080],
  ['MainMenuUI/btn_city', 480, 1080],
  ['CenterMenu/btn_pve', 580, 880],
  ['CenterMenu/btn_world', 580, 750],
  ['CenterMenu/img_task', 200, 880],
  ['SummonLayer/tab_select/0', 142, 283, 'SummonLayer'],
  ['SummonLayer/tab_select/1', 320, 290],
  ['SummonLayer/btn_preview', 115, 358],
  ['SummonLayer/btn_preview2', 115, 637],
  ['SummonLayer/btn_beilv', 538, 284],
  ['SummonLayer/btn_battleArray', 124, 823],
  ['SummonLayer/btn_summon', 500, 500],
  ['SummonLayer/btn_summon1', 330, 810],
  ['SummonLayer/btn_summon10', 487, 814],
  ['SummonLayer/btn_close', 610, 200],
  ['CityMapLayer/btn_fight', 320, 850, 'CityMapLayer'],
  ['CityMapBigLayer/btn_fight', 320, 850, 'CityMapBigLayer'],
  ['WorldMapLayer/btn_1', 320, 440, 'WorldMapLayer'],
  ['WorldMapLayer/btn_close', 600, 940, 'WorldMapLayer'],
  ['CityListLayer/btn_close', 610, 160, 'CityListLayer', 1],
  ['MixLayer/btn_auto', 200, 860, 'MixLayer'],
  ['MixLayer/btn_mix', 450, 860, 'MixLayer'],
  ['MixLayer/btn_close', 610, 210, 'MixLayer'],
  ['MainCityLayer/btn_money', 500, 530, 'MainCityLayer'],
  ['MainCityLayer/btn_close', 610, 160, 'MainCityLayer'],
  ['RoleLayer/list_rolelist/1', 200, 230, 'RoleLayer'],
  ['RoleLayer/list_rolelist/2', 280, 230, 'RoleLayer'],
  ['RoleLayer/btn_BuZhen', 430, 310, 'RoleLayer'],
  ['RoleLayer/btn_close', 610, 150, 'RoleLayer'],
  ['RoleSelectLayer/list_bag/1', 220, 290, 'RoleSelectLayer'],
  ['RoleSelectLayer/btn_hero_put', 530, 810, 'RoleSelectLayer'],
  ['RoleBuzhenLayer/img_frame2', 380, 580, 'RoleBuzhenLayer'],
  ['RoleBuzhenLayer/img_frame3', 380, 660, 'RoleBuzhenLayer'],
  ['RoleBuzhenLayer/btn_close', 610, 270, 'RoleBuzhenLayer'],
];

/** Where the icon of a function that has just unlocked flies to, as the functions' table has it. */
const HOMES: typeof POINTS = [
  ['CenterMenu/folder3/btn_open', 45, 445],
  ['CenterMenu/btn_rank', 575, 385],
  ['MainMenuUI/btn_bag', 175, 1080],
  ['MainMenuUI/btn_gang', 580, 1080],
];

test('a tap on each fixed point reaches its control', () =>
  play(async (game) => {
    // The guide leads newcomers, for whom the world map shows the first province.
    await game.login('newcomer');
    // The picker needs somebody to offer.
    await game.prepare('lineup 1');
    const missed: string[] = [];
    for (const [control, x, y, screen, ...args] of [...HOMES, ...POINTS]) {
      if (screen && !(await game.isOpen(screen))) {
        await game.dismissPopups();
        await game.open(screen, ...args);
        await game.settle();
      }
      await game.waitFor(control);
      const isHit = await game.page.evaluate(([path, point]) => window.game.isHit(path, point), [
        control,
        { x, y },
      ] as const);
      if (!isHit) missed.push(control);
    }
    expect(missed).toEqual([]);
  }));
